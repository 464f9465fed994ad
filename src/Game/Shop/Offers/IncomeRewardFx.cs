namespace Hairpin.Game;

/// <summary>Lets something glow for as long as an offer boosts the income.</summary>
public sealed class IncomeRewardFx : Component
{
    public required SceneObject IncomeRewardFxObject { get; init; }

    protected override void Listen(Wires wires)
    {
        wires.On(ref EventManager.RewardedEffectActivated, OnOfferChanged);
        wires.On(ref EventManager.RewardedOfferCounterExpired, OnOfferChanged);
    }

    // It may have begun or ended behind another screen.
    protected override void Enabled() => Show();

    void OnOfferChanged(OfferRewardedType offer) => Show();

    void Show() => IncomeRewardFxObject.Active = EventManager.GetRemainingCounterTime(OfferRewardedType.IncomeBoost) > TimeSpan.Zero;
}
