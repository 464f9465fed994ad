namespace Hairpin.Content;

/// <summary>The mountain without a car: flown along, and dressed in every environment.</summary>
static class MountainStages
{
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

    /// <summary>Every piece of the main road that the first mountain has, in each environment by day and by night.</summary>
    [Stage("Environments")]
    static async Task AllEnvironments(Stage stage)
    {
        var (mountain, camera) = await Open(stage);
        camera.Speed = 4;
        foreach (var type in Enum.GetValues<RollScreenEnvironmentType>())
        {
            foreach (var isNight in (bool[])[false, true])
            {
                (EventManager.SelectedRollScreenEnvironment, EventManager.IsRollScreenNight) = (type, isNight);
                mountain.ApplyRollScreenEnvironmentToAllInstances();
                await stage.Step($"{type} by {(isNight ? "night" : "day")}", seconds: 3);
                stage.Check(Atmosphere.Current.IsNight == isNight, "the sky follows the time of day");
            }
        }
    }

    public static async Task<(MountainManager, FreeCamera)> Open(Stage stage)
    {
        var residents = new SceneObject("Road") { Children = { MountainBindings.Mountain() } };
        var mountain = stage.Show(residents).GetInChildren<MountainManager>()!;
        EventManager.LoadParameterAssets?.Invoke();
        await Wait.Until(() => mountain.RoadSetCount > 0);
        return (mountain, stage.Show(new("Free camera") { Components = { new Camera { FieldOfView = 52 } } }).Add(new FreeCamera(mountain)));
    }
}
