/*
 * Holds Skyline against an exact calculation with the triangles of road models. A piece of road is
 * put into the scene, the skyline looks from an eye above it, and each point it calls hidden must
 * have a triangle between itself and that eye. The reverse isn't demanded: a covered point may be
 * taken for visible.
 */
namespace Hairpin.Desktop.Tests;

public class SkylineTests
{
    [Theory]
    [InlineData("RP_010", 30)]
    [InlineData("RP_023", 30)]
    [InlineData("RP_07", 60)]
    public void What_the_ground_hides_cannot_be_seen(string key, float along)
    {
        using var game = GameHost.Bare();
        var ground = GroundOf(key);
        var piece = Scene.Active.Add(new SceneObject("Piece") { Position = new(500, 60, 3), Components = { new Relief(new(ground)) } });
        var corners = ground.SelectMany(Corners).ToArray();
        // The eye is 1.5 above the highest corner within 2 of this spot, measured flat, as Y is
        // set to 0.
        var eye = new Vector3(2, corners.Where(corner => Vector3.Distance(corner with { Y = 0 }, new(2, 0, -6)) < 2).Max(corner => corner.Y) + 1.5f, -6);
        Skyline skyline = new();
        skyline.Look(piece.Transform.Position + eye, Vector3.UnitX, new(0.3f, 150));

        var random = new Random(1);
        // The points float 0.1 to 3.1 above corners of the ground. The skyline gets them in world
        // coordinates, while the check below stays in those of the piece.
        var hidden = random.GetItems(corners, 3000).Select(corner => corner + Vector3.UnitY * (0.1f + 3 * random.NextSingle()))
            .Where(point => skyline.Hides(piece.Transform.Position + point, 0.01f, piece.Transform.Position.Y + point.Y)).ToList();

        // Without a least number, a skyline that hides nothing would pass.
        Assert.True(hidden.Count > along, $"only {hidden.Count}");
        Assert.All(hidden, point => Assert.True(corners.Chunk(3).Any(triangle => Crosses(triangle, eye, point)), $"{point} is in view from {eye}"));
    }

    [Fact]
    public void A_road_far_above_hides_nothing_of_what_is_filmed_below_it()
    {
        using var game = GameHost.Bare();
        Scene.Active.Add(new SceneObject("Piece") { Components = { new Relief(new(GroundOf("RP_010"))) } });
        Skyline skyline = new();
        skyline.Look(new(2, -2000, 0), Vector3.UnitX, new(0.3f, 150));
        Assert.False(skyline.Hides(new(12, -2000, 0), radius: 1, top: -1999));
    }

    static List<Mesh> GroundOf(string key) =>
        [.. Model.Load($"models/roads/{key}.glb.gz").Nodes.Where(node => node.Name.StartsWith("ground")).Select(node => node.Mesh!)];

    static IEnumerable<Vector3> Corners(Mesh mesh)
    {
        foreach (var index in mesh.Indices.ToArray()) yield return mesh.Vertices[index].Position;
    }

    /// <summary>Whether the way from one point to another leads through a triangle.</summary>
    static bool Crosses(Vector3[] triangle, Vector3 from, Vector3 to)
    {
        // Seen from the start, u, v and w have no opposite signs if the line passes inside all
        // three edges. The quotient tells how far along the way the plane is met, 0.25 for a plane
        // at 2 of 8; on a way parallel to the plane it is infinite or NaN, which fails the test.
        var (a, b, c, way) = (triangle[0] - from, triangle[1] - from, triangle[2] - from, to - from);
        var (u, v, w) = (Vector3.Dot(way, Vector3.Cross(a, b)), Vector3.Dot(way, Vector3.Cross(b, c)), Vector3.Dot(way, Vector3.Cross(c, a)));
        var normal = Vector3.Cross(b - a, c - a);
        return MathF.Min(u, MathF.Min(v, w)) * MathF.Max(u, MathF.Max(v, w)) >= 0 && Vector3.Dot(normal, a) / Vector3.Dot(normal, way) is > 0 and < 1;
    }
}
