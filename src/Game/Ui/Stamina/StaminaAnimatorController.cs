namespace Hairpin.Game;

/// <summary>Marks the stamina bar while an offer doubles the stamina.</summary>
public sealed class StaminaAnimatorController : Component
{
    const float FadeSeconds = 0.3f;

    public required CanvasGroup DoubledLook { get; init; }

    // Also while the screen is hidden: the offer begins under its clip, and may end under any popup.
    protected override void Created()
    {
        DoubledLook.Alpha = EventManager.GetOfferStatus?.Invoke(OfferRewardedType.DoubleStamina) == true ? 1 : 0;
        ListenAlways(new(isConnecting: true));
    }

    protected override void Destroyed() => ListenAlways(new(isConnecting: false));

    void ListenAlways(Wires wires)
    {
        wires.On(ref EventManager.RewardedEffectActivated, OnOfferBegun);
        wires.On(ref EventManager.RewardedOfferCounterExpired, OnOfferEnded);
    }

    void OnOfferBegun(OfferRewardedType offer) => Fade(offer, to: 1);

    void OnOfferEnded(OfferRewardedType offer) => Fade(offer, to: 0);

    void Fade(OfferRewardedType offer, float to)
    {
        if (offer != OfferRewardedType.DoubleStamina) return;
        Tween.KillAll(DoubledLook);
        DoubledLook.DOFade(to, FadeSeconds);
    }
}
