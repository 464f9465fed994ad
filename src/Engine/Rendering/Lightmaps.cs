namespace Hairpin.Engine;

/// <summary>
/// Light that was baked for some scenery, as it looks on screen: white leaves a surface as it is, black makes it black. The scenery has
/// no fine relief, so only the colour is drawn; direction and shadow mask go with it for whoever baked them.
/// </summary>
public sealed record Lightmap(Texture Color, Texture? Direction = null, Texture? ShadowMask = null);

public enum LightmapMode
{
    NonDirectional,
    CombinedDirectional,
}

/// <summary>The baked light of everything that is loaded. A <see cref="MeshRenderer.LightmapIndex"/> points into it.</summary>
public static class Lightmaps
{
    [field: ThreadStatic]
    public static IReadOnlyList<Lightmap> All { get => field ?? []; set; }

    /// <summary>What the lightmaps were baked as.</summary>
    [field: ThreadStatic]
    public static LightmapMode Mode { get; set; }
}
