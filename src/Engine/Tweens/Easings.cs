namespace Hairpin.Engine;

/// <summary>The eases that <see cref="Easings.GetEase"/> knows by name.</summary>
public enum EaseType { EaseOutCubic, EaseInCubic, EaseInOutCubic, EaseInQuad, EaseOutQuad, EaseInOutQuad, EaseOutQuart, EaseInQuart }

/// <summary>
/// The curves of motion, from (0, 0) to (1, 1). The formulas go on beyond both ends; <see cref="Ease"/>, for tweens, stops there.
/// </summary>
public static partial class Easings
{
    const float Overshoot = 1.70158f;

    /// <summary>At half the size, each half needs more to swing out by the same tenth.</summary>
    const float HalfOvershoot = Overshoot * 1.525f;

    public static float EaseInQuad(float x) => x * x;
    public static float EaseOutQuad(float x) => Out(EaseInQuad, x);
    public static float EaseInOutQuad(float x) => InOut(EaseInQuad, x);

    public static float EaseInCubic(float x) => x * x * x;
    public static float EaseOutCubic(float x) => Out(EaseInCubic, x);
    public static float EaseInOutCubic(float x) => InOut(EaseInCubic, x);

    public static float EaseInQuart(float x) => x * x * x * x;
    public static float EaseOutQuart(float x) => Out(EaseInQuart, x);

    public static float EaseInOutQuint(float x) => InOut(t => t * t * t * t * t, x);

    public static float EaseInSine(float x) => 1 - MathF.Cos(x * MathF.PI / 2);
    public static float EaseOutSine(float x) => MathF.Sin(x * MathF.PI / 2);

    public static float EaseInExpo(float x) => x == 0 ? 0 : MathF.Pow(2, 10 * x - 10);
    public static float EaseOutExpo(float x) => Out(EaseInExpo, x);
    public static float EaseInOutExpo(float x) => InOut(EaseInExpo, x);

    public static float EaseInBack(float x) => Back(x, Overshoot);
    public static float EaseOutBack(float x) => Out(EaseInBack, x);
    public static float EaseInOutBack(float x) => InOut(t => Back(t, HalfOvershoot), x);

    /// <summary>An ease by a name that data can hold.</summary>
    public static float GetEase(EaseType easeType, float x) => easeType switch
    {
        EaseType.EaseInCubic => EaseInCubic(x),
        EaseType.EaseInOutCubic => EaseInOutCubic(x),
        EaseType.EaseInQuad => EaseInQuad(x),
        EaseType.EaseOutQuad => EaseOutQuad(x),
        EaseType.EaseInOutQuad => EaseInOutQuad(x),
        EaseType.EaseOutQuart => EaseOutQuart(x),
        EaseType.EaseInQuart => EaseInQuart(x),
        _ => EaseOutCubic(x),
    };

    internal static float InOut(Func<float, float> easeIn, float x) => x < 0.5f ? easeIn(2 * x) / 2 : 1 - easeIn(2 - 2 * x) / 2;

    static float Out(Func<float, float> easeIn, float x) => 1 - easeIn(1 - x);

    static float Back(float x, float overshoot) => x * x * ((overshoot + 1) * x - overshoot);
}
