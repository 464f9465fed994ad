using static Hairpin.Game.DVK_CarControllerV4;

namespace Hairpin.Game;

/// <summary>The complete driving set-up of a car. Several cars may share one; what changes while driving lives on the car.</summary>
public sealed record DVK_BehaviorType
{
    // Control
    public string behaviorName { get; init; } = "New Behavior";
    public bool canControl { get; init; } = true;
    public bool overrideInputs { get; init; }
    public bool externalController { get; init; }

    // Which wheel does what
    public WheelType wheelTypeChoise { get; init; } = WheelType.RWD;

    /// <summary>Takes the wheels' roles from the four records below; extra rear wheels take the rear left one.</summary>
    public bool overrideAllWheels { get; init; }

    public WheelOverrideSettings frontLeftWheel { get; init; } = WheelOverrideSettings.Front;
    public WheelOverrideSettings frontRightWheel { get; init; } = WheelOverrideSettings.Front;
    public WheelOverrideSettings rearLeftWheel { get; init; } = WheelOverrideSettings.Rear;
    public WheelOverrideSettings rearRightWheel { get; init; } = WheelOverrideSettings.Rear;

    // Body
    public float mass { get; init; } = 1500;
    public float drag { get; init; } = 0.01f;
    public float angularDrag { get; init; } = 0.5f;
    public bool interpolation { get; init; } = true;
    public COMAssisterTypes comAssister { get; init; }

    /// <summary>Newtons for each km/h.</summary>
    public float downForce { get; init; } = 25;

    // Speed, in km/h

    /// <summary>Sets the speeds at which gears are changed; the real top speed follows from gearing and wheels.</summary>
    public float maxspeed { get; init; } = 240;

    public bool limitMaxSpeed { get; init; }
    public float limitMaxSpeedAt { get; init; } = 400;

    // Engine

    /// <summary>Torque by revolutions. Without it the car draws one from the next four values.</summary>
    public Curve? engineTorqueCurve { get; init; }

    public float maxEngineTorque { get; init; } = 300;
    public float maxEngineTorqueAtRPM { get; init; } = 5500;
    public float minEngineRPM { get; init; } = 800;
    public float maxEngineRPM { get; init; } = 7000;

    /// <summary>How slowly the revolutions follow, 0.02 to 0.4.</summary>
    public float engineInertia { get; init; } = 0.15f;

    public bool useRevLimiter { get; init; } = true;
    public bool RunEngineAtAwake { get; init; } = true;
    public bool useNOS { get; init; }

    // Fuel and heat
    public bool useFuelConsumption { get; init; }
    public float fuelTankCapacity { get; init; } = 62;
    public float fuelTank { get; init; } = 62;
    public float fuelConsumptionRate { get; init; } = 0.1f;
    public bool useEngineHeat { get; init; }
    public float engineHeat { get; init; } = 15;
    public float engineCoolingWaterThreshold { get; init; } = 90;
    public float engineHeatRate { get; init; } = 1;
    public float engineCoolRate { get; init; } = 1;

    // Gears and clutch

    /// <summary>1 to 8.</summary>
    public int totalGears { get; init; } = 6;

    public float finalRatio { get; init; } = 3.23f;
    public float gearShiftingDelay { get; init; } = 0.35f;

    /// <summary>The share of a gear's speed from which the next may be taken, 0.25 to 1.</summary>
    public float gearShiftingThreshold { get; init; } = 0.75f;

    public float gearShiftUpRPM { get; init; } = 6500;
    public float gearShiftDownRPM { get; init; } = 3500;

    /// <summary>How far the clutch stays open when the car moves off.</summary>
    public float clutchInertia { get; init; } = 0.25f;

    public bool automaticGear { get; init; } = true;

    /// <summary>Throttle and brake keep their meaning while the car reverses.</summary>
    public bool semiAutomaticGear { get; init; }

    public bool automaticClutch { get; init; } = true;

    // Brakes

    /// <summary>Of one wheel, in N·m.</summary>
    public float brakeTorque { get; init; } = 2000;

    public AutoBrakeTest autoBrakeTest { get; init; } = new();

    // Steering
    public SteeringType steeringType { get; init; }

    /// <summary>Degrees of lock by km/h.</summary>
    public Curve steerAngleCurve { get; init; } = new(new(0, 40, 0, -0.3f), new(120, 10, -0.115f, -0.1f), new(200, 7));

    public float steerAngle { get; init; } = 40;
    public float highspeedsteerAngle { get; init; } = 5;
    public float highspeedsteerAngleAtspeed { get; init; } = 120;
    public bool useSteeringLimiter { get; init; } = true;
    public bool useCounterSteering { get; init; } = true;
    public float counterSteeringFactor { get; init; } = 0.5f;
    public bool useSteeringSensitivity { get; init; } = true;
    public float steeringSensitivityFactor { get; init; } = 1;
    public float ackermanWheelBase { get; init; } = 2.55f;
    public float ackermanSteerReference { get; init; } = 6;
    public float ackermanTrackWidth { get; init; } = 1.5f;
    public SteeringWheelRotateAround steeringWheelRotateAround { get; init; } = SteeringWheelRotateAround.ZAxis;
    public float steeringWheelAngleMultiplier { get; init; } = 11;

    // Driving aids
    public bool ABS { get; init; } = true;
    public float ABSThreshold { get; init; } = 0.35f;
    public bool TCS { get; init; } = true;
    public float TCSStrength { get; init; } = 0.5f;
    public bool ESP { get; init; } = true;
    public float ESPThreshold { get; init; } = 0.5f;
    public float ESPStrength { get; init; } = 0.25f;
    public bool steeringHelper { get; init; } = true;
    public float steerHelperLinearVelStrength { get; init; } = 0.1f;
    public float steerHelperAngularVelStrength { get; init; } = 0.1f;
    public bool tractionHelper { get; init; } = true;
    public float tractionHelperStrength { get; init; } = 0.1f;
    public bool angularDragHelper { get; init; }
    public float angularDragHelperStrength { get; init; } = 0.1f;

    /// <summary>Lets the steering turn the body directly, as well as through the tyres.</summary>
    public bool applyRelativeTorque { get; init; }

    // Suspension; anti-roll bars in newtons for a whole travel of difference
    public AxleSuspension frontSuspension { get; init; } = new();
    public AxleSuspension rearSuspension { get; init; } = new();
    public float antiRollFrontHorizontal { get; init; } = 1000;
    public float antiRollRearHorizontal { get; init; } = 1000;
    public float antiRollVertical { get; init; }

    // Wheels and tyres; angles in degrees
    public float wheelCamber { get; init; }
    public float wheelCaster { get; init; }
    public float wheelToe { get; init; }

    /// <summary>Of the skid marks.</summary>
    public float wheelWidth { get; init; } = 0.3f;

    public WheelFrictionCurve forwardFriction { get; init; } = new(0.4f, 1, 0.8f, 0.5f);
    public WheelFrictionCurve sidewaysFriction { get; init; } = new(0.2f, 1, 0.5f, 0.75f);
    public float wheelForwardGrip { get; init; } = 1;
    public float wheelSidewaysGrip { get; init; } = 1;
    public float deflateRadiusMultiplier { get; init; } = 0.8f;
    public float deflatedStiffnessMultiplier { get; init; } = 0.5f;

    /// <summary>Makes tyres lose grip as they slip, for drifting.</summary>
    public bool applyExternalWheelFrictions { get; init; }

    /// <summary>Replaces the numbers of the primary surface, for this car.</summary>
    public GroundMaterialFrictions? groundMaterialSettings { get; init; }

    // Lights and effects
    public bool lowBeamHeadLightsOn { get; init; }
    public bool highBeamHeadLightsOn { get; init; }
    public bool interiorLightsOn { get; init; }
    public bool useExhaustFlame { get; init; } = true;
    public bool useCollisionParticles { get; init; } = true;
    public int maximumContactSparkle { get; init; } = 5;
}
