/*
 * Tests the computer driver and the speed limiter on a flat lane by running the game for set times
 * and reading the car's state. The driver has a navigation mode, a target or waypoints, and a
 * timer that grows while it stands.
 */
namespace Hairpin.Game.Tests;

public class DriverTests
{
    [Fact]
    public void Without_a_course_or_a_target_the_car_waits_on_its_handbrake()
    {
        using var game = GameHost.Bare();
        Scene.Active.Add(TestLane.Flat.Build());
        // ChaseTarget with nothing to chase is a normal state: the car stands still and logs no
        // error. Switching to waypoints without a container does log one, and the handbrake is
        // fully on.
        var driver = new DVK_AICarController { navigationMode = DVK_AICarController.NavigationMode.ChaseTarget };
        var car = Scene.Active.Add(CarTemplates.Rival(CarType.PS_002).With(driver)).Require<DVK_CarControllerV4>();
        game.Run(3);
        Assert.Empty(game.Log.Errors);
        Assert.True(car.speed < 0.5f);

        driver.navigationMode = DVK_AICarController.NavigationMode.FollowWaypoints;
        game.Run(0.1);
        Assert.Contains(game.Log.Errors, error => error.Contains("Waypoints Container Couldn't Found!"));
        Assert.Equal(1, car.handbrakeInput);
    }

    [Fact]
    public void A_driver_that_gets_going_forgets_that_it_stood()
    {
        using var game = GameHost.Bare();
        Scene.Active.Add(TestLane.Flat.Build());
        var quarry = Scene.Active.Add(new SceneObject("Quarry") { Tag = "Player", Position = new(150, 1, 0) }.With(new BoxCollider()));
        var driver = new DVK_AICarController { navigationMode = DVK_AICarController.NavigationMode.ChaseTarget };
        var car = Scene.Active.Add(CarTemplates.Rival(CarType.PS_002).With(driver)).Require<DVK_CarControllerV4>();
        TestLane.Flat.Place(car.Rigid);
        // A kinematic body can't be moved by the engine, so the driver counts as stuck and its
        // timer grows to between 1 and 2 in 1.5 seconds.
        car.Rigid.IsKinematic = true;
        game.Run(1.5);
        Assert.InRange(driver.resetTime, 1, 2);

        car.Rigid.IsKinematic = false;
        // The push is towards the quarry at X 150. Once the car moves, the timer must return to
        // exactly 0, or the driver would later reverse for no reason.
        car.Rigid.Velocity = Vector3.UnitX * 10;
        game.Run(0.5);
        Assert.Equal((0, false), (driver.resetTime, driver.reversingNow));
    }

    [Fact]
    public void A_swamp_gives_every_car_its_own_drag_back()
    {
        using var game = GameHost.Bare();
        Scene.Active.Add(TestLane.Flat.Build());
        Scene.Active.Add(new SceneObject("Swamp") { Position = new(10, 0, 0) })
            .With(new Trigger { Size = new(6, 4, 12) }, new DVK_SpeedLimiter());
        // The cars run side by side, 4 apart, and the swamp is 12 wide, so both are in it at once
        // with different drags of their own. A limiter that remembered only one value would mix
        // them up.
        var bodies = new float[] { 0.1f, 0.3f }.Select((drag, i) =>
        {
            var driver = TestDriver.In(CarType.PS_002, TestLane.Flat, z: 4 * i);
            driver.Holds = null;
            var body = driver.CarController.Rigid;
            (body.LinearDamping, body.Velocity) = (drag, new(12, 0, 0));
            return body;
        }).ToArray();

        Assert.True(game.RunUntil(() => Array.TrueForAll(bodies, body => body.LinearDamping > 0.4f), 5));
        // At 15 the cars leave the swamp, 6 long, well within the 1.5 seconds. The drag must then
        // be exactly what it was.
        foreach (var body in bodies) body.Velocity = new(15, 0, 0);
        game.Run(1.5);
        Assert.Equal([0.1f, 0.3f], bodies.Select(body => body.LinearDamping));
    }
}
