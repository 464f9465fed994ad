/*
 * Loads real models from the content folder and checks what the reader makes of them: which way
 * triangles face, where the axes point, how parts hang together, and how damage is reported.
 * Facing is measured by ShareFacingItsNormals, which both the loading and the joining test use.
 * The damage cases bypass Model.Load and hand altered bytes straight to ModelReader.
 */
namespace Hairpin.Engine.Tests;

public class ModelTests
{
    const string Car = "models/cars/PS_002.glb", Road = "models/roads/RP_Base.glb.gz";

    public static TheoryData<string, string> Damages => new()
    {
        { Car, "empty" }, { Car, "cut short" }, { Car, "header overwritten" }, { Car, "end overwritten" }, { Road, "cut short" },
    };

    [Theory]
    [InlineData(Car, "body")]
    [InlineData(Road, "ground_1")]
    public void Triangles_still_face_outwards_after_mirroring(string file, string node) =>
        Assert.InRange(ShareFacingItsNormals(Model.Load(file)[node].Mesh!), 0.97, 1);

    [Fact]
    public void A_car_looks_along_z_with_its_right_towards_x_and_its_wheels_round_their_hubs()
    {
        var car = Model.Load(Car);

        Assert.True(car["wheel_fr"].Position is { X: > 0.5f, Z: > 0.5f });
        Assert.Same(car["wheel_fr"], car["tyre_fr"].Parent);
        // The mesh has to be centred on its own origin, or the tyre would swing round the hub
        // instead of spinning.
        Assert.InRange(car["tyre_fr"].Mesh!.Bounds.Center.Length(), 0, 0.05f);
        Assert.Contains(car["body"].Mesh!.Materials, material => material.Name == "glass");
    }

    [Fact]
    public void Joined_parts_keep_their_materials_and_a_mirrored_one_is_not_inside_out()
    {
        var (body, tyre) = (Model.Load(Car)["body"].Mesh!, Model.Load(Car)["tyre_fr"].Mesh!);

        // A scale of -1 on one axis reverses the winding of the triangles, so Join has to turn
        // them back for the tyre.
        var joined = Mesh.Join("Car", [(body, Matrix4x4.Identity), (tyre, Matrix4x4.CreateScale(-1, 1, 1))]);

        Assert.Equal([.. MaterialsOf(body), .. MaterialsOf(tyre)], MaterialsOf(joined));
        Assert.Distinct(joined.Materials.Select(material => material.Name));
        Assert.InRange(ShareFacingItsNormals(joined), 0.97, 1);
    }

    [Theory, MemberData(nameof(Damages))]
    public void A_damaged_model_is_named_in_a_sentence(string file, string damage)
    {
        var bytes = File.ReadAllBytes(ContentFiles.PathOf(file));
        // Overwriting keeps the length: bytes 40 to 139 become zero, or the last 2000 become 0xff.
        bytes = damage switch
        {
            "empty" => [],
            "cut short" => bytes[..(bytes.Length / 2)],
            "header overwritten" => [.. bytes[..40], .. new byte[100], .. bytes[140..]],
            _ => [.. bytes[..^2000], .. Enumerable.Repeat((byte)0xff, 2000)],
        };

        var error = Assert.Throws<ReadableException>(() => ModelReader.Read(file, bytes));

        Assert.Contains(file, error.Message);
    }

    /// <summary>
    /// Gives one name per vertex, so a slot that wasn't shifted in the joined mesh shows up.
    /// </summary>
    static List<string> MaterialsOf(Mesh mesh) => [.. mesh.Vertices.ToArray().Select(vertex => mesh.Materials[vertex.Slot].Name)];

    static double ShareFacingItsNormals(Mesh mesh) => mesh.Indices.ToArray().Chunk(3).Average(corners =>
    {
        // The cross product of two edges gives the side the winding faces. A triangle without area
        // yields 0 and counts as right.
        Vertex a = mesh.Vertices[corners[0]], b = mesh.Vertices[corners[1]], c = mesh.Vertices[corners[2]];
        return Vector3.Dot(Vector3.Cross(b.Position - a.Position, c.Position - a.Position), a.Normal + b.Normal + c.Normal) >= 0 ? 1 : 0;
    });
}
