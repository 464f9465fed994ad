namespace Hairpin.Content;

/// <summary>The cars of the traffic. They are those that the player knows, and stand until somebody drives them.</summary>
static class Traffic
{
    /// <summary>The camper and the truck come last.</summary>
    static readonly CarType[] Cars =
        [CarType.PS_001, CarType.PS_002, CarType.PS_003, CarType.PS_006, CarType.PS_007, CarType.PS_004, CarType.PS_011];

    [Bindings]
    static void Bind(Container container) => container.BindAll(new NpcSpawnerSO([.. Cars.Select(KeyOf)]));

    [Assets]
    static IEnumerable<ObjectReference> All() => Cars.Select(type => ObjectReference.Template(
        NpcSpawnerSO.ContainerKey, KeyOf(type), () => CarTemplates.Display(type).With(new SecondLook(type)), () => CarModel.Of(type).ReadFiles()));

    /// <summary>A line of cars waits on the road, the long ones at its end.</summary>
    [Stage("Traffic")]
    static async Task Show(Stage stage)
    {
        const float gap = 8;
        var npcs = stage.Get<INpcSpawnerProvider>();
        var (_, camera) = await MountainStages.Open(stage);
        var line = Enumerable.Range(0, 4).Select(_ => npcs.GetRandomSedanNpc()).Concat(npcs.GetNpcKeys().TakeLast(2));
        foreach (var (place, key) in line.Index())
        {
            var road = RoadPoint.At(10 + gap * place)!.Value;
            var car = ProjectBuilder.LoadGameAsset<Template>(NpcSpawnerSO.ContainerKey, key).Build();
            car.Transform.SetPose(road.Position + Vector3.UnitY * 0.3f, road.Facing);
            stage.Show(car);
        }
        camera.Speed = 8;
        await Wait.Until(() => camera.Distance > gap * 5);
        camera.Speed = 0;
        await stage.Step("all stand on the road", 2);
        stage.Check(Scene.FindAll<DVK_DummyCar>().TrueForAll(car => RoadPoint.At(car.Transform.Position.X) is { } road
            && Vector3.Distance(road.Position, car.Transform.Position) < 1), "every car stands on the road");
    }

    static string KeyOf(CarType type) => $"NPC_{type}";

    /// <summary>Dresses a car as the last level has it, which is seldom what the player drives.</summary>
    sealed class SecondLook(CarType type) : Component
    {
        [Inject] ILevelDatabaseProvider _levels = null!;

        protected override void Started()
        {
            var loader = GetInChildren<CarModificationLoader>()!;
            loader.LevelData = _levels.GetMainFunnelLevelDataList().Last(level => level.CarType == type);
            loader.Initialize();
        }
    }
}
