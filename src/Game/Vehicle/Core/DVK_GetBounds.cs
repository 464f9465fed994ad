namespace Hairpin.Game;

/// <summary>Measures the meshes on and below a transform, in the world.</summary>
public static class DVK_GetBounds
{
    /// <summary>Zero where there is no mesh.</summary>
    public static Bounds GetBounds(Transform transform)
    {
        var all = ShownBelow(transform).Select(renderer => renderer.Bounds).ToList();
        return all.Count == 0 ? default : all.Aggregate((union, next) => union.Including(next));
    }

    public static Vector3 GetBoundsCenter(Transform transform) => GetBounds(transform).Center;

    public static float MaxBoundsExtent(Transform transform)
    {
        var half = GetBounds(transform).Extents;
        return MathF.Max(half.X, MathF.Max(half.Y, half.Z));
    }

    public static MeshRenderer? GetBiggestMesh(Transform transform) =>
        ShownBelow(transform).MaxBy(renderer => renderer.Mesh!.Bounds.Size.Length());

    static IEnumerable<MeshRenderer> ShownBelow(Transform transform) =>
        transform.SceneObject.GetAllInChildren<MeshRenderer>().Where(renderer => renderer.Mesh is not null);
}
