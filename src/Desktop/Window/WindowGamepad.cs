using Raylib_cs;
using Button = Raylib_cs.GamepadButton;

namespace Hairpin.Desktop;

/// <summary>The first gamepad that the window knows.</summary>
sealed class WindowGamepad : IGamepad
{
    const int First = 0;

    public bool IsConnected => Raylib.IsGamepadAvailable(First);
    public Vector2 LeftStick => new(Axis(GamepadAxis.LeftX), -Axis(GamepadAxis.LeftY));
    public Vector2 RightStick => new(Axis(GamepadAxis.RightX), -Axis(GamepadAxis.RightY));

    // The window library counts triggers from -1, where they rest.
    public float LeftTrigger => (Axis(GamepadAxis.LeftTrigger) + 1) / 2;
    public float RightTrigger => (Axis(GamepadAxis.RightTrigger) + 1) / 2;

    public bool IsDown(Engine.GamepadButton button) => Raylib.IsGamepadButtonDown(First, button switch
    {
        Engine.GamepadButton.South => Button.RightFaceDown,
        Engine.GamepadButton.East => Button.RightFaceRight,
        Engine.GamepadButton.West => Button.RightFaceLeft,
        Engine.GamepadButton.North => Button.RightFaceUp,
        Engine.GamepadButton.LeftShoulder => Button.LeftTrigger1,
        Engine.GamepadButton.RightShoulder => Button.RightTrigger1,
        Engine.GamepadButton.LeftStick => Button.LeftThumb,
        Engine.GamepadButton.RightStick => Button.RightThumb,
        Engine.GamepadButton.Up => Button.LeftFaceUp,
        Engine.GamepadButton.Down => Button.LeftFaceDown,
        Engine.GamepadButton.Left => Button.LeftFaceLeft,
        Engine.GamepadButton.Right => Button.LeftFaceRight,
        Engine.GamepadButton.Start => Button.MiddleRight,
        _ => Button.MiddleLeft,
    });

    static float Axis(GamepadAxis axis) => Raylib.GetGamepadAxisMovement(First, axis);
}
