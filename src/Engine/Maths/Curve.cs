namespace Hairpin.Engine;

/// <summary>A point of a <see cref="Curve"/>, with the slopes at which the curve arrives and leaves.</summary>
public readonly record struct Keyframe(float Time, float Value, float InTangent = 0, float OutTangent = 0);

/// <summary>A value that depends on another: cubic Hermite pieces between keys, level before the first and after the last.</summary>
public sealed class Curve
{
    Keyframe[] _keys;

    /// <param name="keys">In rising order of time.</param>
    public Curve(params Keyframe[] keys) => _keys = keys;

    public IReadOnlyList<Keyframe> Keys => _keys;

    public static Curve Linear(float startTime, float startValue, float endTime, float endValue) =>
        Smooth((startTime, startValue), (endTime, endValue));

    /// <summary>Leaves the start and reaches the end with no slope.</summary>
    public static Curve EaseInOut(float startTime, float startValue, float endTime, float endValue) =>
        new(new Keyframe(startTime, startValue), new Keyframe(endTime, endValue));

    /// <summary>Runs through the points without a kink.</summary>
    public static Curve Smooth(params ReadOnlySpan<(float Time, float Value)> points)
    {
        var curve = new Curve();
        curve.SetSmooth(points);
        return curve;
    }

    /// <summary>Gives the curve the shape of <see cref="Smooth"/>; allocates nothing while the number of points stays the same.</summary>
    public void SetSmooth(params ReadOnlySpan<(float Time, float Value)> points)
    {
        if (_keys.Length != points.Length) _keys = new Keyframe[points.Length];

        for (var i = 0; i < points.Length; i++)
        {
            var before = points[Math.Max(i - 1, 0)];
            var after = points[Math.Min(i + 1, points.Length - 1)];
            var slope = after.Time > before.Time ? (after.Value - before.Value) / (after.Time - before.Time) : 0;
            _keys[i] = new Keyframe(points[i].Time, points[i].Value, slope, slope);
        }
    }

    /// <summary>The value at a time; 0 for a curve without keys.</summary>
    public float Evaluate(float time)
    {
        if (_keys.Length == 0) return 0;
        if (time <= _keys[0].Time) return _keys[0].Value;

        for (var i = 1; i < _keys.Length; i++)
        {
            if (time < _keys[i].Time) return Between(_keys[i - 1], _keys[i], time);
        }
        return _keys[^1].Value;
    }

    static float Between(Keyframe from, Keyframe to, float time)
    {
        var span = to.Time - from.Time;
        var t = (time - from.Time) / span;
        var rest = 1 - t;
        return from.Value + (to.Value - from.Value) * t * t * (3 - 2 * t) + span * t * rest * (from.OutTangent * rest - to.InTangent * t);
    }
}
