using SkiaSharp;

namespace Hairpin.Engine;

/// <summary>One colour, or two that blend: from the top of a shape to its bottom, or outwards from a point.</summary>
public readonly record struct Brush(Color From, Color To)
{
    /// <summary>Width of a soft edge.</summary>
    public float Blur { get; init; }

    (Vector2 Center, float Radius)? Glow { get; init; }

    public static implicit operator Brush(Color color) => new(color, color);

    public static Brush Radial(Vector2 center, float radius, Color inner, Color outer) => new(inner, outer) { Glow = (center, radius) };

    internal SKPaint ToPaint(SKPoint top, SKPoint bottom)
    {
        SKColor[] colors = [ToSkia(From), ToSkia(To)];
        using var shader = Glow is var (center, radius)
            ? SKShader.CreateRadialGradient(new(center.X, center.Y), radius, colors, SKShaderTileMode.Clamp)
            : SKShader.CreateLinearGradient(top, bottom, colors, SKShaderTileMode.Clamp);
        using var blur = Blur > 0 ? SKMaskFilter.CreateBlur(SKBlurStyle.Normal, Blur / 2) : null;
        return new SKPaint { IsAntialias = true, Shader = shader, MaskFilter = blur };
    }

    static SKColor ToSkia(Color color) => (SKColor)new SKColorF(color.R, color.G, color.B, color.A);
}
