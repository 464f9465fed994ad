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
