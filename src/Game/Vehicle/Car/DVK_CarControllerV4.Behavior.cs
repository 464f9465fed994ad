using System.Reflection;

namespace Hairpin.Game;

// The presets and styles that replace the car's set-up.
public sealed partial class DVK_CarControllerV4
{
    /// <summary>The preset's values that a car has under the same name.</summary>
    static readonly (PropertyInfo Preset, PropertyInfo Car)[] PresetValues =
    [
        .. from value in typeof(DVK_BehaviorType).GetProperties()
        let own = typeof(DVK_CarControllerV4).GetProperty(value.Name)
        where own is not null
        select (value, own),
    ];

    /// <summary>The car's own preset. It must be there before the car is created: the speed limit is taken from it only then.</summary>
    public DVK_BehaviorType? behaviorType { get; set; }

    /// <summary>
    /// The car keeps its values whatever style the settings select, and however its preset is changed later. Only its tyres follow that.
    /// </summary>
    public bool overrideBehavior { get; set; }

    /// <summary>This car's copy of the first surface. Its power is written here, so that one car's grip is not another's.</summary>
    public GroundMaterialFrictions PrimaryGround { get; set; }

    DVK_Settings.BehaviorType? Style => behaviorType is null && !overrideBehavior ? Settings.selectedBehaviorType : null;

    /// <summary>Applies the car's preset, or else the style that the settings select.</summary>
    public void CheckBehavior()
    {
        if (behaviorType is not null)
        {
            ApplyBehaviorType(behaviorType);
        }
        else if (!overrideBehavior)
        {
            SetBehavior(this);
            RefreshBehaviorWheelFrictions();
        }
    }

    /// <summary>Replaces the whole set-up, and with it who controls the car. The preset becomes the car's own.</summary>
    public void ApplyBehaviorType(DVK_BehaviorType preset)
    {
        behaviorType = preset;
        SetBehavior(this, preset);
        RefreshBehaviorWheelFrictions();
        _rawLimitMaxSpeedAt = limitMaxSpeedAt;
        ApplyLimitMaxSpeedMultipliers();
    }

    public void RefreshBehaviorWheelFrictions() => Array.ForEach(AllWheelColliders, wheel => wheel.UpdateWheelFrictions());

    /// <summary>Whether tyres lose grip as they slip.</summary>
    public bool GetBehaviorApplyExternalWheelFrictions() =>
        behaviorType?.applyExternalWheelFrictions ?? Style?.applyExternalWheelFrictions ?? false;

    /// <summary>Whether the steering turns the body directly too.</summary>
    public bool GetBehaviorApplyRelativeTorque() => behaviorType?.applyRelativeTorque ?? Style?.applyRelativeTorque ?? false;

    void OnBehaviorTypeChanged(DVK_BehaviorType changed)
    {
        if (!ReferenceEquals(changed, behaviorType)) return;

        if (overrideBehavior) RefreshBehaviorWheelFrictions();
        else ApplyBehaviorType(changed);
    }
}
