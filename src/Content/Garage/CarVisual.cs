namespace Hairpin.Content;

/// <summary>
/// All that is seen of a car, as a sleeping tree that can dress itself. It stands bare until its <see cref="Loader"/> is given a level.
/// </summary>
public sealed class CarVisual
{
    readonly CarModel _model;
    readonly List<SceneObject> _rimPoints = [];
    readonly List<WheelLook> _wheelLooks = [];

    public CarVisual(CarType type)
    {
        _model = CarModel.Of(type);
        Body = new() { Mesh = _model.Body };
        Wheels = [.. _model.Wheels.Select(Wheel)];
        Root = new SceneObject(type.ToString()).With(new ShadowCaster());
        Root.Add(new SceneObject($"{type}_Body").With(Body, new GarageSuspensionEffect()));
        if (_model.Model.Find("driver") is { } driver) Body.SceneObject.Add(Placed(driver));
        foreach (var wheel in Wheels) Root.Add(wheel);

        Root.Add(TuningSparkles.Build());
        var camera = new Camera();
        Root.Add(new SceneObject("TuningCamera") { Active = false, Components = { camera } });
        var flight = Root.Add(new TuningCameraController { CustomizationCamera = camera });
        var tuning = Root.Add(new TuningController { CameraController = flight });
        Loader = Root.Add(new CarModificationLoader { CustomizationController = Customization(), TuningController = tuning });
    }

    public SceneObject Root { get; }

    /// <summary>
    /// Its lamps are the slots lamp_head, lamp_tail, lamp_brake, lamp_reverse, lamp_indicator and lamp_indicator_left. Parts hang below it.
    /// </summary>
    public MeshRenderer Body { get; }

    /// <summary>Unrotated, origin in the hub, in the order of <see cref="CarModel.Wheels"/>. May be given other parents.</summary>
    public IReadOnlyList<SceneObject> Wheels { get; }

    public CarModificationLoader Loader { get; }

    /// <summary>A part whose origin is its middle, so that it can grow in place, with the points that other parts hang on.</summary>
    internal static SceneObject Part(ModelNode node)
    {
        var middle = node.Mesh!.Bounds.Center;
        var shape = Placed(node);
        shape.Transform.LocalPosition = -middle;
        foreach (var marker in node.Children) shape.Add(Placed(marker).With(Point(marker.Name)));
        return new(node.Name) { Position = middle, Children = { shape } };
    }

    static Component Point(string marker)
    {
        if (marker.Contains(CarModel.ExhaustMarker)) return new ExhaustPoint();
        if (marker.Contains(CarModel.PlateMarker)) return new PlatePoint();
        return new WheelPoint { IsFrontWheel = marker.EndsWith("front") };
    }

    static SceneObject Placed(ModelNode node)
    {
        var placed = new SceneObject(node.Name) { Position = node.Position, Scale = node.Scale };
        placed.Transform.LocalRotation = node.Rotation;
        return node.Mesh is null ? placed : placed.With(new MeshRenderer { Mesh = node.Mesh });
    }

    SceneObject Wheel(CarModel.Wheel wheel)
    {
        var rimPoint = Placed(_model.Model[$"wheel_{wheel.Name}.rim_point"]);
        var look = new SceneObject("Look") { Children = { Placed(_model.Model[$"tyre_{wheel.Name}"]), rimPoint } };
        _rimPoints.Add(rimPoint);
        _wheelLooks.Add(new(look.Transform, wheel.X, wheel.IsFront));
        return new($"wheel_{wheel.Name}") { Position = wheel.Hub, Children = { look } };
    }

    CustomizationController Customization()
    {
        var parts = PartHandlers();
        var handlers = parts.ToDictionary(slot => slot.Key, CustomizationHandlerBase (slot) => slot.Value);
        AddFinishes(handlers);

        var controller = new CustomizationController { Handlers = handlers };
        var track = new WheelPositionSetter { Controller = controller, Fenders = parts[CustomizationType.Fender], Wheels = _wheelLooks };
        Root.Add(new SceneObject("PC_Customization").With([controller, track, .. handlers.Values]));
        return controller;
    }

    /// <summary>Most parts hang on the body; rims hang on the wheels, exhausts and plates on the bumpers.</summary>
    Dictionary<CustomizationType, PartCustomizationHandler> PartHandlers()
    {
        var parts = _model.Slots.Keys.Select(CarModel.TypeOf)
            .ToDictionary(type => type, PartCustomizationHandler (_) => new ObjectCustomizationHandler { Parent = Body.SceneObject });
        var front = parts[CustomizationType.FrontBumper];
        var rear = parts[CustomizationType.RearBumper];
        parts[CustomizationType.Rim] = new MultipleObjectCustomizationHandler { Parents = _rimPoints };
        parts[CustomizationType.Exhaust] = new ConnectedMultipleObjectCustomizationHandler<ExhaustPoint> { Hosts = [rear] };
        parts[CustomizationType.Plate] = new ConnectedMultipleObjectCustomizationHandler<PlatePoint> { Hosts = [front, rear] };
        return parts;
    }

    /// <summary>The slots that hold no part: rust, camber and the three paints.</summary>
    void AddFinishes(Dictionary<CustomizationType, CustomizationHandlerBase> handlers)
    {
        SceneObject[] bodywork = [Body.SceneObject, .. Wheels];
        var rust = new BodyRustCustomizationHandler { Bodywork = bodywork, Surfaces = CarSurfaces.Rusting };
        handlers[CustomizationType.BodyRust] = rust;
        handlers[CustomizationType.Camber] = new RotationValueCustomizationHandler { Wheels = _wheelLooks };
        handlers[CustomizationType.WheelPaint] = new PaintCustomizationHandler { Bodywork = Wheels, Slot = CarSurfaces.Rim };
        handlers[CustomizationType.WindowPaint] = new PaintCustomizationHandler { Bodywork = [Body.SceneObject], Slot = CarSurfaces.Glass };
        handlers[CustomizationType.BodyPaint] = new PaintCustomizationHandler
        {
            Bodywork = bodywork,
            Slot = CarSurfaces.Paint,
            SecondSlot = CarSurfaces.SecondPaint,
            Rust = rust,
        };
    }
}
