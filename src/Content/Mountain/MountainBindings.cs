namespace Hairpin.Content;

/// <summary>The mountain's services, and the mountain itself.</summary>
static class MountainBindings
{
    [Bindings]
    static void Bind(Container container)
    {
        container.BindAll<HillDistanceParameterContext>();
        var environments = container.Bind(new EnvironmentSettingsSO(Environments.SceneryOf, Environments.Evening));
        container.Bind(new RoadSetMaterialMapping(environments, Environments.Surfaces));
    }

    /// <summary>The road and its weather. Fog hides what lies beyond the buffers.</summary>
    [Resident(Home.Drive)]
    public static SceneObject Mountain()
    {
        var manager = new MountainManager { SpawnBuffer = 120, DespawnBuffer = 60, RunOutKey = "RP_Base" };
        return new("Mountain")
        {
            Components = { manager, new DistanceSetter { MountainManager = manager } },
            Children = { Surroundings.Build().With(new DynamicSceneObject(SceneType.Main)) },
        };
    }
}
