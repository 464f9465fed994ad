namespace Hairpin.Engine;

/// <summary>How a mesh is drawn, and what its vertex colours mean.</summary>
public enum Shading
{
    /// <summary>Cars and other shiny things, up to 24 materials in one call. Vertex red: how open the point is to the sky.</summary>
    Paint,

    /// <summary>
    /// Coloured by a <see cref="Palette"/>; shadows fall on it. Vertex colour: mix between the two slots, openness, sunlight, lamplight.
    /// </summary>
    Scenery,

    /// <summary>Lies on the ground, like a skid mark: see-through, as bright as the day. Vertex colour × base colour × texture.</summary>
    Mark,

    /// <summary>See-through, and the same by day and by night. Vertex colour × base colour × texture.</summary>
    Unlit,

    /// <summary>Like <see cref="Unlit"/>, but adds its light to what is behind it.</summary>
    Glow,
}

/// <summary>A surface. It may hold values of any name; the constants are those that the shaders read.</summary>
public sealed class Material(string name, Shading shading = Shading.Paint) : MaterialValues
{
    /// <summary>Colour, as on screen. White if not set.</summary>
    public const string BaseColor = "_BaseColor";

    /// <summary>
    /// Multiplied with the colour of a mark, a decal or an unlit surface. On paint it lies in the mesh's own metres, seen from each side,
    /// and hides the paint where it isn't see-through; all slots of a renderer that have one must share it.
    /// </summary>
    public const string BaseMap = "_BaseMap";

    /// <summary>Colour that paint turns to where it faces away from the eye; its alpha says how far. None if not set.</summary>
    public const string EdgeColor = "_Color_B";

    /// <summary>Light that the surface gives off. Black if not set.</summary>
    public const string EmissionColor = "_EmissionColor";

    /// <summary>Light given off in its own colour: 0 none (if not set), 0.3 a lamp that is off, 2 one that is on.</summary>
    public const string Glow = "_Glow";

    /// <summary>How much of the surroundings it mirrors, seen head on: rubber 0.02, paint 0.075, chrome 0.6. 0.04 if not set.</summary>
    public const string Reflectance = "_Reflectance";

    /// <summary>Metal flake in paint, 0 to 1: the mirror image takes the paint's colour. 0 if not set.</summary>
    public const string Metallic = "_Metallic";

    /// <summary>0 matt to 1 polished. 0.5 if not set.</summary>
    public const string Smoothness = "_Smoothness";

    /// <summary>0 sound (if not set) to 1, an old car with rust on sills and joints.</summary>
    public const string Rust = "_Rust";

    /// <summary>
    /// How rust looks, the same in all slots of a renderer. Its colour is multiplied with its picture, which lies in the mesh's own metres;
    /// brown if not set. The other textures say how matt, high, open and metallic it is, and count as white if not set.
    /// </summary>
    public const string RustColor = "_Color", RustMap = "_MainTex", RustRoughness = "_Roughness", RustBump = "_Bump",
        RustOcclusion = "_AmbientOc", RustMetal = "_Metallic_Tex";

    /// <summary>How much of its <see cref="RustMetal"/> shines through: 0 none, if not set.</summary>
    public const string RustMetallic = "_RustMetallic";

    /// <summary>0 clean (if not set) to 1 caked. Dirt rises from y = 0 of the mesh.</summary>
    public const string Dirt = "_Dirt";

    public string Name => name;
    public Shading Shading => shading;

    /// <summary>The colours of scenery. Without one, those of the <see cref="Atmosphere"/>.</summary>
    public Palette? Palette { get; set; }

    public Material Copy(string? newName = null)
    {
        var copy = new Material(newName ?? Name, Shading) { Palette = Palette };
        copy.CopyFrom(this);
        return copy;
    }
}
