namespace Hairpin.Content;

/// <summary>The mountain without a driver: flown along, dressed in every environment, and posing for the poster.</summary>
static class MountainStages
{
    /// <summary>Whose car, on which piece, how far into it. The third car of each mountain drives at night.</summary>
    static readonly (int Level, string Key, float Metres)[] Views =
    [
        (1, "RP_06", 22), (3, "RP_025", 24),
        (6, "RP_024", 20), (7, "RP_06", 22),
        (9, "RP_06", 22), (11, "RP_026", 24),
        (14, "RP_020", 16), (15, "RP_06", 22),
        (18, "RP_06", 18), (19, "RP_018", 40),
        (22, "RP_Tutorial", 3), (23, "RP_06", 24),
    ];

    static readonly (string Name, int Mountain, string Key, float Metres)[] SlopeViews =
        [("flat", 0, "RP_05", 20), ("a slope of 10 degrees", 0, "RP_Base", 25), ("a wall of 19", 0, "RP_018", 30), ("a wall of 30", 5, "RP_023", 40)];

    /// <summary>Flies up the whole first mountain. Then it is yours: see <see cref="FreeCamera"/> for the keys.</summary>
    [Stage("Mountain")]
    static async Task Mountain(Stage stage)
    {
        var (mountain, camera) = await Open(stage);
        camera.Speed = 25;
        foreach (var (index, hill) in mountain.MountainSO!.MountainSegments.Index())
        {
            await stage.Step(hill.GetSegmentAssetPath(), seconds: 0);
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
        var cars = stage.Get<ICarModificationProvider>();
        foreach (var (index, (level, key, metres)) in Views.Index())
        {
            var isNight = index % 2 == 1;
            stage.Set("CurrentLevelID", level);
            stage.Set("CurrentMountain", index / 2);
            mountain.CreateNewMountain();
            var piece = mountain.RoadSetInfos.First(info => info.AddressableKey == key);
            stage.Get<IHillDistanceParameters>().Current.Value = piece.CumulativeStart + metres;
            mountain.CreateNewMountain();
            mountain.InitializeRollScreenEnvironmentFromCurrentLevel();

            cars.CompleteTunings(stage.Get<ILevelDatabaseProvider>().GetLevelDataByID(level)!);
            var car = ShowCar.Show(stage, mountain, level);
            car.SetWear(rust: 0, dirt: 0.15f);
            if (isNight) car.SwitchLightsOn();
            await stage.Step($"{EventManager.SelectedRollScreenEnvironment} by {(isNight ? "night" : "day")}", seconds: 3);
            stage.Check(Atmosphere.Current.IsNight == isNight, "the sky follows the car's time of day");
            if (index < Views.Length - 1) car.SceneObject.Destroy();
        }
    }

    /// <summary>The first car on the flat, on an ordinary slope and on two walls: each must look as steep as it is.</summary>
    [Stage("Slopes")]
    static async Task Slopes(Stage stage)
    {
        var (mountain, _) = await Open(stage);
        foreach (var (name, number, key, metres) in SlopeViews)
        {
            PutCamera(stage, mountain, number, () => mountain.RoadSetInfos.First(info => info.AddressableKey == key).CumulativeStart + metres);
            var car = ShowCar.Show(stage, mountain, level: 1);
            await stage.Step(name, seconds: 3);
            car.SceneObject.Destroy();
        }
    }

    /// <summary>The end of every hill of the first and the fourth mountain: the valley lies deeper from one to the next.</summary>
    [Stage("Heights")]
    static async Task Heights(Stage stage)
    {
        var (mountain, _) = await Open(stage);
        var photographer = stage.Show(new("Photographer") { Components = { new Camera { FieldOfView = DriveRig.FieldOfView } } }).Transform;
        foreach (var number in (int[])[0, 3])
        {
            for (var hill = 1; hill < 5; hill++)
            {
                PutCamera(stage, mountain, number, () => mountain.GetSegmentCumulativeEnd(hill) - 3);
                var car = ShowCar.Show(stage, mountain, stage.Get<ClimbedMountain>().FirstLevelOf(number));
                car.SetWear(rust: 0, dirt: 0.1f);
                await Wait.Until(() => RoadPoint.At(mountain.CurrentDistance) is not null);
                var stop = RoadPoint.At(mountain.CurrentDistance)!.Value.Position;
                photographer.Position = stop + RoadEnds.OverTheValley.Eye;
                photographer.LookAt(stop + RoadEnds.OverTheValley.Target);
                await stage.Step($"mountain {number + 1}, hill {hill}", seconds: 3);
                car.SceneObject.Destroy();
            }
        }
    }

    static void PutCamera(Stage stage, MountainManager mountain, int number, Func<float> distance)
    {
        stage.Set("CurrentLevelID", stage.Get<ClimbedMountain>().FirstLevelOf(number));
        stage.Set("CurrentMountain", number);
        stage.Get<IHillDistanceParameters>().Current.Value = 0;
        mountain.CreateNewMountain();
        stage.Get<IHillDistanceParameters>().Current.Value = distance();
        mountain.CreateNewMountain();
        mountain.InitializeRollScreenEnvironmentFromCurrentLevel();
    }

    /// <summary>What tools/poster photographs for the loading screen: it leaves room for the name above the car.</summary>
    [Stage("Poster")]
    static async Task Poster(Stage stage)
    {
        const int level = 2;
        var (mountain, _) = await Open(stage);
        var waterfall = mountain.RoadSetInfos.First(piece => piece.AddressableKey == "RP_04");
        stage.Get<IHillDistanceParameters>().Current.Value = waterfall.CumulativeStart + 17;
        mountain.CreateNewMountain();

        var cars = stage.Get<ICarModificationProvider>();
        var row = stage.Get<ILevelDatabaseProvider>().GetLevelDataByID(level)!;
        cars.CompleteTunings(row);
        var car = ShowCar.Show(stage, mountain, level);
        await stage.Step("The car arrives", 1);

        var camera = stage.Show(new("Photographer") { Position = car.Transform.Position + new Vector3(-8.2f, 3.4f, -7.4f) });
        camera.With(new Camera { FieldOfView = 64 }).Transform.LookAt(car.Transform.Position + new Vector3(0, 2.2f, 0));
        await stage.Step("The poster", 1);
    }

    /// <summary>Shows the current mountain with its milestones, and waits until it is laid out.</summary>
    public static async Task<(MountainManager Mountain, FreeCamera Camera)> Open(Stage stage)
    {
        stage.Show(MilestoneTemplates.Spawner());
        var mountain = stage.Show(MountainBindings.Mountain()).Require<MountainManager>();
        EventManager.LoadParameterAssets?.Invoke();
        await Wait.Until(() => mountain.RoadSetCount > 0);
        var camera = new FreeCamera(mountain);
        stage.Show(new("Free camera") { Components = { new Camera { FieldOfView = DriveRig.FieldOfView }, camera } });
        return (mountain, camera);
    }
}
