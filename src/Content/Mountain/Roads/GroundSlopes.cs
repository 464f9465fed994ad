namespace Hairpin.Content;

/// <summary>Finds how the ground rises where props throw their shade.</summary>
static class GroundSlopes
{
    /// <summary>From a prop's foot to where the rise is measured.</summary>
    const float Step = 1;

    /// <summary>What stands further from the ground than this hangs, flies or lies under a bridge.</summary>
    const float Foothold = 0.7f;

    /// <summary>Along the shade, from the foot, and across the shade. Null where there is no ground under it.</summary>
    public static Vector3?[] At(Vector3[] feet, IEnumerable<Mesh> ground)
    {
        var away = new Vector2(Prop.AwayFromSun.X, Prop.AwayFromSun.Z) * Step;
        Vector2[] steps = [default, away, -away, new(-away.Y, away.X), new(away.Y, -away.X)];
        var heights = HeightsAt([.. feet.SelectMany(foot => steps.Select(step => new Vector2(foot.X, foot.Z) + step))], ground);
        return [.. feet.Select((foot, index) =>
        {
            var around = heights.AsSpan(index * steps.Length, steps.Length);
            var rise = new Vector3(Rise(around[0], around[1], around[2]), around[0] - foot.Y, Rise(around[0], around[3], around[4]));
            return MathF.Abs(rise.Y) < Foothold && float.IsFinite(rise.X + rise.Z) ? rise : default(Vector3?);
        })];
    }

    /// <summary>A piece's ground ends at its joints. There only one side counts.</summary>
    static float Rise(float here, float ahead, float behind) =>
        !float.IsFinite(ahead) ? (here - behind) / Step
        : !float.IsFinite(behind) ? (ahead - here) / Step
        : (ahead - behind) / Step / 2;

    static float[] HeightsAt(Vector2[] points, IEnumerable<Mesh> ground)
    {
        var heights = new float[points.Length];
        Array.Fill(heights, float.NaN);
        var byMetre = points.Index().ToLookup(point => (int)MathF.Floor(point.Item.X), point => point.Index);
        foreach (var mesh in ground)
        {
            var vertices = mesh.Vertices;
            var indices = mesh.Indices;
            for (var i = 0; i < indices.Length; i += 3)
            {
                Vector3 a = vertices[indices[i]].Position, b = vertices[indices[i + 1]].Position, c = vertices[indices[i + 2]].Position;
                float first = MathF.Min(a.X, MathF.Min(b.X, c.X)), last = MathF.Max(a.X, MathF.Max(b.X, c.X));
                for (var metre = (int)MathF.Floor(first); metre <= last; metre++)
                {
                    foreach (var point in byMetre[metre])
                    {
                        if (HeightAt(points[point], a, b, c) is { } height && !(heights[point] > height)) heights[point] = height;
                    }
                }
            }
        }
        return heights;
    }

    /// <summary>Null beside the triangle.</summary>
    static float? HeightAt(Vector2 point, Vector3 a, Vector3 b, Vector3 c)
    {
        var area = (b.X - a.X) * (c.Z - a.Z) - (c.X - a.X) * (b.Z - a.Z);
        var toB = ((point.X - a.X) * (c.Z - a.Z) - (c.X - a.X) * (point.Y - a.Z)) / area;
        var toC = ((b.X - a.X) * (point.Y - a.Z) - (point.X - a.X) * (b.Z - a.Z)) / area;
        return toB >= 0 && toC >= 0 && toB + toC <= 1 ? a.Y + toB * (b.Y - a.Y) + toC * (c.Y - a.Y) : null;
    }
}
