namespace Hairpin.Engine;

/// <summary>What a device can be asked for by its name: "Keyboard/W", "Gamepad/South", "Gamepad/LeftStick/X", "Mouse/Delta/Y".</summary>
static class DeviceControls
{
    /// <returns>None for a device that the window can't read. Its bindings stay data until it can.</returns>
    public static Func<float>? Find(string path) => path.Split('/') switch
    {
        ["Keyboard", var name] when Enum.TryParse(name, out Key key) => () => Keyboard.Held(key) ? 1 : 0,
        ["Gamepad", "LeftTrigger"] => static () => Gamepad.LeftTrigger,
        ["Gamepad", "RightTrigger"] => static () => Gamepad.RightTrigger,
        ["Gamepad", "LeftStick", "X"] => static () => Gamepad.LeftStick.X,
        ["Gamepad", "LeftStick", "Y"] => static () => Gamepad.LeftStick.Y,
        ["Gamepad", "RightStick", "X"] => static () => Gamepad.RightStick.X,
        ["Gamepad", "RightStick", "Y"] => static () => Gamepad.RightStick.Y,
        ["Gamepad", var name] when Enum.TryParse(name, out GamepadButton button) => () => Gamepad.Held(button) ? 1 : 0,
        ["Mouse", "Delta", "X"] => static () => Pointer.Delta.X,
        ["Mouse", "Delta", "Y"] => static () => Pointer.Delta.Y,
        ["Mouse", "Scroll"] => static () => Pointer.Scroll,
        _ => null,
    };
}
