namespace Hairpin.Desktop;

/// <summary>
/// Paints the picture that repeats over the ground every 8 m, x along the road: gravel and ruts in red, tufts in green.
/// Without it a smooth road gives the eye nothing by which to feel the speed.
/// </summary>
sealed class GroundGrain
{
    const int Size = 512, Road = 0, Land = 1;

    readonly float[] _values = new float[Size * Size * 2];
    readonly Random _random = new(7);

    public static Texture Make()
    {
        var grain = new GroundGrain();
        grain.Scatter(Road, count: 70, length: 60, width: 20, strength: 0.030f, softness: 0.5f);
        grain.Scatter(Road, count: 210, length: 52, width: 2.6f, strength: 0.050f, softness: 0.8f);
        grain.Scatter(Road, count: 900, length: 2.2f, width: 1.6f, strength: 0.075f, softness: 0.6f);
        grain.Pebbles(count: 170);
        grain.Scatter(Land, count: 130, length: 42, width: 26, strength: 0.045f, softness: 0.5f);
        grain.Scatter(Land, count: 1500, length: 4.5f, width: 2.8f, strength: 0.07f, softness: 0.4f);

        var pixels = new byte[Size * Size * 4];
        for (int i = 0; i < grain._values.Length; i++)
            pixels[i / 2 * 4 + i % 2] = (byte)Math.Clamp(128 + grain._values[i] * 255, 0, 255);
        return new Texture(Size, Size, pixels);
    }

    void Scatter(int channel, int count, float length, float width, float strength, float softness)
    {
        for (int i = 0; i < count; i++)
            Blot(channel, Somewhere(), new Vector2(length, width) * Between(0.4f, 1), i % 2 == 0 ? strength : -strength, softness);
    }

    void Pebbles(int count)
    {
        var awayFromSun = -new Vector2(Atmosphere.SunDirection.X, Atmosphere.SunDirection.Z);
        for (int i = 0; i < count; i++)
        {
            var at = Somewhere();
            var radii = new Vector2(Between(1, 1.4f), Between(0.8f, 1.1f)) * (1.9f + 2.4f * MathF.Pow(Between(0, 1), 3));
            Blot(Road, at + awayFromSun * radii, radii * 1.15f, -0.15f, softness: 0.5f);
            Blot(Road, at, radii, 0.20f, softness: 0.4f);
        }
    }

    void Blot(int channel, Vector2 centre, Vector2 radii, float strength, float softness)
    {
        // Its edge is drawn in by two waves, or the grass would be covered with circles.
        float turn = Between(0, MathF.Tau);
        for (int y = (int)(centre.Y - radii.Y); y <= centre.Y + radii.Y; y++)
        {
            for (int x = (int)(centre.X - radii.X); x <= centre.X + radii.X; x++)
            {
                var offset = (new Vector2(x, y) - centre) / radii;
                float inside = 0.85f - offset.Length() + 0.15f * MathF.Sin(offset.X * 5 + turn) * MathF.Sin(offset.Y * 6 + turn * 3);
                _values[((y & (Size - 1)) * Size + (x & (Size - 1))) * 2 + channel] += strength * Maths.Clamp01(inside / softness);
            }
        }
    }

    Vector2 Somewhere() => new(Between(0, Size), Between(0, Size));

    float Between(float low, float high) => float.Lerp(low, high, _random.NextSingle());
}
