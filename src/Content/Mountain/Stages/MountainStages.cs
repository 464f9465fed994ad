namespace Hairpin.Content;

/// <summary>The mountain without a car: flown along, and dressed in every environment.</summary>
static class MountainStages
{
    /// <summary>Whose car, on which piece, how far into it. Every fourth car drives at night.</summary>
    static readonly (int Level, string Key, float Metres)[] Views =
    [
        (1, "RP_04", 18), (4, "RP_03", 17),
        (6, "RP_024", 20), (8, "RP_025", 24),
        (9, "RP_013", 17), (12, "RP_026", 24),
        (14, "RP_020", 16), (16, "RP_018", 21),
        (18, "RP_02", 16), (20, "RP_07", 44),
        (22, "RP_Tutorial", 3), (24, "RP_06", 24),
    ];

    /// <summary>Flies up the whole first mountain. Then it is yours: see <see cref="FreeCamera"/> for the keys.</summary>
    [Stage("Mountain")]
    static async Task Mountain(Stage stage)
    {
        var (mountain, camera) = await Open(stage);
        camera.Speed = 25;
        foreach (var (index, hill) in mountain.MountainSO!.MountainSegments.Index())
        {
            await stage.Step(hill.Name, seconds: 0);
            await Wait.Until(() => camera.Distance >= mountain.GetSegmentCumulativeEnd(index));
            stage.Check(mountain.GetCurrentSpline() is not null, "there is road under the camera");
        }
        camera.Speed = 0;
    }

    /// <summary>A view of each mountain by day and one by night: the pictures of docs/pictures/environments.jpg.</summary>
    [Stage("Environments")]
    static async Task AllEnvironments(Stage stage)
    {
        var (mountain, _) = await Open(stage);
        foreach (var (index, (level, key, metres)) in Views.Index())
        {
            var isNight = index % 2 == 1;
            Container.Current.Resolve<GenericParameter<int>>("CurrentLevelID").Value = level;
            Container.Current.Resolve<GenericParameter<int>>("CurrentMountain").Value = index / 2;
            mountain.CreateNewMountain();
            var piece = mountain.RoadSetInfos.First(info => info.AddressableKey == key);
            Container.Current.Resolve<IHillDistanceParameters>().Current.Value = piece.CumulativeStart + metres;
            mountain.CreateNewMountain();
            mountain.InitializeRollScreenEnvironmentFromCurrentLevel();

            var car = ShowCar.Show(stage, mountain, level);
            car.SetWear(rust: 0, dirt: 0.15f);
            if (isNight) car.SwitchLightsOn();
            await stage.Step($"{EventManager.SelectedRollScreenEnvironment} by {(isNight ? "night" : "day")}", seconds: 3);
            stage.Check(Atmosphere.Current.IsNight == isNight, "the sky follows the car's time of day");
            if (index < Views.Length - 1) car.SceneObject.Destroy();
        }
    }

    public static async Task<(MountainManager, FreeCamera)> Open(Stage stage)
    {
        stage.Show(MilestoneSign.Spawner());
        var mountain = stage.Show(MountainBindings.Mountain()).Require<MountainManager>();
        EventManager.LoadParameterAssets?.Invoke();
        await Wait.Until(() => mountain.RoadSetCount > 0);
        var camera = new FreeCamera(mountain);
        stage.Show(new("Free camera") { Components = { new Camera { FieldOfView = DriveRig.FieldOfView }, camera } });
        return (mountain, camera);
    }
}
