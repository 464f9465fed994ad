using System.Runtime.InteropServices;

namespace Hairpin.Desktop;

/// <summary>
/// The part of the far land that the camera can see over the mountain, as one mesh. The land moves with the eye, and the camera hardly
/// turns during a drive, so it is seldom cut anew.
/// </summary>
sealed class HorizonCut
{
    /// <summary>How far, in radians, the cut reaches beyond each side of the picture.</summary>
    const float Margin = 0.05f;

    const float DepthStep = 2;

    /// <summary>How far, as a slope, the cut reaches below the skyline.</summary>
    const float SkylineMargin = 0.06f;

    const int FramesUnderSkyline = 40;
    const int BelowSkyline = 1 << 4;

    readonly Vector3[] _sides = new Vector3[4];
    readonly List<Vertex> _vertices = [];
    readonly List<int> _indices = [];
    readonly List<(int Beyond, int Copy)> _corners = [];
    readonly Mesh _mesh = new("Horizon");
    readonly float[] _skyline = new float[Skyline.Directions];
    IReadOnlyList<Mesh>? _land;
    long _frame;

    /// <summary>From the eye, in whole steps: the land sinks too slowly for more.</summary>
    Vector3 _origin;

    public Mesh For(View view)
    {
        var origin = new Vector3(0, -MathF.Round(Atmosphere.LandDepth / DepthStep) * DepthStep, 0);
        var holds = _land == view.Atmosphere.Horizon && _origin == origin;
        for (var i = 0; i < _sides.Length; i++) holds &= Vector3.Distance(_sides[i], view.Sides[i].Normal) < Margin;
        if (holds && HoldsUnder(view.Skyline, isOld: view.Frame - _frame > FramesUnderSkyline)) return _mesh;

        (_land, _origin) = (view.Atmosphere.Horizon, origin);
        for (var i = 0; i < _sides.Length; i++) _sides[i] = view.Sides[i].Normal;
        for (var i = 0; i < _skyline.Length; i++) _skyline[i] = view.Skyline.Behind(i) - SkylineMargin;
        _frame = view.Frame;
        _vertices.Clear();
        _indices.Clear();
        for (var i = 0; i < _land.Count; i++) Cut(_land[i]);
        _mesh.Set(CollectionsMarshal.AsSpan(_vertices), CollectionsMarshal.AsSpan(_indices));
        return _mesh;
    }

    /// <summary>Whether the mountain still hides what it did. Where it hides more by now, that can wait.</summary>
    bool HoldsUnder(Skyline skyline, bool isOld)
    {
        for (var i = 0; i < _skyline.Length; i++)
        {
            var risen = skyline.Behind(i) - _skyline[i];
            if (risen < 0 || (isOld && risen > 2 * SkylineMargin)) return false;
        }
        return true;
    }

    void Cut(Mesh slice)
    {
        var (centre, extents) = (_origin + slice.Bounds.Center, slice.Bounds.Extents);
        foreach (var side in _sides)
        {
            if (Vector3.Dot(side, centre) + Vector3.Dot(Vector3.Abs(side), extents) < -Margin * (centre.Length() + extents.Length()))
                return;
        }

        _corners.Clear();
        foreach (ref readonly var vertex in slice.Vertices) _corners.Add((SidesBeyond(_origin + vertex.Position), -1));

        var corners = CollectionsMarshal.AsSpan(_corners);
        var indices = slice.Indices;
        for (var i = 0; i < indices.Length; i += 3)
        {
            if ((corners[indices[i]].Beyond & corners[indices[i + 1]].Beyond & corners[indices[i + 2]].Beyond) != 0) continue;

            foreach (var index in indices.Slice(i, 3))
            {
                if (corners[index].Copy < 0)
                {
                    corners[index].Copy = _vertices.Count;
                    _vertices.Add(slice.Vertices[index]);
                }
                _indices.Add(corners[index].Copy);
            }
        }
    }

    /// <summary>One bit for each side of the picture that the point lies beyond, and one if the mountain hides it.</summary>
    int SidesBeyond(Vector3 point)
    {
        var bits = 0;
        var limit = -Margin * point.Length();
        for (var i = 0; i < _sides.Length; i++) bits |= Vector3.Dot(_sides[i], point) < limit ? 1 << i : 0;
        return IsBelowSkyline(point) ? bits | BelowSkyline : bits;
    }

    bool IsBelowSkyline(Vector3 point)
    {
        var direction = Skyline.DirectionOf(point);
        var slope = point.Y / new Vector2(point.X, point.Z).Length();
        return slope < _skyline[direction] && slope < _skyline[(direction + 1) % _skyline.Length];
    }
}
