namespace Hairpin.Engine;

/// <summary>A sprite that draws itself to fit any rectangle: panels, shadows, rays.</summary>
public abstract record Drawing : Sprite
{
    /// <summary>How far it paints outside a rectangle of this size, as a shadow does.</summary>
    public virtual float Overhang(Vector2 size) => 0;

    /// <summary>Pixels for each pixel of the window; large soft things need fewer.</summary>
    public virtual float Detail => 1;

    /// <summary>It takes long for its size, so even a small one is made beside the frame.</summary>
    public virtual bool IsSlow => false;

    /// <summary>
    /// The width of its two ends, if everything between them is one column repeated; else 0. Such a drawing is kept narrow and
    /// stretched, so that buttons of every width share it and all its layers cost one pass of the window's pixels.
    /// </summary>
    public virtual float Ends(float height) => 0;

    /// <summary>It always lies under something that covers its rectangle, so the middle between its ends needn't be painted.</summary>
    public virtual bool IsHollow => false;

    /// <summary>
    /// Draws into a rectangle from (0, 0) at the top left to <paramref name="size"/>, in canvas units. It may run on another thread,
    /// so it must touch nothing of the running game.
    /// </summary>
    public abstract void Draw(Sketch sketch, Vector2 size);
}
