namespace Hairpin.Game;

/// <summary>An endless motion of its object, which runs while the component is enabled and starts afresh each time.</summary>
public abstract class IdleMotion : Component
{
    protected abstract Tween Begin();

    protected override void Enabled() => Begin().SetTarget(this);

    protected override void Disabled() => Tween.KillAll(this);

    protected Tween TiltTo(float degrees, float seconds) =>
        Transform.TweenLocalRotation(Rotation.Euler(Transform.LocalEulerAngles with { Z = degrees }), seconds);
}

/// <summary>A badge that wobbles about its own angle.</summary>
public sealed class GarageNotificationObject : IdleMotion
{
    float _initialRotationZ;

    protected override void Created() => _initialRotationZ = Transform.LocalEulerAngles.Z;

    protected override Tween Begin() => Swing(5);

    Tween Swing(float degrees) => TiltTo(_initialRotationZ + degrees, 0.35f).SetTarget(this).OnComplete(() => Swing(-degrees));
}

/// <summary>A badge that, after a moment, swells from its own scale and shakes.</summary>
public sealed class NotificationObject : IdleMotion
{
    float _initialScale;

    public bool IsMirrored { get; init; }

    protected override void Created() => _initialScale = Transform.LocalScale.Z;

    protected override Tween Begin()
    {
        var rest = Transform.LocalScale = _initialScale * new Vector3(IsMirrored ? -1 : 1, 1, 1);
        new Sequence().Append(TiltTo(5, 0.15f)).Append(TiltTo(-5, 0.15f)).SetDelay(1.7f).SetLoops(Tween.Forever, yoyo: true).SetTarget(this);
        return Transform.TweenScale(rest * 1.1f, 0.5f).SetDelay(1.5f).SetLoops(Tween.Forever, yoyo: true);
    }
}

/// <summary>An object that breathes, from the scale that it has to <see cref="Max"/> and back to 1.</summary>
public sealed class ScaleAnimation : IdleMotion
{
    public float Max { get; init; } = 1.1f;
    public float Seconds { get; init; } = 1;

    protected override Tween Begin() => BreatheTo(Max);

    Tween BreatheTo(float scale) => Transform.TweenScale(scale, Seconds)
        .SetEase(Ease.Linear)
        .SetTarget(this)
        .OnComplete(() => BreatheTo(scale == Max ? 1 : Max));
}

/// <summary>A fill that sweeps from empty to full, again and again.</summary>
public class LoadingAnimation : IdleMotion
{
    public required Image FillImage { get; init; }

    protected override Tween Begin() => Sweep(0, 1).SetLoops(Tween.Forever);

    protected Tween Sweep(float from, float to) =>
        Tween.Value(from, to, 1.6f, share => FillImage.FillAmount = share).SetEase(Ease.OutCubic);
}

/// <summary>A spinner: it fills clockwise, and then its tail catches up.</summary>
public sealed class PreInitUIAnimator : LoadingAnimation
{
    /// <summary>Begins anew.</summary>
    public void Initialize()
    {
        Disabled();
        Enabled();
    }

    protected override Tween Begin() => new Sequence()
        .Append(Sweep(0, 1).OnUpdate(() => FillImage.FillMethod = FillMethod.Clockwise))
        .Append(Sweep(1, 0).OnUpdate(() => FillImage.FillMethod = FillMethod.Anticlockwise))
        .SetLoops(Tween.Forever);
}

/// <summary>Goes on a reward that others move: none of their motions outlives its being shown.</summary>
public sealed class LevelRewardAnimation : Component
{
    protected override void Disabled() => Tween.KillAll(Transform);
}
