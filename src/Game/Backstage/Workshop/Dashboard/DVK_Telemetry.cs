/*
 * Copies the state of the player's car into text fields, once a frame and only while the settings
 * ask for the panel. Frame looks up the car anew each time, so the panel follows a change of car,
 * then hands one wheel collider to each WheelFigures column and fills the shared fields itself.
 * Numbers go through InWhole or Exact, which use the invariant culture, so the decimal sign is a
 * point whatever the system's language.
 */
using System.Globalization;

namespace Hairpin.Game;

/// <summary>A developer's panel with all figures of the player's car, those of its four wheels side by side.</summary>
public sealed class DVK_Telemetry : DVK_Core
{
    /// <summary>
    /// Set in each frame, even while the panel is hidden; null when the player has no car.
    /// </summary>
    public DVK_CarControllerV4? carController { get; private set; }

    public required SceneObject mainPanel { get; init; }

    // Front left, front right, rear left, rear right
    public required WheelFigures WheelFL { get; init; }
    public required WheelFigures WheelFR { get; init; }
    public required WheelFigures WheelRL { get; init; }
    public required WheelFigures WheelRR { get; init; }

    public required Text ABS { get; init; }
    public required Text ESP { get; init; }
    public required Text TCS { get; init; }
    public required Text speed { get; init; }
    public required Text engineRPM { get; init; }
    public required Text gear { get; init; }
    public required Text drivetrain { get; init; }
    public required Text angularVelocity { get; init; }
    public required Text controllable { get; init; }
    public required Text throttle { get; init; }
    public required Text steer { get; init; }
    public required Text brake { get; init; }
    public required Text handbrake { get; init; }
    public required Text clutch { get; init; }

    protected override void Frame()
    {
        // Set before the early return below, so that the panel can be hidden and shown again
        // without a car.
        mainPanel.Active = Settings.useTelemetry;
        carController = DVKSceneManager.ActivePlayerVehicle;
        // Without a car the fields keep their last figures.
        if (carController is not { } car || !mainPanel.Active) return;

        WheelFL.Show(car.FrontLeftWheelCollider);
        WheelFR.Show(car.FrontRightWheelCollider);
        WheelRL.Show(car.RearLeftWheelCollider);
        WheelRR.Show(car.RearRightWheelCollider);

        (ABS.Value, ESP.Value, TCS.Value) = (Engaged(car.ABSAct), Engaged(car.ESPAct), Engaged(car.TCSAct));
        (speed.Value, engineRPM.Value, gear.Value) = (InWhole(car.speed), InWhole(car.engineRPM), InWhole(car.currentGear));
        // For a BIASED car the field is left alone, so it keeps the text it had before.
        if (car.wheelTypeChoise != DVK_CarControllerV4.WheelType.BIASED) drivetrain.Value = $"{car.wheelTypeChoise}";
        angularVelocity.Value = $"({Exact(car.Rigid.AngularVelocity.X)}, {Exact(car.Rigid.AngularVelocity.Y)}, {Exact(car.Rigid.AngularVelocity.Z)})";
        controllable.Value = $"{car.canControl}";
        (throttle.Value, steer.Value, brake.Value) = (Exact(car.throttleInput), Exact(car.steerInput), Exact(car.brakeInput));
        (handbrake.Value, clutch.Value) = (Exact(car.handbrakeInput), Exact(car.clutchInput));
    }

    static string Engaged(bool isAtWork) => isAtWork ? "Engaged" : "Not Engaged";

    static string InWhole(float value) => value.ToString("F0", CultureInfo.InvariantCulture);

    /// <summary>
    /// Two decimals, for values whose changes would vanish in whole numbers: a throttle of 0.456
    /// shows as 0.46, where InWhole would give 0.
    /// </summary>
    static string Exact(float value) => value.ToString("F2", CultureInfo.InvariantCulture);

    /// <summary>A column of the panel.</summary>
    public sealed record WheelFigures(
        Text RPM, Text Torque, Text Brake, Text Force, Text Angle, Text Sideways, Text Forward, Text GroundHit)
    {
        /// <summary>
        /// Mixes two sources: turning, torque and steering angle come from the inner WheelCollider,
        /// while bump force, slip and ground contact come from the DVK_WheelCollider around it.
        /// </summary>
        internal void Show(DVK_WheelCollider wheel)
        {
            var rim = wheel.WheelCollider;
            (RPM.Value, Torque.Value, Brake.Value) = (InWhole(rim.Rpm), InWhole(rim.MotorTorque), InWhole(rim.BrakeTorque));
            (Force.Value, Angle.Value) = (InWhole(wheel.bumpForce), InWhole(rim.SteerAngle));
            (Sideways.Value, Forward.Value) = (Exact(wheel.wheelSlipAmountSideways), Exact(wheel.wheelSlipAmountForward));
            // A wheel that touches no collider shows an empty text instead of the name of the last
            // ground.
            GroundHit.Value = wheel.wheelHit.Collider?.Name ?? "";
        }
    }
}
