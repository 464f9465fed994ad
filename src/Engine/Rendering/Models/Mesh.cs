namespace Hairpin.Engine;

/// <summary>
/// Triangles. The front of a triangle a, b, c is where cross(b - a, c - a) points.
/// A mesh read from a file is shared by everybody and never changes; one made empty is dynamic and filled with <see cref="Set"/>.
/// Nothing has to be freed: the renderer gives back the graphics memory of a mesh that is no longer shown.
/// </summary>
public sealed class Mesh
{
    Vertex[] _vertices = [];
    int[] _indices = [];
    Vector4[]? _planes;
    int _vertexCount, _indexCount;

    /// <summary>An empty dynamic mesh.</summary>
    public Mesh(string name)
    {
        Name = name;
        IsDynamic = true;
    }

    /// <summary>A mesh that never changes. It keeps the arrays.</summary>
    public Mesh(string name, Vertex[] vertices, int[] indices, IReadOnlyList<Material>? materials = null)
    {
        Name = name;
        Materials = materials ?? [];
        (_vertices, _vertexCount) = (vertices, vertices.Length);
        (_indices, _indexCount) = (indices, indices.Length);
        Bounds = Measure(vertices);
    }

    public string Name { get; }
    public bool IsDynamic { get; }

    /// <summary>One material a <see cref="Vertex.Slot"/>; its name is the slot's name. Scenery has none.</summary>
    public IReadOnlyList<Material> Materials { get; init; } = [];

    public ReadOnlySpan<Vertex> Vertices => _vertices.AsSpan(0, _vertexCount);
    public ReadOnlySpan<int> Indices => _indices.AsSpan(0, _indexCount);

    /// <summary>
    /// Of a mesh that never changes: each triangle's plane, its front where distances are positive. All points lie before a triangle that moves
    /// by itself or has no area.
    /// </summary>
    public ReadOnlySpan<Vector4> Planes => _planes ??= FindPlanes();

    public int TriangleCount => _indexCount / 3;
    public Bounds Bounds { get; private set; }

    /// <summary>Counts the changes of a dynamic mesh.</summary>
    public int Version { get; private set; }

    /// <summary>Copies new triangles into a dynamic mesh. Allocates only while the mesh grows.</summary>
    public void Set(ReadOnlySpan<Vertex> vertices, ReadOnlySpan<int> indices)
    {
        if (!IsDynamic)
            throw new InvalidOperationException($"The mesh '{Name}' is shared and can't be changed. Fill a new, empty mesh instead.");

        _vertexCount = CopyInto(ref _vertices, vertices);
        _indexCount = CopyInto(ref _indices, indices);
        Bounds = Measure(vertices);
        Version++;
    }

    /// <summary>Makes one mesh, and so one draw call, out of many. Materials of the same name share a slot.</summary>
    public static Mesh Join(string name, IEnumerable<(Mesh Mesh, Matrix4x4 Place)> parts)
    {
        List<Vertex> vertices = [];
        List<int> indices = [];
        List<Material> materials = [];
        foreach (var (mesh, place) in parts)
        {
            var slots = mesh.Materials.Select(SlotOf).ToArray();
            var mirrored = place.GetDeterminant() < 0;
            for (var i = 0; i < mesh.Indices.Length; i += 3)
            {
                indices.Add(vertices.Count + mesh.Indices[i]);
                indices.Add(vertices.Count + mesh.Indices[mirrored ? i + 2 : i + 1]);
                indices.Add(vertices.Count + mesh.Indices[mirrored ? i + 1 : i + 2]);
            }

            Matrix4x4.Invert(place, out var inverse);
            var forNormals = Matrix4x4.Transpose(inverse);
            foreach (var original in mesh.Vertices)
            {
                var vertex = original;
                vertex.Position = Vector3.Transform(vertex.Position, place);
                vertex.Normal = Vector3.Normalize(Vector3.TransformNormal(vertex.Normal, forNormals));
                if (slots.Length > 0) vertex.Slot = vertex.SecondSlot = slots[vertex.Slot];
                vertices.Add(vertex);
            }
        }
        return new Mesh(name, [.. vertices], [.. indices], materials);

        byte SlotOf(Material material)
        {
            if (!materials.Exists(known => known.Name == material.Name)) materials.Add(material);
            return (byte)materials.FindIndex(known => known.Name == material.Name);
        }
    }

    /// <summary>The positions alone, as a collider wants them.</summary>
    public Vector3[] CopyPositions() => [.. _vertices.Take(_vertexCount).Select(vertex => vertex.Position)];

    Vector4[] FindPlanes()
    {
        var planes = new Vector4[TriangleCount];
        for (var i = 0; i < planes.Length; i++)
        {
            Vertex a = _vertices[_indices[i * 3]], b = _vertices[_indices[i * 3 + 1]], c = _vertices[_indices[i * 3 + 2]];
            var normal = Vector3.Cross(b.Position - a.Position, c.Position - a.Position);
            var moves = a.Motion > 0 || b.Motion > 0 || c.Motion > 0;
            normal = moves || normal == Vector3.Zero ? Vector3.Zero : Vector3.Normalize(normal);
            planes[i] = new Vector4(normal, normal == Vector3.Zero ? 1 : -Vector3.Dot(normal, a.Position));
        }
        return planes;
    }

    static int CopyInto<T>(ref T[] store, ReadOnlySpan<T> items)
    {
        if (store.Length < items.Length) store = new T[Math.Max(items.Length, store.Length * 2)];
        items.CopyTo(store);
        return items.Length;
    }

    static Bounds Measure(ReadOnlySpan<Vertex> vertices)
    {
        if (vertices.IsEmpty) return default;

        Vector3 min = vertices[0].Position, max = min;
        foreach (ref readonly var vertex in vertices)
        {
            min = Vector3.Min(min, vertex.Position);
            max = Vector3.Max(max, vertex.Position);
        }
        return new Bounds(min, max);
    }
}
