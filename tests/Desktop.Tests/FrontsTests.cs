/*
 * Moves an eye past a prop model and checks that the index list from Fronts holds each triangle
 * facing the eye, yet at most 85% of the mesh.
 */
namespace Hairpin.Desktop.Tests;

public class FrontsTests
{
    [Theory]
    [InlineData("chapel")]
    [InlineData("barn")]
    public void All_that_faces_a_moving_eye_is_drawn_and_little_else(string model)
    {
        var mesh = Model.Load("models/roads/props.glb.gz")[model].Mesh!;
        Fronts fronts = new(mesh);
        List<int> indices = [];
        for (var way = 0f; way < 20; way += 0.2f)
        {
            Vector3 eye = new(way - 10, 3 + way / 4, -9);
            // When HoldFor returns true, the list found for an earlier eye stays in use, so the
            // checks below test it against this eye too.
            if (!fronts.HoldFor([eye])) fronts.Find([eye], indices);

            var drawn = indices.Chunk(3).Select(triangle => (triangle[0], triangle[1], triangle[2])).ToHashSet();
            var facing = mesh.Indices.ToArray().Chunk(3).Where(triangle => Faces(mesh, triangle, eye)).ToList();
            Assert.All(facing, triangle => Assert.Contains((triangle[0], triangle[1], triangle[2]), drawn));
            Assert.InRange(drawn.Count, facing.Count, mesh.TriangleCount * 0.85);
        }
    }

    static bool Faces(Mesh mesh, int[] triangle, Vector3 eye)
    {
        var (a, b, c) = (mesh.Vertices[triangle[0]].Position, mesh.Vertices[triangle[1]].Position, mesh.Vertices[triangle[2]].Position);
        // Positive when the eye is on the side the triangle's normal points to; edge-on gives 0
        // and doesn't count.
        return Vector3.Dot(Vector3.Cross(b - a, c - a), eye - a) > 0;
    }
}
