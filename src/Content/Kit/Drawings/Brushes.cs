namespace Hairpin.Content;

/// <summary>The light and the shadow that the kit's drawings share.</summary>
static class Brushes
{
    /// <summary>White, from one alpha at the top to another at the bottom.</summary>
    public static Brush Gloss(float top, float bottom) => new(Color.White.WithAlpha(top), Color.White.WithAlpha(bottom));

    /// <summary>One colour with a blurred edge.</summary>
    public static Brush Soft(Color color, float blur) => new(color, color) { Blur = blur };
}
