namespace Hairpin.Game;

/// <summary>The small motions of the seven-day challenge's screen. Each first ends those that its target still has.</summary>
public static class UIAnimations
{
    const float PauseSeconds = 0.5f;
    const int Vibrato = 18;

    /// <summary>Swells from the scale that it has, and settles again. It holds its breath while the middle action does its work.</summary>
    /// <param name="loops">There and back; <see cref="Tween.Forever"/> for good.</param>
    public static Sequence Pop(
        Transform target, float scale, float duration, Action? midAction = null, Action? completeAction = null, int loops = 1)
    {
        Tween.KillAll(target);
        var rest = target.LocalScale;
        var pop = new Sequence().Append(target.TweenScale(rest * scale, 0.6f * duration).SetEase(Ease.OutBack));
        if (midAction is not null) pop.AppendCallback(midAction).AppendInterval(PauseSeconds);
        pop.Append(target.TweenScale(rest, 0.4f * duration).SetEase(Ease.InOutSine));
        if (completeAction is not null) pop.AppendCallback(completeAction);
        pop.SetLoops(loops, yoyo: true).SetTarget(target);
        return pop;
    }

    /// <summary>Stretches by a factor for each direction, there and back.</summary>
    public static Sequence Pop(Transform target, Vector3 scale, float duration, Ease ease, Action? completeAction = null, int loops = 1)
    {
        Tween.KillAll(target);
        var pop = new Sequence().Append(target.TweenScale(target.LocalScale * new Vector3(scale.X, scale.Y, 1), duration).SetEase(ease));
        if (completeAction is not null) pop.AppendCallback(completeAction);
        pop.SetLoops(loops, yoyo: true).SetTarget(target);
        return pop;
    }

    public static Tween Shake(Transform target, float strength, float duration)
    {
        Tween.KillAll(target);
        var rest = target.LocalPosition;
        var shakes = Math.Max(1, (int)(Vibrato * duration));
        float Offset() => Chance.Range(-strength, strength);
        Vector3[] places = [.. Enumerable.Range(0, shakes).Select(_ => new Vector3(Offset(), Offset(), 0)), default];
        return Tween.Value(0, 1, duration, share =>
        {
            var (from, way) = ((int)(share * shakes), share * shakes % 1);
            var offset = share >= 1 ? default : Vector3.Lerp(places[from], places[from + 1], way) * (1 - share);
            target.LocalPosition = rest + offset;
        }).SetEase(Ease.Linear).SetTarget(target);
    }

    public static Tween FlashImage(Graphic target, Color color, float duration)
    {
        Tween.KillAll(target, complete: true);
        var own = target.Color;
        Tween Turn(Color to) => Tween.To(() => target.Color, value => target.Color = value, to, duration / 2);
        return new Sequence().Append(Turn(color)).Append(Turn(own)).SetTarget(target);
    }

    public static Tween SmoothFill(Slider target, float value, float duration, Ease ease)
    {
        Tween.KillAll(target);
        return Tween.To(() => target.Value, way => target.Value = way, value, duration).SetEase(ease).SetTarget(target);
    }

    public static Tween CountTo(Text target, int from, int to, float duration)
    {
        Tween.KillAll(target);
        return Tween.Value(from, to, duration, value => target.Value = $"{(int)value}").SetEase(Ease.OutCubic).SetTarget(target);
    }

    public static Tween Shine(Image target, float duration, int loops)
    {
        Tween.KillAll(target);
        target.Alpha = 1;
        Tween Fade(float to) => Tween.To(() => target.Alpha, value => target.Alpha = value, to, duration / 2);
        return new Sequence().Append(Fade(0.35f)).Append(Fade(1)).SetLoops(loops).SetTarget(target);
    }
}
