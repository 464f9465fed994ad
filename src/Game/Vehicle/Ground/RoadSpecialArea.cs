namespace Hairpin.Game;

/// <summary>A stretch of special ground, beside the collider that marks it. It acts on a wheel for as long as the wheel is on it.</summary>
public abstract class RoadSpecialArea(RoadSetType blockType) : Component
{
    public RoadSetType BlockType => blockType;

    public virtual void ApplyEffect(DVK_GroundController wheel)
    {
        wheel.WheelParticle?.IsOnSpecialArea = true;
        wheel.WheelParticle?.CurrentRoadType = BlockType;
        wheel.WheelSound?.AddRoadSet(BlockType);
    }

    public virtual void RemoveEffect(DVK_GroundController wheel)
    {
        wheel.WheelParticle?.IsOnSpecialArea = false;
        wheel.WheelSound?.RemoveRoadSet(BlockType);
    }
}

/// <summary>A ford or a puddle.</summary>
public sealed class RoadSpecialWater() : RoadSpecialArea(RoadSetType.WaterBlock);

/// <summary>Deep mud.</summary>
public sealed class RoadSpecialMud() : RoadSpecialArea(RoadSetType.MudBlock);

/// <summary>Deep snow.</summary>
public sealed class RoadSpecialSnow() : RoadSpecialArea(RoadSetType.SnowBlock);

/// <summary>
/// Planks. They throw nothing up, and they alone change the physics: a tyre's grip on them is theirs, whatever the car's power.
/// </summary>
public sealed class RoadSpecialWood() : RoadSpecialArea(RoadSetType.WoodBlock)
{
    public float forwardAsymptoteValue { get; init; } = 0.5f;
    public float forwardExtremumValue { get; init; } = 0.8f;

    public override void ApplyEffect(DVK_GroundController wheel)
    {
        base.ApplyEffect(wheel);
        wheel.WheelCollider.OnSpecialRoad = true;
        var tyre = wheel.WheelCollider.WheelCollider;
        tyre.ForwardFriction = tyre.ForwardFriction with { AsymptoteValue = forwardAsymptoteValue, ExtremumValue = forwardExtremumValue };
    }

    public override void RemoveEffect(DVK_GroundController wheel)
    {
        base.RemoveEffect(wheel);
        wheel.WheelCollider.OnSpecialRoad = false;
    }
}
