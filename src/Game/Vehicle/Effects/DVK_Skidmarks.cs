namespace Hairpin.Game;

/// <summary>The tyre marks on one kind of surface, as one mesh in world space. New marks take the place of the oldest.</summary>
public sealed class DVK_Skidmarks : Component
{
    /// <summary>A wheel that got further than this between two marks was put there. Nothing joins them.</summary>
    const float LongestSegment = 10;

    /// <summary>The marks on one spot add up to no more, or a wall on which a car has spun for long would be black.</summary>
    const float MostIntensity = 1.2f;

    /// <summary>Sections this close lie on one spot. Those of one trail are further apart.</summary>
    const float SpotRadius = 0.25f;

    readonly Mesh _mesh = new("Skidmarks");
    MarkSection[] _sections = [];
    Vertex[] _vertices = [];
    int[] _indices = [];
    bool _updated;

    /// <summary>A cut across a trail. The first of a trail, whose last index is -1, has no direction yet, and so no edges.</summary>
    readonly record struct MarkSection(Vector3 Position, Vertex Left, Vertex Right, float Intensity, int LastIndex);

    public int maxMarks { get; init; } = 1024;
    public float groundOffset { get; init; } = 0.02f;

    /// <summary>A point whose squared distance from the last one of its trail is less than this is dropped.</summary>
    public float minDistance { get; init; } = 0.1f;

    /// <summary>All sections written since the last cleaning.</summary>
    public int numMarks { get; private set; }

    /// <summary>Continues the trail that ends at <paramref name="lastIndex"/>, or begins one for -1, and returns its new end.</summary>
    public int AddSkidMark(Vector3 position, Vector3 normal, float intensity, float width, int lastIndex)
    {
        if (intensity < 0 || normal == Vector3.Zero) return -1;

        position += normal * groundOffset;
        if (!IsKept(lastIndex)) return Append(new MarkSection { Position = position, LastIndex = -1 }, last: null);

        var last = _sections[lastIndex % maxMarks];
        var way = position - last.Position;
        if (way.LengthSquared() < minDistance) return lastIndex;

        var side = Vector3.Cross(way, normal).Normalized() * (width / 2);
        intensity = MathF.Min(Maths.Clamp01(intensity), IntensityLeftAt(position));
        var colour = Color.White.WithAlpha(last.LastIndex < 0 ? 0 : intensity);            // a trail fades in
        var section = new MarkSection(
            position, new(position + side, normal, colour), new(position - side, normal, colour), intensity, lastIndex);
        return Append(section, last.LastIndex >= 0 && way.Length() < LongestSegment ? last : null);
    }

    public void Clean()
    {
        numMarks = 0;
        _updated = true;
    }

    protected override void Created()
    {
        _sections = new MarkSection[maxMarks];
        _vertices = new Vertex[maxMarks * 4];
        int[] twoTriangles = [0, 2, 1, 2, 3, 1];
        _indices = [.. Enumerable.Range(0, maxMarks).SelectMany(quad => twoTriangles.Select(corner => quad * 4 + corner))];
        Transform.SetPose(Vector3.Zero, Quaternion.Identity);
        SceneObject.Require<MeshRenderer>().Mesh = _mesh;
    }

    protected override void LateFrame()
    {
        if (!_updated) return;

        _updated = false;
        var count = Math.Min(numMarks, maxMarks);
        _mesh.Set(_vertices.AsSpan(0, count * 4), _indices.AsSpan(0, count * 6));
    }

    /// <summary>Whether a section has been written, and neither cleaned away nor written over since.</summary>
    bool IsKept(int index) => index >= 0 && index < numMarks && index > numMarks - maxMarks;

    float IntensityLeftAt(Vector3 position)
    {
        var left = MostIntensity;
        foreach (ref readonly var section in _sections.AsSpan(0, Math.Min(numMarks, maxMarks)))
        {
            if (Vector3.DistanceSquared(section.Position, position) < SpotRadius * SpotRadius) left -= section.Intensity;
        }
        return MathF.Max(left, 0);
    }

    /// <summary>Writes a section over the oldest, and the quad that joins it to the last. Returns its index.</summary>
    int Append(MarkSection section, MarkSection? last)
    {
        int place = numMarks % maxMarks, overwritten = numMarks - maxMarks;
        _sections[place] = section;
        if (last is { } from) ((ReadOnlySpan<Vertex>)[from.Left, from.Right, section.Left, section.Right]).CopyTo(QuadAt(place));
        else Hide(place);
        for (var i = 0; overwritten >= 0 && i < maxMarks; i++)
        {
            if (_sections[i].LastIndex == overwritten) Hide(i);
        }
        _updated = true;
        return numMarks++;
    }

    void Hide(int place) => QuadAt(place).Fill(new Vertex(_sections[place].Position, Vector3.UnitY, Color.Clear));

    Span<Vertex> QuadAt(int place) => _vertices.AsSpan(place * 4, 4);
}
