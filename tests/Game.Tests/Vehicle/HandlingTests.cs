/*
 * Checks how the car steers, grips, brakes and slides, with its driving aids and without them. The
 * tests follow one pattern: build a CarOnLane, change the tuning through Retune, set the driver's
 * inputs or write a velocity straight into the body, advance the simulation, then read the car.
 * Where a value depends on speed, a single fixed step is run so that it is read before the speed
 * drifts. The car faces along +X, so X is progress and Z is sideways.
 */
namespace Hairpin.Game.Tests;

public class HandlingTests
{
    [Fact]
    public void At_full_lock_the_right_wheel_turns_further_and_the_models_follow()
    {
        using var rig = new CarOnLane(type: CarType.PS_003);
        rig.Driver.Steer = 1;
        rig.Game.Run(1);

        // In a right turn the right wheel is the inner one and runs on the smaller circle, so it
        // needs the larger angle: 46.1 against 36.8 degrees.
        Assert.Equal(36.8f, rig.FrontLeft.WheelCollider.SteerAngle, 0.1f);
        Assert.Equal(46.1f, rig.FrontRight.WheelCollider.SteerAngle, 0.1f);
        Assert.Equal(46.1f, Maths.SignedAngle(rig.Car.Transform.Right, rig.FrontRight.wheelModel.Right, Vector3.UnitY), 0.2f);
    }

    [Fact]
    public void A_caliper_steers_with_its_wheel_but_does_not_spin()
    {
        using var rig = new CarOnLane(type: CarType.PS_007);
        var caliper = rig.Car.GetAllInChildren<DVK_Caliper>().Find(each => each.wheelCollider == rig.FrontLeft)!;
        rig.Driver.Steer = 0.3f;
        rig.Hold(1);

        Assert.InRange(Vector3.Distance(caliper.Transform.Position, rig.FrontLeft.wheelModel.Position), 0, 0.005f);
        Assert.InRange(Maths.Angle(caliper.Transform.Right, rig.FrontLeft.wheelModel.Right), 0, 0.1f);
        // The wheel has been rolling for a second, so a caliper that took over its spin would have
        // its up axis tilted away from the car's. Its right axis may turn, since that is the
        // steering.
        Assert.InRange(Maths.Angle(caliper.Transform.Up, rig.Car.Transform.Up), 0, 0.1f);
    }

    [Fact]
    public void Stability_control_brakes_one_side_of_a_sliding_car()
    {
        using var rig = new CarOnLane();
        rig.Retune(tuning => tuning with { ESP = true });
        (rig.Driver.Holds, rig.Driver.Steer) = (null, 0);
        rig.Game.Run(0.5);
        // With 10 m/s forward and 6 m/s sideways the car slides at about 31 degrees to its own
        // heading.
        rig.Car.Rigid.Velocity = new(10, 0, -6);
        rig.Game.Run(0.1);

        Assert.True(rig.Car is { underSteering: true, overSteering: true });
        Assert.Equal([false, true, false, true], rig.Car.AllWheelColliders.Select(wheel => wheel.WheelCollider.BrakeTorque > 0));
    }

    [Theory]
    [InlineData(DVK_CarControllerV4.SteeringType.Curve, 120, 10)]
    [InlineData(DVK_CarControllerV4.SteeringType.Curve, 250, 7)]
    [InlineData(DVK_CarControllerV4.SteeringType.Simple, 60, 22.5f)]
    [InlineData(DVK_CarControllerV4.SteeringType.Constant, 60, 40)]
    public void The_lock_shrinks_with_speed(DVK_CarControllerV4.SteeringType type, float speedKmh, float degrees)
    {
        using var rig = new CarOnLane(type: CarType.PS_003);
        rig.Retune(tuning => tuning with { steeringType = type });
        // The body takes metres per second, so 120 km/h becomes 33.3.
        rig.Car.Rigid.Velocity = Vector3.UnitX * speedKmh / 3.6f;
        rig.Game.Frame(Time.FixedDelta);

        Assert.Equal(degrees, rig.Car.steerAngle, 0.01f);
    }

    /// <summary>
    /// The rows fit one rule: steering may go as far as 1 - |slip| to its own side. A slip of 0.3
    /// cuts 1 to 0.7 but leaves -0.5 alone. A slip of 1.2 leaves 1 - 1.2 = -0.2, so full lock turns
    /// into slight steering the other way, with the sign mirrored for -1.
    /// </summary>
    [Theory]
    [InlineData(1, 0.3f, 0.7f)]
    [InlineData(-0.5f, 0.3f, -0.5f)]
    [InlineData(-1, 1.2f, 0.2f)]
    [InlineData(1, -1.2f, -0.2f)]
    public void A_sliding_car_limits_its_steering(float steer, float slip, float limited) =>
        Assert.Equal(limited, DVK_CarControllerV4.LimitSteering(steer, slip), 0.0001f);

    [Theory, MemberData(nameof(ClimbTests.Cars), MemberType = typeof(ClimbTests))]
    public void A_swerve_at_speed_neither_spins_nor_topples_a_car(CarType type)
    {
        using var rig = new CarOnLane(TestLane.Flat with { Length = 200, HalfWidth = 30 }, type);
        rig.Car.SetSpeedLimit(60);
        rig.Driver.Power = 10;
        rig.Hold(4);
        // Full lock to one side, the other and back, for half a second each. An up axis above 0.95
        // allows about 18 degrees of lean.
        foreach (var steer in (float?[])[1, -1, 1])
        {
            rig.Driver.Steer = steer;
            rig.Hold(0.5);
            Assert.True(rig.Car.Transform.Up.Y > 0.95f);
        }

        // Null ends the forced steering, and the driver has four seconds to bring the car back to
        // its line. A forward X above 0.98 means a heading within about 11 degrees of the road.
        rig.Driver.Steer = null;
        rig.Hold(4);
        Assert.True(rig.Car.Transform.Forward.X > 0.98f);
        Assert.Equal(0, rig.Driver.Position.Z, 1f);
    }

    [Fact]
    public void Traction_control_tames_wheelspin_and_anti_lock_brakes_keep_the_wheels_turning()
    {
        (float Slip, float Rpm) Try(bool aids)
        {
            using var rig = new CarOnLane();
            rig.Retune(tuning => tuning with { TCS = aids, ABS = aids });
            var (slip, rpm) = (0f, 0f);
            // The half second of throttle runs once, as the loop's initialiser; after that slip is
            // added up frame by frame until the car reaches 20. It is a sum and not a mean, so a
            // slow start with much wheelspin counts in full. The time check in the loop ends a run
            // that would otherwise go on for ever.
            for (rig.Hold(0.5); rig.Car.speed < 20; rig.Game.Frame())
            {
                Assert.True(Time.Now < 20, "The car doesn't get going.");
                slip += rig.FrontLeft.totalSlip;
            }
            rig.Hold(3);
            rig.Driver.Holds = false;
            // A locked wheel adds nothing to this sum, so a higher total over the same 60 frames
            // means that the wheel kept turning under the brakes.
            for (var frame = 0; frame < 60; frame++, rig.Game.Frame()) rpm += rig.FrontLeft.WheelCollider.Rpm;
            return (slip, rpm);
        }

        var (bare, aided) = (Try(aids: false), Try(aids: true));
        Assert.True(aided.Slip < bare.Slip * 0.8f, $"{aided} against {bare}");
        Assert.True(aided.Rpm > bare.Rpm * 2, $"{aided} against {bare}");
    }

    [Theory]
    [InlineData(DVK_CarControllerV4.COMAssisterTypes.Off, 0)]
    [InlineData(DVK_CarControllerV4.COMAssisterTypes.Slight, 0.1f)]
    [InlineData(DVK_CarControllerV4.COMAssisterTypes.Medium, 0.2f)]
    [InlineData(DVK_CarControllerV4.COMAssisterTypes.Opposite, -0.2f)]
    public void The_assister_moves_the_weight_into_a_turn_without_moving_the_car(DVK_CarControllerV4.COMAssisterTypes type, float metres)
    {
        using var rig = new CarOnLane();
        rig.Retune(tuning => tuning with { comAssister = type });
        // The turn is written straight into the body, and one fixed step is enough for the
        // assister to answer it.
        rig.Car.Rigid.AngularVelocity = Vector3.UnitY;
        rig.Game.Frame(Time.FixedDelta);

        // The shift is measured from the COM object, sideways along X. The second check makes sure
        // that moving the centre of mass does not drag the car along: 2 cm at most.
        Assert.InRange(Vector3.Distance(rig.Car.COM.LocalPosition + Vector3.UnitX * metres, rig.Car.Rigid.CenterOfMass), 0, 0.001f);
        Assert.InRange(rig.Driver.Position.Length(), 0, 0.02f);
    }

    [Fact]
    public void Drifting_tyres_lose_grip_while_they_slide_the_front_ones_most_and_get_it_back()
    {
        using var rig = new CarOnLane(TestLane.Flat with { Length = 40, HalfWidth = 60 });
        rig.Retune(tuning => tuning with { applyExternalWheelFrictions = true });
        // With the driver switched off, the test works the brake itself.
        rig.Driver.IsEnabled = false;
        rig.Game.Run(0.5);
        var (front, rear) = (rig.FrontLeft.WheelCollider, rig.Car.RearLeftWheelCollider.WheelCollider);
        rig.Car.inputs.brakeInput = 1;
        // The car faces X, so 12 m/s along Z is a pure sideways slide.
        rig.Car.Rigid.Velocity = Vector3.UnitZ * 12;
        rig.Game.Run(0.6);

        Assert.Equal(0.65f, rear.SidewaysFriction.ExtremumValue, 0.01f);
        Assert.Equal(0.75f, rear.ForwardFriction.ExtremumValue, 0.01f);
        // The front tyres lose a further factor on top of the rear ones' 0.75: 0.75 × 0.45 =
        // 0.3375.
        Assert.Equal(0.75f * 0.45f, front.ForwardFriction.ExtremumValue, 0.01f);

        // Five seconds later the slide is over, and the values must be back at 1.
        rig.Game.Run(5);
        Assert.Equal(1, front.ForwardFriction.ExtremumValue, 0.01f);
        Assert.Equal(1, rear.SidewaysFriction.ExtremumValue, 0.01f);
    }

    [Fact]
    public void A_car_without_a_preset_takes_the_middle_of_the_selected_style()
    {
        using var rig = new CarOnLane(rebind: container => container.Bind(new DVK_Settings { behaviorTypes = [new() { ESP = true }] }));
        DVK_SceneManager.Instance.SetBehavior(0);
        // The car still has a preset of its own here, so the selected style must not reach it.
        Assert.False(rig.Car.ESP);

        // The style has to be selected again once the preset is gone, because that call is what
        // hands its values to the car.
        rig.Car.behaviorType = null;
        DVK_SceneManager.Instance.SetBehavior(0);
        Assert.Equal((true, 30, 150), (rig.Car.ESP, rig.Car.highspeedsteerAngle, rig.Car.highspeedsteerAngleAtspeed));
    }

    [Fact]
    public void The_brake_test_stops_near_its_plan_and_not_below_its_target()
    {
        using var rig = new CarOnLane();
        rig.Driver.Power = 10;
        rig.Car.SetSpeedLimit(100);
        rig.Hold(8);
        var start = rig.Driver.Position.X;

        rig.Car.StartAutoBrakeTest();
        Assert.True(rig.Game.RunUntil(() => !rig.Car.autoBrakeActive, limitSeconds: 10));

        // Going from 100 to 30 km/h in 53.2 m matches a steady deceleration of about 6.6 m/s². The
        // real stop may differ from that plan, hence the wide range of 45 to 65 m below.
        Assert.Equal(53.2f, rig.Car.CalculateAutoBrakeDistance(100, 30), 0.05f);
        Assert.InRange(rig.Driver.Position.X - start, 45, 65);
        // The test may end slightly above the target of 30 but not below it.
        Assert.InRange(rig.Car.speed, 30, 32);
    }
}
