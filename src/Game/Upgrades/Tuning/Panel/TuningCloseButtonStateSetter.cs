namespace Hairpin.Game;

/// <summary>Hides the tuning screen's close button while the camera flies to a part.</summary>
public sealed class TuningCloseButtonStateSetter : Component
{
    public required SceneObject CloseButton { get; init; }

    protected override void Listen(Wires wires)
    {
        wires.On(ref EventManager.HideTuningButtons, Refresh);
        wires.On(ref EventManager.TuningActionCompleted, Refresh);
    }

    // A step whose flight is skipped is over before it is announced.
    void Refresh() => CloseButton.Active = !EventManager.ApplyingTuning;
}
