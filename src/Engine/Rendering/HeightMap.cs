namespace Hairpin.Engine;

/// <summary>Ground as a grid of heights, one a square metre. The real ground is nowhere lower.</summary>
public sealed class HeightMap
{
    /// <summary>The height where there is no ground, and near its sides.</summary>
    public const float None = float.NegativeInfinity;

    readonly float[] _heights;
    readonly int _left, _near, _length, _width;

    /// <param name="ground">Meshes that join without a gap, and go on before and behind.</param>
    public HeightMap(IReadOnlyCollection<Mesh> ground)
    {
        var bounds = ground.Aggregate(ground.First().Bounds, (all, mesh) => all.Including(mesh.Bounds));
        (_left, _near) = ((int)MathF.Round(bounds.Min.X), (int)MathF.Floor(bounds.Min.Z));
        (_length, _width) = ((int)MathF.Round(bounds.Max.X) - _left, (int)MathF.Ceiling(bounds.Max.Z) - _near);

        var lowest = new float[_length * _width];
        Array.Fill(lowest, float.PositiveInfinity);
        foreach (var mesh in ground) Lower(lowest, mesh);
        for (var i = 0; i < lowest.Length; i++) lowest[i] = float.IsFinite(lowest[i]) ? lowest[i] : None;
        _heights = LowestAround(lowest);
    }

    public float At(float x, float z)
    {
        int column = (int)MathF.Floor(x) - _left, row = (int)MathF.Floor(z) - _near;
        return (uint)column < (uint)_length && (uint)row < (uint)_width ? _heights[column * _width + row] : None;
    }

    void Lower(float[] lowest, Mesh mesh)
    {
        var vertices = mesh.Vertices;
        var indices = mesh.Indices;
        for (var i = 0; i < indices.Length; i += 3)
        {
            var triangle = Bounds.Around([vertices[indices[i]].Position, vertices[indices[i + 1]].Position, vertices[indices[i + 2]].Position]);
            int lastColumn = Math.Min((int)triangle.Max.X - _left, _length - 1), lastRow = Math.Min((int)MathF.Floor(triangle.Max.Z) - _near, _width - 1);
            for (var column = Math.Max((int)triangle.Min.X - _left, 0); column <= lastColumn; column++)
            {
                for (var row = (int)MathF.Floor(triangle.Min.Z) - _near; row <= lastRow; row++)
                {
                    ref var height = ref lowest[column * _width + row];
                    height = MathF.Min(height, triangle.Min.Y);
                }
            }
        }
    }

    /// <summary>Of each square and those beside it, so that a ray between two that are looked up hits no lower ground.</summary>
    float[] LowestAround(float[] lowest)
    {
        var around = new float[lowest.Length];
        for (var column = 0; column < _length; column++)
        {
            for (var row = 0; row < _width; row++)
            {
                var height = row == 0 || row == _width - 1 ? None : float.PositiveInfinity;
                for (var x = Math.Max(column - 1, 0); x <= Math.Min(column + 1, _length - 1); x++)
                {
                    for (var z = Math.Max(row - 1, 0); z <= Math.Min(row + 1, _width - 1); z++)
                        height = MathF.Min(height, lowest[x * _width + z]);
                }
                around[column * _width + row] = height;
            }
        }
        return around;
    }
}
