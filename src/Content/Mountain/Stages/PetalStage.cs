namespace Hairpin.Content;

/// <summary>A car that takes a cloud of petals along, past trees whose crowns glow.</summary>
static class PetalStage
{
    [Stage("Petals")]
    static async Task Petals(Stage stage)
    {
        Atmosphere.Current = Environments.SceneryOf(RollScreenEnvironmentType.Sakura, isNight: false).Lighting.Atmosphere;
        var track = TestTrack.Open(stage);
        track.Set(CarType.PS_007, TestLane.Flat, power: 5);
        track.Car.SetSpeedLimit(30);
        track.Driver.Holds = true;

        var petals = new ParticleSystem
        {
            Rate = 90,
            MaxParticles = 300,
            StartColor = Color.Hex(0xffa9c4),
            StartLifetime = 3,
            StartSpeed = 0.6f,
            StartSize = 0.09f,
            Shape = ParticleShape.Chip,
            Spread = 180,
            Radius = 4,
            Gravity = 0.9f,
            Drag = 2,
        };
        petals.Stop();
        track.Car.SceneObject.Add(new SceneObject("Petals") { Position = new(0, 3, 4) }
            .With(petals, new Trigger { Size = new(1), MeetsTriggers = true }, new SakuraProps()));
        Zone(fromX: 15, SakuraProps.FxOnTag);
        Zone(fromX: 60, SakuraProps.FxOffTag);
        for (var x = 20; x < 60; x += 10) Tree(x);

        await stage.Step("before the trees", 0.5);
        stage.Check(petals.ParticleCount == 0, "no petal falls");
        stage.Check(await Wait.Until(() => track.Car.Transform.Position.X > 35, limitSeconds: 20), "the car comes to the trees");
        await stage.Step("under the trees", 1);
        stage.Check(petals.ParticleCount > 50, "petals fall round it");
        stage.Check(await Wait.Until(() => track.Car.Transform.Position.X > 70, limitSeconds: 20), "it has passed them");
        await stage.Step("behind them", 4);
        stage.Check(petals.ParticleCount == 0, "the last one has fallen");
        track.IsFree = true;

        void Tree(float x)
        {
            var crown = new MeshRenderer { Mesh = StageShapes.Ball(2, Color.White), Material = new Material("Canopy") };
            crown.Material.SetColor(Material.BaseColor, Color.Hex(0xffa9c4));
            stage.Show(new SceneObject("Cherry tree") { Position = new(x, 4, 7) }.With(crown, new SakuraTreeEmission { CanopyRenderer = crown }));
        }

        void Zone(float fromX, string tag) => stage.Show(
            new SceneObject("Zone") { Position = new(fromX, 3, 0), Tag = tag }.With(new Trigger { Size = new(4, 10, 20), MeetsTriggers = true }));
    }
}
