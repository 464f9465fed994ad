namespace Hairpin.Game;

/// <summary>Keeps the tyre marks of all cars: one <see cref="DVK_Skidmarks"/> for each surface that takes marks.</summary>
public sealed class DVK_SkidmarksManager : DVK_Singleton<DVK_SkidmarksManager>
{
    /// <summary>By the index of the surface.</summary>
    public IReadOnlyList<DVK_Skidmarks?> skidmarks { get; private set; } = [];

    /// <summary>
    /// See <see cref="DVK_Skidmarks.AddSkidMark"/>; -1 for a surface that takes no marks. A trail can't go on from one surface to another.
    /// </summary>
    public int AddSkidMark(Vector3 position, Vector3 normal, float intensity, float width, int lastIndex, int groundIndex)
    {
        if (groundIndex >= 0 && groundIndex < skidmarks.Count)
            return skidmarks[groundIndex]?.AddSkidMark(position, normal, intensity, width, lastIndex) ?? -1;

        Log.Warning($"DVK_SkidmarksManager: Invalid groundIndex {groundIndex}. Valid range: 0-{skidmarks.Count - 1}");
        return -1;
    }

    public void CleanSkidmarks()
    {
        foreach (var strip in skidmarks) strip?.Clean();
    }

    public void CleanSkidmarks(int index) => skidmarks.ElementAtOrDefault(index)?.Clean();

    protected override void Created() =>
        skidmarks = [.. GroundMaterials.frictions.Select(StripFor)];

    DVK_Skidmarks? StripFor(GroundMaterialFrictions ground, int index)
    {
        if (ground.skidmark is null)
        {
            Log.Info($"DVK_SkidmarksManager: Skidmark prefab is null for friction index {index} "
                + $"(Material: {ground.groundMaterial?.Name ?? "null"}). Skipping...");
            return null;
        }

        var strip = ground.skidmark.Instantiate(SceneObject);
        strip.Name += $"_{ground.groundMaterial?.Name ?? "Unknown"}";
        return strip.Require<DVK_Skidmarks>();
    }
}
