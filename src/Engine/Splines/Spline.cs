namespace Hairpin.Engine;

/// <summary>
/// A Catmull-Rom curve through points in its object's space. A place on it is a parameter from 0 to 1, shared evenly between the
/// points, or a distance along it; both are held within the curve. Answers are in the world, follow the object when it moves, and
/// come from a specimen too. Distances are measured in the object's own units.
/// </summary>
public sealed class Spline : Component
{
    const int StepsPerSegment = 16;

    readonly Vector3[] _points;

    public Spline(params IEnumerable<Vector3> points)
    {
        _points = [.. points];
        if (_points.Length < 2) throw new ArgumentException("A spline needs at least two points.", nameof(points));
    }

    /// <summary>In the object's space.</summary>
    public IReadOnlyList<Vector3> Points => _points;

    public int SegmentCount => _points.Length - 1;
    public float Length => Distances[^1];

    int Steps => SegmentCount * StepsPerSegment;

    /// <summary>How far along the curve each step lies.</summary>
    float[] Distances => field ??= Measure();

    /// <summary>Where each step lies.</summary>
    Vector3[] StepPoints => field ??= [.. Enumerable.Range(0, Steps + 1).Select(step => LocalPositionAt((float)step / Steps))];

    public Vector3 PositionAt(float parameter) => Transform.TransformPoint(LocalPositionAt(parameter));
    public Vector3 PositionAtDistance(float distance) => PositionAt(ToParameter(distance));

    /// <summary>The direction of travel, of length 1.</summary>
    public Vector3 TangentAt(float parameter) => Transform.TransformDirection(LocalTangentAt(parameter));

    public Vector3 TangentAtDistance(float distance) => TangentAt(ToParameter(distance));

    public Vector3 LocalPositionAt(float parameter)
    {
        var (start, linear, square, cubic, t) = SegmentAt(parameter);
        return start + t * (linear + t * (square + t * cubic));
    }

    public Vector3 LocalTangentAt(float parameter)
    {
        var (_, linear, square, cubic, t) = SegmentAt(parameter);
        return (linear + t * (2 * square + t * 3 * cubic)).Normalized();
    }

    public float ToDistance(float parameter)
    {
        var place = Maths.Clamp01(parameter) * Steps;
        var step = Math.Min((int)place, Steps - 1);
        return float.Lerp(Distances[step], Distances[step + 1], place - step);
    }

    public float ToParameter(float distance)
    {
        var found = Array.BinarySearch(Distances, distance);
        var step = Math.Clamp(found >= 0 ? found : ~found - 1, 0, Steps - 1);
        return (step + Maths.InverseLerp(Distances[step], Distances[step + 1], distance)) / Steps;
    }

    /// <summary>Where a curve that runs along the x axis, either way, has a world x.</summary>
    public float ParameterAtX(float worldX)
    {
        var way = Maths.Sign(PositionAt(1).X - PositionAt(0).X);
        var (low, high, middle) = (0f, 1f, 0f);
        for (var i = 0; i < 32; i++)
        {
            middle = (low + high) / 2;
            if ((PositionAt(middle).X - worldX) * way < 0) low = middle;
            else high = middle;
        }
        return middle;
    }

    /// <summary>Where the curve comes closest to a point in the world.</summary>
    public float NearestParameter(Vector3 worldPoint)
    {
        var point = Transform.InverseTransformPoint(worldPoint);
        var (nearest, leastGap) = (0f, float.MaxValue);
        var points = StepPoints;
        for (var step = 0; step < points.Length - 1; step++)
        {
            var (from, to) = (points[step], points[step + 1]);
            var share = Maths.InverseLerp(0, Vector3.DistanceSquared(from, to), Vector3.Dot(point - from, to - from));
            var gap = Vector3.DistanceSquared(point, Vector3.Lerp(from, to, share));
            if (gap < leastGap) (nearest, leastGap) = ((step + share) / Steps, gap);
        }
        return nearest;
    }

    (Vector3 Start, Vector3 Linear, Vector3 Square, Vector3 Cubic, float T) SegmentAt(float parameter)
    {
        var place = Maths.Clamp01(parameter) * SegmentCount;
        var index = Math.Min((int)place, SegmentCount - 1);
        var (start, end) = (_points[index], _points[index + 1]);

        // Beyond its ends the curve is thought to go on straight, so that two splines which end in one line meet without a kink.
        var before = index > 0 ? _points[index - 1] : 2 * start - end;
        var after = index + 1 < SegmentCount ? _points[index + 2] : 2 * end - start;
        var (leaving, arriving, chord) = ((end - before) / 2, (after - start) / 2, end - start);
        return (start, leaving, 3 * chord - 2 * leaving - arriving, leaving + arriving - 2 * chord, place - index);
    }

    float[] Measure()
    {
        var distances = new float[Steps + 1];
        var from = _points[0];
        for (var step = 1; step <= Steps; step++)
        {
            var to = LocalPositionAt((float)step / Steps);
            distances[step] = distances[step - 1] + Vector3.Distance(from, to);
            from = to;
        }
        return distances;
    }
}
