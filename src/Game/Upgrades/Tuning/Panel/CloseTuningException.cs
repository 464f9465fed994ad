namespace Hairpin.Game;

/// <summary>Holding the road closes the tuning panel, except while the camera flies to a part.</summary>
public sealed class CloseTuningException : Component
{
    [Inject("CarThrottleInput")] GenericParameter<bool> _throttle = null!;

    protected override void Frame()
    {
        if (_throttle.Value && EventManager.CurrentPanelType == PanelType.Tuning && !EventManager.ApplyingTuning)
            EventManager.OnPanelChanged?.Invoke(PanelType.Upgrade);
    }
}
