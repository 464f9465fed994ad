namespace Hairpin.Game;

/// <summary>
/// What a wheel throws up from one kind of ground, the more the faster it turns: the particle systems on its object, authored with their
/// full rate. Only a driven wheel throws anything.
/// </summary>
public abstract class WheelParticleBase : Component
{
    /// <summary>In degrees a second: nothing below the first, the full rate from the second on.</summary>
    const float MinTurnSpeedThreshold = 30, MaxTurnSpeed = 360;

    /// <summary>What a wheel that lands throws up at once.</summary>
    const int LandingBits = 9, LandingPuffs = 3;

    (ParticleSystem System, float FullRate)[] _particles = [];

    public DVK_WheelCollider? Wheel { get; set; }

    public bool IsPlaying { get; private set; }

    /// <summary>Of the full rate, 0 to 1.</summary>
    public float Share { get; private set; }

    /// <summary>The colour of its cloud, if it makes one.</summary>
    public Color? DustColor => Array.Find(_particles, each => each.System.Shape == ParticleShape.Puff).System?.StartColor;

    public void Play() => IsPlaying = true;

    public void Stop()
    {
        IsPlaying = false;
        EmitAt(0);
    }

    protected override void Created()
    {
        _particles = [.. SceneObject.Components.OfType<ParticleSystem>().Select(system => (system, system.Rate))];
        EmitAt(0);
    }

    protected override void Frame()
    {
        if (!IsPlaying || Wheel is null) return;
        var turnSpeed = MathF.Abs(Wheel.DegreesASecond);
        var throws = Wheel is { canPower: true, isGrounded: true, IsSeenInTheAir: false } && turnSpeed >= MinTurnSpeedThreshold;
        EmitAt(throws ? Maths.Clamp01(turnSpeed / MaxTurnSpeed) : 0);
    }

    protected override void PhysicsStep()
    {
        if (!IsPlaying || Wheel is not { FeltBump: >= DVK_WheelCollider.LightBump }) return;
        foreach (var (system, _) in _particles) system.Emit(system.Shape == ParticleShape.Puff ? LandingPuffs : LandingBits);
    }

    void EmitAt(float share)
    {
        Share = share;

        // A slipping wheel's own cloud takes the place of the haze.
        foreach (var (system, fullRate) in _particles)
            system.Rate = system.Shape == ParticleShape.Puff && Wheel is { IsSlipping: true } ? 0 : fullRate * share;
    }
}

public sealed class WheelParticleDirt : WheelParticleBase;

public sealed class WheelParticleGrass : WheelParticleBase;

public sealed class WheelParticleMud : WheelParticleBase;

public sealed class WheelParticleSnow : WheelParticleBase;

public sealed class WheelParticleMudBlock : WheelParticleBase;

public sealed class WheelParticleSnowBlock : WheelParticleBase;

public sealed class WheelParticleWaterBlock : WheelParticleBase;
