namespace Hairpin.Engine;

/// <summary>
/// Gives what a picture shows in one colour another one, with its light and shade. A grey can't be told from what isn't painted, so it
/// stays.
/// </summary>
public sealed record Repaint(Color From, Color To)
{
    /// <summary>By how much the hue may differ, as a share of the paint in a pixel. From there to its double the new colour fades out.</summary>
    const float Tolerance = 0.18f;

    const float LeastColourfulness = 0.05f;

    /// <param name="pixels">RGBA, premultiplied.</param>
    internal void Apply(Span<byte> pixels)
    {
        // Each pixel is so much of the paint and so much white light; what is left over comes from another colour.
        var (from, change) = (ChannelsOf(From), ChannelsOf(To) - ChannelsOf(From));
        var (square, sum) = (from.LengthSquared(), Vector3.Dot(from, Vector3.One));
        var colourfulness = 3 * square - sum * sum;
        if (colourfulness < LeastColourfulness) return;

        for (var i = 0; i < pixels.Length; i += 4)
        {
            var pixel = new Vector3(pixels[i], pixels[i + 1], pixels[i + 2]) / 255;
            var (along, light) = (Vector3.Dot(pixel, from), Vector3.Dot(pixel, Vector3.One));
            var paint = (3 * along - sum * light) / colourfulness;
            if (paint <= 0) continue;
            var white = (square * light - sum * along) / colourfulness;
            var rest = (pixel - paint * from - new Vector3(white)).Length() / paint;
            var painted = pixel + paint * Math.Clamp(2 - rest / Tolerance, 0, 1) * change;
            for (var channel = 0; channel < 3; channel++)
                pixels[i + channel] = (byte)Math.Clamp(255 * painted[channel] + 0.5f, 0, pixels[i + 3]);
        }
    }

    static Vector3 ChannelsOf(Color color) => new(color.R, color.G, color.B);
}
