/*
 * Each frame, while the mobile controller is on, Arrange shows the controls of the chosen way to
 * steer, and Frame then sums what they report into the shared mobileInputs. DVK_InputManager
 * copies that record in ReadMobileButtons. Controls that aren't running count as 0, so the ways to
 * steer can be added up without asking which is chosen. Disabling the panel clears the record and
 * ends tilting.
 */
using static Hairpin.Game.DVK_Settings.MobileController;

namespace Hairpin.Game;

/// <summary>
/// Driving by pedals and a wheel on the screen. It shows those that belong to the chosen way to steer, and gathers what they say into one
/// record for the <see cref="DVK_InputManager"/>.
/// </summary>
public sealed class DVK_MobileButtons : DVK_Core
{
    /// <summary>How quickly the steering follows the tilt.</summary>
    const float GyroRate = 5;

    bool lastUseGradualThrottle;
    /// <summary>
    /// Set at the end of Frame and read by Arrange, so the boost buttons follow a change of car one
    /// frame later.
    /// </summary>
    bool canUseNos;
    float gyroInput;
    Vector2 orgBrakeButtonPos;

    /// <summary>
    /// Created on first use, because each thread has its own record and a field initializer would
    /// fill only one thread's.
    /// </summary>
    [field: ThreadStatic] public static DVK_Inputs mobileInputs => field ??= new();

    public required DVK_UI_Controller gasButton { get; init; }

    /// <summary>Goes down only as far as the finger pushes it.</summary>
    public required DVK_UI_Controller gradualGasButton { get; init; }

    public required DVK_UI_Controller brakeButton { get; init; }
    public required DVK_UI_Controller leftButton { get; init; }
    public required DVK_UI_Controller rightButton { get; init; }
    public required DVK_UI_Controller handbrakeButton { get; init; }
    public required DVK_UI_Controller NOSButton { get; init; }

    /// <summary>Lies elsewhere, beside the wheel.</summary>
    public required DVK_UI_Controller NOSButtonSteeringWheel { get; init; }

    public required DVK_UI_SteeringWheelController steeringWheel { get; init; }
    public required DVK_UI_Joystick joystick { get; init; }
    public bool useGradualThrottle { get; set; }

    static bool IsOn => Settings.mobileControllerEnabled;

    /// <summary>Shows the whole panel, or none of it.</summary>
    public void CheckMobileButtons()
    {
        Show(gasButton, IsOn && !useGradualThrottle);
        Show(gradualGasButton, IsOn && useGradualThrottle);
        // Switches these on or off together; when on, the next Frame hides through Arrange those
        // that the chosen way doesn't use.
        foreach (var control in (DVK_Core[])
            [leftButton, rightButton, brakeButton, handbrakeButton, NOSButton, NOSButtonSteeringWheel, steeringWheel, joystick])
            Show(control, IsOn);
    }

    public static float GetInput(DVK_UI_Controller button) => button.IsRunning ? button.input : 0;

    protected override void Listen(Wires wires) => wires.On(ref DVK_SceneManager.OnVehicleChanged, CheckMobileButtons);

    protected override void Started()
    {
        // Must be read before the first Arrange, which may move the brake to the left button's
        // place.
        orgBrakeButtonPos = PlaceOf(brakeButton);
        lastUseGradualThrottle = useGradualThrottle;
        CheckMobileButtons();
    }

    protected override void Frame()
    {
        if (!IsOn) return;

        Arrange(Settings.mobileController);
        if (useGradualThrottle != lastUseGradualThrottle)
        {
            Show(gasButton, !useGradualThrottle);
            Show(gradualGasButton, useGradualThrottle);
            lastUseGradualThrottle = useGradualThrottle;
        }

        // Boost also presses the throttle: 0.8 of gas with 0.4 of boost gives 1.2, held to 1.
        var boost = Maths.Clamp01(GetInput(NOSButton) + GetInput(NOSButtonSteeringWheel));
        mobileInputs.throttleInput = Maths.Clamp01(GetInput(useGradualThrottle ? gradualGasButton : gasButton) + boost);
        mobileInputs.brakeInput = GetInput(brakeButton);
        mobileInputs.handbrakeInput = GetInput(handbrakeButton);
        mobileInputs.boostInput = boost;
        // Left and right cancel out: 1 on the right and 0.25 on the left steer by 0.75.
        mobileInputs.steerInput = GetInput(rightButton) - GetInput(leftButton) + gyroInput
            + (steeringWheel.IsRunning ? steeringWheel.input : 0) + (joystick.IsRunning ? joystick.InputHorizontal : 0);
        canUseNos = DVKSceneManager.ActivePlayerVehicle is { useNOS: true };
    }

    protected override void Disabled()
    {
        // The record is static and outlives this panel, so a pedal held at this moment would
        // otherwise stay pressed in it.
        mobileInputs.Clear();
        Tilt(false);
    }

    static void Show(Component control, bool isShown) => control.SceneObject.Active = isShown;

    static Vector2 PlaceOf(Component control) => control.SceneObject.Require<RectTransform>().AnchoredPosition;

    void Arrange(DVK_Settings.MobileController way)
    {
        Tilt(way == Gyro);
        Show(steeringWheel, way == SteeringWheel);
        Show(joystick, way == Joystick);
        Show(leftButton, way == TouchScreen);
        Show(rightButton, way == TouchScreen);
        Show(NOSButton, canUseNos && way != SteeringWheel);
        Show(NOSButtonSteeringWheel, canUseNos && way == SteeringWheel);

        // Who tilts needs no button to steer, and brakes with the other thumb.
        brakeButton.SceneObject.Require<RectTransform>().AnchoredPosition = way == Gyro ? PlaceOf(leftButton) : orgBrakeButtonPos;
    }

    void Tilt(bool isUsed)
    {
        var devices = DVK_InputManager.Instance;
        // The device is switched only when the flag differs, though Arrange calls this every
        // frame. Without a device the flag stays as it was.
        if (Accelerometer.Current is { } device && devices.gyroUsed != isUsed) device.IsEnabled = devices.gyroUsed = isUsed;
        var target = isUsed && Accelerometer.Current is { } tilted ? tilted.X * Settings.gyroSensitivity : 0;
        // Goes a share of the way each frame: at 0.02 seconds that is 0.1, so towards a target of
        // 1 it passes 0.1, then 0.19. From 0.2 seconds on, the share is 1 and it lands on the
        // target. Without tilting it drops to 0 at once.
        gyroInput = isUsed && Accelerometer.Current is not null ? Maths.Lerp(gyroInput, target, Maths.Clamp01(GyroRate * Time.Delta)) : 0;
    }
}
