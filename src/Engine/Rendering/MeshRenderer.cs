namespace Hairpin.Engine;

/// <summary>
/// Shows a mesh at its object's place, in one draw call; the first slot's material decides the <see cref="Shading"/>.
/// Slots are addressed by name, so what is set for one outlives a change of the mesh.
/// </summary>
public sealed class MeshRenderer : Component
{
    Dictionary<string, MaterialValues>? _slotOverrides;

    [field: ThreadStatic]
    public static List<MeshRenderer> All => field ??= [];

    public Mesh? Mesh { get; set; }

    /// <summary>Replaces the mesh's own materials in every slot. A mesh with no material at all is drawn as scenery.</summary>
    public Material? Material { get; set; }

    /// <summary>Values laid over those of all its materials, for this renderer alone.</summary>
    public MaterialValues Overrides { get; } = new();

    /// <summary>Scenery that one can see through. Its vertices' openness is the water's depth: 0 at the shore, 1 where it hides most.</summary>
    public bool IsWater { get; init; }

    /// <summary>Which of <see cref="Lightmaps.All"/> lies on this scenery; none below 0.</summary>
    public int LightmapIndex { get; set; } = -1;

    /// <summary>The part of the lightmap that is this mesh's own: its size in x and y, then its place.</summary>
    public Vector4 LightmapScaleOffset { get; set; } = new(1, 1, 0, 0);

    /// <summary>The lightmap that its index points to.</summary>
    public Lightmap? Lightmap => LightmapIndex >= 0 && LightmapIndex < Lightmaps.All.Count ? Lightmaps.All[LightmapIndex] : null;

    public Shading Shading => MaterialOf(0)?.Shading ?? Shading.Scenery;

    /// <summary>The box round the mesh, in the world.</summary>
    public Bounds Bounds => (Mesh?.Bounds ?? default).Transformed(Transform.LocalToWorld);

    /// <summary>Values laid over one slot's material, and over <see cref="Overrides"/>.</summary>
    public MaterialValues OverridesOf(string slot)
    {
        _slotOverrides ??= [];
        if (!_slotOverrides.TryGetValue(slot, out var values)) _slotOverrides[slot] = values = new MaterialValues();
        return values;
    }

    public Material? MaterialOf(int slot) => Material ?? MeshMaterial(slot);

    /// <summary>What a slot is drawn with, after all overrides.</summary>
    public Surface SurfaceOf(int slot) =>
        new(MeshMaterial(slot) is { } own ? _slotOverrides?.GetValueOrDefault(own.Name) : null, Overrides, MaterialOf(slot));

    protected override void Enabled() => All.Add(this);

    protected override void Disabled() => All.Remove(this);

    Material? MeshMaterial(int slot) => Mesh is { } mesh && slot < mesh.Materials.Count ? mesh.Materials[slot] : null;
}

/// <summary>The values of one slot of a renderer: the slot's overrides come first, then the renderer's, then the material's own.</summary>
public readonly struct Surface(MaterialValues? slot, MaterialValues? renderer, Material? material)
{
    public Vector4? GetVector(string name) => slot?.GetVector(name) ?? renderer?.GetVector(name) ?? material?.GetVector(name);
    public float? GetFloat(string name) => GetVector(name)?.X;
    public Color? GetColor(string name) => slot?.GetColor(name) ?? renderer?.GetColor(name) ?? material?.GetColor(name);
    public Vector4 GetTiling(string texture) =>
        slot?.GetTiling(texture) ?? renderer?.GetTiling(texture) ?? material?.GetTiling(texture) ?? new(1, 1, 0, 0);

    public Texture? GetTexture(string name) => slot?.GetTexture(name) ?? renderer?.GetTexture(name) ?? material?.GetTexture(name);
}
