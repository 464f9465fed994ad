namespace Hairpin.Content;

/// <summary>A strip of ground for trying cars on. It runs along x, from a run-off behind x = 0 to its length.</summary>
/// <param name="Name">What the read-out calls it.</param>
/// <param name="Length">In metres.</param>
/// <param name="Height">Of the ground at an x and a z.</param>
public sealed record TestLane(string Name, int Length, Func<float, float, float> Height)
{
    const int RunOff = 30;

    /// <summary>The places in <see cref="Slots"/>.</summary>
    const int Road = 0, Stripe = 1, Grass = 2, Gravel = 3, Nails = 4;

    const int RoadHalfWidth = 4, StripeLength = 5;

    /// <summary>Where the nails lie on painted ground.</summary>
    public const int FirstNails = 60;

    static readonly string[] Slots = ["road", "road_track", "grass", "road_edge", "rock"];
    static readonly uint[] Colours = [0x8d8f99, 0x7e808b, 0x6aa845, 0xc9a56b, 0x3a3a44];

    public static TestLane Flat { get; } = new("Flat", 600, (_, _) => 0);

    /// <summary>As on the mountain: a road of 10 degrees, a wall of 19 from 12 m to 52 m, and road again.</summary>
    public static TestLane Wall { get; } =
        new("Wall of 19°", 200, (x, _) => Rise(x, 10) + (Bend(x - 12) - Bend(x - 52)) * (Rise(1, 19) - Rise(1, 10)));

    public static TestLane SideSlope { get; } = new("Side slope", 160, (_, z) => Rise(z, 15));

    public static TestLane Bumps { get; } = new("Bumps", 160, (x, z) => x < 6 ? 0 : 0.09f * MathF.Sin(x * 1.3f + MathF.Sign(z) * 0.9f));

    public static TestLane Jump { get; } = new("Jump", 200, (x, _) => x <= 42 ? Rise(Bend(x - 34), 14) : 0);

    /// <summary>The right wheels run on gravel, the left ones on the road.</summary>
    public static TestLane TwoSurfaces { get; } = new("Two surfaces", 200, (x, _) => Rise(x, 10)) { HasGravel = true };

    /// <summary>Gravel lies on it in patches, and at the end a band of nails.</summary>
    public static TestLane PaintedGround { get; } = new("Painted ground", 160, (_, _) => 0) { IsPainted = true };

    public int HalfWidth { get; init; } = 6;
    public bool IsPainted { get; init; }
    public bool HasGravel { get; init; }

    public static TestLane Ramp(float degrees) => new($"Ramp of {degrees}°", 120, (x, _) => Rise(x, degrees));

    /// <summary>Stands a car on the lane, heading up it.</summary>
    public void Place(Rigidbody car, float x = 0, float z = 0)
    {
        var ahead = new Vector3(2, Height(x + 1, z) - Height(x - 1, z), 0);
        var left = new Vector3(0, Height(x, z + 1) - Height(x, z - 1), 2);
        car.Teleport(new Vector3(x, Height(x, z), z), Rotation.Look(ahead, Vector3.Cross(left, ahead)));
    }

    public SceneObject Build()
    {
        var palette = new Palette(Slots);
        foreach (var (slot, colour) in Slots.Zip(Colours)) palette[slot] = Color.Hex(colour);

        var material = new Material(Name, Shading.Scenery) { Palette = palette };
        return new(Name) { Children = { Half(0, material, isGravel: false), Half(-HalfWidth, material, HasGravel) } };
    }

    static float Rise(float run, float degrees) => run * MathF.Tan(degrees * Maths.Deg2Rad);

    /// <summary>0 up to about 0, then x, with a round corner.</summary>
    static float Bend(float x) => x switch
    {
        < -3 => 0,
        > 3 => x,
        _ => (x + 3) * (x + 3) / 12,
    };

    SceneObject Half(int fromZ, Material material, bool isGravel)
    {
        // Paint begins at the corner of its object.
        var corner = IsPainted ? new Vector3(-RunOff, 0, fromZ) : Vector3.Zero;
        Vector3 At(float x, float z) => new Vector3(x, Height(x, z), z) - corner;

        List<Vertex> corners = [];
        for (var x = -RunOff; x < Length; x++)
        {
            for (var z = fromZ; z < fromZ + HalfWidth; z += 2)
            {
                var slot = SlotAt(x, z + 1, isGravel);
                AddTriangle(corners, slot, At(x, z), At(x, z + 2), At(x + 1, z));
                AddTriangle(corners, slot, At(x + 1, z), At(x, z + 2), At(x + 1, z + 2));
            }
        }

        var mesh = new Mesh(Name, [.. corners], [.. Enumerable.Range(0, corners.Count)]);
        var ground = IsPainted ? VehicleBindings.Painted : isGravel ? VehicleBindings.Gravel : null;
        var half = new SceneObject("Half") { Position = corner }.With(
            new MeshRenderer { Mesh = mesh, Material = material },
            new MeshCollider { Mesh = new(mesh.CopyPositions(), mesh.Indices), Material = ground });
        return IsPainted ? half.With(Paint(fromZ)) : half;
    }

    /// <summary>Road, gravel and nails on one half, a column for each metre of its length.</summary>
    Terrain Paint(int fromZ)
    {
        var weights = new float[HalfWidth / 2, Length + RunOff, 3];
        for (var row = 0; row < HalfWidth / 2; row++)
        {
            for (var column = 0; column < Length + RunOff; column++)
            {
                var layer = SlotAt(column - RunOff, fromZ + 2 * row + 1, isGravel: false) switch { Gravel => 1, Nails => 2, _ => 0 };
                weights[row, column, layer] = 1;
            }
        }
        return new() { Size = new(Length + RunOff, HalfWidth), Alphamap = weights };
    }

    int SlotAt(int x, int z, bool isGravel)
    {
        if (IsPainted && x >= FirstNails && x < FirstNails + 2) return Nails;
        if (IsPainted && MathF.Sin(x * 0.4f) * MathF.Cos(z * 0.5f) > 0.3f) return Gravel;
        if (Math.Abs(z) > RoadHalfWidth) return Grass;
        if (isGravel) return Gravel;
        return (x + RunOff) / StripeLength % 2 == 0 ? Road : Stripe;
    }

    static void AddTriangle(List<Vertex> corners, int slot, params ReadOnlySpan<Vector3> points)
    {
        var normal = Vector3.Cross(points[1] - points[0], points[2] - points[0]).Normalized();
        var openAndSunlit = new Color(0, 1, 1, 0);
        foreach (var point in points) corners.Add(new Vertex(point, normal, openAndSunlit, slot));
    }
}
