namespace Hairpin.Game;

// How the car is built and tuned. A preset sets all of it, and whoever likes may then change a value; DVK_BehaviorType says what each means
// and what it is for a new car. What the drive itself changes stands in the file of its subject.
public sealed partial class DVK_CarControllerV4
{
    public DVK_CarControllerV4() => TakeValues(new DVK_BehaviorType());

    public enum WheelType { FWD, RWD, AWD, BIASED }

    public enum SteeringType { Curve, Simple, Constant }

    public enum COMAssisterTypes { Off, Slight, Medium, Opposite }

    public enum SteeringWheelRotateAround { XAxis, YAxis, ZAxis }

    // The visible wheels, unrotated and with their pivot in the hub, for those who build the car's colliders from them
    public Transform? FrontLeftWheelTransform { get => field ?? FrontLeftWheelCollider?.wheelModel; set; }
    public Transform? FrontRightWheelTransform { get => field ?? FrontRightWheelCollider?.wheelModel; set; }
    public Transform? RearLeftWheelTransform { get => field ?? RearLeftWheelCollider?.wheelModel; set; }
    public Transform? RearRightWheelTransform { get => field ?? RearRightWheelCollider?.wheelModel; set; }
    public Transform[] ExtraRearWheelsTransform { get; set; } = [];

    // Body and wheels
    public WheelType wheelTypeChoise { get; set; }
    public COMAssisterTypes COMAssister { get; set; }
    public float downForce { get; set; }
    public float antiRollFrontHorizontal { get; set; }
    public float antiRollRearHorizontal { get; set; }
    public float antiRollVertical { get; set; }

    /// <summary>The wheels keep the roles that they were given; otherwise the drive type decides which of them are driven.</summary>
    public bool overrideAllWheels { get; set; }

    // Engine
    public bool autoGenerateEngineRPMCurve { get; set; }
    public float maxEngineTorqueAtRPM { get; set; }
    public float minEngineRPM { get; set; }
    public float maxEngineRPM { get; set; }
    public float engineInertia { get; set; }
    public bool useRevLimiter { get; set; }
    public bool RunEngineAtAwake { get; set; }
    public bool useNOS { get; set; }
    public bool useTurbo { get; set; }
    public bool useFuelConsumption { get; set; }
    public float fuelTankCapacity { get; set; }
    public float fuelConsumptionRate { get; set; }
    public bool useEngineHeat { get; set; }
    public float engineCoolingWaterThreshold { get; set; }
    public float engineHeatRate { get; set; }
    public float engineCoolRate { get; set; }

    // Gears, clutch and brakes
    public int totalGears { get; set; }
    public float gearShiftingDelay { get; set; }
    public float gearShiftingThreshold { get; set; }
    public float gearShiftUpRPM { get; set; }
    public float gearShiftDownRPM { get; set; }
    public float clutchInertia { get; set; }
    public bool automaticGear { get; set; }

    /// <summary>Throttle and brake keep their meaning while the car reverses.</summary>
    public bool semiAutomaticGear { get; set; }

    public bool automaticClutch { get; set; }
    public bool autoReverse { get; set; }
    public float brakeTorque { get; set; }

    // Steering
    public SteeringType steeringType { get; set; }
    public Curve steerAngleCurve { get; set; } = null!;
    public float highspeedsteerAngle { get; set; }
    public float highspeedsteerAngleAtspeed { get; set; }
    public bool useSteeringLimiter { get; set; }
    public bool useCounterSteering { get; set; }
    public float counterSteeringFactor { get; set; }
    public bool useSteeringSensitivity { get; set; }
    public float steeringSensitivityFactor { get; set; }
    public SteeringWheelRotateAround steeringWheelRotateAround { get; set; }
    public float steeringWheelAngleMultiplier { get; set; }

    // Driving aids
    public bool ABS { get; set; }
    public float ABSThreshold { get; set; }
    public bool TCS { get; set; }
    public float TCSStrength { get; set; }
    public bool ESP { get; set; }
    public float ESPThreshold { get; set; }
    public float ESPStrength { get; set; }
    public bool steeringHelper { get; set; }
    public float steerHelperLinearVelStrength { get; set; }
    public float steerHelperAngularVelStrength { get; set; }
    public bool tractionHelper { get; set; }
    public float tractionHelperStrength { get; set; }
    public bool angularDragHelper { get; set; }
    public float angularDragHelperStrength { get; set; }

    // Effects and damage
    public bool useExhaustFlame { get; set; }
    public bool useDamage { get; set; }
    public bool useCollisionParticles { get; set; }
    public bool useCollisionAudio { get; set; }
    public int maximumContactSparkle { get; set; }

    /// <summary>
    /// Makes a plain car of whatever it was: a body with the usual mass, a centre of mass in the middle, the usual curves. The wheels are
    /// gone until <see cref="DVK_Core.CreateWheelColliders"/>.
    /// </summary>
    public void Reset()
    {
        var initial = DVK_InitialSettings.Instance;
        var body = Get<Rigidbody>() ?? SceneObject.Add(new Rigidbody());
        (body.Mass, body.LinearDamping, body.AngularDamping) = (initial.mass, initial.drag, initial.angularDrag);
        (body.Interpolate, body.CollisionDetection) = (initial.interpolation, initial.collisionDetectionMode);

        SceneObject.Find("COM")?.Destroy();
        SceneObject.Find("Wheel Colliders")?.Destroy();
        COM = SceneObject.Add(new SceneObject("COM")).Transform;
        ReCreateEngineTorqueCurve();
        steerAngleCurve = new DVK_BehaviorType().steerAngleCurve;
        foreach (var part in SceneObject.Tree()) part.Layer = Settings.DVKLayer;
    }

    /// <summary>Puts the centre of mass where a car of this shape would have it: below its middle, and a little ahead.</summary>
    public void CheckCOMPosition()
    {
        var shape = DVK_GetBounds.GetBounds(Transform);
        COM.Position = shape.Center - Transform.Up * shape.Size.Y / 5 + Transform.Forward * shape.Size.Z / 35;
    }

    /// <summary>Takes the preset's value for everything that has the same name here.</summary>
    internal void TakeValues(DVK_BehaviorType preset)
    {
        foreach (var (theirs, own) in PresetValues) own.SetValue(this, theirs.GetValue(preset));
        COMAssister = preset.comAssister;
    }
}
