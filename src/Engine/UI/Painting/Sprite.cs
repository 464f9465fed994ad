namespace Hairpin.Engine;

/// <summary>
/// Something an <see cref="Image"/> can show: a picture file or a <see cref="Drawing"/>. A sprite is only a description;
/// its pixels are made when it is first painted, at the size it has in the window. Equal sprites share them.
/// </summary>
public abstract record Sprite
{
    /// <summary>A picture of <c>content/icons</c>, named by its path there without the ending: "money", "cars/hopper_side".</summary>
    public static Picture Named(string name) => new(name);
}

/// <summary>A picture file. It keeps its proportions wherever it is shown.</summary>
public sealed record Picture(string Name) : Sprite
{
    public bool Exists => PictureFiles.Exists(Name);

    /// <summary>Its width over its height.</summary>
    public float Aspect => PictureFiles.Get(Name) is { } image ? (float)image.Width / image.Height : 1;
}

/// <summary>A sprite that draws itself to fit any rectangle: panels, shadows, rays.</summary>
public abstract record Drawing : Sprite
{
    /// <summary>How far it paints outside its rectangle, as a shadow does.</summary>
    public virtual float Overhang => 0;

    /// <summary>Pixels for each pixel of the window; large soft things need fewer.</summary>
    public virtual float Detail => 1;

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
