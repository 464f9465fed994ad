using SkiaSharp;

namespace Hairpin.Engine;

/// <summary>Writes with the interface's letters on things in the world.</summary>
public static class Lettering
{
    /// <summary>The share of the picture's height that a capital takes when the text is short enough.</summary>
    const float CapitalShare = 0.74f;

    /// <summary>One line of white letters on nothing, centred, and made smaller if it must be to fit.</summary>
    public static Texture Paint(string text, int width, int height)
    {
        var shaped = new ShapedText();
        shaped.Set(text);
        var size = (int)MathF.Min(height * CapitalShare / TextStyle.CapitalHeight, 0.94f * width / shaped.Width);
        var origin = new Vector2(width - shaped.Width * size, height + TextStyle.CapitalHeight * size) / 2;

        using var mask = new SKBitmap(width, height, SKColorType.Alpha8, SKAlphaType.Premul);
        using var canvas = new SKCanvas(mask);
        using var paint = new SKPaint { IsAntialias = true };
        canvas.Clear();
        foreach (var glyph in shaped.Glyphs)
        {
            using var outline = glyph.Face?.Outline(glyph.Id, size);
            if (outline is null) continue;

            outline.Offset(origin.X + glyph.Position.X * size, origin.Y - glyph.Position.Y * size);
            canvas.DrawPath(outline, paint);
        }

        return new(width, height, mask.Bytes);
    }
}
