namespace Hairpin.Content;

/// <summary>What holds for all cars: their settings and the surfaces that they know.</summary>
static class VehicleBindings
{
    /// <summary>Loose stones, on the test track. The mountain road has no material: there the car's power alone decides its grip.</summary>
    public static readonly PhysicsMaterial Gravel = new("Gravel");

    /// <summary>Ground with patches of gravel and bands of nails on it.</summary>
    public static readonly PhysicsMaterial Painted = new("Painted ground");

    static readonly PhysicsMaterial Nails = new("Nails");

    /// <summary>Driving styles for cars without a preset, to be chosen on the console's page "Car set-up".</summary>
    static readonly DVK_Settings.BehaviorType[] Styles =
    [
        new() { behaviorName = "Easy", ABS = true, TCS = true, ESP = true },
        new()
        {
            behaviorName = "Drift",
            applyExternalWheelFrictions = true,
            applyRelativeTorque = true,
            limitSteering = false,
            highSpeedSteerAngleMinimum = 35,
            highSpeedSteerAngleMaximum = 45,
        },
    ];

    [Bindings]
    static void Bind(Container container)
    {
        container.Bind(new DVK_InitialSettings());
        container.Bind(new DVK_ChangableWheels(
            [.. CarModel.Types.Select(type => new DVK_ChangableWheels.ChangableWheels(new($"Wheel of {type}", () => CarVisual.LooseWheel(type))))]));
        container.Bind(new DVK_Settings
        {
            behaviorTypes = Styles,
            contactParticles = new("Impact sparks", CarEffects.Sparks),
            scratchParticles = new("Scratch sparks", CarEffects.Sparks),
            wheelDeflateParticles = new("Flat tyre", CarEffects.Sparks),
            gearShiftingClips = Clips("gear_change_1", "gear_change_2", "gear_change_3"),
            crashClips = Clips("crash_soft", "crash_medium", "crash_hard"),
            bumpClip = Clips("bump_soft", "bump_medium", "bump_hard"),
            exhaustFlameClips = Clips("pop_1", "pop_2", "pop_3", "pop_4"),
            engineStartClip = AudioClip.Named("car/engine_start"),
            indicatorClip = AudioClip.Named("car/indicator"),
            wheelDeflateClip = AudioClip.Named("car/tyre_burst"),
            wheelInflateClip = AudioClip.Named("car/tyre_inflate"),
            wheelFlatClip = AudioClip.Named("surfaces/flat_tyre"),
            reversingClip = AudioClip.Named("surfaces/reverse_whine"),
            windClip = AudioClip.Named("surfaces/wind"),

            // The mouse is the player's finger.
            lockAndUnlockCursor = false,

            // The clips themselves are mixed.
            maxGearShiftingSoundVolume = 1,
        });
        container.Bind(new DVK_GroundMaterials(
            new GroundMaterialFrictions
            {
                groundSound = SkidOnLooseGround,
                groundParticles = new("Tyre smoke", () => CarEffects.SkidCloud(0xfff6e6)),
                skidmark = new("Tyre marks", () => CarEffects.Skidmarks(Color.Hex(0x17110c, 0.5f))),
            },
            new GroundMaterialFrictions
            {
                groundMaterial = Gravel,
                forwardStiffness = 0.65f,
                sidewaysStiffness = 0.7f,
                slip = 0.15f,
                damp = 3,
                groundSound = SkidOnLooseGround,
                groundParticles = new("Gravel dust", () => CarEffects.SkidCloud(0xcfae7c)),
                skidmark = new("Gravel ruts", () => CarEffects.Skidmarks(Color.Hex(0x5a3f22, 0.6f))),
            },
            new GroundMaterialFrictions { groundMaterial = Nails, deflate = true })
        {
            terrainFrictions = [new(Painted, 0, 1, 2)],
        });
    }

    static AudioClip SkidOnLooseGround => AudioClip.Named("surfaces/skid_gravel");

    static IReadOnlyList<AudioClip> Clips(params string[] names) => [.. names.Select(name => AudioClip.Named($"car/{name}"))];

    /// <summary>There before the first wheel slips: its meshes aren't made in a frame of the drive.</summary>
    [Asset("Generic-Vehicle", "Skidmarks", ExecutionOrder = 0)]
    static SceneObject Skidmarks() => new SceneObject("Skidmarks").With(new DVK_SkidmarksManager());
}
