namespace Hairpin.Game;

/// <summary>Where a renderer of a template lies in the template's own lightmaps.</summary>
/// <param name="RelativePath">From the template's root to the renderer's object; empty for the root.</param>
/// <param name="SiblingIndex">Which of the renderers on that object.</param>
/// <param name="BakedLightmapIndex">Which of the template's <see cref="PrefabLightmapData.LightmapTextureSets"/>.</param>
/// <param name="BakedLightmapScaleOffset">Its part of that lightmap: size in x and y, then place.</param>
public readonly record struct RendererEntry(
    string RelativePath, int SiblingIndex, int BakedLightmapIndex, Vector4 BakedLightmapScaleOffset);

/// <summary>One lightmap of a template: its pictures, or the keyed assets that they are.</summary>
public sealed record LightmapTextureSet
{
    public Texture? LightmapColor { get; init; }
    public Texture? LightmapDir { get; init; }
    public Texture? ShadowMask { get; init; }

    /// <summary>Container and key.</summary>
    public (string Container, string Key)? AddressableKeyColor { get; init; }
    public (string Container, string Key)? AddressableKeyDir { get; init; }
    public (string Container, string Key)? AddressableKeyShadowMask { get; init; }
}

/// <summary>The light that was baked for a template alone. It stands on the template's root.</summary>
public sealed class PrefabLightmapData : Component
{
    public IReadOnlyList<RendererEntry> RendererEntries { get; init; } = [];
    public IReadOnlyList<LightmapTextureSet> LightmapTextureSets { get; init; } = [];

    /// <summary>The pictures are loaded by their keys.</summary>
    public bool UseAddressables { get; init; }

    public bool HasValidData => RendererEntries.Count > 0 && LightmapTextureSets.Count > 0;
}
