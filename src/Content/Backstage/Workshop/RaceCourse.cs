/*
 * Builds an oval road with a police car that drives itself and a car for the player, and a stage
 * that checks the driving. Build lays the lane and the waypoints along one oval, and the same two
 * constants place the cars and the brake zones and give Race its measure of the road. The panel's
 * buttons and the stage steer in the same way, by setting navigationMode on the one controller.
 * Race goes through laps, getting unstuck, chasing and following in that order, and teleports the
 * police car where a part needs a set start.
 */
using static Hairpin.Game.DVK_AICarController;

namespace Hairpin.Content;

/// <summary>A course that a police car knows by heart. It also chases the player, or follows him politely.</summary>
static class RaceCourse
{
    public const string Name = "Race course";

    /// <summary>
    /// The bends are half circles round x = 35 and x = -35, so the middle of the road runs along z
    /// = 26 and z = -26 between them.
    /// </summary>
    const float Straight = 70, BendRadius = 26;

    static readonly CarType Police = CarType.PS_002, Players = CarType.PS_009;

    public static SceneObject Build()
    {
        var player = YardCar.Build(Players);
        // Race finds both cars by their names, so a name changed here must change there too.
        player.Name = "Player";
        player.Transform.SetPose(new(-28, 0, BendRadius - 2.5f), Rotation.Look(Vector3.UnitX));
        var police = PoliceCar();
        police.Transform.SetPose(new(-14, 0, BendRadius + 2), Rotation.Look(Vector3.UnitX));
        var driver = police.Require<DVK_AICarController>();
        var pursuer = new Camera { FarClip = 300, FieldOfView = 42 };
        police.Add(new SceneObject("Pursuer") { Position = new(0, 3, -7.5f), Angles = new(13, 0, 0) }.With(pursuer));

        // With 70 / 2 - 4 = 31 the zones lie at (31, 26) and (-31, -26). The cars run towards +X
        // on the first straight and back on the other, so each zone lies 4 m before the bend that
        // comes next, and the exits have none.
        var zones = new[] { -1, 1 }.Select(side => Zone(side * (Straight / 2 - 4))).ToList();
        var way = YardShapes.Oval(Straight, BendRadius);
        var course = Yard.Build(
            Name, new(200, 140),
            YardShapes.Lane(way, 11, isRound: true),
            YardShapes.Block(new(-6, 0, 8), new(12, 1.2f, 1), "accent"),
            YardShapes.Block(new(14, 0, -8), new(1, 1.2f, 10), "white"),
            Waypoints(way),
            new SceneObject("Navigation").With(new NavigationField { Size = new(200, 140), Square = 2, AgentRadius = 1.4f }),
            player, police,
            Yard.Monitor(pursuer, 640, 360),
            Yard.Panel("The police car drives by itself; you drive the other",
                ("Laps", Theme.Blue, () => driver.navigationMode = NavigationMode.FollowWaypoints),
                ("Chase me", Theme.Red, () => driver.navigationMode = NavigationMode.ChaseTarget),
                ("Follow me", Theme.Purple, () => driver.navigationMode = NavigationMode.FollowTarget)));
        course.Add(new SceneObject("Brake zones").With(new DVK_AIBrakeZonesContainer { brakeZones = zones }))
            .Holding([.. zones.Select(zone => (Piece)zone)]);
        return course;
    }

    static SceneObject PoliceCar()
    {
        var car = YardCar.BuildOther(Police);
        car.Name = "Police";
        // The height comes from the model's own box, so the siren still sits on the roof if Police
        // names another type.
        var roof = CarModel.Of(Police).Box.Max.Y;
        // The lamps are made first because the siren's lists and its children both need them. They
        // begin dark, at zero intensity.
        var (red, blue) = (Lamp(-0.3f, Theme.Red.Bottom), Lamp(0.3f, Theme.Blue.Bottom));
        car.Add(new SceneObject("Siren") { Position = new(0, roof + 0.06f, 0.1f) }
            .With(YardShapes.Box(new(1, 0.1f, 0.2f), "dark")).With(new DVK_PoliceSiren { redLights = [red], blueLights = [blue] }))
            .Holding(red, blue);
        return car.With(new DVK_AICarController { limitSpeed = true, maximumSpeed = 70 }, new DVK_LOD());

        static Light Lamp(float x, Color color) => new SceneObject("Lamp") { Position = new(x, 0.15f, 0) }
            .Add(new Light { Color = color, Intensity = 0, Range = 8, FlareSize = 1.6f });
    }

    /// <summary>One on each straight's ends, and one in the middle of each bend.</summary>
    static SceneObject Waypoints(Vector3[] way)
    {
        var course = new SceneObject("Course").With(new DVK_AIWaypointsContainer());
        // Half of the points belong to each bend and the count starts anew there, so the points 0,
        // 6, 12 of each half are kept. With 13 points to a bend these are its start, middle and
        // end; an oval with another number of points would shift them.
        var perBend = way.Length / 2;
        foreach (var i in Enumerable.Range(0, way.Length).Where(i => i % perBend % 6 == 0))
            course.Add(new SceneObject($"Waypoint {i}") { Position = way[i] }.With(new DVK_Waypoint { radius = 8, targetSpeed = 60 }));
        return course;
    }

    /// <summary>Before a bend; its floor is painted.</summary>
    static DVK_AIBrakeZone Zone(float x) => YardShapes.Patch(new(x, 0, MathF.Sign(x) * BendRadius), new(8, 10), "accent")
        .With(new Trigger { Size = new(8, 4, 10) }).Add(new DVK_AIBrakeZone { targetSpeed = 38, distance = 14 });

    [Stage("RaceCourse")]
    static async Task Race(Stage stage)
    {
        var yard = Yard.Show(stage, Build);
        var police = yard.Find("Police")!;
        var (driver, car) = (police.Require<DVK_AICarController>(), police.Require<DVK_CarControllerV4>());
        var player = yard.Find("Player")!.Require<DVK_CarControllerV4>();
        var rig = yard.GetInChildren<DVK_Camera>()!;
        await Wait.Frames(3);
        rig.SetTarget(car);

        WorkshopRows.ShowOrHide(yard.GetInChildren<DVK_AIWaypointsContainer>()!);
        float fastest = 0, fastestInZone = 0, furthestOff = 0;
        await stage.Step("two laps", 0);
        // Watch is condition and recorder in one: whenever it is polled it updates the three
        // extremes, so they can be judged only after this wait.
        var isRound = await Wait.Until(Watch, limitSeconds: 90);
        stage.Check(isRound, $"it gets round twice, not {driver.lap} times");
        stage.Check(fastest > 50 && fastestInZone < 45, $"it brakes in its zones, from {fastest:0} to {fastestInZone:0} km/h");
        stage.Check(furthestOff < 6, $"it keeps to the road, but for {furthestOff:0} m");

        bool Watch()
        {
            fastest = MathF.Max(fastest, car.speed);
            var place = car.Rigid.Position;
            // Counts only within 2 m of a zone's centre, so the speed at which the car enters,
            // before it has had room to brake, does not spoil the figure.
            if (driver.brakeZones.Exists(zone => Vector3.Distance(zone.Transform.Position, place) < 2))
                fastestInZone = MathF.Max(fastestInZone, car.speed);
            // The middle of the road is 26 m from the line between the bends' centres, and
            // clamping X gives the nearest point of that line. For a car at (50, 0, 20) it is (35,
            // 0, 0), which is 25 m away, so the car is 1 m off.
            var spine = new Vector3(Math.Clamp(place.X, -Straight / 2, Straight / 2), 0, 0);
            furthestOff = MathF.Max(furthestOff, MathF.Abs(Vector3.Distance(place with { Y = 0 }, spine) - BendRadius));
            return driver.lap == 2;
        }

        WorkshopRows.ShowOrHide(yard.GetInChildren<DVK_AIWaypointsContainer>()!);
        await stage.Step("nose to the wall", 0);
        // The wall's near face is at 14 - 0.5. Taking off the car's reach in front of its origin
        // leaves a gap of 0.4 m before its nose.
        car.Rigid.Teleport(new(14 - 0.5f - CarModel.Of(Police).Box.Max.Z - 0.4f, 0, -8), Rotation.Look(Vector3.UnitX));
        stage.Check(await Wait.Until(() => driver.reversingNow, limitSeconds: 6), "it notices that it is stuck");
        // The count must rise by at least two from here, so one waypoint passed by chance does not
        // prove that it is on its way again.
        var passed = driver.totalWaypointPassed;
        stage.Check(await Wait.Until(() => driver.totalWaypointPassed > passed + 1, limitSeconds: 25), "it backs out and finds its way back");

        driver.navigationMode = NavigationMode.ChaseTarget;
        await stage.Step("after the player", 0);
        stage.Check(await Wait.Until(() => Vector3.Distance(car.Rigid.Position, player.Rigid.Position) < 6, limitSeconds: 30), "it gets him");
        stage.Check(driver.targetChase == player.Transform, "it knows whom it chases");

        // Starts 60 m away and facing the player, beyond the 45 m allowed below, so standing still
        // would fail as surely as driving right up to him.
        car.Rigid.Teleport(player.Rigid.Position - new Vector3(0, 0, 60), Quaternion.Identity);
        driver.navigationMode = NavigationMode.FollowTarget;
        await stage.Step("behind the player, politely", 9);
        var distance = Vector3.Distance(car.Rigid.Position, player.Rigid.Position);
        stage.Check(car.speed < 5 && distance is > 12 and < 45, $"it waits at some distance, not {distance:0} m away at {car.speed:0} km/h");
        driver.navigationMode = NavigationMode.FollowWaypoints;
        rig.SetTarget(player);
    }
}
