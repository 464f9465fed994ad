namespace Hairpin.Content;

/// <summary>The driver in the garage, beside his car, in what he wears.</summary>
static class GarageDriver
{
    public static SceneObject Build()
    {
        var place = new SceneObject("Driver") { Position = new(-0.8f, 0, -2.5f), Angles = new(0, 20, 0) };
        place.Add(new SceneObject("Display"));
        return place.With(new GarageDriverDisplayController { DriverDisplay = place.Children[0], Build = Figure });
    }

    static SceneObject Figure()
    {
        var joints = new FigureJoints("Driver");
        return joints.SceneObject.With(new FigureMotion(joints), new CharacterEquipmentManager(joints));
    }
}
