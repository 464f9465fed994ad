using System.Runtime.InteropServices;

namespace Hairpin.Desktop;

/// <summary>Draws all trails in one call, as ribbons that turn their broad side to the eye.</summary>
sealed class TrailPass(View view, Shaders shaders, GpuStore store)
{
    const int EdgesPerPoint = 3;

    readonly List<TrailPoint> _points = [];
    readonly List<Vertex> _vertices = [];
    readonly List<int> _indices = [];
    readonly Mesh _mesh = new("Trails");

    public void Draw()
    {
        if (TrailRenderer.All.Count == 0) return;

        _points.Clear();
        foreach (var trail in TrailRenderer.All)
        {
            trail.CopyTo(_points);
            _points.Add(default);
        }

        _vertices.Clear();
        _indices.Clear();
        for (var i = 0; i < _points.Count; i++)
        {
            if (_points[i].Width == 0) continue;

            var isJoined = i > 0 && _points[i - 1].Width > 0;
            var before = isJoined ? _points[i - 1] : _points[i];
            var after = _points[i + 1].Width > 0 ? _points[i + 1] : _points[i];
            Add(_points[i], after.Position - before.Position);
            if (isJoined) JoinLastTwo();
        }
        _mesh.Set(CollectionsMarshal.AsSpan(_vertices), CollectionsMarshal.AsSpan(_indices));
        FlatPass.Prepare(shaders.Flat.Use(view), view.FromOrigin(Matrix4x4.Identity), new Surface(null, null, null), FlatPass.Glowing);
        store.Bind(texture: null);
        store.Draw(_mesh);
    }

    void JoinLastTwo()
    {
        var before = _vertices.Count - 2 * EdgesPerPoint;
        for (var edge = 0; edge < EdgesPerPoint - 1; edge++)
        {
            int a = before + edge, b = a + EdgesPerPoint;
            _indices.Add(a);
            _indices.Add(a + 1);
            _indices.Add(b + 1);
            _indices.Add(a);
            _indices.Add(b + 1);
            _indices.Add(b);
        }
    }

    /// <summary>Bright in the middle, and nothing at both edges.</summary>
    void Add(TrailPoint point, Vector3 way)
    {
        var side = Vector3.Cross(way, view.Eye - point.Position).Normalized() * (point.Width / 2);
        var clear = point.Color.WithAlpha(0);
        _vertices.Add(new Vertex(point.Position - side, Vector3.UnitY, clear));
        _vertices.Add(new Vertex(point.Position, Vector3.UnitY, point.Color));
        _vertices.Add(new Vertex(point.Position + side, Vector3.UnitY, clear));
    }
}
