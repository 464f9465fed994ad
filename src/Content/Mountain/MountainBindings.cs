namespace Hairpin.Content;

/// <summary>The mountain's services, and the mountain itself.</summary>
static class MountainBindings
{
    const string RunOut = "RP_02";
    const string RaceRunOut = "RRP_Base";
    const string FarSide = "RP_FarSide";

    static readonly Dictionary<string, string> Summits = new() { ["RP.HillEnd"] = "RP_SummitPark", ["RP_07"] = "RP_SummitLookout" };

    [Bindings]
    static void Bind(Container container)
    {
        container.BindAll<HillDistanceParameterContext>();
        container.BindAll<PaidMarks>();
        container.Bind(new SavedPlaces());
        container.BindAll<ClimbedMountain>();
        var environments = container.Bind(new EnvironmentSettingsSO(Environments.SceneryOf, Environments.WeekendOf)
        {
            idleFunnelEnvironments = Environments.IdleLands,
        });
        container.Bind(new RoadSetMaterialMapping(environments, Environments.Surfaces));
    }

    /// <summary>The road and its weather. Fog hides what lies beyond the buffers.</summary>
    [Resident(Home.Drive)]
    public static SceneObject Mountain()
    {
        var manager = new MountainManager
        {
            SpawnBuffer = 120,
            DespawnBuffer = 60,
            RunOutKey = RunOut,
            RaceRunOutKey = RaceRunOut,
            SummitKeys = Summits,
            FarSideKey = FarSide,
        };
        return new("Mountain")
        {
            Components = { manager, new DistanceSetter { MountainManager = manager } },
            Children = { Surroundings.Build().With(new DynamicSceneObject(SceneType.Main)), SpawnPoint() },
        };
    }

    /// <summary>At the foot, just above the ground. All pieces start with the same slope.</summary>
    static SceneObject SpawnPoint()
    {
        var lane = RoadPiece.Find(RunOut)!.Spline;
        var spawnPoint = new SceneObject("Spawn point") { Position = new(0, 0.3f, 0), Components = { new CarSpawnPoint() } };
        spawnPoint.Transform.LocalRotation = Rotation.Look(lane[1] - lane[0]);
        return spawnPoint;
    }
}
