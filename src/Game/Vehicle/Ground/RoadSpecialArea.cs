namespace Hairpin.Game;

/// <summary>A stretch of special ground, beside the collider that marks it. It acts on a wheel for as long as the wheel is on it.</summary>
public abstract class RoadSpecialArea(RoadSetType blockType) : Component
{
    public RoadSetType BlockType => blockType;

    public virtual void ApplyEffect(DVK_GroundController wheel)
    {
        if (wheel.WheelParticle is { } spray) PlayParticle(spray);
        wheel.WheelSound?.AddRoadSet(BlockType);
    }

    public virtual void RemoveEffect(DVK_GroundController wheel)
    {
        if (wheel.WheelParticle is { } spray) StopParticle(spray);
        wheel.WheelSound?.RemoveRoadSet(BlockType);
    }

    protected abstract void PlayParticle(WheelParticleController spray);
    protected abstract void StopParticle(WheelParticleController spray);
}

/// <summary>A ford or a puddle.</summary>
public sealed class RoadSpecialWater() : RoadSpecialArea(RoadSetType.WaterBlock)
{
    protected override void PlayParticle(WheelParticleController spray) => spray.PlayWaterParticle();
    protected override void StopParticle(WheelParticleController spray) => spray.StopWaterParticle();
}

/// <summary>Deep mud.</summary>
public sealed class RoadSpecialMud() : RoadSpecialArea(RoadSetType.MudBlock)
{
    protected override void PlayParticle(WheelParticleController spray) => spray.PlayMudParticle();
    protected override void StopParticle(WheelParticleController spray) => spray.StopMudParticle();
}

/// <summary>Deep snow.</summary>
public sealed class RoadSpecialSnow() : RoadSpecialArea(RoadSetType.SnowBlock)
{
    protected override void PlayParticle(WheelParticleController spray) => spray.PlaySnowParticle();
    protected override void StopParticle(WheelParticleController spray) => spray.StopSnowParticle();
}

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

    protected override void PlayParticle(WheelParticleController spray) => spray.EnterWoodenArea();
    protected override void StopParticle(WheelParticleController spray) => spray.ExitWoodenArea();
}
