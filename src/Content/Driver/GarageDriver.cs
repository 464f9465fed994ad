/*
 * Builds the driver's object for the garage, with an empty display and a controller that knows the
 * car and two sets of positions. Figure is handed over as a method, so the controller decides when
 * a figure is made.
 */
namespace Hairpin.Content;

/// <summary>The driver in the garage, beside his car, in what he wears.</summary>
static class GarageDriver
{
    public static SceneObject Build(GarageCarPoint car)
    {
        var display = new SceneObject("Display");
        return new SceneObject("Driver") { Children = { display } }.With(new GarageDriverDisplayController
        {
            DriverDisplay = display,
            Build = Figure,
            CarPoint = car,
            AtHome = new(BehindCar: new(-0.2f, 0, -2.88f), BeforeCar: new(0.45f, 0, 1.5f), Yaw: -10),
            AtEvent = new(BehindCar: new(0, 0, 1.8f), BeforeCar: new(0, 0, -1.3f), Yaw: -125),
        });
    }

    static SceneObject Figure()
    {
        var joints = new FigureJoints("Driver");
        // Motion and clothes share one set of joints, so both act on the same body.
        return joints.SceneObject.With(new FigureMotion(joints), new CharacterEquipmentManager(joints));
    }
}
