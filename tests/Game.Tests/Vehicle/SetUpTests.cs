/*
 * Checks how set-up values reach a car: from a preset, by direct writing, through the debug
 * console and at spawning. The first test compares property names by reflection, so a preset value
 * that nobody receives is noticed. The others change a value on a live car and check that it
 * counts without a rebuild, and that it stays away from cars it isn't meant for.
 */
using System.Text.RegularExpressions;

namespace Hairpin.Game.Tests;

public class SetUpTests
{
    /// <summary>What a preset gives to the body, the wheels, the tyres and the ground instead of the car.</summary>
    const string ForOthers = "^(behaviorName|comAssister|mass|drag|angularDrag|interpolation|collisionDetectionMode"
        + "|(apply|ground|ackerman|deflate|forward|sideways).*"
        + "|wheel(Camber|Caster|Toe|Width|Offset|.*Grip)|(front|rear)(Left|Right|Suspension|Force).*)$";

    [Fact]
    public void A_preset_reaches_the_car_value_by_value()
    {
        foreach (var value in typeof(DVK_BehaviorType).GetProperties())
        {
            var isTheCars = typeof(DVK_CarControllerV4).GetProperty(value.Name)?.PropertyType == value.PropertyType;
            // Exactly one of the two must hold. A new preset value therefore needs either a
            // property of the same name and type on the car or a place in the pattern; having both
            // fails as well.
            Assert.True(isTheCars != Regex.IsMatch(value.Name, ForOthers), value.Name);
        }
    }

    [Fact]
    public void A_preset_changed_while_driving_reaches_its_own_cars_alone_and_keeps_what_the_ground_gives_off()
    {
        using var rig = new CarOnLane(TestLane.Flat with { HalfWidth = 8 });
        var other = TestDriver.In(CarType.PS_002, rig.Lane, z: 5).CarController;
        var smoke = rig.Car.PrimaryGround.groundParticles;
        var preset = rig.Car.behaviorType!;
        (preset.brakeTorque, preset.applyGroundMaterialSettings, preset.groundSlip) = (123, true, 0.4f);
        // Changing the preset's properties is not enough; raising this event carries them to the
        // cars.
        DVK_BehaviorType.OnBehaviorTypeChanged!(preset);

        Assert.Equal((123, 0.4f), (rig.Car.brakeTorque, rig.Car.PrimaryGround.slip));
        // Without this check, two nulls would pass as the same smoke below.
        Assert.NotNull(smoke);
        Assert.Same(smoke, rig.Car.PrimaryGround.groundParticles);
        Assert.NotEqual(123, other.brakeTorque);

        // An overriding car keeps its own values, so the brake torque stays 123, but the tyres
        // still follow the preset and get 1.5.
        rig.Car.overrideBehavior = true;
        (preset.brakeTorque, preset.sidewaysExtremumValue) = (456, 1.5f);
        DVK_BehaviorType.OnBehaviorTypeChanged!(preset);
        Assert.Equal((123, 1.5f), (rig.Car.brakeTorque, rig.FrontLeft.WheelCollider.SidewaysFriction.ExtremumValue));
    }

    [Fact]
    public void A_value_that_is_written_into_the_car_counts_at_once()
    {
        using var rig = new CarOnLane();
        rig.Car.brakeTorque = 0;
        (rig.Driver.Holds, rig.Car.Rigid.Velocity) = (false, Vector3.UnitX * 10);
        rig.Game.Run(1);
        // 10 m/s are 36 km/h. With no brake torque, a second on the pedal may cost the car a
        // little speed but not stop it.
        Assert.InRange(rig.Car.speed, 25, 36);

        rig.Car.brakeTorque = 3000;
        rig.Game.Run(3);
        Assert.InRange(rig.Car.speed, 0, 0.1f);
    }

    [Fact]
    public void A_number_typed_in_the_console_reaches_the_players_car_while_it_drives()
    {
        using var rig = new CarOnLane();
        // The console page works on the registered player's car, so this must come before the rows
        // are used.
        DVK.RegisterPlayerVehicle(rig.Car);
        rig.Hold(1);
        var page = rig.Game.Get<DebugConsole>().Pages.Single(page => page.Title == "Car set-up");
        DevRow Row(string name) => page.Rows().Single(row => row.Name == name);
        var switched = !rig.Car.ABS;
        Row("brakeTorque").Entered!("123.5");
        Row("totalGears").Entered!("4");
        Row("ABS").Actions[0].Run();
        // Entered text has to be parsed into the property's type, and a changed gear count must
        // also resize the gears themselves.
        Assert.Equal((123.5f, 4, switched), (rig.Car.brakeTorque, rig.Car.gears.Length, rig.Car.ABS));
    }

    [Fact]
    public void A_car_that_is_spawned_out_of_control_stays_so()
    {
        using var rig = new CarOnLane(TestLane.Flat with { HalfWidth = 8 });
        var car = DVK.SpawnDVK(CarTemplates.Player(CarType.PS_002), new(0, 0, 5), Rotation.Euler(0, 90, 0), registerAsPlayerVehicle: false,
            isControllable: false, isEngineRunning: true, carModification: null);
        // Full throttle is given to the shared inputs, so a car that listened to them would show
        // 1. This one keeps its handbrake on and its throttle at 0.
        DVK_InputManager.Instance.inputs.throttleInput = 1;
        rig.Game.Run(1);

        Assert.Equal((false, 1, 0), (car.canControl, car.handbrakeInput, car.throttleInput));
    }
}
