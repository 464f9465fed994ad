namespace Hairpin.Game;

// The workshop's controls on the screen, in place of keys.
public sealed partial class DVK_InputManager
{
    /// <summary>The accelerometer is switched on, to steer by tilting.</summary>
    public bool gyroUsed { get; set; }

    bool ReadMobileButtons()
    {
        if (!Settings.mobileControllerEnabled) return false;

        var pressed = DVK_MobileButtons.mobileInputs;
        (inputs.throttleInput, inputs.brakeInput, inputs.steerInput) = (pressed.throttleInput, pressed.brakeInput, pressed.steerInput);
        (inputs.handbrakeInput, inputs.boostInput) = (pressed.handbrakeInput, pressed.boostInput);
        return true;
    }
}
