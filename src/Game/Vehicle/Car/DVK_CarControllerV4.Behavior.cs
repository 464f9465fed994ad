namespace Hairpin.Game;

// The car's set-up, and the presets that replace it.
public sealed partial class DVK_CarControllerV4
{
    public enum WheelType { FWD, RWD, AWD, BIASED }

    /// <summary>The car's own preset. It must be there before the car is created: the speed limit is taken from it only then.</summary>
    public DVK_BehaviorType? behaviorType { get; set; }

    /// <summary>Without a preset, the car keeps its <see cref="Tuning"/> whatever style the settings select.</summary>
    public bool overrideBehavior { get; init; }

    /// <summary>The set-up in force.</summary>
    public DVK_BehaviorType Tuning { get; private set; } = new();

    /// <summary>The wheels keep the roles that they were given; otherwise the drive type decides which of them are driven.</summary>
    public bool overrideAllWheels { get; set; }

    /// <summary>This car's copy of the first surface. Its power is written here, so that one car's grip is not another's.</summary>
    public GroundMaterialFrictions PrimaryGround { get; set; }

    /// <summary>Applies the car's preset, or else the style that the settings select.</summary>
    public void CheckBehavior()
    {
        if (behaviorType is not null)
        {
            ApplyBehaviorType(behaviorType);
        }
        else if (!overrideBehavior && Settings.selectedBehaviorType is { } style)
        {
            Tuning = style.Over(Tuning);
            counterSteerInput = 0;
            Rigid.AngularDamping = Tuning.angularDrag;
            Array.ForEach(AllWheelColliders, wheel => wheel.UpdateWheelFrictions());
        }
    }

    /// <summary>Replaces the whole set-up. That includes who controls the car.</summary>
    public void ApplyBehaviorType(DVK_BehaviorType preset)
    {
        Tuning = preset;
        canControl = preset.canControl;
        overrideInputs = preset.overrideInputs;
        externalController = preset.externalController;
        overrideAllWheels = preset.overrideAllWheels;
        if (preset.totalGears != gears.Length)
            gears = [];
        TakeTuning();

        Rigid.Mass = preset.mass;
        Rigid.Interpolate = preset.interpolation;
        Rigid.LinearDamping = preset.drag;
        Rigid.AngularDamping = preset.angularDrag;
        if (preset.groundMaterialSettings is { } ground)
            PrimaryGround = ground;
        foreach (var wheel in AllWheelColliders)
        {
            if (overrideAllWheels)
                wheel.ApplyWheelOverride(RoleOf(wheel));
            wheel.ApplySuspension(wheel.IsFront ? preset.frontSuspension : preset.rearSuspension);
            wheel.UpdateWheelFrictions();
        }

        ApplyLimitMaxSpeedMultipliers(preset.limitMaxSpeedAt);
    }

    /// <summary>Sets what changes while driving to the value at which the set-up starts it.</summary>
    void TakeTuning()
    {
        maxspeed = Tuning.maxspeed;
        limitMaxSpeed = Tuning.limitMaxSpeed;
        limitMaxSpeedAt = Tuning.limitMaxSpeedAt;
        maxEngineTorque = Tuning.maxEngineTorque;
        finalRatio = Tuning.finalRatio;
        steerAngle = Tuning.steerAngle;
        fuelTank = Tuning.fuelTank;
        engineHeat = Tuning.engineHeat;
        lowBeamHeadLightsOn = Tuning.lowBeamHeadLightsOn;
        highBeamHeadLightsOn = Tuning.highBeamHeadLightsOn;
        interiorLightsOn = Tuning.interiorLightsOn;
        if (gears.Length == 0)
            InitGears();
    }

    WheelOverrideSettings RoleOf(DVK_WheelCollider wheel) =>
        wheel == FrontLeftWheelCollider ? Tuning.frontLeftWheel
        : wheel == FrontRightWheelCollider ? Tuning.frontRightWheel
        : wheel == RearRightWheelCollider ? Tuning.rearRightWheel
        : Tuning.rearLeftWheel;
}
