namespace Hairpin.Engine;

/// <summary>Something that shows in its object's rectangle. Only a window ever asks it to paint.</summary>
public abstract class Graphic : Component
{
    /// <summary>Multiplied with its own colours.</summary>
    public Color Color { get; set; } = Color.White;

    /// <summary>It keeps taps from what lies behind. Controls do so by themselves.</summary>
    public bool RaycastTarget { get; set; }

    public float Alpha
    {
        get => Color.A;
        set => Color = Color.WithAlpha(value);
    }

    protected internal abstract void Paint(Painter painter, Rect rect);
}

/// <summary>Which way an <see cref="Image"/> fills up: from the left, or round from the top.</summary>
public enum FillMethod
{
    Horizontal,
    Clockwise,
    Anticlockwise,
}

/// <summary>A sprite, or a plain rectangle without one; whole, or filled up to a share.</summary>
public class Image : Graphic
{
    public Sprite? Sprite { get; set; }
    public float FillAmount { get; set; } = 1;
    public FillMethod FillMethod { get; set; }

    protected internal override void Paint(Painter painter, Rect rect)
    {
        if (FillMethod == FillMethod.Horizontal)
            painter.Draw(Sprite, rect, Color, FillAmount);
        else
            painter.DrawRadial(Sprite, rect, Color, FillAmount, FillMethod == FillMethod.Clockwise);
    }
}

/// <summary>Covers the whole window, whatever its shape and whatever its parents do, and takes every tap that gets this far.</summary>
public sealed class Backdrop : Graphic
{
    public Sprite? Sprite { get; set; }
    public Tint Tint { get; set; } = Color.White;

    /// <summary>A picture that goes on above and below the canvas is at least this high, so that its middle fits the canvas.</summary>
    public float SmallestHeight { get; init; }

    protected internal override void Paint(Painter painter, Rect rect) =>
        painter.Cover(Sprite, new Tint(Tint.From * Color, Tint.To * Color), SmallestHeight);
}
