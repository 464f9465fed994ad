namespace Hairpin.Content;

/// <summary>Red brake calipers, to be seen between the spokes of the fast cars.</summary>
static class CarBrakes
{
    /// <summary>Shares of the wheel's radius, and half the degrees that a caliper reaches round the disc.</summary>
    const float Inner = 0.3f, Outer = 0.56f, HalfArc = 38;

    const int Steps = 8;

    static readonly Material Red = new("caliper");

    static CarBrakes()
    {
        Red.SetColor(Material.BaseColor, Color.Hex(0xd4231c));
        Red.SetFloat(Material.Smoothness, 0.7f);
    }

    public static bool AreSeenOn(CarType type) => type is CarType.PS_007 or CarType.PS_009 or CarType.PS_012;

    public static SceneObject Caliper(DVK_WheelCollider wheel, CarModel.Wheel size) =>
        new SceneObject($"Caliper_{size.Name}") { Position = size.Hub }.With(
            new MeshRenderer { Mesh = Shape(size), Material = Red }, new DVK_Caliper { wheelCollider = wheel });

    /// <summary>A block bent round the hub, behind it on a front wheel and ahead of it on a rear one.</summary>
    static Mesh Shape(CarModel.Wheel size)
    {
        List<Vertex> corners = [];
        float outside = MathF.Sign(size.X) * size.Width * 0.3f, inside = 0;
        float middle = size.IsFront ? 180 : 0;
        for (var i = 0; i < Steps; i++)
        {
            Vector3 At(float share, float x, int step)
            {
                var (sin, cos) = MathF.SinCos((middle + HalfArc * (2f * step / Steps - 1)) * Maths.Deg2Rad);
                return new(x, sin * share * size.Radius, cos * share * size.Radius);
            }
            AddQuad(At(Inner, outside, i), At(Outer, outside, i), At(Outer, outside, i + 1), At(Inner, outside, i + 1));
            AddQuad(At(Outer, outside, i), At(Outer, inside, i), At(Outer, inside, i + 1), At(Outer, outside, i + 1));
            AddQuad(At(Inner, inside, i), At(Inner, outside, i), At(Inner, outside, i + 1), At(Inner, inside, i + 1));
        }
        foreach (var end in (int[])[0, Steps])
        {
            var (sin, cos) = MathF.SinCos((middle + HalfArc * (2f * end / Steps - 1)) * Maths.Deg2Rad);
            Vector3 At(float share, float x) => new(x, sin * share * size.Radius, cos * share * size.Radius);
            AddQuad(At(Inner, outside), At(Inner, inside), At(Outer, inside), At(Outer, outside));
        }
        return new("Caliper", [.. corners], [.. Enumerable.Range(0, corners.Count)]);

        // Seen from both sides, so that it doesn't matter which way round it is.
        void AddQuad(Vector3 a, Vector3 b, Vector3 c, Vector3 d)
        {
            AddTriangles(a, b, c, d);
            AddTriangles(d, c, b, a);
        }

        void AddTriangles(Vector3 a, Vector3 b, Vector3 c, Vector3 d)
        {
            var normal = Vector3.Cross(b - a, c - a).Normalized();
            foreach (var point in (ReadOnlySpan<Vector3>)[a, b, c, a, c, d]) corners.Add(new(point, normal, Color.White));
        }
    }
}
