/*
 * Builds the scene tree of one car from its CarModel and wires up the handlers that later change
 * its looks. The constructor sets up the body and wheels first, then the tuning camera and
 * controllers, and last Customization, which makes the handlers by slot and gives them to one
 * CustomizationController. The handlers share scene objects: the body, the wheels and the lists
 * that Wheel fills. The static helpers turn model nodes into scene objects and also work without a
 * whole car, for a loose wheel or a single part.
 */
namespace Hairpin.Content;

/// <summary>
/// All that is seen of a car, as a sleeping tree that can dress itself. It stands bare until its <see cref="Loader"/> is given a level.
/// </summary>
public sealed class CarVisual
{
    readonly CarModel _model;
    /// <summary>
    /// Enters the tree in PartHandlers, and only if the model has a Luggage slot. The load hangs
    /// below it, so that RoofLoad can act on this object when there is a roof rack.
    /// </summary>
    readonly SceneObject _luggage = new($"{CarModel.LuggagePrefix}load");
    /// <summary>
    /// Wheel adds one entry to this list and to each of the two below, in the order of the model's
    /// wheels, so one index means the same wheel in all three.
    /// </summary>
    readonly List<SceneObject> _rimPoints = [];
    readonly List<SceneObject> _tyres = [];
    readonly List<WheelLook> _wheelLooks = [];

    public CarVisual(CarType type)
    {
        _model = CarModel.Of(type);
        Body = new() { Mesh = _model.Body };
        Root = new SceneObject(type.ToString()).With(new ShadowCaster());
        // The spread calls Wheel at once for each wheel. Wheel needs Root for the brakes and fills
        // the lists that Customization reads, so this line has to stay between the two.
        Wheels = [.. _model.Wheels.Select(Wheel)];
        Root.Add(new SceneObject($"{type}_Body").With(Body, new GarageSuspensionEffect()));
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

    /// <summary>The tyre and the stock rim of a front left wheel, with the hub in the origin.</summary>
    internal static SceneObject LooseWheel(CarType type)
    {
        var model = CarModel.Of(type);
        var rimPoint = Placed(model.Model["wheel_fl.rim_point"]);
        // The first style counts as the stock one. CarItems numbers the styles in the same order,
        // so this is the rim with ID 1.
        rimPoint.Add(Part(model, CustomizationType.Rim, model.StylesOf(CustomizationType.Rim)[0]));
        return new($"Wheel of {type}") { Children = { Placed(model.Model["tyre_fl"]), rimPoint } };
    }

    /// <summary>A part whose origin is its middle, so that it can grow in place, with the points that other parts hang on.</summary>
    internal static SceneObject Part(CarModel model, CustomizationType slot, string style)
    {
        var node = model.Part(slot, style);
        var middle = node.Mesh!.Bounds.Center;
        var shape = Placed(node);
        // Replaces the position that Placed took from the node. A part that reaches from height
        // 1.0 to 1.4 has its middle at 1.2: the outer object stands at 1.2 and the shape at -1.2,
        // which cancel out, so the mesh stays where its own coordinates put it.
        shape.Transform.LocalPosition = -middle;
        foreach (var marker in node.Children) shape.Add(Point(model, marker));
        if (slot == CustomizationType.Rim) shape.Add(new PaintableCarPart());
        return new(node.Name) { Position = middle, Children = { shape } };
    }

    /// <summary>
    /// Tells markers apart by name, in order: exhaust, plate, and whatever is left becomes a wheel
    /// point. A new kind of marker needs its test above the last line.
    /// </summary>
    static SceneObject Point(CarModel model, ModelNode marker)
    {
        var point = Placed(marker);
        if (marker.Name.Contains(CarModel.ExhaustMarker)) return point.With(new ExhaustPoint());
        // Without a plate node in the model the bare point is returned, and AddPrints makes no
        // Plate handler either.
        if (marker.Name.Contains(CarModel.PlateMarker))
            return model.Model.Find(CarModel.PlateNode) is { } plate ? point.With(new PlatePoint()).Holding(Placed(plate)) : point;
        return point.With(new WheelPoint { IsFrontWheel = marker.Name.EndsWith("front", StringComparison.Ordinal) });
    }

    /// <summary>
    /// Copies the node alone. Its children are left out, and callers add those that they need.
    /// </summary>
    internal static SceneObject Placed(ModelNode node)
    {
        var placed = new SceneObject(node.Name) { Position = node.Position, Scale = node.Scale };
        placed.Transform.LocalRotation = node.Rotation;
        return node.Mesh is null ? placed : placed.With(new MeshRenderer { Mesh = node.Mesh });
    }

    /// <summary>
    /// Makes a wheel of two layers. The outer object stands in the hub and can stay unrotated,
    /// because the handlers for camber and track are given the inner Look, through WheelLook.
    /// </summary>
    SceneObject Wheel(CarModel.Wheel wheel)
    {
        var rimPoint = Placed(_model.Model[$"wheel_{wheel.Name}.rim_point"]);
        var tyre = Placed(_model.Model[$"tyre_{wheel.Name}"]);
        var brake = Placed(_model.Model[$"brake_{wheel.Name}"]).With(new UprightBrake { Car = Root.Transform });
        var look = new SceneObject("Look") { Children = { tyre, brake, rimPoint } };
        _rimPoints.Add(rimPoint);
        _tyres.Add(tyre);
        _wheelLooks.Add(new(look.Transform, wheel.X, wheel.IsFront));
        return new($"wheel_{wheel.Name}") { Position = wheel.Hub, Children = { look } };
    }

    CustomizationController Customization()
    {
        var parts = PartHandlers();
        // A copy with a wider value type, so that paints and prints fit in too. The typed
        // dictionary is still needed to look up the hood, fender and roof rack.
        var handlers = parts.ToDictionary(slot => slot.Key, CustomizationHandlerBase (slot) => slot.Value);
        AddFinishes(handlers, parts);
        AddPrints(handlers);

        var controller = new CustomizationController { Handlers = handlers };
        // The lookup throws if the model has no Fender slot, so each model needs one. The roof
        // rack below may be missing.
        var track = new WheelPositionSetter { Controller = controller, Fenders = parts[CustomizationType.Fender], Wheels = _wheelLooks };
        // The handlers become components here, so the dictionary has to be complete by this line.
        Root.Add(new SceneObject("PC_Customization").With([controller, track, .. handlers.Values]));
        if (parts.GetValueOrDefault(CustomizationType.Roofrack) is { } rack)
            _luggage.Add(new RoofLoad { Controller = controller, Rack = rack });
        return controller;
    }

    /// <summary>Most parts hang on the body; rims hang on the wheels, exhausts on the rear bumper.</summary>
    Dictionary<CustomizationType, PartCustomizationHandler> PartHandlers()
    {
        var parts = _model.PartSlots.ToDictionary(
            type => type, PartCustomizationHandler (_) => new ObjectCustomizationHandler { Parent = Body.SceneObject });
        if (parts.ContainsKey(CustomizationType.Luggage))
            parts[CustomizationType.Luggage] = new ObjectCustomizationHandler { Parent = Body.SceneObject.Add(_luggage) };
        parts[CustomizationType.Rim] = new MultipleObjectCustomizationHandler { Parents = _rimPoints };
        // Needs the rear bumper's handler as its host, so a model without a RearBumper slot fails
        // here.
        parts[CustomizationType.Exhaust] = new ConnectedMultipleObjectCustomizationHandler { Host = parts[CustomizationType.RearBumper] };
        return parts;
    }

    /// <summary>Rust, paints, glass, camber and the light below the car.</summary>
    void AddFinishes(
        Dictionary<CustomizationType, CustomizationHandlerBase> handlers, Dictionary<CustomizationType, PartCustomizationHandler> parts)
    {
        // The wheels hang on Root and not below the body, so a finish that has to reach them must
        // list them as well.
        SceneObject[] body = [Body.SceneObject], bodywork = [.. body, .. Wheels];
        // Neglect is a function because Loader is still unset while this runs. Until a level is
        // loaded it counts as level 1, which gives 1; level 4 gives about 0.85, and later levels
        // sink towards 0.76.
        var rust = new BodyRustCustomizationHandler
        {
            Bodywork = bodywork,
            Surfaces = CarSurfaces.Rusting,
            AssetGroupKey = CarPrints.ContainerOf(CustomizationType.BodyRust, _model.Type),
            Neglect = () => CarSurfaces.NeglectOf(Loader.LevelData?.LevelID ?? 1),
        };
        var hood = parts.GetValueOrDefault(CustomizationType.Hood) is { } part ? new PaintConnectedCustomizationHandler { Part = part } : null;
        var paint = new PaintCustomizationHandler { Bodywork = bodywork, Rust = rust, Apart = hood };
        // Serves two slots: it handles WindowPaint itself, and the handler for WindowMaterial gets
        // it as Paint.
        var windows = new PaintCustomizationHandler { Bodywork = body };
        var light = CarExtras.GroundLight(_model.Box);
        Root.Add(new SceneObject("Neon") { Children = { new SceneObject("GroundLight") { Active = false, Components = { light } } } });

        handlers[CustomizationType.BodyRust] = rust;
        handlers[CustomizationType.BodyPaint] = paint;
        if (hood is not null) handlers[CustomizationType.HoodPaint] = hood;
        handlers[CustomizationType.WheelPaint] = new MultipleObjectPaintCustomizationHandler { Bodywork = Wheels };
        handlers[CustomizationType.RimRust] =
            new MaterialValueCustomizationHandler { Bodywork = Wheels, Surface = CarSurfaces.Rim };
        handlers[CustomizationType.CaliperPaint] = new PaintCustomizationHandler { Bodywork = Wheels };
        handlers[CustomizationType.WindowPaint] = windows;
        handlers[CustomizationType.WindowMaterial] = new MaterialChangeHandler
        {
            Bodywork = body,
            Surface = CarSurfaces.Glass,
            AssetGroupKey = CarGlass.Container,
            Paint = windows,
            BodyPaint = paint,
        };
        handlers[CustomizationType.Camber] = new RotationValueCustomizationHandler { Wheels = _wheelLooks };
        handlers[CustomizationType.Neon] = new ProjectorCustomizationHandler { DecalProjector = light };
    }

    /// <summary>Wraps, plates, tyres, a flag and a strip of foil.</summary>
    void AddPrints(Dictionary<CustomizationType, CustomizationHandlerBase> handlers)
    {
        // Worked out once from the box of the whole car and the same for each mesh, so a wrap runs
        // on from the body over its parts.
        var wrap = CarPrints.OverTheCar(_model.Box);
        Add(CustomizationType.Decal, [Body.SceneObject], _ => wrap, CarSurfaces.Paint, CarSurfaces.SecondPaint);

        // Here the place depends on the mesh. Its highest y is the tyre's radius, provided that
        // the mesh has its origin in the hub.
        Add(CustomizationType.TireSponsor, _tyres, tyre => CarPrints.RoundTheHub(tyre.Mesh!.Bounds.Max.Y), CarSurfaces.Rubber);
        if (_model.Model.Find(CarModel.PlateNode) is { } plate)
        {
            var across = CarPrints.Across(plate.Mesh!.Bounds);
            Add(CustomizationType.Plate, [Body.SceneObject], _ => across, CarSurfaces.Plate);
        }
        if (_model.Model.Find(CarModel.FlagNode) is { } node)
        {
            var place = CarPrints.OnCloth(node.Mesh!, CarSurfaces.Cloth);
            Add(CustomizationType.Flag, [Body.SceneObject.Add(Placed(node))], _ => place, CarSurfaces.Cloth).HidesWhenEmpty = true;
        }
        if (CarExtras.WindscreenStrip(Body.Mesh!) is { } strip)
        {
            Body.SceneObject.Add(strip);
            Add(CustomizationType.WindowSponsor, [strip], foil => CarPrints.Across(foil.Mesh!.Bounds), CarExtras.StripSurface).HidesWhenEmpty = true;
        }

        // Makes the handler and enters it under its slot, replacing any that is there. It is
        // returned so that the caller can still set HidesWhenEmpty.
        TextureCustomizationHandler Add(
            CustomizationType slot, IReadOnlyList<SceneObject> carriers, Func<MeshRenderer, (Vector2, Vector2)> place, params string[] surfaces)
        {
            var handler = new TextureCustomizationHandler
            {
                Bodywork = carriers,
                Surfaces = surfaces,
                AssetGroupKey = CarPrints.ContainerOf(slot, _model.Type),
                PlaceOn = place,
            };
            handlers[slot] = handler;
            return handler;
        }
    }
}
