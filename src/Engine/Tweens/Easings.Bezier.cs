using System.Runtime.CompilerServices;
using Newtonsoft.Json;

namespace Hairpin.Engine;

// Eases that are drawn with two control points, and the library of those that have names.
public static partial class Easings
{
    /// <summary>Below this slope Newton's method would jump far away.</summary>
    const float Epsilon = 1e-6f;

    [ThreadStatic] static ((float, float, float, float, float, int) Question, float Y)? _lastSolved;

    /// <summary>The library that was loaded last.</summary>
    [field: ThreadStatic] public static QuorvelData? Data { get; private set; }

    /// <summary>The height at <paramref name="x"/> of the curve from (0, 0) to (1, 1) with these two control points.</summary>
    public static float Evaluate(float x, float p1x, float p1y, float p2x, float p2y) => EvaluateY(SolveTForX(x, p1x, p2x), p1y, p2y);

    public static float EvaluateY(float t, float p1y, float p2y) => CubicBezier(t, 0, p1y, p2y, 1);

    public static float CubicBezier(float t, float p0, float p1, float p2, float p3) =>
        (1 - t) * (1 - t) * ((1 - t) * p0 + 3 * t * p1) + t * t * (3 * (1 - t) * p2 + t * p3);

    public static float SolveTForX(float x, float p1x, float p2x, int iterations = 6) => Maths.Clamp01(Newton(x, p1x, p2x, iterations));

    /// <summary>Like <see cref="Evaluate"/>, but goes on beyond both ends, and remembers its last answer.</summary>
    public static float SolveCubicBezier(float x, float p1x, float p1y, float p2x, float p2y, int iterations = 6)
    {
        var question = (x, p1x, p1y, p2x, p2y, iterations);
        if (_lastSolved?.Question != question) _lastSolved = (question, EvaluateY(Newton(x, p1x, p2x, iterations), p1y, p2y));
        return _lastSolved!.Value.Y;
    }

    /// <summary>Replaces the library. Text that can't be read throws, and leaves the old one.</summary>
    public static void LoadFromJson(string json) =>
        Data = JsonConvert.DeserializeObject<QuorvelData>(json) ?? throw new JsonSerializationException("The curve library is empty.");

    // The curves that have a use. Each is none while the library lacks it.
    public static CurvePreset? ReleaseCurve => Data?.Find("Release");
    public static CurvePreset? MovementSmoothCurve => Data?.Find("MovementSmooth");
    public static CurvePreset? MovementLoopShortCurve => Data?.Find("MovementLoopShort");
    public static CurvePreset? MovementLoopLongCurve => Data?.Find("MovementLoopLong");
    public static CurvePreset? DriftSmoothCurve => Data?.Find("DriftSmooth");
    public static CurvePreset? DriftLoopShortCurve => Data?.Find("DriftLoopShort");
    public static CurvePreset? DriftLoopLongCurve => Data?.Find("DriftLoopLong");

    public static float EaseReleaseCurve(float x) => Evaluate(x, ReleaseCurve);
    public static float EaseMovementSmooth(float x) => Evaluate(x, MovementSmoothCurve);
    public static float EaseMovementLoop(bool longMovement, float x) =>
        longMovement ? Evaluate(x, MovementLoopLongCurve) : Evaluate(x, MovementLoopShortCurve);

    public static float EaseDriftSmooth(float x) => Evaluate(x, DriftSmoothCurve);
    public static float EaseDriftLoop(bool longDrift, float x) => longDrift ? Evaluate(x, DriftLoopLongCurve) : Evaluate(x, DriftLoopShortCurve);

    static float Evaluate(float x, CurvePreset? preset, [CallerArgumentExpression(nameof(preset))] string name = "") =>
        preset?.Values is [var p1x, var p1y, var p2x, var p2y, ..]
            ? Evaluate(x, p1x, p1y, p2x, p2y)
            : throw new ReadableException($"The {name} is missing or has no four values. Load a curve library that has it.");

    static float Newton(float x, float p1x, float p2x, int iterations)
    {
        var t = x;
        for (var i = 0; i < iterations; i++)
        {
            var slope = 3 * (1 - t) * (1 - t) * p1x + 6 * (1 - t) * t * (p2x - p1x) + 3 * t * t * (1 - p2x);
            if (MathF.Abs(slope) < Epsilon) break;
            t -= (CubicBezier(t, 0, p1x, p2x, 1) - x) / slope;
        }
        return t;
    }
}
