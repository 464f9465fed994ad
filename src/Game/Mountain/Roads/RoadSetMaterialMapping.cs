namespace Hairpin.Game;

/// <summary>The colours of a surface, by palette slot: on the road itself, and on the ground beside it.</summary>
public sealed record RoadSetTextures(IReadOnlyDictionary<string, Color> Path, IReadOnlyDictionary<string, Color> Vegetation);

/// <summary>Makes the materials of road pieces: the selected environment's colours, with a piece's own surfaces laid over them.</summary>
public sealed class RoadSetMaterialMapping(EnvironmentSettingsSO environments, IReadOnlyDictionary<RoadSetType, RoadSetTextures> surfaces)
{
    readonly Dictionary<(EnvironmentSettings, RoadSetType Path, RoadSetType Vegetation), Material> _singles = [];

    /// <summary>All pieces of one kind share it.</summary>
    public Material GetSingleMaterialForRoadSet(RoadSetProperties road) => Single(environments.Selected, road);

    /// <summary>Fades from the previous piece's colours into its own, from the world x at which the piece starts.</summary>
    public Material GetBlendMaterialForRoadSet(RoadSetProperties road, RoadSetProperties previous, float startX) =>
        Blend(GetSingleMaterialForRoadSet(previous), GetSingleMaterialForRoadSet(road), startX);

    /// <summary>Shows the previous environment up to a world x, and the selected one after it.</summary>
    public Material GetTransitionMaterial(RoadSetProperties road, RollScreenEnvironmentType previous, float x) =>
        Blend(Single(environments.SceneryOf(previous, EventManager.IsRollScreenNight), road), GetSingleMaterialForRoadSet(road), x);

    public RoadSetTextures? GetTextureForRoadSet(RoadSetType type)
    {
        if (surfaces.TryGetValue(type, out var textures)) return textures;
        Log.Warning($"No texture found for road type: {type}");
        return null;
    }

    static bool CanBlend => QualityController.CurrentTier > QualityLevel.Medium;

    static Material Blend(Material before, Material after, float x) => before == after || !CanBlend
        ? after
        : new("Road blend", Shading.Scenery) { Palette = after.Palette!.After(before.Palette!, x, RoadSet.BlendDistance) };

    Material Single(EnvironmentSettings scenery, RoadSetProperties road)
    {
        var kind = (scenery, Path: road.roadPathType, Vegetation: road.roadVegetationType);
        if (_singles.TryGetValue(kind, out var known)) return known;

        // An environment has colours of its own for the surfaces that belong to it.
        var palette = scenery.Palette.Copy();
        if (kind.Path != scenery.Surfaces.roadPathType) Lay(palette, GetTextureForRoadSet(kind.Path)?.Path);
        if (kind.Vegetation != scenery.Surfaces.roadVegetationType) Lay(palette, GetTextureForRoadSet(kind.Vegetation)?.Vegetation);
        return _singles[kind] = new("Road", Shading.Scenery) { Palette = palette };
    }

    static void Lay(Palette palette, IReadOnlyDictionary<string, Color>? colors)
    {
        if (colors is null) return;
        foreach (var (slot, color) in colors) palette[slot] = color;
    }
}
