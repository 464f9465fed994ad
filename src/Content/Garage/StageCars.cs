namespace Hairpin.Content;

/// <summary>Short ways for stages to a car that is only looked at, and to one with all its parts.</summary>
static class StageCars
{
    /// <summary>Puts a car before an eye, in whose space its place is. It looks to the right.</summary>
    public static CarVisual Park(this Stage stage, SceneObject eye, CarType type, Vector3 place)
    {
        var car = new CarVisual(type);
        car.Root.Transform.SetPose(eye.Transform.TransformPoint(place), Rotation.Euler(0, 90, 0));
        stage.Show(car.Root);
        return car;
    }

    /// <summary>Completes all steps that are still open, for nothing.</summary>
    public static void CompleteTunings(this ICarModificationProvider cars, LevelData level)
    {
        while (cars.GetFirstAvailableTuningItem(level) is { } step) cars.CompleteTuning(level, step);
    }
}
