namespace Hairpin.Content;

/// <summary>
/// Drives the car on its object without a mountain: full throttle or full brake at a given power, along a line of equal z.
/// </summary>
public sealed class TestDriver : DVK_Core
{
    readonly DVK_Inputs _inputs = new();

    /// <summary>The effective power, -10 to 10.</summary>
    public float Power { get; set; }

    public bool FourWheelDrive { get; set; }

    /// <summary>Throttle while true, brake while false, neither while null.</summary>
    public bool? Holds { get; set; } = false;

    /// <summary>Steers by this, -1 to 1, instead of keeping to the line.</summary>
    public float? Steer { get; set; }

    public float LineZ { get; set; }

    public Vector3 Position => CarController.Rigid.Position;

    /// <summary>A player's car that stands on a lane, with this driver in it and no level to limit its speed.</summary>
    public static TestDriver In(CarType type, TestLane lane, float z = 0)
    {
        var car = CarTemplates.Player(type);
        car.Require<LevelSpeedLimit>().Remove();
        return In(car, lane, z);
    }

    /// <summary>Puts a car that still sleeps on a lane, with this driver in it.</summary>
    public static TestDriver In(SceneObject car, TestLane lane, float z = 0)
    {
        var driver = car.Add(new TestDriver { LineZ = z });
        lane.Place(car.Require<Rigidbody>(), z: z);
        Scene.Active.Add(car);
        driver.CarController.OverrideInputs(driver._inputs);
        return driver;
    }

    protected override void PhysicsStep()
    {
        foreach (var wheel in CarController.AllWheelColliders) wheel.canPower = wheel.IsFront || FourWheelDrive;
        HillClimbPacingCore.ApplyPowerToVehicle(CarController, Power, FourWheelDrive ? CarPresets.FourWheelDrive : CarPresets.FrontDrive);
    }

    protected override void Frame()
    {
        _inputs.throttleInput = Holds == true ? 1 : 0;
        _inputs.brakeInput = Holds == false ? 1 : 0;

        var aim = new Vector3(8 + CarController.speed / 5, 0, LineZ - Position.Z);
        _inputs.steerInput = Steer ?? Maths.SignedAngle(Transform.Forward with { Y = 0 }, aim, Vector3.UnitY) / 30;
    }
}
