/*
 * Sorts a mesh's vertex positions into nested boxes, so that a search can pass over whole boxes
 * that are too far away. The constructor feeds each vertex to Insert, which walks from the root to
 * a leaf and calls Split when that leaf is overfull; Split hands the vertices back to Insert. Only
 * leaves hold vertices.
 */
namespace Hairpin.Game;

/// <summary>Finds the corner of a mesh that is nearest to a point. Boxes that hold many corners are split into eight.</summary>
public sealed class DVK_Octree
{
    /// <summary>
    /// Ends the splitting where many vertices share one position, since no split could part them; a
    /// leaf this deep grows without limit.
    /// </summary>
    public const int maxDepth = 20;
    public const int maxVerticesPerNode = 5000;

    public DVK_Octree(Mesh mesh)
    {
        root = new(mesh.Bounds);
        foreach (ref readonly var vertex in mesh.Vertices) Insert(vertex.Position);
    }

    public DVK_OctreeNode? root { get; private set; }

    public void Insert(Vector3 vertex)
    {
        var node = root;
        var depth = 0;
        // The first child that contains the vertex takes it, so one on a shared face is stored
        // once. A root that is still a leaf takes it without a test.
        for (; node is { IsLeaf: false }; depth++) node = Array.Find(node.children!, child => child.bounds.Contains(vertex));
        if (node is null) return;

        node.vertices.Add(vertex);
        if (node.vertices.Count > maxVerticesPerNode && depth < maxDepth) Split(node);
    }

    /// <summary>Of equally near ones the first. Zero in an empty tree.</summary>
    public Vector3 FindNearestVertex(Vector3 point)
    {
        var (nearest, best) = (Vector3.Zero, float.PositiveInfinity);
        if (root is not null) Search(root);
        return nearest;

        void Search(DVK_OctreeNode node)
        {
            // No vertex in a box is nearer than the box's closest point. With a best of 4 (2
            // squared), a box 3 away gives 9 and is skipped with all its children.
            if (Vector3.DistanceSquared(node.bounds.ClosestPoint(point), point) >= best) return;

            foreach (var vertex in node.vertices)
            {
                var distance = Vector3.DistanceSquared(vertex, point);
                if (distance < best) (nearest, best) = (vertex, distance);
            }
            foreach (var child in node.children ?? []) Search(child);
        }
    }

    public void Clear() => root = null;

    void Split(DVK_OctreeNode node)
    {
        var (low, middle, high) = (node.bounds.Min, node.bounds.Center, node.bounds.Max);
        node.children = new DVK_OctreeNode[8];
        for (var i = 0; i < 8; i++)
        {
            // Each bit of i picks the lower or upper half of one axis: 5 is upper X, lower Y,
            // upper Z.
            var (x, y, z) = ((i & 1) != 0, (i & 2) != 0, (i & 4) != 0);
            node.children[i] = new(new(
                new(x ? middle.X : low.X, y ? middle.Y : low.Y, z ? middle.Z : low.Z),
                new(x ? high.X : middle.X, y ? high.Y : middle.Y, z ? high.Z : middle.Z)));
        }

        // The children must exist and the list be empty by now: Insert starts at the root again
        // and has to pass through this node.
        var vertices = node.vertices.ToArray();
        node.vertices.Clear();
        foreach (var vertex in vertices) Insert(vertex);
    }
}

public sealed class DVK_OctreeNode(Bounds bounds)
{
    public Bounds bounds { get; } = bounds;
    public List<Vector3> vertices { get; } = [];

    /// <summary>Eight, or none for a leaf.</summary>
    public DVK_OctreeNode[]? children { get; set; }

    public bool IsLeaf => children is null;
}
