namespace Hairpin.Engine;

/// <summary>The small formulas that game code needs and <see cref="MathF"/> lacks. Angles are in degrees.</summary>
public static class Maths
{
    public const float Deg2Rad = MathF.PI / 180;
    public const float Rad2Deg = 180 / MathF.PI;

    /// <summary>The km/h of one metre a second.</summary>
    public const float KmhPerMps = 3.6f;

    /// <summary>Unlike <see cref="Math.Clamp(float, float, float)"/> it accepts crossed limits: the lower one is tried first.</summary>
    public static float Clamp(float value, float min, float max) => value < min ? min : value > max ? max : value;

    public static float Clamp01(float value) => Clamp(value, 0, 1);

    /// <summary>With <paramref name="t"/> held between 0 and 1; <see cref="float.Lerp"/> is the one that overshoots.</summary>
    public static float Lerp(float from, float to, float t) => from + (to - from) * Clamp01(t);

    public static Vector3 Lerp(Vector3 from, Vector3 to, float t) => Vector3.Lerp(from, to, Clamp01(t));

    public static float InverseLerp(float from, float to, float value) => from == to ? 0 : Clamp01((value - from) / (to - from));

    /// <summary>−1 or 1; zero counts as positive.</summary>
    public static float Sign(float value) => value < 0 ? -1 : 1;

    public static bool Approximately(float a, float b) => MathF.Abs(a - b) <= 1e-6f * MathF.Max(MathF.Abs(a), MathF.Abs(b));

    public static float MoveTowards(float from, float to, float step) => MathF.Abs(to - from) <= step ? to : from + Sign(to - from) * step;

    /// <summary>The share of a gap that closes in <paramref name="delta"/> seconds, the same at every frame rate.</summary>
    public static float Approach(float rate, float delta) => 1 - MathF.Exp(-rate * delta);

    /// <summary>From 0 to 1 as <paramref name="way"/> is, but slow at both ends.</summary>
    public static float SmoothStep(float way) => way * way * (3 - 2 * way);

    public static float Repeat(float value, float length) => value - MathF.Floor(value / length) * length;

    /// <summary>The short way from one angle to another, −180 to 180.</summary>
    public static float DeltaAngle(float from, float to) => 180 - Repeat(180 - (to - from), 360);

    /// <summary>
    /// A critically damped spring that reaches its target in about <paramref name="smoothTime"/>, no faster than
    /// <paramref name="maxSpeed"/>, and never passes it.
    /// </summary>
    public static float SmoothDamp(
        float current, float target, ref float velocity, float smoothTime, float delta, float maxSpeed = float.PositiveInfinity)
    {
        smoothTime = MathF.Max(smoothTime, 0.0001f);
        var omega = 2 / smoothTime;
        var x = omega * delta;
        var decay = 1 / (1 + x + 0.48f * x * x + 0.235f * x * x * x);
        var gap = current - target;
        var change = Clamp(gap, -maxSpeed * smoothTime, maxSpeed * smoothTime);
        var pull = (velocity + omega * change) * delta;
        velocity = (velocity - omega * pull) * decay;
        var next = current - change + (change + pull) * decay;
        if (gap * (next - target) >= 0) return next;

        velocity = 0;
        return target;
    }

    public static Vector3 SmoothDamp(Vector3 current, Vector3 target, ref Vector3 velocity, float smoothTime, float delta) => new(
        SmoothDamp(current.X, target.X, ref velocity.X, smoothTime, delta),
        SmoothDamp(current.Y, target.Y, ref velocity.Y, smoothTime, delta),
        SmoothDamp(current.Z, target.Z, ref velocity.Z, smoothTime, delta));

    public static float SmoothDampAngle(float current, float target, ref float velocity, float smoothTime, float delta) =>
        SmoothDamp(current, current + DeltaAngle(current, target), ref velocity, smoothTime, delta);

    /// <summary>Of length 1, or zero where there is no direction.</summary>
    public static Vector3 Normalized(this Vector3 vector) => vector.LengthSquared() > 1e-10f ? Vector3.Normalize(vector) : Vector3.Zero;

    public static Vector3 ProjectOnPlane(Vector3 vector, Vector3 unitNormal) => vector - unitNormal * Vector3.Dot(vector, unitNormal);

    public static float Angle(Vector3 from, Vector3 to) => MathF.Atan2(Vector3.Cross(from, to).Length(), Vector3.Dot(from, to)) * Rad2Deg;

    /// <summary>About the up axis, positive is to the right.</summary>
    public static float SignedAngle(Vector3 from, Vector3 to, Vector3 axis) =>
        Angle(from, to) * Sign(Vector3.Dot(axis, Vector3.Cross(from, to)));

    /// <summary>Smooth noise over a plane, from 0 to 1 and 0.5 at whole numbers. The same point always has the same value.</summary>
    public static float PerlinNoise(float x, float y)
    {
        var (left, low) = ((int)MathF.Floor(x), (int)MathF.Floor(y));
        var (across, up) = (x - left, y - low);
        var bottom = float.Lerp(Slope(left, low, across, up), Slope(left + 1, low, across - 1, up), Fade(across));
        var top = float.Lerp(Slope(left, low + 1, across, up - 1), Slope(left + 1, low + 1, across - 1, up - 1), Fade(across));

        // Between four slopes of 1 the ground rises at most half a diagonal.
        return Clamp01(0.5f + float.Lerp(bottom, top, Fade(up)) / MathF.Sqrt(2));

        static float Fade(float t) => t * t * t * (t * (t * 6 - 15) + 10);
    }

    /// <summary>How high a plane through a grid point lies this far from it. It rises in a direction of the point's own.</summary>
    static float Slope(int gridX, int gridY, float x, float y)
    {
        var hash = unchecked((uint)gridX * 374761393 + (uint)gridY * 668265263);
        hash = (hash ^ hash >> 13) * 1274126177;
        var (sin, cos) = MathF.SinCos((hash ^ hash >> 16) * (MathF.Tau / uint.MaxValue));
        return cos * x + sin * y;
    }
}
