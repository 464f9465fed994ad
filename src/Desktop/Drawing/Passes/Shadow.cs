using System.Runtime.InteropServices;
using Raylib_cs;

namespace Hairpin.Desktop;

/// <summary>
/// The shadow of one caster. Its outline, as the sun sees it, is drawn into a small mask; the triangles of the scenery round it are
/// then drawn a second time, darkened by that mask. So it lies exactly on road, planks and ditch, and the scenery's shader stays cheap.
/// </summary>
sealed unsafe class Shadow(View view, Shaders shaders, GpuStore store)
{
    const int MaskPixels = 128;
    const float Darkness = 0.52f;

    /// <summary>The share of the shadow distance over which shadows fade.</summary>
    const float FadingShare = 0.1f;

    /// <summary>How far the caster may move before the ground under it is gathered anew.</summary>
    const float Slack = 1.5f;

    /// <summary>Drawing the mask costs as much as drawing the car, so it waits for a turn of this many degrees.</summary>
    const float NoticeableTurn = 1;

    /// <summary>Parts pop up and road pieces come and go: after this many frames everything is looked at again.</summary>
    const int FramesTrusted = 40;

    public static readonly Vector2 OpenGround = new(1, 0.05f);

    readonly RenderTexture2D _mask = NewMask();
    readonly List<MeshRenderer> _parts = [];
    readonly List<Vertex> _groundVertices = new(4096);
    readonly List<int> _groundIndices = new(4096);
    readonly Mesh _ground = new("Shaded ground");

    /// <summary>Round all parts, in the caster's space.</summary>
    Bounds _box;

    /// <summary>Both for places that count from the caster's.</summary>
    Matrix4x4 _toCaster, _toMask;
    (long Frame, Quaternion Rotation, Vector3 Scale, int Parts) _masked;

    /// <summary>The ground's corners count from that place, where the caster was.</summary>
    (long Frame, Vector3 Position) _gathered;

    public ShadowCaster? Caster { get; private set; }

    /// <summary>The sunlight and the lamplight baked into the ground under the caster.</summary>
    public Vector2 GroundLight { get; private set; }

    public void Follow(ShadowCaster? caster)
    {
        Caster = caster;
        GroundLight = OpenGround;
        _masked.Frame = _gathered.Frame = -FramesTrusted;
        _parts.Clear();
    }

    public void Prepare()
    {
        if (Caster?.Transform is not { } place || !FindParts(Caster)) return;

        var age = view.Frame - _masked.Frame;
        var changed = Rotation.Angle(_masked.Rotation, place.Rotation) > NoticeableTurn || _masked.Scale != place.WorldScale;
        if (age >= FramesTrusted || _masked.Parts != _parts.Count || (changed && age > 2)) DrawMask(place);
        if (view.Frame - _gathered.Frame >= FramesTrusted || Vector3.Distance(_gathered.Position, place.Position) > Slack)
            GatherGround(place);
        MeasureLight(place.Position);
    }

    /// <param name="reach">How far from the eye there are shadows.</param>
    public void Draw(View seenFrom, float reach)
    {
        if (Caster is null || _parts.Count == 0) return;

        var area = Area();
        var shader = shaders.Shadow.Use(seenFrom);
        var moved = Matrix4x4.CreateTranslation(_gathered.Position - Caster.Transform.Position);
        shader.Set("start", seenFrom.FromOrigin(_gathered.Position));
        shader.Set("toMask", moved * _toMask);
        shader.Set("toCaster", moved * _toCaster);
        shader.Set("area", new Vector4(area.Min.X, area.Min.Z, area.Max.X, area.Max.Z));
        shader.Set("footprint", new Vector4(_box.Center.X, _box.Center.Z, _box.Extents.X - 0.12f, _box.Extents.Z - 0.12f));
        var darkness = Darkness * GroundLight.X * view.Dim * view.Dim * (view.Atmosphere.IsNight ? 0.6f : 1);
        var strength = Maths.Clamp01((reach - view.DistanceTo(Caster.Transform.Position)) / (view.Quality.ShadowDistance * FadingShare));
        shader.Set("shadow", new Vector4(darkness, _box.Min.Y, _box.Max.Y, strength));
        Rlgl.EnableTexture(_mask.Texture.Id);
        for (var side = 0; side < 4; side++) Gl.Enable(Gl.ClipDistance0 + side);
        store.Draw(_ground);
        for (var side = 0; side < 4; side++) Gl.Disable(Gl.ClipDistance0 + side);
    }

    static RenderTexture2D NewMask()
    {
        var mask = Raylib.LoadRenderTexture(MaskPixels, MaskPixels);
        Raylib.SetTextureFilter(mask.Texture, TextureFilter.Bilinear);
        Raylib.SetTextureWrap(mask.Texture, TextureWrap.Clamp);
        return mask;
    }

    bool FindParts(ShadowCaster caster)
    {
        _parts.Clear();
        if (!Matrix4x4.Invert(From(caster.Transform.Position, caster.Transform.LocalToWorld), out _toCaster)) return false;

        foreach (var renderer in MeshRenderer.All)
        {
            if (renderer.Mesh is not null && renderer.SceneObject.IsWithin(caster.SceneObject) && renderer.Shading == Shading.Paint)
                _parts.Add(renderer);
        }
        return _parts.Count > 0;
    }

    /// <summary>In the caster's space: its box, and where the sun throws that on the ground.</summary>
    Bounds Area()
    {
        var sunward = Vector3.TransformNormal(Atmosphere.SunDirection, _toCaster);
        var thrown = sunward * (_box.Size.Y + 0.3f) / MathF.Max(sunward.Y, 0.4f * sunward.Length());
        return _box.Including(new Bounds(_box.Min - thrown, _box.Max - thrown)).Grown(0.25f);
    }

    static Matrix4x4 From(Vector3 place, in Matrix4x4 toWorld) => toWorld with { Translation = toWorld.Translation - place };

    void DrawMask(Transform place)
    {
        _masked = (view.Frame, place.Rotation, place.WorldScale, _parts.Count);
        _box = default;
        foreach (var part in _parts)
            _box = _box.Including(part.Mesh!.Bounds.Transformed(From(place.Position, part.Transform.LocalToWorld) * _toCaster));

        var centre = place.TransformPoint(_box.Center) - place.Position;
        var width = (_box.Size * place.WorldScale).Length() + 0.4f;
        _toMask = Matrix4x4.CreateLookToLeftHanded(centre, -Atmosphere.SunDirection, Vector3.UnitY)
            * Matrix4x4.CreateScale(2 / width);

        Gl.BindFramebuffer(Gl.Framebuffer, _mask.Id);
        Rlgl.Viewport(0, 0, MaskPixels, MaskPixels);
        Rlgl.ClearColor(0, 0, 0, 0);
        Rlgl.ClearScreenBuffers();
        var shader = shaders.Mask.Use(view);
        foreach (var part in _parts)
        {
            shader.Set("toMask", From(place.Position, part.Transform.LocalToWorld) * _toMask);
            store.Draw(part.Mesh!);
        }
    }

    void GatherGround(Transform place)
    {
        _gathered = (view.Frame, place.Position);
        _groundVertices.Clear();
        _groundIndices.Clear();
        var area = Area().Transformed(place.LocalToWorld).Grown(Slack);
        foreach (var renderer in MeshRenderer.All)
        {
            if (renderer.Mesh is { } mesh && renderer.Bounds.Overlaps(area) && renderer.Shading == Shading.Scenery)
                GatherTriangles(mesh, renderer.Transform.LocalToWorld, area);
        }
        _ground.Set(CollectionsMarshal.AsSpan(_groundVertices), CollectionsMarshal.AsSpan(_groundIndices));
    }

    void GatherTriangles(Mesh mesh, in Matrix4x4 toWorld, Bounds area)
    {
        var fromCaster = From(_gathered.Position, toWorld);
        Matrix4x4.Invert(toWorld, out var toMesh);
        area = area.Transformed(toMesh);
        var vertices = mesh.Vertices;
        var indices = mesh.Indices;
        for (var i = 0; i < indices.Length; i += 3)
        {
            Vector3 a = vertices[indices[i]].Position, b = vertices[indices[i + 1]].Position, c = vertices[indices[i + 2]].Position;
            var around = new Bounds(Vector3.MinNative(a, Vector3.MinNative(b, c)), Vector3.MaxNative(a, Vector3.MaxNative(b, c)));
            if (!around.Overlaps(area) || Vector3.Cross(b - a, c - a).Y <= 0) continue;

            foreach (var index in indices.Slice(i, 3))
            {
                _groundIndices.Add(_groundVertices.Count);
                _groundVertices.Add(vertices[index] with { Position = Vector3.Transform(vertices[index].Position, fromCaster) });
            }
        }
    }

    void MeasureLight(Vector3 at)
    {
        const float Radius = 2.2f, LeastSun = 0.45f;
        var sum = new Vector3(OpenGround, 1) * 0.01f;
        at -= _gathered.Position;
        foreach (ref readonly var vertex in _ground.Vertices)
            sum += new Vector3(vertex.B / 255f, vertex.A / 255f, 1) * MathF.Max(0, Radius - Vector3.Distance(vertex.Position, at));

        var light = new Vector2(float.Lerp(LeastSun, 1, sum.X / sum.Z), MathF.Max(sum.Y / sum.Z, OpenGround.Y));
        GroundLight = Vector2.Lerp(GroundLight, light, Maths.Clamp01(Time.UnscaledDelta * 10));
    }
}
