namespace Hairpin.Game;

// Gives a car its driving character.
public abstract partial class DVK_Core
{
    /// <summary>Lays the style that the settings select over a car's set-up.</summary>
    public static void SetBehavior(DVK_CarControllerV4 car)
    {
        if (Settings.selectedBehaviorType is not { } style) return;

        car.steeringHelper = style.steeringHelper;
        car.tractionHelper = style.tractionHelper;
        car.angularDragHelper = style.angularDragHelper;
        car.ABS = style.ABS;
        car.TCS = style.TCS;
        car.ESP = style.ESP;
        car.useSteeringLimiter = style.limitSteering;
        car.useSteeringSensitivity = style.steeringSensitivity;
        car.useCounterSteering = style.counterSteering;
        car.steeringType = style.steeringType;
        car.COMAssister = style.comAssister;
        if (style.steeringType == DVK_CarControllerV4.SteeringType.Curve) car.steerAngleCurve = style.steeringCurve;

        car.steeringSensitivityFactor = GetRangeValue(style.steeringSensitivityMinimum, style.steeringSensitivityMaximum);
        car.highspeedsteerAngle = GetRangeValue(style.highSpeedSteerAngleMinimum, style.highSpeedSteerAngleMaximum);
        car.highspeedsteerAngleAtspeed = GetRangeValue(style.highSpeedSteerAngleAtspeedMinimum, style.highSpeedSteerAngleAtspeedMaximum);
        car.counterSteeringFactor = GetRangeValue(style.counterSteeringMinimum, style.counterSteeringMaximum);
        car.steerHelperAngularVelStrength =
            GetRangeValue(style.steerHelperAngularVelStrengthMinimum, style.steerHelperAngularVelStrengthMaximum);
        car.steerHelperLinearVelStrength =
            GetRangeValue(style.steerHelperLinearVelStrengthMinimum, style.steerHelperLinearVelStrengthMaximum);
        car.tractionHelperStrength = GetRangeValue(style.tractionHelperStrengthMinimum, style.tractionHelperStrengthMaximum);
        car.angularDragHelperStrength = GetRangeValue(style.angularDragHelperMinimum, style.angularDragHelperMaximum);

        car.antiRollFrontHorizontal = style.antiRollFrontHorizontalMinimum;
        car.antiRollRearHorizontal = style.antiRollRearHorizontalMinimum;
        car.gearShiftingDelay = style.gearShiftingDelayMaximum;
        car.Rigid.AngularDamping = style.angularDrag;
        car.counterSteerInput = 0;
    }

    /// <summary>Replaces a car's whole set-up. That includes who controls it.</summary>
    public static void SetBehavior(DVK_CarControllerV4 car, DVK_BehaviorType preset)
    {
        car.TakeValues(preset);
        foreach (var wheel in car.AllWheelColliders) SetUp(wheel, preset);

        car.Rigid.Mass = preset.mass;
        car.Rigid.LinearDamping = preset.drag;
        car.Rigid.AngularDamping = preset.angularDrag;
        car.Rigid.Interpolate = preset.interpolation;
        car.Rigid.CollisionDetection = preset.collisionDetectionMode;
        if (preset.applyGroundMaterialSettings)
        {
            car.PrimaryGround = car.PrimaryGround with
            {
                forwardStiffness = preset.groundForwardStiffness,
                sidewaysStiffness = preset.groundSidewaysStiffness,
                slip = preset.groundSlip,
                damp = preset.groundDamp,
                volume = preset.groundSoundVolume,
                deflate = preset.groundDeflate,
            };
        }

        if (preset.autoGenerateEngineRPMCurve) car.ReCreateEngineTorqueCurve();
        if (preset.totalGears != car.gears.Length) car.InitGears();
    }

    public static void ApplyWheelOverride(DVK_WheelCollider wheel, WheelOverrideSettings role)
    {
        wheel.canPower = role.canPower;
        wheel.canSteer = role.canSteer;
        wheel.canBrake = role.canBrake;
        wheel.canHandbrake = role.canHandbrake;
        wheel.powerMultiplier = role.powerMultiplier;
        wheel.steeringMultiplier = role.steeringMultiplier;
        wheel.brakingMultiplier = role.brakingMultiplier;
        wheel.handbrakeMultiplier = role.handbrakeMultiplier;
    }

    /// <summary>A style gives ranges of values that suit it; a car gets their middle.</summary>
    public static float GetRangeValue(float minimum, float maximum) => (minimum + maximum) / 2;

    static void SetUp(DVK_WheelCollider wheel, DVK_BehaviorType preset)
    {
        if (preset.overrideAllWheels) ApplyWheelOverride(wheel, RoleOf(wheel, preset));

        var (collider, isFront) = (wheel.WheelCollider, wheel.IsFront);
        collider.SuspensionSpring = collider.SuspensionSpring with
        {
            Spring = isFront ? preset.frontSuspensionSpring : preset.rearSuspensionSpring,
            Damper = isFront ? preset.frontSuspensionDamping : preset.rearSuspensionDamping,
        };
        collider.SuspensionDistance = isFront ? preset.frontSuspensionDistance : preset.rearSuspensionDistance;
        collider.ForceAppPointDistance = isFront ? preset.frontForceAppPoint : preset.rearForceAppPoint;

        wheel.camber = preset.wheelCamber;
        wheel.caster = preset.wheelCaster;
        wheel.toe = preset.wheelToe;
        wheel.wheelWidth = preset.wheelWidth;
        wheel.wheelOffset = preset.wheelOffset;
        wheel.ackermanWheelBase = preset.ackermanWheelBase;
        wheel.ackermanSteerReference = preset.ackermanSteerReference;
        wheel.ackermanTrackWidth = preset.ackermanTrackWidth;
        wheel.forwardGrip = preset.wheelForwardGrip;
        wheel.sidewaysGrip = preset.wheelSidewaysGrip;
        wheel.deflateRadiusMultiplier = preset.deflateRadiusMultiplier;
        wheel.deflatedStiffnessMultiplier = preset.deflatedStiffnessMultiplier;
    }

    static WheelOverrideSettings RoleOf(DVK_WheelCollider wheel, DVK_BehaviorType preset)
    {
        var car = wheel.CarController;
        return wheel == car.FrontLeftWheelCollider ? preset.frontLeftWheel
            : wheel == car.FrontRightWheelCollider ? preset.frontRightWheel
            : wheel == car.RearRightWheelCollider ? preset.rearRightWheel
            : preset.rearLeftWheel;
    }
}
