/*
 * Checks the car's lamps: when they shine, how brightly, what breaks them and how the indicators
 * blink. The tests change a cause, such as the pedal, the night, the driving direction, an impulse
 * or a switch event, and then let the game run so that the lights can follow. Most results are
 * read from the Light itself, but the brake lamps of the first test are read from a material
 * override on the car's mesh.
 */
namespace Hairpin.Game.Tests;

public class LightTests
{
    [Fact]
    public void Brake_lamps_follow_the_finger_and_headlights_the_night()
    {
        using var rig = new CarOnLane();
        var lamps = rig.Car.GetInChildren<CarLightController>()!.Get<MeshRenderer>()!.OverridesOf(CarLightController.Breaklight);
        var headlights = rig.Car.SceneObject.FindDeep("Headlights")!.Require<Light>();
        var finger = rig.Game.Get<GenericParameter<bool>>("CarThrottleInput");
        finger.Value = true;
        // No frame runs between the change and the check, so the lamps must answer to the change
        // of the value itself. A released finger means braking; a pressed one leaves no override
        // at all.
        Assert.Null(lamps.GetFloat(Material.Glow));
        finger.Value = false;
        Assert.True(lamps.GetFloat(Material.Glow) > 1);

        rig.Game.Run(0.5);
        Assert.False(headlights.IsRunning);
        Atmosphere.Current = new() { IsNight = true };
        rig.Game.Run(0.5);
        Assert.True(headlights is { IsRunning: true, Intensity: > 2 });
    }

    [Fact]
    public void A_brake_lamp_glows_through_the_night_on_a_car_without_tail_lamps()
    {
        using var rig = new CarOnLane(TestLane.Flat with { HalfWidth = 8 });
        var old = CarTemplates.Player(CarType.PS_002);
        old.Require<LevelSpeedLimit>().Remove();
        // Without its park lights the car has nothing else to show at the back by night, so the
        // brake lamp has to take over that duty.
        old.GetAllInChildren<DVK_Light>(includeInactive: true).FindAll(light => light.lightType == DVK_Light.LightType.ParkLight)
            .ForEach(light => light.Remove());
        // This second car drives 5 m beside the rig's own, which is why the lane is widened above.
        var driver = TestDriver.In(old, rig.Lane, z: 5);
        var lamp = driver.CarController.AllLights.Find(light => light.lightType == DVK_Light.LightType.BrakeLight)!;
        float After(bool? holds, bool isDark)
        {
            (driver.Holds, driver.CarController.lowBeamHeadLightsOn) = (holds, isDark);
            rig.Game.Run(1);
            return lamp.LightSource.Intensity;
        }

        Assert.Equal(0, After(holds: null, isDark: false));
        // The lamp has three levels: 0 by day, a faint 0.25 with the headlights on, and its full
        // default intensity while the driver brakes.
        Assert.Equal(0.25f, After(holds: null, isDark: true), 0.01f);
        Assert.Equal(lamp.defaultIntensity, After(holds: false, isDark: true), 0.01f);
    }

    [Theory, MemberData(nameof(ClimbTests.Cars), MemberType = typeof(ClimbTests))]
    public void Two_lights_behind_the_rear_axle_shine_while_a_car_reverses(CarType type)
    {
        using var rig = new CarOnLane(TestLane.Flat with { Length = 10 }, type);
        var lights = rig.Car.GetAllInChildren<DVK_Light>().FindAll(light => light.lightType == DVK_Light.LightType.ReverseLight);
        rig.Driver.Holds = null;
        rig.Game.Run(0.2);
        Assert.DoesNotContain(lights, light => light.LightSource.IsRunning);

        // The direction is set directly, so the car need not really roll backwards for the lights
        // to come on.
        rig.Car.direction = -1;
        rig.Game.Run(0.2);
        var axle = rig.Car.RearLeftWheelCollider.Transform.LocalPosition.Z;
        // Lights that shine ahead of the rear axle are left out of the count, so two must remain
        // behind it.
        Assert.Equal(2, lights.Count(light => light.LightSource.IsRunning && light.Transform.LocalPosition.Z < axle));
    }

    /// <summary>
    /// The two impulses enclose the limit: 3.2 is still survived, 3.25 is not.
    /// </summary>
    [Theory]
    [InlineData(3.2f, true)]
    [InlineData(3.25f, false)]
    public void A_lamp_breaks_for_good_when_it_is_hit_hard_enough_and_a_repair_mends_it(float impulse, bool survives)
    {
        using var rig = new CarOnLane();
        rig.Car.lowBeamHeadLightsOn = true;
        var lamp = rig.Car.AllLights.Find(light => light.lightType == DVK_Light.LightType.HeadLight)!;
        lamp.OnCollision(impulse);
        rig.Game.Run(0.3);
        Assert.Equal(survives, lamp.LightSource.IsRunning);

        // A repair has to leave both rows with a shining lamp, whether it was broken or not.
        rig.Car.Repair();
        rig.Game.Run(0.3);
        Assert.True(lamp.LightSource.IsRunning);
    }

    [Fact]
    public void The_relay_of_all_indicators_ticks_once_a_second()
    {
        using var rig = new CarOnLane();
        Audio.Output = new(44_100);
        DVK_InputManager.OnIndicatorHazard!();
        rig.Game.Frame();
        var relay = rig.Car.SceneObject.FindDeep("Indicator Sound AudioSource")!.Require<AudioSource>();
        Assert.True(rig.Game.RunUntil(() => relay.Clip!.IsReady, limitSeconds: 600));

        // Waiting for silence and then for sound puts the start of the count just after the
        // beginning of a tick. wasPlaying starts as true, so that tick itself is not counted.
        Assert.True(rig.Game.RunUntil(() => !relay.IsPlaying, limitSeconds: 2));
        Assert.True(rig.Game.RunUntil(() => relay.IsPlaying, limitSeconds: 2));
        var (ticks, wasPlaying) = (0, true);
        // With 60 frames a second, 255 frames are 4.25 s. The next ticks begin after about 1, 2, 3
        // and 4 s, which leaves a quarter of a second to spare.
        for (var frame = 0; frame < 255; frame++, wasPlaying = relay.IsPlaying)
        {
            rig.Game.Frame();
            ticks += relay.IsPlaying && !wasPlaying ? 1 : 0;
        }
        Assert.Equal(4, ticks);
    }

    [Fact]
    public void Only_the_chosen_side_blinks_until_its_switch_is_pressed_again()
    {
        using var rig = new CarOnLane();
        // Adds a lamp of the test's own at the given side of the car, so that left and right can
        // be told apart by x.
        Light Indicator(float x) => rig.Car.SceneObject.Add(new SceneObject("Indicator") { Position = new(x, 0.6f, 1.5f) }
            .With(new Light(), new DVK_Light { lightType = DVK_Light.LightType.Indicator })).Require<Light>();
        var (left, right) = (Indicator(-0.6f), Indicator(0.6f));
        (bool, bool) After(double seconds)
        {
            rig.Game.Run(seconds);
            return (left.IsRunning, right.IsRunning);
        }

        DVK_InputManager.OnIndicatorLeft!();
        // The waits add up: the lamps are read 0.25, 0.75 and 1.25 s after the switch, in the
        // middle of half-second phases of on, off and on.
        Assert.Equal([(true, false), (false, false), (true, false)], [After(0.25), After(0.5), After(0.5)]);
        DVK_InputManager.OnIndicatorLeft!();
        Assert.Equal((false, false), After(0.1));
    }
}
