namespace Hairpin.Desktop;

/// <summary>
/// Lays a texture and its ever smaller copies end to end, as the graphics card takes them. The driver could make the copies, but the
/// software one first compiles a shader for every new shape of texture, and the frame stands still for that.
/// </summary>
sealed class Mipmaps
{
    public const int Channels = 4;

    byte[] _pixels = [];

    /// <summary>Red, green, blue and alpha of all levels, down to a single pixel. The next call writes over them.</summary>
    public ReadOnlySpan<byte> Of(Texture texture, out int levels)
    {
        var (width, height) = (texture.Width, texture.Height);

        // No level is more than half of the one before it.
        if (_pixels.Length < 2 * width * height * Channels) _pixels = new byte[2 * width * height * Channels];
        if (texture.IsMask) Whiten(texture.Pixels, _pixels);
        else texture.Pixels.CopyTo(_pixels);

        int start = 0, end = width * height * Channels;
        for (levels = 1; width > 1 || height > 1; levels++)
        {
            (width, height) = Halve(_pixels.AsSpan(start..end), width, height, _pixels.AsSpan(end));
            (start, end) = (end, end + width * height * Channels);
        }
        return _pixels.AsSpan(0, end);
    }

    /// <summary>White also where the mask is clear, or its shapes would get dark rims from afar.</summary>
    static void Whiten(ReadOnlySpan<byte> mask, Span<byte> pixels)
    {
        pixels[..(mask.Length * Channels)].Fill(byte.MaxValue);
        for (var i = 0; i < mask.Length; i++) pixels[i * Channels + 3] = mask[i];
    }

    /// <summary>Each new pixel is the mean of the four round its middle. Returns the new size.</summary>
    static (int Width, int Height) Halve(ReadOnlySpan<byte> from, int width, int height, Span<byte> to)
    {
        int columns = Math.Max(width / 2, 1), rows = Math.Max(height / 2, 1), next = 0;
        for (var row = 0; row < rows; row++)
        {
            var (top, bottom) = PairUnder(row, rows, height);
            var upper = from[(top * width * Channels)..];
            var lower = from[(bottom * width * Channels)..];
            for (var column = 0; column < columns; column++)
            {
                var (left, right) = PairUnder(column, columns, width);
                for (var channel = 0; channel < Channels; channel++)
                {
                    int first = left * Channels + channel, second = right * Channels + channel;
                    to[next++] = (byte)((upper[first] + upper[second] + lower[first] + lower[second] + 2) / 4);
                }
            }
        }
        return (columns, rows);
    }

    /// <summary>The two old rows or columns that make a new one. Of an odd number the middle one is left out, so nothing shifts.</summary>
    static (int First, int Second) PairUnder(int index, int newCount, int oldCount)
    {
        var first = 2 * index + (2 * index >= newCount ? oldCount % 2 : 0);
        return (first, Math.Min(first + 1, oldCount - 1));
    }
}
