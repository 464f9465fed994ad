namespace Hairpin.Content;

/// <summary>What shows how a car is being driven: lamps, exhaust, sparks, marks, smoke, and what its wheels throw up.</summary>
static class CarEffects
{
    public static void Fit(DVK_CarControllerV4 car, CarVisual visual, CarModel model)
    {
        var root = car.SceneObject;
        var motion = new BodyMotion();
        visual.Body.SceneObject.With(new CarLightController(), motion);
        root.Add(new SceneObject("All Contact Particles").With(new CollisionSparks()));
        motion.Carry(root.Add(CarLamps.Fit(visual.Body)));
        root.Add(UpgradeSparkles.Build(model.Box));

        var stockBumper = model.Part(CustomizationType.RearBumper, model.Slots["rear_bumper"][0]);
        foreach (var point in stockBumper.Children.Where(marker => marker.Name.Contains(CarModel.ExhaustMarker)))
            root.Add(Exhaust(point.World.Translation));

        var sprays = WheelSprays.Templates();
        foreach (var wheel in car.AllWheelColliders)
        {
            var size = model.Wheels.First(each => wheel.Name.EndsWith(each.Name, StringComparison.Ordinal));
            FitWheel(wheel, size, sprays);
            if (CarBrakes.AreSeenOn(model.Type)) root.Add(CarBrakes.Caliper(wheel, size));
        }
    }

    public static SceneObject Sparks() => new SceneObject("Sparks").With(new ParticleSystem
    {
        Shape = ParticleShape.Streak,
        Glows = true,
        Rate = 30,
        MaxParticles = 40,
        StartColor = Color.Hex(0xffb347),
        StartLifetime = 0.4f,
        StartSpeed = 4.5f,
        StartSize = 0.05f,
        Spread = 45,
        Gravity = 9,
    });

    /// <summary>Few and dense: without a graphics card, big see-through puffs are the dearest thing in the picture.</summary>
    public static SceneObject SkidCloud(uint colour) => new SceneObject("Skid cloud") { Angles = new(-25, 180, 0) }.With(new ParticleSystem
    {
        Rate = 13,
        MaxParticles = 12,
        StartColor = Color.Hex(colour, 0.6f),
        StartLifetime = 0.8f,
        StartSpeed = 2.4f,
        StartSize = 0.4f,
        Growth = 3.2f,
        Spread = 35,
        Radius = 0.1f,
        Gravity = -0.7f,
        Drag = 2,
        InheritVelocity = 0.35f,
    });

    public static SceneObject Skidmarks(Color colour)
    {
        var material = new Material("Skidmarks", Shading.Mark);
        material.SetColor(Material.BaseColor, colour);
        return new SceneObject("Skidmarks").With(new MeshRenderer { Material = material }, new DVK_Skidmarks { groundOffset = 0.03f });
    }

    static void FitWheel(DVK_WheelCollider wheel, CarModel.Wheel size, Dictionary<RoadSetType, Template> sprays)
    {
        var spray = new WheelParticleController { Wheel = wheel, roadTypeParticles = sprays };
        var ground = -wheel.Transform.LocalPosition.Y;
        var behindTheTyre = new Vector3(MathF.CopySign(size.Width / 2, size.X), ground + 0.08f, -size.Radius / 2);
        wheel.SceneObject.Add(new SceneObject("Spray") { Position = behindTheTyre }.With(spray, new DVK_CarControllerV4_WheelParticle()));
        wheel.SceneObject.With(new WheelSkidEffects { Width = size.Width, Spray = spray });
        wheel.SceneObject.With(new DVK_GroundController { wheelPosType = PlaceOf(size.Name), WheelParticle = spray });
    }

    static DVK_WheelPosType? PlaceOf(string wheel) => wheel switch
    {
        "fl" => DVK_WheelPosType.FrontLeft,
        "fr" => DVK_WheelPosType.FrontRight,
        "rl" => DVK_WheelPosType.RearLeft,
        "rr" => DVK_WheelPosType.RearRight,
        _ => null,
    };

    static SceneObject Exhaust(Vector3 position)
    {
        var smoke = new ParticleSystem
        {
            MaxParticles = 14,
            StartColor = Color.Hex(0xb9bcc2, 0.35f),
            StartLifetime = 0.6f,
            Growth = 3.5f,
            Spread = 14,
            Gravity = -0.9f,
            Drag = 2,
            InheritVelocity = 0.5f,
        };
        var flame = new ParticleSystem
        {
            Glows = true,
            Rate = 140,
            MaxParticles = 20,
            StartLifetime = 0.12f,
            StartSpeed = 5,
            StartSize = 0.28f,
            Growth = 0.4f,
            Spread = 7,
            InheritVelocity = 1,
        };
        var light = new Light { Intensity = 1.5f, Range = 3 };
        var exhaust = new DVK_Exhaust
        {
            particle = smoke,
            flame = flame,
            flameLight = light,
            flareBrightness = 0.7f,
            minSize = 0.12f,
            maxSize = 0.2f,
            minSpeed = 0.7f,
            maxSpeed = 2.2f,
            flameColor = Color.Hex(0xff7a22),
            boostFlameColor = Color.Hex(0x4f8cff),
        };
        return new SceneObject("Exhaust") { Position = position - Vector3.UnitZ * 0.15f, Angles = CarLamps.Backwards }
            .With(smoke, flame, light, exhaust);
    }
}
