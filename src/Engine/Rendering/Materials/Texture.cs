using SkiaSharp;

namespace Hairpin.Engine;

/// <summary>A picture for a decal or a sign: red, green, blue and straight alpha, the top row first. Never changes.</summary>
public sealed class Texture(int width, int height, byte[] pixels)
{
    public int Width => width;
    public int Height => height;
    public ReadOnlySpan<byte> Pixels => pixels;

    /// <summary>Its pixels are about as small as the window's: where the processor draws, nothing is blended between them.</summary>
    public bool IsFine { get; init; }

    /// <summary>A picture that is white all over may leave its colours out: then it has one byte a pixel, the alpha.</summary>
    public bool IsMask => pixels.Length == width * height;

    /// <summary>Reads a picture below the content folder.</summary>
    public static Texture Read(string path) => ContentFiles.Read(path, Decode);

    static Texture? Decode(byte[] file)
    {
        using var data = SKData.CreateCopy(PictureFormat.RequireWhole(file));
        using var codec = SKCodec.Create(data);
        if (codec is null) return null;
        var layout = new SKImageInfo(codec.Info.Width, codec.Info.Height, SKColorType.Rgba8888, SKAlphaType.Unpremul);
        using var bitmap = SKBitmap.Decode(codec, layout);
        return new Texture(layout.Width, layout.Height, bitmap.Bytes);
    }
}
