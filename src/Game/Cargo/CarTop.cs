namespace Hairpin.Game;

/// <summary>How high a car reaches, with all that it wears, round a place where a load shall stand.</summary>
sealed class CarTop
{
    const int Rows = 9;

    readonly List<Triangle> _triangles = [];

    /// <param name="place">The heights are measured in its space.</param>
    /// <param name="halfSize">Across the car, and along it.</param>
    public CarTop(SceneObject body, Transform place, Vector2 halfSize)
    {
        Matrix4x4.Invert(place.LocalToWorld, out var toPlace);
        foreach (var renderer in body.GetAllInChildren<MeshRenderer>())
        {
            if (renderer.Mesh is { } mesh) Add(mesh, renderer.Transform.LocalToWorld * toPlace, halfSize);
        }
        for (var row = 0; row < Rows; row++)
        {
            for (var column = 0; column < Rows; column++)
            {
                var at = halfSize * (new Vector2(column, row) * 2 / (Rows - 1) - Vector2.One);
                if (HeightAt(at.X, at.Y) is { } height && (Highest == 0 || height > Highest)) Highest = height;
            }
        }
    }

    public float Highest { get; }

    /// <summary>Null where there is no car under the load.</summary>
    public float? HeightAt(float x, float z)
    {
        float? highest = null;
        foreach (var triangle in _triangles)
        {
            if (triangle.HeightAt(x, z) is { } height && (highest is null || height > highest)) highest = height;
        }
        return highest;
    }

    void Add(Mesh mesh, Matrix4x4 toPlace, Vector2 halfSize)
    {
        var corners = new Vector3[mesh.Vertices.Length];
        for (var i = 0; i < corners.Length; i++) corners[i] = Vector3.Transform(mesh.Vertices[i].Position, toPlace);
        var indices = mesh.Indices;
        for (var i = 0; i < indices.Length; i += 3)
        {
            var (a, b, c) = (corners[indices[i]], corners[indices[i + 1]], corners[indices[i + 2]]);
            if (Overlaps(a.X, b.X, c.X, halfSize.X) && Overlaps(a.Z, b.Z, c.Z, halfSize.Y)) _triangles.Add(new(a, b, c));
        }

        static bool Overlaps(float a, float b, float c, float half) =>
            MathF.Min(a, MathF.Min(b, c)) <= half && MathF.Max(a, MathF.Max(b, c)) >= -half;
    }
}
