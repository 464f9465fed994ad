namespace Hairpin.Content;

/// <summary>The garage's room from the angles of its tabs.</summary>
static class GaragePlaceStages
{
    [Stage("GarageRoom")]
    static async Task Room(Stage stage)
    {
        var air = GarageRoom.Air;
        stage.Show(GarageRoom.Build());
        var (billboard, animation) = GarageRoom.Billboard();
        stage.Show(billboard);
        animation.Initialize(0);
        var car = new CarVisual(CarType.PS_002);
        stage.Show(car.Root).Transform.LocalEulerAngles = new(0, -90, 0);
        car.Loader.LevelData = stage.Get<ILevelDatabaseProvider>().GetLevelDataByID(2);
        car.Loader.Initialize();
        var pivot = stage.Show(new SceneObject("Pivot") { Position = new(0, -0.33f, 0) });
        pivot.Add(new SceneObject("Eye") { Position = new(0, 2.5f, -7.2f), Angles = new(23, 0, 0) })
            .Add(new Camera { Atmosphere = air, FieldOfView = 60, FarClip = 60 });
        foreach (var yaw in new[] { 147, 57, -33, -123 })
        {
            pivot.Transform.LocalEulerAngles = new(0.9f, yaw, 0);
            await stage.Step($"from {yaw}°");
        }

        car.Root.Active = false;
        var (cover, cloths) = GarageRoom.Cover();
        stage.Show(cover).Transform.LocalEulerAngles = new(0, -90, 0);
        pivot.Transform.LocalEulerAngles = new(0.9f, 147, 0);
        foreach (var cloth in cloths)
        {
            cover.Get<MeshRenderer>()!.Material = cloth;
            await stage.Step("covered", 0.5);
        }
    }
}
