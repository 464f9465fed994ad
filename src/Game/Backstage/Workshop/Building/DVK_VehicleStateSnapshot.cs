/*
 * Copies a car's motion, inputs, engine and lights into values of its own, so that they outlast
 * the car, and writes them to another. A snapshot is filled by its constructor or by CaptureFrom,
 * which overwrites everything when called again. ApplyTo only reads it, so one snapshot can serve
 * several cars. DVK_GameBuilder captures before it destroys the old car and applies to the new
 * one.
 */
namespace Hairpin.Game;

/// <summary>How a car drives at one moment, to be given to another.</summary>
public sealed class DVK_VehicleStateSnapshot
{
    public DVK_VehicleStateSnapshot()
    {
    }

    /// <summary>
    /// With no vehicle it logs an error and keeps the defaults, which equal those of the
    /// constructor without arguments.
    /// </summary>
    public DVK_VehicleStateSnapshot(DVK_CarControllerV4? vehicle)
    {
        if (vehicle is null) Log.Error("[DVK_VehicleStateSnapshot] Cannot capture state - vehicle is null!");
        else CaptureFrom(vehicle);
    }

    public Vector3 position { get; private set; }
    public Quaternion rotation { get; private set; } = Quaternion.Identity;
    public Vector3 velocity { get; private set; }
    public Vector3 angularVelocity { get; private set; }
    public float throttleInput { get; private set; }
    public float brakeInput { get; private set; }
    public float steerInput { get; private set; }
    public float handbrakeInput { get; private set; }
    public float clutchInput { get; private set; }
    public int currentGear { get; private set; }
    public float engineRPM { get; private set; }
    public bool engineRunning { get; private set; }
    /// <summary>
    /// Holds the low beam alone; the high beam has its own flag.
    /// </summary>
    public bool headLightsOn { get; private set; }
    public bool highBeamOn { get; private set; }

    // What follows from the rest, and isn't given back
    public float speed { get; private set; }
    public float frontLeftSteerAngle { get; private set; }
    public float frontRightSteerAngle { get; private set; }

    public void CaptureFrom(DVK_CarControllerV4 vehicle)
    {
        (position, rotation) = (vehicle.Rigid.Position, vehicle.Rigid.Rotation);
        (velocity, angularVelocity) = (vehicle.Rigid.Velocity, vehicle.Rigid.AngularVelocity);
        (throttleInput, brakeInput, steerInput) = (vehicle.throttleInput, vehicle.brakeInput, vehicle.steerInput);
        (handbrakeInput, clutchInput) = (vehicle.handbrakeInput, vehicle.clutchInput);
        (currentGear, engineRPM, engineRunning) = (vehicle.currentGear, vehicle.engineRPM, vehicle.engineRunning);
        (headLightsOn, highBeamOn) = (vehicle.lowBeamHeadLightsOn, vehicle.highBeamHeadLightsOn);
        speed = vehicle.speed;
        frontLeftSteerAngle = vehicle.FrontLeftWheelCollider.WheelCollider.SteerAngle;
        frontRightSteerAngle = vehicle.FrontRightWheelCollider.WheelCollider.SteerAngle;
    }

    public void ApplyTo(DVK_CarControllerV4? vehicle)
    {
        if (vehicle is null)
        {
            Log.Error("[DVK_VehicleStateSnapshot] Cannot apply state - vehicle is null!");
            return;
        }
        vehicle.Rigid.Teleport(position, rotation);
        (vehicle.Rigid.Velocity, vehicle.Rigid.AngularVelocity) = (velocity, angularVelocity);
        (vehicle.throttleInput, vehicle.brakeInput, vehicle.steerInput) = (throttleInput, brakeInput, steerInput);
        (vehicle.handbrakeInput, vehicle.clutchInput) = (handbrakeInput, clutchInput);
        // The engine is set before the revs, so the captured revs are what remains, whatever
        // SetEngine does to them. The gear is an index from 0 and is cut to the new car's highest:
        // gear 5 on a car with 4 gears becomes 3.
        vehicle.SetEngine(engineRunning);
        (vehicle.currentGear, vehicle.engineRPM) = (Math.Min(currentGear, vehicle.gears.Length - 1), engineRPM);
        (vehicle.lowBeamHeadLightsOn, vehicle.highBeamHeadLightsOn) = (headLightsOn, highBeamOn);
    }

    /// <summary>
    /// The invariant culture keeps the decimal point the same on every machine: a speed of 87.26
    /// reads 87.3km/h.
    /// </summary>
    public override string ToString() =>
        FormattableString.Invariant($"VehicleState[Pos:{position}, Speed:{speed:F1}km/h, Gear:{currentGear}, RPM:{engineRPM:F0}]");
}
