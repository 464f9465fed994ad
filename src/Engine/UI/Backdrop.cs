namespace Hairpin.Engine;

/// <summary>Covers the whole window, whatever its shape and whatever its parents do, and takes every tap that gets this far.</summary>
public sealed class Backdrop : Graphic
{
    public Sprite? Sprite { get; set; }
    public Tint Tint { get; set; } = Color.White;

    /// <summary>
    /// A picture that goes on above and below the canvas is at least so many times as high as that, so that its middle fits the canvas.
    /// </summary>
    public float SmallestHeight { get; init; }

    /// <summary>Its sprite has no holes: unless something fades it, the world behind it needn't be drawn.</summary>
    public bool HidesWorld { get; init; }

    protected internal override void Paint(Painter painter, Rect rect)
    {
        painter.HidesWorld |= HidesWorld && Color.A >= 1 && painter.Alpha >= 1;
        painter.Cover(Sprite, new Tint(Tint.From * Color, Tint.To * Color), SmallestHeight * Canvas.Size.Y);
    }
}
