namespace Hairpin.Content;

/// <summary>Cars without a mountain. After its steps each stage is yours to drive: see <see cref="TestTrack"/> for the keys.</summary>
static class VehicleStages
{
    const float TopOfTheWall = 52;

    /// <summary>What power does: the same car at the same wall, too weak, just strong enough, and strong.</summary>
    [Stage("TestTrack")]
    static async Task Wall(Stage stage)
    {
        var track = TestTrack.Open(stage);
        track.Set(CarType.PS_001, TestLane.Wall, power: -10);
        TestLane.Wall.Place(track.Car.Rigid, x: 8);
        track.Car.Rigid.Velocity = track.Car.Transform.Forward * 5;
        track.Driver.Holds = true;
        await stage.Step("At -10 it stalls", seconds: 6);
        stage.Check(track.Car.FrontLeftWheelCollider.IsSlipping, "the wheels spin");
        stage.Check(track.Car.Rigid.Velocity.X < 0, "the car slides back");

        foreach (var (power, seconds) in new[] { (0, 11), (10, 7) })
        {
            track.Set(CarType.PS_001, TestLane.Wall, power);
            track.Driver.Holds = true;
            await stage.Step($"At {power} it climbs", seconds);
            stage.Check(track.Driver.Position.X > TopOfTheWall, "the car is over the wall");
        }
        track.IsFree = true;
    }

    /// <summary>Wheels, springs and steering at work, on three cars of different character.</summary>
    [Stage("Suspension")]
    static async Task Suspension(Stage stage)
    {
        var track = TestTrack.Open(stage);
        track.View = new(7, 1.6f, -8);
        track.Set(CarType.PS_001, TestLane.Flat, power: 0);
        foreach (var steer in (int[])[-1, 1])
        {
            track.Driver.Steer = steer;
            await stage.Step("Full lock", seconds: 1.5);
        }

        track.View = new(1, 1.2f, -13);
        track.Set(CarType.PS_006, TestLane.Bumps, power: -8);
        track.Driver.Holds = true;
        await stage.Step("The pick-up over bumps", seconds: 5);

        track.Set(CarType.PS_009, TestLane.Jump, power: 10);
        track.Driver.Holds = true;
        await stage.Step("The coupe jumps", seconds: 0);
        stage.Check(await Wait.Until(() => track.Driver.Position.X > 45, limitSeconds: 10) && !track.Car.isGrounded, "the car flies");
        await stage.Step("It lands", seconds: 3);
        stage.Check(track.Car.isGrounded && track.Car.Transform.Up.Y > 0.95f, "the car is on its wheels");
        track.IsFree = true;
    }

    /// <summary>Marks and smoke on two surfaces at once, then brake lamps.</summary>
    [Stage("Skids")]
    static async Task Skids(Stage stage)
    {
        var track = TestTrack.Open(stage);
        track.View = new(-9, 5, -5);
        track.Set(CarType.PS_009, TestLane.TwoSurfaces, power: 0);
        track.Driver.Holds = true;
        await stage.Step("Wheelspin", seconds: 5);
        var strips = DVK_SkidmarksManager.Instance.skidmarks.OfType<DVK_Skidmarks>();
        stage.Check(strips.All(strip => strip.numMarks > 10), "both surfaces have marks");

        track.Driver.Holds = false;
        await stage.Step("Braking", seconds: 3);
        stage.Check(track.Car.speed < 0.1f, "the car stands");
        track.IsFree = true;
    }

    /// <summary>What the wheels throw up from each surface; then, at night, lamps, sparks and the exhaust's flame.</summary>
    [Stage("CarEffects")]
    static async Task Effects(Stage stage)
    {
        var track = TestTrack.Open(stage);
        track.Set(CarType.PS_007, TestLane.Flat, power: 5);
        track.Car.SetSpeedLimit(30);
        track.Driver.Holds = true;
        track.Driver.FourWheelDrive = true;
        foreach (var surface in Enum.GetValues<RoadSetType>())
        {
            track.Car.GetAllInChildren<WheelParticleController>().ForEach(spray => spray.CurrentRoadType = surface);
            await stage.Step(surface.ToString(), seconds: 2);
        }

        Atmosphere.Current = Environments.SceneryOf(RollScreenEnvironmentType.Forest, isNight: true).Lighting.Atmosphere;
        stage.Show(new SceneObject("Unseen rail") { Position = new(300, 0, -3) }.With(new BoxCollider { Size = new(600, 3, 1) }));
        track.Driver.LineZ = -5;
        await stage.Step("Along a rail", seconds: 3);
        var sparks = track.Car.GetInChildren<CollisionSparks>()!.GetAllInChildren<ParticleSystem>();
        stage.Check(sparks.Exists(stream => stream.ParticleCount > 0), "sparks fly");

        track.Driver.LineZ = 0;
        track.Driver.Holds = false;
        track.Car.OverrideRPM(5250);
        await stage.Step("Lifting off", seconds: 1);
        track.Car.DisableOverrideRPM();

        var exhaust = track.Car.GetInChildren<DVK_Exhaust>()!;
        (track.Car.useNOS, track.Car.inputs.boostInput, track.Driver.Holds) = (true, 1, true);
        await stage.Step("Nitrous", seconds: 1.5);
        stage.Check(exhaust is { IsFlaming: true, flame.StartColor: var blue } && blue == exhaust.boostFlameColor, "the flame is blue");

        (track.Car.inputs.boostInput, track.Driver.Holds, exhaust.previewFlames) = (0, false, true);
        await stage.Step("A flame to look at", seconds: 1.5);
        stage.Check(exhaust.IsFlaming, "it burns at rest");
        exhaust.previewFlames = false;
        track.IsFree = true;
    }
}
