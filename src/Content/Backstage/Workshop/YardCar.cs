namespace Hairpin.Content;

/// <summary>Makes one of the game's cars ready for the yard: dressed, quick, with a body that dents and bumpers that come off.</summary>
[Order(DVK_CarControllerV4.ExecutionOrder + 10)]
sealed class YardCar : DVK_Core
{
    const float TopSpeed = 90;

    /// <summary>How firmly it stands on its tyres: that of a car which has been upgraded for a while.</summary>
    const float Power = 6;

    public required CarType Type { get; init; }

    /// <summary>Otherwise every car in the yard would follow the player's pedals.</summary>
    public bool IsParked { get; init; }

    /// <summary>Twice as soft, it takes twice the damage; its wheels hold a little longer.</summary>
    public float Softness { get; init; } = 1;

    /// <summary>A car that still sleeps, for the player.</summary>
    public static SceneObject Build(CarType type, float softness = 1)
    {
        var car = CarTemplates.Player(type);
        car.Require<LevelSpeedLimit>().Remove();
        car.Tag = "Player";

        // Shines with the headlights.
        var lamp = new Light { Intensity = 0, Range = 1.6f, FlareSize = 0.5f };
        car.Add(new SceneObject("Interior light") { Position = new(0, CarModel.Of(type).Box.Max.Y - 0.25f, 0) }.With(lamp));
        car.With(new DVK_DashboardObjects { interiorLights = [new(lamp)] });
        return Fitted(car, new() { Type = type, Softness = softness });
    }

    /// <summary>A car for somebody else.</summary>
    public static SceneObject BuildOther(CarType type, bool isParked = false) =>
        Fitted(CarTemplates.Rival(type), new() { Type = type, IsParked = isParked });

    static SceneObject Fitted(SceneObject car, YardCar fitting) => car.With(fitting, new VisibleDamage());

    protected override void Created()
    {
        var dresser = SceneObject.Require<CarModificationLoader>();
        dresser.LevelData = GameSheets.Data.LevelData.Concat(GameSheets.Data.WeekendEventLevelData).First(level => level.CarType == Type);
        dresser.ApplyRandomCustomizations();
        Hang(CustomizationType.FrontBumper, DVK_DetachablePart.DetachablePartType.Bumper_F);
        Hang(CustomizationType.RearBumper, DVK_DetachablePart.DetachablePartType.Bumper_R);
    }

    protected override void Started()
    {
        CarController.canControl &= !IsParked;
        CarController.SetSpeedLimit(TopSpeed);
        var damage = CarController.damage;
        (damage.damageMultiplier, damage.wheelDamageMultiplier, damage.partDamageMultiplier) = (1.5f * Softness, 1 + Softness, 1.5f * Softness);
        HillClimbPacingCore.ApplyPowerToVehicle(CarController, Power, CarPresets.FrontDrive);
    }

    /// <summary>Takes a part off the body and hangs it back on a joint: once it is loose it dangles from its left end.</summary>
    void Hang(CustomizationType slot, DVK_DetachablePart.DetachablePartType type)
    {
        var parts = SceneObject.Require<CarModificationLoader>().CustomizationController.Handlers[slot] as PartCustomizationHandler;
        if (parts?.GetInstances() is not [var part, ..]) return;

        var size = DVK_GetBounds.GetBounds(part.Transform).Size;
        var mount = new SceneObject($"{type}") { Layer = Layers.DetachablePart };
        SceneObject.Add(mount).Transform.SetPose(part.Transform.Position, Transform.Rotation);
        part.SetParent(mount, keepWorldPose: true);
        var joint = new ConfigurableJoint { ConnectedBody = CarController.Rigid, Anchor = new(-size.X / 2, 0, 0), AngularZLimit = new(20) };
        joint.SetMotions(JointMotion.Locked);
        joint.AngularMotionZ = JointMotion.Limited;
        var shape = new BoxCollider { Size = size, IsEnabled = false };
        mount.With(shape, new Rigidbody { Mass = 35 }, joint, new DVK_DetachablePart { partType = type, partCollider = shape });
    }
}
