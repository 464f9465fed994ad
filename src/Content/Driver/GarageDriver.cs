namespace Hairpin.Content;

/// <summary>The driver in the garage, beside his car, in what he wears.</summary>
static class GarageDriver
{
    public static SceneObject Build(GarageCarPoint car)
    {
        var display = new SceneObject("Display") { Angles = new(0, -10, 0) };
        return new SceneObject("Driver") { Children = { display } }.With(new GarageDriverDisplayController
        {
            DriverDisplay = display, Build = Figure, CarPoint = car, BehindCar = new(-0.8f, 0, -2.5f), BeforeCar = new(0.8f, 0, 1.5f),
        });
    }

    static SceneObject Figure()
    {
        var joints = new FigureJoints("Driver");
        return joints.SceneObject.With(new FigureMotion(joints), new CharacterEquipmentManager(joints));
    }
}
