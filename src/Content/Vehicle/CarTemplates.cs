namespace Hairpin.Content;

/// <summary>
/// Makes cars that drive out of the car models: body, wheels and controller, and for the player's cars lamps, effects and sounds.
/// </summary>
public static class CarTemplates
{
    /// <summary>
    /// The share of a push that is taken off the front wheels' load. With half the weight on them, it decides how steep a car climbs in
    /// front drive; so each car's centre of mass is put where both come out the same.
    /// </summary>
    internal const float LoadTransfer = 0.5f / 2.55f;

    /// <summary>A car for the player, asleep.</summary>
    public static SceneObject Player(CarType type) => Driven(type, AtTheWheel.Driver);

    /// <summary>A car for the player's rival, asleep. It has a voice of its own, and tells the game nothing.</summary>
    public static SceneObject Rival(CarType type)
    {
        var car = Driven(type, AtTheWheel.Rival).With(new RaceOpponentVehicleMarker());
        car.Require<LevelSpeedLimit>().Remove();
        car.Require<RoadQuestCargoController>().Remove();
        car.Require<F1CarActivityController>().Remove();
        car.Require<EngineSoundManager>().Remove();
        car.GetInChildren<InstantGripTireSwap>()!.SceneObject.Destroy();
        car.Require<VehicleEngineSound>().prefabType = VehicleEngineSound.PrefabType.Opponent;
        return car;
    }

    /// <summary>A car that stands parked on its handbrake, asleep.</summary>
    public static SceneObject Display(CarType type)
    {
        var visual = new CarVisual(type);
        var car = Chassis(visual, CarModel.Of(type));
        car.canControl = false;
        visual.Root.Name += "_Dummy";
        AtTheWheel.Seat(visual.Root, CarModel.Of(type).Model, isThere: () => RollScreenCarRevealAction.IsRollFlowActive);
        return visual.Root.With(new DVK_DummyCar());
    }

    [Assets]
    static IEnumerable<ObjectReference> All()
    {
        foreach (var type in CarModel.Types)
        {
            void ReadFiles() => CarModel.Of(type).ReadFiles();
            var (container, key) = PlayerCarKeysHolder.GetPlayerCarKeys(type);
            yield return ObjectReference.Template(container, key, () => Player(type), ReadFiles);
            (container, key) = PlayerCarKeysHolder.GetDummyCarKeys(type);
            yield return ObjectReference.Template(container, key, () => Display(type), ReadFiles);
        }
    }

    static SceneObject Driven(CarType type, string who)
    {
        var visual = new CarVisual(type);
        var car = Chassis(visual, CarModel.Of(type));
        car.SceneObject.With(new LevelSpeedLimit());
        CarEffects.Fit(car, visual, CarModel.Of(type));
        CarSounds.Fit(car.SceneObject, type);
        var motion = visual.Body.SceneObject.Require<BodyMotion>();
        motion.Carry(CarCargo.Fit(visual, CarModel.Of(type)));
        PerkDisplays.FitGrip(car, CarModel.Of(type));
        // In the garage he stands beside his car.
        if (AtTheWheel.Seat(visual.Root, CarModel.Of(type).Model, who, isThere: () => !EventManager.IsGarageOpened) is { } seat) motion.Carry(seat);
        FormulaCar.Fit(visual);
        return visual.Root;
    }

    static DVK_CarControllerV4 Chassis(CarVisual visual, CarModel model)
    {
        var preset = CarPresets.For(model);
        var root = visual.Root;
        root.Layer = Layers.Vehicle;
        root.With(new Rigidbody { Mass = preset.mass }, new HullCollider { Points = Hull(model) });

        var wheelParent = root.Add(new SceneObject("Wheel Colliders"));
        DVK_WheelCollider[] wheels =
        [
            .. model.Wheels.Select((wheel, i) =>
                Wheel(wheel, visual.Wheels[i], preset.frontSuspensionDistance, wheelParent)),
        ];
        return root.Add(new DVK_CarControllerV4
        {
            behaviorType = preset,
            COM = root.Add(new SceneObject("COM") { Position = CentreOfMass(model) }).Transform,
            FrontLeftWheelCollider = wheels[0],
            FrontRightWheelCollider = wheels[1],
            ExtraRearWheelsCollider = wheels[2..^2],
            RearLeftWheelCollider = wheels[^2],
            RearRightWheelCollider = wheels[^1],
        });
    }

    static DVK_WheelCollider Wheel(CarModel.Wheel wheel, SceneObject look, float travel, SceneObject parent)
    {
        // The model shows the car at rest, with its wheels halfway through their travel.
        var compressedHub = wheel.Hub + Vector3.UnitY * travel / 2;
        var mount = parent.Add(new SceneObject(look.Name) { Position = compressedHub, Layer = Layers.WheelCollider });
        mount.Add(new WheelCollider { Radius = wheel.Radius, SuspensionDistance = travel });
        return mount.Add(new DVK_WheelCollider { wheelModel = look.Transform });
    }

    /// <summary>
    /// So far ahead that half the weight is on the front wheels, also of a six-wheeler, and so high that a push takes
    /// <see cref="LoadTransfer"/> off them.
    /// </summary>
    static Vector3 CentreOfMass(CarModel model)
    {
        var wheels = model.Wheels;
        var middle = wheels.Average(wheel => wheel.Z);

        // On equal springs: the share of the weight that the front axle gains for each metre that the centre moves forward.
        var frontLoadPerMetre = 2 * (wheels[0].Z - middle) / wheels.Sum(wheel => (wheel.Z - middle) * (wheel.Z - middle));
        return new Vector3(0, LoadTransfer / frontLoadPerMetre, middle + (0.5f - 2f / wheels.Count) / frontLoadPerMetre);
    }

    /// <summary>
    /// The body, as wide as its wheels. Its belly is high enough and its ends rise, so that no car is stopped by a dip that another takes;
    /// its corners are cut, so that it glances off a rail.
    /// </summary>
    static Vector3[] Hull(CarModel model)
    {
        var box = model.Box;
        var side = MathF.Max(box.Max.X, model.Wheels.Max(wheel => wheel.X + wheel.Width / 2));
        var belly = Math.Clamp(box.Min.Y, 0.3f, 0.45f);
        var front = model.Wheels[0].Z;
        var rear = model.Wheels[^1].Z;
        Vector3[] half =
        [
            new(side, belly, front), new(side, belly, rear),
            new(side * 0.75f, belly + 0.25f, box.Max.Z), new(side * 0.75f, belly + 0.25f, box.Min.Z),
            new(side, belly + 0.45f, front), new(side, belly + 0.45f, rear),
            new(side * 0.7f, box.Max.Y, front * 0.4f), new(side * 0.7f, box.Max.Y, rear * 0.8f),
        ];
        return [.. half, .. half.Select(point => point with { X = -point.X })];
    }
}
