namespace Hairpin.Game;

/// <summary>Whoever takes the throttle closes the tuning panel, except while the camera flies to a part; so does the formula car, which no part fits.</summary>
public sealed class CloseTuningException : Component
{
    [Inject("CarThrottleInput")] GenericParameter<bool> _throttle = null!;
    [Inject("AutoBot")] GenericParameter<bool> _autoBot = null!;

    /// <summary>Seen while the car drives by itself, for then nobody takes the throttle.</summary>
    public required Button AutoBotPanelCloser { get; init; }

    public void CloseTuning()
    {
        if (EventManager.CurrentPanelType == PanelType.Tuning && !EventManager.ApplyingTuning)
            EventManager.OnPanelChanged?.Invoke(PanelType.Upgrade);
    }

    protected override void Listen(Wires wires)
    {
        wires.On(ref _throttle.OnValueChanged, InputCheck);
        wires.On(ref _autoBot.OnValueChanged, ShowCloser);
        wires.On(ref AutoBotPanelCloser.Clicked, CloseTuning);
        wires.On(ref EventManager.RewardedEffectActivated, OnOfferBegun);
    }

    protected override void Enabled() => ShowCloser(_autoBot.Value);

    void InputCheck(bool isHeld)
    {
        if (isHeld) CloseTuning();
    }

    void OnOfferBegun(OfferRewardedType offer)
    {
        if (offer == OfferRewardedType.F1) CloseTuning();
    }

    void ShowCloser(bool isAutomatic) => AutoBotPanelCloser.SceneObject.Active = isAutomatic;
}
