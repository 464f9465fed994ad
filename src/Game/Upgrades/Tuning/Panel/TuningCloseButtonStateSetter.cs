namespace Hairpin.Game;

/// <summary>Hides the tuning screen's close button while the camera flies to a part.</summary>
public sealed class TuningCloseButtonStateSetter : Component
{
    public required SceneObject CloseButton { get; init; }

    protected override void Listen(Wires wires)
    {
        wires.On(ref EventManager.HideTuningButtons, HideCloseButton);
        wires.On(ref EventManager.TuningActionCompleted, ShowCloseButton);
    }

    // A step whose flight is skipped is over before it is announced.
    void HideCloseButton() => CloseButton.Active = !EventManager.ApplyingTuning;

    void ShowCloseButton() => CloseButton.Active = true;
}
