namespace Hairpin.Game;

/// <summary>
/// The keyboard's side of the <see cref="DVK_InputManager"/>, with <c>--dev</c>: the switches of every car, the pedals of a car that no
/// finger drives, C for the next camera, X to look back and G for slow motion.
/// </summary>
[Order(-60)]
public sealed class DeveloperDriving : Component
{
    static readonly (Key Key, Func<Action?> Signal)[] Switches =
    [
        (Key.I, () => DVK_InputManager.OnStartStopEngine),
        (Key.L, () => DVK_InputManager.OnLowBeamHeadlights),
        (Key.K, () => DVK_InputManager.OnHighBeamHeadlights),
        (Key.V, () => DVK_InputManager.OnInteriorlights),
        (Key.Q, () => DVK_InputManager.OnIndicatorLeft),
        (Key.E, () => DVK_InputManager.OnIndicatorRight),
        (Key.Z, () => DVK_InputManager.OnIndicatorHazard),
        (Key.LeftShift, () => DVK_InputManager.OnGearShiftUp),
        (Key.LeftControl, () => DVK_InputManager.OnGearShiftDown),
        (Key.T, () => DVK_InputManager.OnTrailerDetach),
        (Key.C, () => DVK_InputManager.OnChangeCamera),
    ];

    protected override void Created() => IsEnabled = Application.IsDev;

    protected override void Frame()
    {
        var inputs = DVK_InputManager.Instance.inputs;
        inputs.throttleInput = Pedal(Key.W, Key.Up);
        inputs.brakeInput = Pedal(Key.S, Key.Down);
        inputs.steerInput = Pedal(Key.D, Key.Right) - Pedal(Key.A, Key.Left);
        inputs.handbrakeInput = Keyboard.Held(Key.Space) ? 1 : 0;
        inputs.boostInput = Keyboard.Held(Key.F) ? 1 : 0;

        foreach (var (key, signal) in Switches)
        {
            if (Keyboard.Pressed(key)) signal()?.Invoke();
        }
        if (Changed(Key.N)) DVK_InputManager.OnNGear?.Invoke(Keyboard.Held(Key.N));
        if (Changed(Key.G)) DVK_InputManager.OnSlowMotion?.Invoke(Keyboard.Held(Key.G));
        if (Changed(Key.X)) DVK_InputManager.OnLookBack?.Invoke(Keyboard.Held(Key.X));
    }

    static float Pedal(Key letter, Key arrow) => Keyboard.Held(letter) || Keyboard.Held(arrow) ? 1 : 0;

    static bool Changed(Key key) => Keyboard.Pressed(key) || Keyboard.Released(key);
}
