namespace Hairpin.Desktop;

/// <summary>What meshes made of separate quads have in common.</summary>
static class Quads
{
    /// <summary>The corners of a quad, from -1 to 1.</summary>
    public static readonly Vector2[] Corners = [new(-1, -1), new(1, -1), new(1, 1), new(-1, 1)];

    public static int[] Indices(int quads) =>
        [.. Enumerable.Range(0, quads).SelectMany(quad => ((int[])[0, 1, 2, 0, 2, 3]).Select(corner => quad * 4 + corner))];

    public static Vertex At(this Vertex vertex, Vector2 corner) =>
        vertex with { U = corner.X < 0 ? byte.MinValue : byte.MaxValue, V = corner.Y < 0 ? byte.MinValue : byte.MaxValue };
}
