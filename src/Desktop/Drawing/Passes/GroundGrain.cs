namespace Hairpin.Desktop;

/// <summary>
/// Paints the picture that repeats over the ground every 8 m, x along the road: gravel and ruts in red, tufts in green, layers of
/// rock in blue, masonry in alpha. Without it a smooth road gives the eye nothing by which to feel the speed, and walls are bare.
/// </summary>
sealed class GroundGrain
{
    const int Size = 512;
    const int Road = 0, Land = 1, Rock = 2, Masonry = 3, Channels = 4;

    readonly float[] _values = new float[Size * Size * Channels];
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
        grain.Courses(Rock, count: 11, stoneLength: 120, waviness: 9, joint: 0.13f);
        grain.Scatter(Rock, count: 420, length: 12, width: 3, strength: 0.06f, softness: 0.4f);
        grain.Courses(Masonry, count: 24, stoneLength: 42, waviness: 0.8f, joint: 0.26f);

        var pixels = new byte[grain._values.Length];
        for (var i = 0; i < grain._values.Length; i++) pixels[i] = (byte)Math.Clamp(128 + grain._values[i] * 255, 0, 255);
        return Refine(pixels);
    }

    /// <summary>Twice as many pixels each way, with soft steps between them.</summary>
    static Texture Refine(ReadOnlySpan<byte> pixels)
    {
        const int FineSize = 2 * Size;
        var fine = new byte[FineSize * FineSize * Channels];
        var next = 0;
        for (var y = 0; y < FineSize; y++)
        {
            var near = pixels.Slice(y / 2 * Size * Channels, Size * Channels);
            var far = pixels.Slice(Beside(y) * Size * Channels, Size * Channels);
            for (var x = 0; x < FineSize; x++)
            {
                int here = x / 2 * Channels, beside = Beside(x) * Channels;
                for (var channel = 0; channel < Channels; channel++)
                {
                    var sum = 3 * (3 * near[here + channel] + near[beside + channel]) + 3 * far[here + channel] + far[beside + channel];
                    fine[next++] = (byte)((sum + 8) / 16);
                }
            }
        }
        return new Texture(FineSize, FineSize, fine) { IsFine = true };

        static int Beside(int index) => (index / 2 + (index % 2 == 0 ? -1 : 1)) & (Size - 1);
    }

    void Scatter(int channel, int count, float length, float width, float strength, float softness)
    {
        for (var i = 0; i < count; i++)
            Blot(channel, Somewhere(), new Vector2(length, width) * Between(0.4f, 1), i % 2 == 0 ? strength : -strength, softness);
    }

    void Pebbles(int count)
    {
        var awayFromSun = -new Vector2(Atmosphere.SunDirection.X, Atmosphere.SunDirection.Z);
        for (var i = 0; i < count; i++)
        {
            var at = Somewhere();
            var radii = new Vector2(Between(1, 1.4f), Between(0.8f, 1.1f)) * (1.9f + 2.4f * MathF.Pow(Between(0, 1), 3));
            Blot(Road, at + awayFromSun * radii, radii * 1.15f, -0.15f, softness: 0.5f);
            Blot(Road, at, radii, 0.20f, softness: 0.4f);
        }
    }

    /// <summary>Rows of stones, each of its own tone, with a dark joint below and beside it and a light upper edge.</summary>
    void Courses(int channel, int count, float stoneLength, float waviness, float joint)
    {
        const float JointWidth = 2.6f;
        for (var course = 0; course < count; course++)
        {
            var start = _random.Next(Size);
            for (int left = 0, right; left < Size; left = right)
            {
                right = Size - left < stoneLength * 1.6f ? Size : left + (int)(stoneLength * Between(0.6f, 1.3f));
                float tone = Between(-0.08f, 0.1f), slant = Between(-0.03f, 0.03f) * waviness;
                for (var x = start + left; x < start + right; x++)
                {
                    int bottom = Bed(course, x), top = Bed(course + 1, x);
                    for (var y = bottom; y < top; y++)
                    {
                        var fromCrack = MathF.Abs(x - start - left - JointWidth - waviness - slant * (y - bottom));
                        var inJoint = Maths.Clamp01(1.4f - MathF.Min(y - bottom, 1.5f * fromCrack) / JointWidth);
                        Value(channel, x, y) += tone - joint * inJoint + (top - y <= JointWidth ? joint / 3 : 0);
                    }
                }
            }
        }

        // Whole waves, so that the picture repeats.
        int Bed(int course, int x)
        {
            float along = x * MathF.Tau / Size, phase = course % count * 2.4f;
            return Size + (int)(course * Size / count + waviness * (MathF.Sin(2 * along + phase) + 0.4f * MathF.Sin(7 * along - phase)));
        }
    }

    void Blot(int channel, Vector2 centre, Vector2 radii, float strength, float softness)
    {
        // Its edge is drawn in by two waves, or the grass would be covered with circles.
        var turn = Between(0, MathF.Tau);
        for (var y = (int)(centre.Y - radii.Y); y <= centre.Y + radii.Y; y++)
        {
            for (var x = (int)(centre.X - radii.X); x <= centre.X + radii.X; x++)
            {
                var offset = (new Vector2(x, y) - centre) / radii;
                var inside = 0.85f - offset.Length() + 0.15f * MathF.Sin(offset.X * 5 + turn) * MathF.Sin(offset.Y * 6 + turn * 3);
                Value(channel, x, y) += strength * Maths.Clamp01(inside / softness);
            }
        }
    }

    ref float Value(int channel, int x, int y) => ref _values[((y & (Size - 1)) * Size + (x & (Size - 1))) * Channels + channel];

    Vector2 Somewhere() => new(Between(0, Size), Between(0, Size));

    float Between(float low, float high) => float.Lerp(low, high, _random.NextSingle());
}
