namespace Hairpin.Game;

/// <summary>Measures the meshes on and below a transform, in the world.</summary>
public static class DVK_GetBounds
{
    /// <summary>Zero where there is no mesh.</summary>
    public static Bounds GetBounds(Transform transform) => Union(ShownBelow(transform).Select(renderer => renderer.Bounds));

    /// <summary>The same along its own axes: a slope makes nothing larger.</summary>
    public static Bounds GetOwnBounds(Transform transform)
    {
        Matrix4x4.Invert(transform.LocalToWorld, out var toOwn);
        return Union(ShownBelow(transform).Select(renderer => renderer.Mesh!.Bounds.Transformed(renderer.Transform.LocalToWorld * toOwn)));
    }

    public static Vector3 GetBoundsCenter(Transform transform) => GetBounds(transform).Center;

    public static float MaxBoundsExtent(Transform transform)
    {
        var half = GetBounds(transform).Extents;
        return MathF.Max(half.X, MathF.Max(half.Y, half.Z));
    }

    public static MeshRenderer? GetBiggestMesh(Transform transform) =>
        ShownBelow(transform).MaxBy(renderer => renderer.Mesh!.Bounds.Size.Length());

    static Bounds Union(IEnumerable<Bounds> parts) => parts.Any() ? parts.Aggregate((union, next) => union.Including(next)) : default;

    static IEnumerable<MeshRenderer> ShownBelow(Transform transform) =>
        transform.SceneObject.GetAllInChildren<MeshRenderer>().Where(renderer => renderer.Mesh is not null);
}
