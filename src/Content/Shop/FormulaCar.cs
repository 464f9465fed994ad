namespace Hairpin.Content;

/// <summary>The formula car, which is only seen: the player's own car goes on driving under it.</summary>
static class FormulaCar
{
    static readonly string[] Parts =
    [
        "body", "front_bumper:big_wing", "rear_bumper:diffuser", "hood:vents", "spoiler:big_wing", "skirt:sport", "mirror:sport",
        "fender:ducts",
    ];

    static readonly string[] WheelNames = ["fl", "fr", "rl", "rr"];

    static readonly Lazy<Model> Read = new(() =>
    {
        var model = CarSurfaces.Finish(Model.Read("models/cars/F1.glb"));
        foreach (var material in model.Nodes.SelectMany(node => node.Mesh?.Materials ?? []).Distinct())
        {
            if (material.Name == CarSurfaces.Paint) material.SetColor(Material.BaseColor, Color.Hex(0x18a0d8));
            if (material.Name == CarSurfaces.SecondPaint) material.SetColor(Material.BaseColor, Color.Hex(0xf45d2a));
        }
        return model;
    });

    /// <summary>Lets a car of the player's be replaced by it.</summary>
    public static void Fit(CarVisual visual)
    {
        // The wheels themselves go on turning for both cars; what is seen of them lies below.
        var seen = visual.Root.Children.Where(part => !visual.Wheels.Contains(part) && IsSeen(part)).Concat(visual.Wheels.SelectMany(wheel => wheel.Children));
        visual.Root.Add(new F1CarActivityController
        {
            PlayerCar = [.. seen.Where(part => part.Active)],
            PlayerWheels = [.. visual.Wheels.Select(wheel => (wheel.Transform, wheel.Transform.LocalPosition.Y))],
        });
    }

    static bool IsSeen(SceneObject part)
    {
        var components = part.GetAllInChildren<Component>(includeInactive: true);
        return components.Exists(each => each is MeshRenderer or Light or ParticleSystem or OpenSeat)
            && !components.Exists(each => each is WheelCollider or UpgradeSparkles);
    }

    [Assets]
    static IEnumerable<ObjectReference> Asset() => [ObjectReference.Template("F1-F1", "F1", Build, () => _ = Read.Value)];

    public static SceneObject Build()
    {
        var model = Read.Value;
        var body = new SceneObject("Body") { Children = { Parts.Select(part => CarVisual.Placed(model[part])) } }.With(new BodyMotion());
        var exhaust = model["rear_bumper:diffuser.exhaust_point"];
        body.Add(CarVisual.Placed(exhaust)).Add(CarVisual.Placed(model["exhaust:cannon"]));

        AtTheWheel.Seat(body, model);
        SceneObject[] wheels = [.. WheelNames.Select(Wheel)];
        var standIns = new F1WheelsParent { Wheels = [.. wheels.Select(wheel => (wheel.Transform, wheel.Transform.LocalPosition.Y))] };
        return new("F1") { Children = { body, new SceneObject("Wheels") { Children = { wheels } }.With(standIns) } };

        SceneObject Wheel(string name)
        {
            var rim = CarVisual.Placed(model[$"wheel_{name}.rim_point"]);
            rim.Add(CarVisual.Placed(model["rim:disc"]));
            return new(name) { Position = model[$"wheel_{name}"].Position, Children = { CarVisual.Placed(model[$"tyre_{name}"]), rim } };
        }
    }
}
