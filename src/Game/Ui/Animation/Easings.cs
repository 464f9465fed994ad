namespace Hairpin.Game;

public enum EaseType { EaseOutCubic, EaseInCubic, EaseInOutCubic, EaseInQuad, EaseOutQuad, EaseInOutQuad, EaseOutQuart, EaseInQuart }

/// <summary>
/// Eases for motions made by hand: by a name that data can hold, or along a Bezier curve. Tweens have <see cref="Ease"/>.
/// </summary>
public static class Easings
{
    /// <summary>Below this slope Newton's method would jump far away.</summary>
    const float Epsilon = 1e-6f;

    public static float GetEase(EaseType easeType, float x) => easeType switch
    {
        EaseType.EaseInCubic => Ease.InCubic.At(x),
        EaseType.EaseInOutCubic => Ease.InOutCubic.At(x),
        EaseType.EaseInQuad => Ease.InQuad.At(x),
        EaseType.EaseOutQuad => Ease.OutQuad.At(x),
        EaseType.EaseInOutQuad => Ease.InOutQuad.At(x),
        EaseType.EaseOutQuart => 1 - MathF.Pow(1 - x, 4),
        EaseType.EaseInQuart => MathF.Pow(x, 4),
        _ => Ease.OutCubic.At(x),
    };

    /// <summary>The height at <paramref name="x"/> of the curve from (0, 0) to (1, 1) with these two control points.</summary>
    public static float Evaluate(float x, float p1x, float p1y, float p2x, float p2y) =>
        CubicBezier(SolveTForX(x, p1x, p2x), 0, p1y, p2y, 1);

    public static float CubicBezier(float t, float p0, float p1, float p2, float p3) =>
        (1 - t) * (1 - t) * ((1 - t) * p0 + 3 * t * p1) + t * t * (3 * (1 - t) * p2 + t * p3);

    public static float SolveTForX(float x, float p1x, float p2x, int iterations = 6)
    {
        float t = x;
        for (int i = 0; i < iterations; i++)
        {
            float slope = 3 * (1 - t) * (1 - t) * p1x + 6 * (1 - t) * t * (p2x - p1x) + 3 * t * t * (1 - p2x);
            if (MathF.Abs(slope) < Epsilon)
                break;
            t -= (CubicBezier(t, 0, p1x, p2x, 1) - x) / slope;
        }
        return Maths.Clamp01(t);
    }
}
