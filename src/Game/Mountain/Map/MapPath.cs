namespace Hairpin.Game;

/// <summary>Where a mountain stands on its picture, in canvas units with y down, and how far its road reaches to either side.</summary>
/// <param name="Narrowing">At 1 the mountain is a cone; above that it narrows only near its top.</param>
public sealed record MapGround(Vector2 Foot, Vector2 Summit, float ReachBelow, float ReachAbove, float RiseOfALeg, float Narrowing);

/// <summary>
/// The road as the map draws it, in canvas units with y down. It always rises, and it turns at every sign, so that the sign can stand
/// outside the bend. A share of the mountain's length is the same share of the road's height.
/// </summary>
public sealed class MapPath
{
    /// <summary>The share of a leg that a bend takes at each of its ends.</summary>
    const float Rounding = 0.2f;

    const int StepsOfABend = 16;
    const int Steps = 500;

    readonly MapGround _ground;
    readonly Vector2[] _points;

    /// <param name="bends">The shares, between 0 and 1, at which it must turn.</param>
    public MapPath(MapGround ground, IEnumerable<float> bends)
    {
        _ground = ground;
        var corners = CornersFor(bends);
        var bendPoints = Enumerable.Range(1, corners.Count - 2).SelectMany(i => Bend(corners[i - 1], corners[i], corners[i + 1]));
        _points = EvenlyAlong([ground.Foot, .. bendPoints, ground.Summit]);
    }

    /// <summary>From the foot to the summit, equally far apart.</summary>
    public IReadOnlyList<Vector2> Points => _points;

    /// <summary>How far along the drawn road, from 0 to 1, a share of the mountain's length lies.</summary>
    public float Along(float share)
    {
        var height = HeightOf(share);
        var next = Array.FindIndex(_points, 1, point => point.Y <= height);
        return next < 0 ? 1 : (next - 1 + Maths.InverseLerp(_points[next - 1].Y, _points[next].Y, height)) / Steps;
    }

    public Vector2 PointAt(float along)
    {
        var step = StepAt(along);
        return Vector2.Lerp(_points[step], _points[step + 1], along * Steps - step);
    }

    /// <summary>Like <see cref="PointAt"/>, but it cuts each bend by some canvas units, and so keeps away from the sign there.</summary>
    public Vector2 PointInsideBendsAt(float along, float cut)
    {
        var roadLength = Steps * Vector2.Distance(_points[0], _points[1]);
        var reach = MathF.Min(cut / roadLength, MathF.Min(along, 1 - along));
        return (PointAt(along - reach) + PointAt(along + reach)) / 2;
    }

    public bool RunsRightAt(float along) => _points[StepAt(along) + 1].X >= _points[StepAt(along)].X;

    static int StepAt(float along) => Math.Clamp((int)(along * Steps), 0, Steps - 1);

    float HeightOf(float share) => Maths.Lerp(_ground.Foot.Y, _ground.Summit.Y, share);

    /// <summary>A zigzag from foot to summit with a corner at every bend, and more where those lie far apart.</summary>
    List<Vector2> CornersFor(IEnumerable<float> bends)
    {
        List<Vector2> corners = [_ground.Foot];
        foreach (var height in bends.Append(1).Select(HeightOf).Where(height => height < _ground.Foot.Y).Distinct().OrderDescending())
        {
            var from = corners[^1].Y;
            var legs = Math.Max(1, (int)MathF.Round((from - height) / _ground.RiseOfALeg));
            for (var leg = 1; leg <= legs; leg++) corners.Add(Corner(float.Lerp(from, height, (float)leg / legs), corners.Count));
        }
        corners[^1] = _ground.Summit;
        return corners;
    }

    /// <summary>Right and left in turn. The mountain narrows towards its top, and the signs need room beside the road.</summary>
    Vector2 Corner(float height, int index)
    {
        var up = Maths.InverseLerp(_ground.Foot.Y, _ground.Summit.Y, height);
        var reach = Maths.Lerp(_ground.ReachBelow, _ground.ReachAbove, MathF.Pow(up, _ground.Narrowing));
        return new(_ground.Summit.X + (index % 2 == 1 ? reach : -reach), height);
    }

    static IEnumerable<Vector2> Bend(Vector2 before, Vector2 corner, Vector2 after)
    {
        var (enter, leave) = (Vector2.Lerp(corner, before, Rounding), Vector2.Lerp(corner, after, Rounding));
        for (var step = 0; step <= StepsOfABend; step++)
        {
            var t = (float)step / StepsOfABend;
            yield return Vector2.Lerp(Vector2.Lerp(enter, corner, t), Vector2.Lerp(corner, leave, t), t);
        }
    }

    static Vector2[] EvenlyAlong(Vector2[] line)
    {
        float[] lengths = [.. line.Zip(line.Skip(1), Vector2.Distance)];
        var stride = lengths.Sum() / Steps;
        var points = new Vector2[Steps + 1];
        var (piece, along) = (0, 0f);
        for (var step = 0; step <= Steps; step++, along += stride)
        {
            while (piece < lengths.Length - 1 && along > lengths[piece]) along -= lengths[piece++];
            points[step] = Vector2.Lerp(line[piece], line[piece + 1], along / lengths[piece]);
        }
        return points;
    }
}
