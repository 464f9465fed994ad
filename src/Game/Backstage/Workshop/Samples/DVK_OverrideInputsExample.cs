/*
 * Copies the sliders into one reused DVK_Inputs each frame and, while overrideNow is set, hands it
 * to the target car. EnableOverride and DisableOverride change the flag and the car together, and
 * change neither when no target lives.
 */
namespace Hairpin.Game;

/// <summary>Five sliders that take a car's controls out of its driver's hands.</summary>
public sealed class DVK_OverrideInputsExample : DVK_Core
{
    readonly DVK_Inputs newInputs = new();
    bool overrideNow;

    public DVK_CarControllerV4? targetVehicle { get; set; }

    /// <summary>The panel always works the player's car.</summary>
    public bool takePlayerVehicle { get; init; } = true;

    public required Slider throttle { get; init; }
    public required Slider brake { get; init; }

    /// <summary>In its middle the car goes straight.</summary>
    public required Slider steering { get; init; }

    public required Slider handbrake { get; init; }
    public required Slider nos { get; init; }
    public required Text statusText { get; init; }

    public void EnableOverride()
    {
        if (!targetVehicle.Lives()) return;

        overrideNow = true;
        targetVehicle.OverrideInputs(newInputs);
    }

    public void DisableOverride()
    {
        if (!targetVehicle.Lives()) return;

        overrideNow = false;
        targetVehicle.DisableOverrideInputs();
    }

    protected override void Frame()
    {
        (newInputs.throttleInput, newInputs.brakeInput) = (throttle.Value, brake.Value);
        (newInputs.handbrakeInput, newInputs.boostInput) = (handbrake.Value, nos.Value);
        // Stretches the slider's 0 to 1 into -1 to 1: 0.5 gives 0 and 0.25 gives -0.5.
        newInputs.steerInput = steering.Value * 2 - 1;
        if (takePlayerVehicle) targetVehicle = DVKSceneManager.ActivePlayerVehicle;
        // Repeated each frame because the target may just have changed: the override then follows
        // the player into the new car.
        if (overrideNow && targetVehicle.Lives()) targetVehicle.OverrideInputs(newInputs);
        statusText.Value = "Status: " + (overrideNow ? "Enabled" : "Disabled");
    }
}
