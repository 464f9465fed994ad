namespace Hairpin.Game;

/// <summary>
/// The keyboard's side of the <see cref="DVK_InputManager"/>, with <c>--dev</c>: the switches of every car, the pedals of a car that no
/// finger drives, C for the next camera and G for slow motion.
/// </summary>
[Order(-60)]
public sealed class DeveloperDriving : Component
{
    const float SlowMotion = 0.2f;

    static readonly (Key Key, DriverControl Control)[] Switches =
    [
        (Key.I, DriverControl.StartStopEngine),
        (Key.L, DriverControl.LowBeamHeadlights),
        (Key.K, DriverControl.HighBeamHeadlights),
        (Key.M, DriverControl.InteriorLights),
        (Key.Q, DriverControl.IndicatorLeft),
        (Key.E, DriverControl.IndicatorRight),
        (Key.Z, DriverControl.IndicatorHazard),
        (Key.LeftShift, DriverControl.GearShiftUp),
        (Key.LeftControl, DriverControl.GearShiftDown),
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

        foreach (var (key, control) in Switches)
        {
            if (Keyboard.Pressed(key)) DVK_InputManager.OnControl?.Invoke(control);
        }
        if (Changed(Key.N)) DVK_InputManager.OnNGear?.Invoke(Keyboard.Held(Key.N));
        if (Changed(Key.G)) Time.Scale = Keyboard.Held(Key.G) ? SlowMotion : 1;
        if (Keyboard.Pressed(Key.C)) DVK_SceneManager.ActivePlayerCamera?.ChangeCamera();
    }

    static float Pedal(Key letter, Key arrow) => Keyboard.Held(letter) || Keyboard.Held(arrow) ? 1 : 0;

    static bool Changed(Key key) => Keyboard.Pressed(key) || Keyboard.Released(key);
}
