using static Hairpin.Game.DVK_CarControllerV4;

namespace Hairpin.Game;

/// <summary>What holds for all cars.</summary>
public sealed class DVK_Settings
{
    [field: ThreadStatic]
    public static DVK_Settings Instance => field ??= Container.Current.Resolve<DVK_Settings>();

    /// <summary>Driving styles for cars that bring no <see cref="DVK_BehaviorType"/> of their own.</summary>
    public IReadOnlyList<BehaviorType> behaviorTypes { get; init; } = [];

    public int behaviorSelectedIndex { get; set; }
    public bool overrideBehavior { get; set; } = true;

    /// <summary>None while styles are switched off, or when the index names none.</summary>
    public BehaviorType? selectedBehaviorType => overrideBehavior ? behaviorTypes.ElementAtOrDefault(behaviorSelectedIndex) : null;

    // The layers of cars, of their wheels, of parts that fell off, and of things to knock over
    public int DVKLayer { get; init; } = Layers.Vehicle;
    public int WheelColliderLayer { get; init; } = Layers.WheelCollider;
    public int DetachablePartLayer { get; init; } = Layers.DetachablePart;
    public int PropLayer { get; init; } = Layers.Prop;

    /// <summary>Off, things to knock over keep the layer that they were given.</summary>
    public bool setLayers { get; init; } = true;

    // What the scene of the first car sets for the whole program: the length of a physics step in seconds, frames a second, the mouse

    public bool overrideFixedTimeStep { get; init; } = true;
    public float fixedTimeStep { get; init; } = 0.02f;
    public bool overrideFPS { get; init; } = true;
    public int maxFPS { get; init; } = 60;

    /// <summary>Hides the mouse and keeps it in the window, for cars that are driven without it.</summary>
    public bool lockAndUnlockCursor { get; init; } = true;

    /// <summary>In radians a second.</summary>
    public float maxAngularVelocity { get; init; } = 6;

    /// <summary>Makes every wheel weigh a twenty-fifth of its car.</summary>
    public bool useFixedWheelColliders { get; init; } = true;

    /// <summary>Puts a car that lies on its side or its roof back on its wheels.</summary>
    public bool autoReset { get; init; } = true;

    public bool dontUseAnyParticleEffects { get; init; }
    public bool dontUseSkidmarks { get; init; }

    /// <summary>The sparks of a hit.</summary>
    public Template? contactParticles { get; init; }

    /// <summary>The sparks of a body that scrapes along something.</summary>
    public Template? scratchParticles { get; init; }

    /// <summary>What a flat tyre throws up.</summary>
    public Template? wheelDeflateParticles { get; init; }

    // The kinds of lamp that may stay dark where more shine than can be drawn
    public bool useHeadLightsAsVertexLights { get; init; }
    public bool useBrakeLightsAsVertexLights { get; init; } = true;
    public bool useReverseLightsAsVertexLights { get; init; } = true;
    public bool useIndicatorLightsAsVertexLights { get; init; } = true;
    public bool useOtherLightsAsVertexLights { get; init; } = true;

    // The sounds that all cars share. Of a list each knock or change of gear takes another, the hardest the last.
    public IReadOnlyList<AudioClip> gearShiftingClips { get; init; } = [];
    public IReadOnlyList<AudioClip> crashClips { get; init; } = [];
    public IReadOnlyList<AudioClip> bumpClip { get; init; } = [];
    public IReadOnlyList<AudioClip> exhaustFlameClips { get; init; } = [];
    public AudioClip? engineStartClip { get; init; }
    public AudioClip? reversingClip { get; init; }
    public AudioClip? windClip { get; init; }
    public AudioClip? brakeClip { get; init; }
    public AudioClip? indicatorClip { get; init; }
    public AudioClip? NOSClip { get; init; }
    public AudioClip? turboClip { get; init; }
    public IReadOnlyList<AudioClip> blowoutClip { get; init; } = [];
    public AudioClip? wheelDeflateClip { get; init; }
    public AudioClip? wheelInflateClip { get; init; }
    public AudioClip? wheelFlatClip { get; init; }
    public float maxGearShiftingSoundVolume { get; init; } = 0.25f;
    public float maxCrashSoundVolume { get; init; } = 1;

    /// <summary>Where everything that a car plays is mixed.</summary>
    public MixerGroup? audioMixer => field ??= Container.Current.TryResolve<SoundMix>()?.Car;

    // What the kit's own dashboard and on-screen controls go by
    public Units units { get; set; }
    public bool useTelemetry { get; set; }
    public Template? DVKTelemetry { get; init; }
    public bool mobileControllerEnabled { get; set; }
    public MobileController mobileController { get; set; }
    public float UIButtonSensitivity { get; init; } = 10;
    public float UIButtonGravity { get; init; } = 10;
    public float gyroSensitivity { get; init; } = 2;

    public enum Units { KMH, MPH }

    /// <summary>How a car is steered on the screen.</summary>
    public enum MobileController { TouchScreen, Gyro, SteeringWheel, Joystick }

    /// <summary>A driving style: steering, aids and tyres. Of each pair a car gets the middle.</summary>
    public sealed record BehaviorType
    {
        public string behaviorName { get; init; } = "New Behavior";
        public bool steeringHelper { get; init; } = true;
        public bool tractionHelper { get; init; } = true;
        public bool angularDragHelper { get; init; }
        public bool counterSteering { get; init; } = true;
        public bool limitSteering { get; init; } = true;
        public bool steeringSensitivity { get; init; } = true;
        public bool ABS { get; init; }
        public bool ESP { get; init; }
        public bool TCS { get; init; }
        public bool applyExternalWheelFrictions { get; init; }
        public bool applyRelativeTorque { get; init; }
        public SteeringType steeringType { get; init; }
        public Curve steeringCurve { get; init; } = Curve.Smooth((0, 40), (50, 20), (100, 11), (150, 6), (200, 5));
        public COMAssisterTypes comAssister { get; init; }
        public float highSpeedSteerAngleMinimum { get; init; } = 20;
        public float highSpeedSteerAngleMaximum { get; init; } = 40;
        public float highSpeedSteerAngleAtspeedMinimum { get; init; } = 100;
        public float highSpeedSteerAngleAtspeedMaximum { get; init; } = 200;
        public float counterSteeringMinimum { get; init; } = 0.1f;
        public float counterSteeringMaximum { get; init; } = 1;
        public float steeringSensitivityMinimum { get; init; } = 0.5f;
        public float steeringSensitivityMaximum { get; init; } = 1;
        public float steerHelperAngularVelStrengthMinimum { get; init; } = 0.1f;
        public float steerHelperAngularVelStrengthMaximum { get; init; } = 1;
        public float steerHelperLinearVelStrengthMinimum { get; init; } = 0.1f;
        public float steerHelperLinearVelStrengthMaximum { get; init; } = 1;
        public float tractionHelperStrengthMinimum { get; init; } = 0.1f;
        public float tractionHelperStrengthMaximum { get; init; } = 1;
        public float angularDragHelperMinimum { get; init; } = 0.1f;
        public float angularDragHelperMaximum { get; init; } = 1;
        public float antiRollFrontHorizontalMinimum { get; init; } = 1000;
        public float antiRollRearHorizontalMinimum { get; init; } = 1000;
        public float gearShiftingDelayMaximum { get; init; } = 0.15f;
        public float angularDrag { get; init; } = 0.1f;
        public float forwardExtremumSlip { get; init; } = 0.4f;
        public float forwardExtremumValue { get; init; } = 1;
        public float forwardAsymptoteSlip { get; init; } = 0.8f;
        public float forwardAsymptoteValue { get; init; } = 0.5f;
        public float sidewaysExtremumSlip { get; init; } = 0.2f;
        public float sidewaysExtremumValue { get; init; } = 1;
        public float sidewaysAsymptoteSlip { get; init; } = 0.5f;
        public float sidewaysAsymptoteValue { get; init; } = 0.75f;
    }
}
