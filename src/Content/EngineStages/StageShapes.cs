namespace Hairpin.Content;

/// <summary>What a stage without a road is built of: an eye in clear air, and plain painted solids.</summary>
static class StageShapes
{
    public static Camera Eye(Stage stage, Vector3 position, float pitch, float fieldOfView) =>
        stage.Show(new SceneObject("Eye") { Position = position, Angles = new(pitch, 0, 0) })
            .Add(new Camera { FieldOfView = fieldOfView, Atmosphere = new Atmosphere { FogDensity = 0 } });

    /// <summary>A box that stands in the way.</summary>
    public static void Block(Stage stage, Vector3 position, Vector3 size, Color color) =>
        stage.Show(new SceneObject("Block") { Position = position }
            .With(new BoxCollider { Size = size }, new MeshRenderer { Mesh = Box(size, color) }));

    public static Mesh Box(Vector3 size, Color color)
    {
        List<Vertex> vertices = [];
        foreach (var normal in (Vector3[])[Vector3.UnitX, -Vector3.UnitX, Vector3.UnitY, -Vector3.UnitY, Vector3.UnitZ, -Vector3.UnitZ])
        {
            var turn = Rotation.Look(normal);
            foreach (var (x, y) in ((int, int)[])[(-1, -1), (1, -1), (1, 1), (-1, 1)])
                vertices.Add(new((normal + turn.Rotate(new(x, y, 0))) * size / 2, normal, Color.White));
        }
        return new Mesh("Box", [.. vertices], Faces(vertices, 4), [Paint(color)]);
    }

    public static Mesh Ball(float radius, Color color)
    {
        const int rings = 12, sectors = 24;
        static Vector3 At(int ring, int sector) =>
            Rotation.Euler(180f * ring / rings - 90, 360f * sector / sectors, 0).Rotate(Vector3.UnitZ);
        List<Vertex> vertices = [];
        for (var ring = 0; ring < rings; ring++)
        {
            for (var sector = 0; sector < sectors; sector++)
            {
                foreach (var corner in (Vector3[])[At(ring, sector), At(ring, sector + 1), At(ring + 1, sector + 1), At(ring + 1, sector)])
                    vertices.Add(new(corner * radius, corner, Color.White));
            }
        }
        return new Mesh("Ball", [.. vertices], Faces(vertices, 4), [Paint(color)]);
    }

    /// <summary>Two triangles for each four corners, turned to face the way of their normals.</summary>
    static int[] Faces(List<Vertex> vertices, int corners) =>
    [
        .. Enumerable.Range(0, vertices.Count / corners).Select(face => face * corners).SelectMany(first =>
        {
            var (a, b, c) = (vertices[first].Position, vertices[first + 1].Position, vertices[first + 2].Position);
            var faces = Vector3.Dot(Vector3.Cross(b - a, c - a), vertices[first].Normal) > 0;
            return faces
                ? (int[])[first, first + 1, first + 2, first, first + 2, first + 3]
                : [first, first + 2, first + 1, first, first + 3, first + 2];
        }),
    ];

    static Material Paint(Color color)
    {
        var material = new Material("Paint");
        material.SetColor(Material.BaseColor, color);
        return material;
    }
}
