namespace Hairpin.Engine;

/// <summary>Tweens that move, turn and scale. Their target is the transform.</summary>
public static class TransformTweens
{
    public static Tween TweenPosition(this Transform transform, Vector3 to, float seconds) =>
        Tween.To(() => transform.Position, value => transform.Position = value, to, seconds).SetTarget(transform);

    public static Tween TweenLocalPosition(this Transform transform, Vector3 to, float seconds) =>
        Tween.To(() => transform.LocalPosition, value => transform.LocalPosition = value, to, seconds).SetTarget(transform);

    /// <summary>The short way round.</summary>
    public static Tween TweenRotation(this Transform transform, Quaternion to, float seconds) =>
        Tween.To(() => transform.Rotation, value => transform.Rotation = value, to, seconds, Quaternion.Slerp).SetTarget(transform);

    /// <summary>The short way round, within its parent.</summary>
    public static Tween TweenLocalRotation(this Transform transform, Quaternion to, float seconds) =>
        Tween.To(() => transform.LocalRotation, value => transform.LocalRotation = value, to, seconds, Quaternion.Slerp).SetTarget(transform);

    /// <summary>Turns about its own axes by so many degrees, each 360 of them a whole turn. It ends a turn further than it began.</summary>
    public static Tween TweenTurn(this Transform transform, Vector3 degrees, float seconds)
    {
        Quaternion? start = null;
        return Tween.Value(0, 1, seconds, share =>
        {
            start ??= transform.LocalRotation;
            transform.LocalRotation = start.Value * Rotation.Euler(degrees * share);
        }).SetTarget(transform);
    }

    public static Tween TweenScale(this Transform transform, Vector3 to, float seconds) =>
        Tween.To(() => transform.LocalScale, value => transform.LocalScale = value, to, seconds).SetTarget(transform);

    public static Tween TweenScale(this Transform transform, float to, float seconds) => transform.TweenScale(new Vector3(to), seconds);

    /// <summary>
    /// Swells by <paramref name="punch"/> and swings back to the scale it had, <paramref name="vibrato"/> swings a second.
    /// <paramref name="elasticity"/> says how far it swings to the other side, 0 to 1.
    /// </summary>
    public static Tween PunchScale(this Transform transform, float punch, float seconds, int vibrato = 10, float elasticity = 1)
    {
        var swings = Math.Max(1, (int)(vibrato * seconds));
        Vector3? rest = null;
        return Tween.Value(0, 1, seconds, share =>
        {
            var wave = MathF.Sin(share * swings * MathF.PI) * (1 - share) / (1 - 0.5f / swings);
            rest ??= transform.LocalScale;
            transform.LocalScale = rest.Value + new Vector3(punch * (wave < 0 ? wave * elasticity : wave));
        }).SetEase(Ease.Linear).SetTarget(transform);
    }
}
