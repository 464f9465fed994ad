namespace Hairpin.Game;

/// <summary>
/// The road as the map draws it, in canvas units with y up: it always rises, and turns at every sign, so that the sign can stand
/// outside the bend. A share of the mountain's length is the same share of the road's height.
/// </summary>
public sealed class MapPath
{
    const float RiseOfALeg = 150;
    const float Rounding = 0.24f;
    const int StepsOfABend = 16;

    static readonly Vector2 Foot = new(170, 270);
    static readonly Vector2 Summit = new(540, 1490);

    readonly List<Vector2> _points = [Foot];

    /// <param name="bends">The shares, between 0 and 1, at which it must turn.</param>
    public MapPath(IEnumerable<float> bends)
    {
        List<Vector2> corners = [Foot];
        foreach (var height in bends.Append(1).Distinct().Order().Select(HeightOf))
        {
            var from = corners[^1].Y;
            var legs = Math.Max(1, (int)MathF.Round((height - from) / RiseOfALeg));
            for (var leg = 1; leg <= legs; leg++) corners.Add(Corner(float.Lerp(from, height, (float)leg / legs), corners.Count));
        }
        corners[^1] = Summit;

        for (var i = 1; i < corners.Count - 1; i++) AddBend(corners[i - 1], corners[i], corners[i + 1]);
        _points.Add(Summit);
    }

    public IReadOnlyList<Vector2> Points => _points;

    /// <summary>The point for a share of the mountain's length; the foot or the summit beyond 0 and 1.</summary>
    public Vector2 At(float share)
    {
        var (from, to) = LegAt(share);
        return Vector2.Lerp(from, to, Maths.InverseLerp(from.Y, to.Y, HeightOf(share)));
    }

    public bool RunsRightAt(float share) => LegAt(share) is var (from, to) && to.X >= from.X;

    static float HeightOf(float share) => Maths.Lerp(Foot.Y, Summit.Y, share);

    // The mountain narrows towards its top, and the signs need room beside the road.
    static Vector2 Corner(float height, int index) =>
        new(Summit.X + (index % 2 == 1 ? 1 : -1) * Maths.Lerp(240, 130, MathF.Pow(Maths.InverseLerp(Foot.Y, Summit.Y, height), 2)), height);

    (Vector2 From, Vector2 To) LegAt(float share)
    {
        var next = 1;
        while (next < _points.Count - 1 && _points[next].Y < HeightOf(share)) next++;
        return (_points[next - 1], _points[next]);
    }

    void AddBend(Vector2 before, Vector2 corner, Vector2 after)
    {
        var (enter, leave) = (Vector2.Lerp(corner, before, Rounding), Vector2.Lerp(corner, after, Rounding));
        for (var step = 0; step <= StepsOfABend; step++)
        {
            var t = (float)step / StepsOfABend;
            _points.Add(Vector2.Lerp(Vector2.Lerp(enter, corner, t), Vector2.Lerp(corner, leave, t), t));
        }
    }
}
