namespace Hairpin.Game;

/// <summary>Keeps the tyre marks of all cars: one <see cref="DVK_Skidmarks"/> for each surface that takes marks.</summary>
public sealed class DVK_SkidmarksManager : DVK_Singleton<DVK_SkidmarksManager>
{
    /// <summary>By the index of the surface.</summary>
    public IReadOnlyList<DVK_Skidmarks?> skidmarks { get; private set; } = [];

    /// <summary>See <see cref="DVK_Skidmarks.AddSkidMark"/>. A trail can't go on from one surface to another.</summary>
    public int AddSkidMark(Vector3 position, Vector3 normal, float intensity, float width, int lastIndex, int groundIndex) =>
        skidmarks[groundIndex]?.AddSkidMark(position, normal, intensity, width, lastIndex) ?? -1;

    public void CleanSkidmarks()
    {
        foreach (var strip in skidmarks)
            strip?.Clean();
    }

    public void CleanSkidmarks(int index) => skidmarks[index]?.Clean();

    protected override void Created() =>
        skidmarks = [.. GroundMaterials.frictions.Select(ground => ground.skidmark?.Instantiate(SceneObject).Require<DVK_Skidmarks>())];
}
