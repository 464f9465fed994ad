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

    /// <summary>A driving style: steering, aids and tyres. Of each range a car gets the middle.</summary>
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
        public Choice highSpeedSteerAngle { get; init; } = new(20, 40);
        public Choice highSpeedSteerAngleAtspeed { get; init; } = new(100, 200);
        public Choice counterSteeringFactor { get; init; } = new(0.1f, 1);
        public Choice steeringSensitivityFactor { get; init; } = new(0.5f, 1);
        public Choice steerHelperAngularVelStrength { get; init; } = new(0.1f, 1);
        public Choice steerHelperLinearVelStrength { get; init; } = new(0.1f, 1);
        public Choice tractionHelperStrength { get; init; } = new(0.1f, 1);
        public Choice angularDragHelperStrength { get; init; } = new(0.1f, 1);
        public float antiRollFrontHorizontalMinimum { get; init; } = 1000;
        public float antiRollRearHorizontalMinimum { get; init; } = 1000;
        public float gearShiftingDelayMaximum { get; init; } = 0.15f;
        public float angularDrag { get; init; } = 0.1f;
        public WheelFrictionCurve forwardFriction { get; init; } = new(0.4f, 1, 0.8f, 0.5f);
        public WheelFrictionCurve sidewaysFriction { get; init; } = new(0.2f, 1, 0.5f, 0.75f);

        /// <summary>A car's set-up with this style laid over it.</summary>
        public DVK_BehaviorType Over(DVK_BehaviorType tuning) => tuning with
        {
            steeringHelper = steeringHelper,
            tractionHelper = tractionHelper,
            angularDragHelper = angularDragHelper,
            ABS = ABS,
            TCS = TCS,
            ESP = ESP,
            useSteeringLimiter = limitSteering,
            useSteeringSensitivity = steeringSensitivity,
            useCounterSteering = counterSteering,
            steeringType = steeringType,
            steerAngleCurve = steeringType == SteeringType.Curve ? steeringCurve : tuning.steerAngleCurve,
            comAssister = comAssister,
            steeringSensitivityFactor = steeringSensitivityFactor.Middle,
            highspeedsteerAngle = highSpeedSteerAngle.Middle,
            highspeedsteerAngleAtspeed = highSpeedSteerAngleAtspeed.Middle,
            counterSteeringFactor = counterSteeringFactor.Middle,
            steerHelperAngularVelStrength = steerHelperAngularVelStrength.Middle,
            steerHelperLinearVelStrength = steerHelperLinearVelStrength.Middle,
            tractionHelperStrength = tractionHelperStrength.Middle,
            angularDragHelperStrength = angularDragHelperStrength.Middle,
            antiRollFrontHorizontal = antiRollFrontHorizontalMinimum,
            antiRollRearHorizontal = antiRollRearHorizontalMinimum,
            gearShiftingDelay = gearShiftingDelayMaximum,
            angularDrag = angularDrag,
            applyExternalWheelFrictions = applyExternalWheelFrictions,
            applyRelativeTorque = applyRelativeTorque,
            forwardFriction = forwardFriction,
            sidewaysFriction = sidewaysFriction,
        };

        /// <summary>The values that suit a style.</summary>
        public readonly record struct Choice(float Minimum, float Maximum)
        {
            public float Middle => (Minimum + Maximum) / 2;
        }
    }
}
