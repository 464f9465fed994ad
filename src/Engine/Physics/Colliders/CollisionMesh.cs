using Jitter2.Collision.Shapes;

namespace Hairpin.Engine;

/// <summary>
/// The triangles of a <see cref="MeshCollider"/>. Immutable: build it once, on any thread, and share it. A triangle is solid from the
/// side to which (second - first) x (third - first) points.
/// </summary>
public sealed class CollisionMesh
{
    const float SmallestArea = 1e-6f;

    public CollisionMesh(ReadOnlySpan<Vector3> vertices, ReadOnlySpan<int> indices)
    {
        var corners = new List<Vector3>(indices.Length);
        for (var i = 0; i < indices.Length; i += 3)
        {
            var (a, b, c) = (vertices[indices[i]], vertices[indices[i + 1]], vertices[indices[i + 2]]);
            if (Vector3.Cross(b - a, c - a).Length() > 2 * SmallestArea) corners.AddRange(a, b, c);
        }

        TriangleCount = corners.Count / 3;
        Bounds = Bounds.Around([.. corners]);
        ContinueOpenEdges(corners);
        Triangles = TriangleMesh.Create<Vector3>([.. corners], [.. Enumerable.Range(0, corners.Count)], ignoreDegenerated: true);
    }

    public int TriangleCount { get; }

    public Bounds Bounds { get; }

    /// <summary>The solid triangles first, then the phantoms of <see cref="ContinueOpenEdges"/>.</summary>
    internal TriangleMesh Triangles { get; }

    /// <summary>
    /// A sliding body catches on the edge of a triangle unless the solver knows that the surface goes on behind it. Where two meshes meet
    /// it can't know, so every open edge gets a phantom neighbour in the plane of its triangle.
    /// </summary>
    static void ContinueOpenEdges(List<Vector3> corners)
    {
        var count = corners.Count;
        (Vector3 From, Vector3 To) Edge(int corner) => (corners[corner], corners[corner / 3 * 3 + (corner + 1) % 3]);
        var edges = Enumerable.Range(0, count).Select(Edge).ToHashSet();

        for (var corner = 0; corner < count; corner++)
        {
            var (from, to) = Edge(corner);
            if (edges.Contains((to, from))) continue;

            var middle = (from + to) / 2;
            var opposite = corners[corner / 3 * 3 + (corner + 2) % 3];
            corners.AddRange(to, from, middle + (middle - opposite) * 0.37f);
        }
    }
}
