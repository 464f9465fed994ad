namespace Hairpin.Engine;

/// <summary>How a movement spreads over its time. "In" starts gently, "Out" ends gently.</summary>
public enum Ease
{
    Linear,
    InSine,
    OutSine,
    InOutSine,
    InQuad,
    OutQuad,
    InOutQuad,
    InCubic,
    OutCubic,
    InOutCubic,
    OutCirc,
    OutExpo,
    InBack,
    OutBack,
    InOutBack,
    InOutElastic,

    /// <summary>There, back and there again, at even speed.</summary>
    Flash,
}

/// <summary>The curves behind <see cref="Ease"/>.</summary>
public static class Easing
{
    /// <summary>The share of the way covered after the share <paramref name="t"/> of the time: 0 at 0, 1 at 1.</summary>
    public static float At(this Ease ease, float t) => t <= 0 ? 0 : t >= 1 ? 1 : ease switch
    {
        Ease.InSine => Easings.EaseInSine(t),
        Ease.OutSine => Easings.EaseOutSine(t),
        Ease.InOutSine => Easings.InOut(Easings.EaseInSine, t),
        Ease.InQuad => Easings.EaseInQuad(t),
        Ease.OutQuad => Easings.EaseOutQuad(t),
        Ease.InOutQuad => Easings.EaseInOutQuad(t),
        Ease.InCubic => Easings.EaseInCubic(t),
        Ease.OutCubic => Easings.EaseOutCubic(t),
        Ease.InOutCubic => Easings.EaseInOutCubic(t),
        Ease.OutCirc => MathF.Sqrt(t * (2 - t)),
        Ease.OutExpo => Easings.EaseOutExpo(t),
        Ease.InBack => Easings.EaseInBack(t),
        Ease.OutBack => Easings.EaseOutBack(t),
        Ease.InOutBack => Easings.EaseInOutBack(t),
        Ease.InOutElastic => Easings.InOut(InElastic, t),
        Ease.Flash => 1 - MathF.Abs(3 * t % 2 - 1),
        _ => t,
    };

    static float InElastic(float t) => MathF.Pow(2, 10 * (t - 1)) * MathF.Cos((t - 1) * MathF.Tau / 0.45f);
}
