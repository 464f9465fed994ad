namespace Hairpin.Content;

/// <summary>The cars of all levels side by side.</summary>
static class GarageStages
{
    const int Columns = 4;

    static readonly Vector2 Cell = new(4.9f, 3.9f);

    /// <summary>Each body beside its second use, from the angle of the driving camera: as they come, then fully tuned.</summary>
    [Stage("Cars")]
    static async Task Cars(Stage stage)
    {
        var modifications = stage.Get<ICarModificationProvider>();
        var view = stage.Show(new("View") { Angles = new(22, 42, 0) });
        var air = new Atmosphere { FogDensity = 0 };
        view.Add(new Camera { FieldOfView = 17, NearClip = 100, Atmosphere = air });
        var cars = stage.Get<ILevelDatabaseProvider>().GetMainFunnelLevelDataList()
            .OrderBy(level => level.CarType)
            .Select((level, place) => Park(stage, view, level, place))
            .ToList();
        await stage.Step("Fresh", seconds: 5);

        foreach (var car in cars)
        {
            var level = car.LevelData!;
            modifications.CompleteTunings(level);
            car.ApplyModifications();
        }
        await stage.Step("Fully tuned");
    }

    static CarModificationLoader Park(Stage stage, SceneObject view, LevelData level, int place)
    {
        var inView = new Vector2(place % Columns - (Columns - 1) / 2f, 2.3f - place / Columns) * Cell;
        var car = stage.Park(view, level.CarType, new(inView, 120));
        car.Loader.LevelData = level;
        car.Loader.Initialize();
        return car.Loader;
    }
}
