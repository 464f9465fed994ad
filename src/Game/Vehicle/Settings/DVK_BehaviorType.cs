using static Hairpin.Game.DVK_CarControllerV4;

namespace Hairpin.Game;

/// <summary>
/// The complete driving set-up of a car; several cars may share one. Where nothing else is said, the car's property of the same name takes
/// the value. Whoever changes one while cars drive with it raises <see cref="OnBehaviorTypeChanged"/>.
/// </summary>
public sealed record DVK_BehaviorType
{
    [ThreadStatic] public static Action<DVK_BehaviorType>? OnBehaviorTypeChanged;

    // Control
    public string behaviorName { get; set; } = "New Behavior";
    public bool canControl { get; set; } = true;
    public bool overrideInputs { get; set; }
    public bool externalController { get; set; }

    // Which wheel does what
    public WheelType wheelTypeChoise { get; set; } = WheelType.RWD;

    /// <summary>Takes the wheels' roles from the four records below; extra rear wheels take the rear left one.</summary>
    public bool overrideAllWheels { get; set; }

    public WheelOverrideSettings frontLeftWheel { get; set; } = WheelOverrideSettings.Front;
    public WheelOverrideSettings frontRightWheel { get; set; } = WheelOverrideSettings.Front;
    public WheelOverrideSettings rearLeftWheel { get; set; } = WheelOverrideSettings.Rear;
    public WheelOverrideSettings rearRightWheel { get; set; } = WheelOverrideSettings.Rear;

    // The rigid body
    public float mass { get; set; } = 1500;
    public float drag { get; set; } = 0.01f;
    public float angularDrag { get; set; } = 0.5f;
    public bool interpolation { get; set; } = true;
    public CollisionDetectionMode collisionDetectionMode { get; set; }

    public COMAssisterTypes comAssister { get; set; }

    /// <summary>Newtons for each km/h.</summary>
    public float downForce { get; set; } = 25;

    // Speed, in km/h

    /// <summary>Sets the speeds at which gears are changed; the real top speed follows from gearing and wheels.</summary>
    public float maxspeed { get; set; } = 240;

    public bool limitMaxSpeed { get; set; }
    public float limitMaxSpeedAt { get; set; } = 400;

    // Brakes, and the brake test

    /// <summary>Of one wheel, in N·m.</summary>
    public float brakeTorque { get; set; } = 2000;

    /// <summary>Whether the developer's key B starts a run.</summary>
    public bool autoBrakeTestEnabled { get; set; } = true;

    public float autoBrakeTargetSpeedKmh { get; set; } = 30;
    public float autoBrakeTargetToleranceKmh { get; set; } = 2;

    /// <summary>How hard to brake, by the share of the planned distance that lies behind the car.</summary>
    public Curve autoBrakeCurve { get; set; } = Curve.EaseInOut(0, 0, 1, 1);

    /// <summary>In m/s².</summary>
    public float autoBrakeMaxDecel { get; set; } = 12;

    /// <summary>The shares of <see cref="autoBrakeMaxDecel"/> that the curve's 0 and 1 stand for.</summary>
    public float autoBrakeMinInput { get; set; } = 0.1f;

    public float autoBrakeMaxInput { get; set; } = 1;

    // Engine

    /// <summary>Draws the torque curve from the next four values; otherwise the car keeps its own.</summary>
    public bool autoGenerateEngineRPMCurve { get; set; } = true;

    public float maxEngineTorque { get; set; } = 300;
    public float maxEngineTorqueAtRPM { get; set; } = 5500;
    public float minEngineRPM { get; set; } = 800;
    public float maxEngineRPM { get; set; } = 7000;

    /// <summary>How slowly the revolutions follow, 0.02 to 0.4.</summary>
    public float engineInertia { get; set; } = 0.15f;

    public bool useRevLimiter { get; set; } = true;
    public bool RunEngineAtAwake { get; set; } = true;
    public bool useNOS { get; set; }
    public bool useTurbo { get; set; }

    // Fuel in litres, heat in °C
    public bool useFuelConsumption { get; set; }
    public float fuelTankCapacity { get; set; } = 62;
    public float fuelTank { get; set; } = 62;
    public float fuelConsumptionRate { get; set; } = 0.1f;
    public bool useEngineHeat { get; set; }
    public float engineHeat { get; set; } = 15;
    public float engineCoolingWaterThreshold { get; set; } = 90;
    public float engineHeatRate { get; set; } = 1;
    public float engineCoolRate { get; set; } = 1;

    // Gears and clutch

    /// <summary>1 to 8.</summary>
    public int totalGears { get; set; } = 6;

    public float finalRatio { get; set; } = 3.23f;
    public float gearShiftingDelay { get; set; } = 0.35f;

    /// <summary>The share of a gear's speed from which the next may be taken, 0.25 to 1.</summary>
    public float gearShiftingThreshold { get; set; } = 0.75f;

    public float gearShiftUpRPM { get; set; } = 6500;
    public float gearShiftDownRPM { get; set; } = 3500;

    /// <summary>How far the clutch stays open when the car moves off.</summary>
    public float clutchInertia { get; set; } = 0.25f;

    public bool automaticGear { get; set; } = true;
    public bool automaticClutch { get; set; } = true;

    /// <summary>For a driver that asks; the gearbox itself doesn't.</summary>
    public bool autoReverse { get; set; }

    // Steering
    public SteeringType steeringType { get; set; }

    /// <summary>Degrees of lock by km/h.</summary>
    public Curve steerAngleCurve { get; set; } = new(new(0, 40, 0, -0.3f), new(120, 10, -0.115f, -0.1f), new(200, 7));

    public float steerAngle { get; set; } = 40;
    public float highspeedsteerAngle { get; set; } = 5;
    public float highspeedsteerAngleAtspeed { get; set; } = 120;
    public bool useSteeringLimiter { get; set; } = true;
    public bool useCounterSteering { get; set; } = true;
    public float counterSteeringFactor { get; set; } = 0.5f;
    public bool useSteeringSensitivity { get; set; } = true;
    public float steeringSensitivityFactor { get; set; } = 1;
    public SteeringWheelRotateAround steeringWheelRotateAround { get; set; } = SteeringWheelRotateAround.ZAxis;
    public float steeringWheelAngleMultiplier { get; set; } = 11;

    // Driving aids
    public bool ABS { get; set; } = true;
    public float ABSThreshold { get; set; } = 0.35f;
    public bool TCS { get; set; } = true;
    public float TCSStrength { get; set; } = 0.5f;
    public bool ESP { get; set; } = true;
    public float ESPThreshold { get; set; } = 0.5f;
    public float ESPStrength { get; set; } = 0.25f;
    public bool steeringHelper { get; set; } = true;
    public float steerHelperLinearVelStrength { get; set; } = 0.1f;
    public float steerHelperAngularVelStrength { get; set; } = 0.1f;
    public bool tractionHelper { get; set; } = true;
    public float tractionHelperStrength { get; set; } = 0.1f;
    public bool angularDragHelper { get; set; }
    public float angularDragHelperStrength { get; set; } = 0.1f;

    /// <summary>Lets the steering turn the body directly, as well as through the tyres.</summary>
    public bool applyRelativeTorque { get; set; }

    // Springs in N/m, dampers in N·s/m, travel in metres, and how far above the ground the tyres push
    public float frontSuspensionSpring { get; set; } = 45_000;
    public float frontSuspensionDamping { get; set; } = 2_500;
    public float frontSuspensionDistance { get; set; } = 0.2f;
    public float frontForceAppPoint { get; set; } = 0.1f;
    public float rearSuspensionSpring { get; set; } = 45_000;
    public float rearSuspensionDamping { get; set; } = 2_500;
    public float rearSuspensionDistance { get; set; } = 0.2f;
    public float rearForceAppPoint { get; set; } = 0.1f;

    // Anti-roll bars, in newtons for a whole travel of difference
    public float antiRollFrontHorizontal { get; set; } = 1000;
    public float antiRollRearHorizontal { get; set; } = 1000;
    public float antiRollVertical { get; set; }

    // All wheels; see the properties of DVK_WheelCollider
    public float wheelCamber { get; set; }
    public float wheelCaster { get; set; }
    public float wheelToe { get; set; }
    public float wheelWidth { get; set; } = 0.3f;
    public float wheelOffset { get; set; }
    public float ackermanWheelBase { get; set; } = 2.55f;
    public float ackermanSteerReference { get; set; } = 6;
    public float ackermanTrackWidth { get; set; } = 1.5f;
    public float wheelForwardGrip { get; set; } = 1;
    public float wheelSidewaysGrip { get; set; } = 1;
    public float deflateRadiusMultiplier { get; set; } = 0.8f;
    public float deflatedStiffnessMultiplier { get; set; } = 0.5f;

    // The shape of the tyres' friction curves
    public float forwardExtremumSlip { get; set; } = 0.4f;
    public float forwardExtremumValue { get; set; } = 1;
    public float forwardAsymptoteSlip { get; set; } = 0.8f;
    public float forwardAsymptoteValue { get; set; } = 0.5f;
    public float sidewaysExtremumSlip { get; set; } = 0.2f;
    public float sidewaysExtremumValue { get; set; } = 1;
    public float sidewaysAsymptoteSlip { get; set; } = 0.5f;
    public float sidewaysAsymptoteValue { get; set; } = 0.75f;

    /// <summary>Makes tyres lose grip as they slip, for drifting.</summary>
    public bool applyExternalWheelFrictions { get; set; }

    public bool driftMode { get; set; }

    /// <summary>Lays the next six numbers over this car's primary surface.</summary>
    public bool applyGroundMaterialSettings { get; set; }

    public float groundForwardStiffness { get; set; } = 1;
    public float groundSidewaysStiffness { get; set; } = 1;
    public float groundSlip { get; set; } = 0.25f;
    public float groundDamp { get; set; } = 1;
    public float groundSoundVolume { get; set; } = 1;
    public bool groundDeflate { get; set; }

    // Lights, effects and damage
    public bool lowBeamHeadLightsOn { get; set; }
    public bool highBeamHeadLightsOn { get; set; }
    public bool interiorLightsOn { get; set; }
    public bool useExhaustFlame { get; set; } = true;
    public bool useDamage { get; set; } = true;
    public bool useCollisionParticles { get; set; } = true;
    public bool useCollisionAudio { get; set; } = true;
    public int maximumContactSparkle { get; set; } = 5;

    // The plain engine sound, and where on the car each sound comes from
    public AudioType audioType { get; set; }
    public bool autoCreateEngineOffSounds { get; set; } = true;
    public float minEngineSoundPitch { get; set; } = 0.75f;
    public float maxEngineSoundPitch { get; set; } = 1.75f;
    public float minEngineSoundVolume { get; set; } = 0.05f;
    public float maxEngineSoundVolume { get; set; } = 0.85f;
    public float idleEngineSoundVolume { get; set; } = 0.85f;
    public Vector3 engineSoundPosition { get; set; } = new(0, 0, 1.5f);
    public Vector3 gearSoundPosition { get; set; } = new(0, -0.5f, 0.5f);
    public Vector3 turboSoundPosition { get; set; } = new(0, 0, 1.5f);
    public Vector3 exhaustSoundPosition { get; set; } = new(0, -0.5f, -2);
    public Vector3 windSoundPosition { get; set; } = new(0, 0, 2);
}
