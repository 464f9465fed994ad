namespace Hairpin.Engine;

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
        if (FillMethod == FillMethod.Horizontal) painter.Draw(Sprite, rect, Color, FillAmount);
        else painter.DrawRadial(Sprite, rect, Color, FillAmount, FillMethod == FillMethod.Clockwise);
    }
}
