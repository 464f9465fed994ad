/*
 * Each click flips an injected bool and then shows or hides the check mark to match; at the start
 * the mark is set from the bool as it stands.
 */
namespace Hairpin.Game;

/// <summary>Switches automatic steering on and off. No car on the mountain asks for it.</summary>
public sealed class DVK_AutoSteerButton : Component
{
    [Inject("AutoSteerState")] GenericParameter<bool> _autoSteerState = null!;

    public required Button button { get; init; }
    public required SceneObject checkMark { get; init; }

    public void ToggleAutoSteer()
    {
        _autoSteerState.Value = !_autoSteerState.Value;
        SetAutoSteerState(_autoSteerState.Value);
    }

    /// <summary>
    /// Changes only the mark, so ToggleAutoSteer writes the value itself.
    /// </summary>
    public void SetAutoSteerState(bool state) => checkMark.Active = state;

    protected override void Listen(Wires wires) => wires.On(ref button.Clicked, ToggleAutoSteer);

    protected override void Started() => SetAutoSteerState(_autoSteerState.Value);
}
