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

    /// <summary>Does the slow half of painting it, on whatever thread. For a large picture that is about to be shown.</summary>
    public void Unpack() => PictureFiles.Unpack(Name);

    /// <summary>Its width over its height.</summary>
    public float Aspect => PictureFiles.Get(Name) is { } image ? (float)image.Width / image.Height : 1;
}
