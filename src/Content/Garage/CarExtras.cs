namespace Hairpin.Content;

/// <summary>What a car has for prints and light alone, made to fit its body.</summary>
static class CarExtras
{
    public const string StripNode = "windscreen_strip", StripSurface = "strip";

    const float StripHeight = 0.13f, GroundClearance = 0.04f;

    /// <summary>A soft light on the ground, a little larger than the car.</summary>
    public static MeshRenderer GroundLight(Bounds body)
    {
        // Rings from the middle outwards: how far each lies beyond the sills, and how bright it is.
        (float Beyond, float Strength)[] rings = [(-0.35f, 0.55f), (-0.05f, 0.8f), (0.18f, 0.42f), (0.42f, 0.12f), (0.65f, 0)];
        const int Corners = 28;
        List<Vertex> vertices = [new(new(0, GroundClearance, 0), Vector3.UnitY, Color.White.WithAlpha(0.45f))];
        List<int> indices = [];
        foreach (var (ring, (beyond, strength)) in rings.Index())
        {
            for (var k = 0; k < Corners; k++)
            {
                var (sin, cos) = MathF.SinCos(MathF.Tau * k / Corners);
                // Between an ellipse and a box.
                var squared = MathF.Pow(MathF.Pow(MathF.Abs(sin), 5) + MathF.Pow(MathF.Abs(cos), 5), -0.2f);
                var at = new Vector3(sin * squared * (body.Extents.X + beyond), GroundClearance, cos * squared * (body.Extents.Z + beyond) + body.Center.Z);
                vertices.Add(new(at, Vector3.UnitY, Color.White.WithAlpha(strength)));
                int own = 1 + ring * Corners + k, next = 1 + ring * Corners + (k + 1) % Corners;
                indices.AddRange(ring == 0 ? [0, own, next] : [own - Corners, own, next, own - Corners, next, next - Corners]);
            }
        }
        var material = new Material("ground_light", Shading.Glow);
        return new() { Mesh = new("Ground light", [.. vertices], [.. indices], [material]) };
    }

    /// <summary>Foil along the upper edge of the windscreen; none on a car without a wide one.</summary>
    public static SceneObject? WindscreenStrip(Mesh body)
    {
        // Only the flat middle of the windscreen looks straight ahead and a little up.
        var pane = body.Vertices.ToArray()
            .Where(corner => body.Materials[corner.Slot].Name == CarSurfaces.Glass
                && MathF.Abs(corner.Normal.X) < 0.05f && corner.Normal is { Y: > 0, Z: > 0.25f })
            .Select(corner => corner.Position).ToList();
        if (pane.Count == 0) return null;

        var top = pane.Max(at => at.Y);
        var upperEdge = pane.Where(at => at.Y > top - 0.03f).ToList();
        var foot = pane.MinBy(at => at.Y);
        var width = 2 * upperEdge.Max(at => MathF.Abs(at.X));
        if (width < 0.5f) return null;

        var edge = new Vector3(0, top, upperEdge.Average(at => at.Z));
        var slope = MathF.Atan2(foot.Z - edge.Z, edge.Y - foot.Y) * Maths.Rad2Deg;
        var strip = new SceneObject(StripNode) { Angles = new(-slope, 0, 0) };
        strip.Transform.LocalPosition = edge + strip.Transform.LocalRotation.Rotate(new(0, -StripHeight / 2, 0.012f));
        return strip.With(new MeshRenderer { Mesh = Strip(width) });
    }

    static Mesh Strip(float width)
    {
        var (x, y) = (width / 2, StripHeight / 2);
        var material = new Material(StripSurface);
        material.SetColor(Material.BaseColor, Color.Hex(0x16242e));
        material.SetFloat(Material.Smoothness, 0.8f);
        Vertex[] corners = [.. new Vector3[] { new(-x, -y, 0), new(-x, y, 0), new(x, y, 0), new(x, -y, 0) }
            .Select(at => new Vertex(at, Vector3.UnitZ, Color.White))];
        return new("Windscreen strip", corners, [0, 2, 1, 0, 3, 2], [material]);
    }
}
