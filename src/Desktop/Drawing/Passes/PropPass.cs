using System.Runtime.InteropServices;

namespace Hairpin.Desktop;

/// <summary>Picks the props in view and draws all of one mesh and palette at once.</summary>
sealed unsafe class PropPass(View view, Shaders shaders, GpuStore store)
{
    /// <summary>As scenery.vert reads it.</summary>
    [StructLayout(LayoutKind.Sequential)]
    readonly record struct Instance(
        Vector3 Position, float Scale, float Sin, float Cos, float Shade, float Lamplight, float Sway, Vector2 Rise, float Tip)
    {
        /// <summary>A point that counts from the same origin, in the mesh's space.</summary>
        public Vector3 ToMesh(Vector3 point)
        {
            var offset = point - Position;
            var up = (offset.Y - offset.X * Rise.X - offset.Z * Rise.Y) / (1 + Tip * Rise.LengthSquared());
            float x = offset.X + Tip * up * Rise.X, z = offset.Z + Tip * up * Rise.Y;
            return new Vector3(x * Cos - z * Sin, up, z * Cos + x * Sin) / Scale;
        }
    }

    /// <summary>Together, more of them turn every side to the eye.</summary>
    const int FewInstances = 4;

    readonly PropShadows _shadows = new(view, shaders, store);
    readonly Dictionary<(Mesh Mesh, Palette Palette), List<Instance>> _batches = [];
    readonly Stack<List<Instance>> _spare = [];
    readonly GpuBuffer _buffer = new(holdsIndices: false, changesOften: true);

    public void Draw()
    {
        _shadows.Begin();
        foreach (var renderer in PropRenderer.All)
        {
            if ((renderer.Palette ?? view.Atmosphere.Palette) is { } palette) Gather(renderer, palette);
        }

        view.CullBacks(Matrix4x4.Identity);
        foreach (var ((mesh, palette), batch) in _batches)
        {
            shaders.UseProps(view, palette);
            DrawBatch(mesh, CollectionsMarshal.AsSpan(batch));
            batch.Clear();
            _spare.Push(batch);
        }
        _batches.Clear();
    }

    /// <summary>Once the ground is there.</summary>
    public void DrawShadows() => _shadows.Draw();

    /// <summary>With whatever shader is in use.</summary>
    public void DrawOne(Mesh mesh) => DrawBatch(mesh, [default(Instance) with { Scale = 1 }]);

    void DrawBatch(Mesh mesh, ReadOnlySpan<Instance> instances)
    {
        store.Bind(mesh);
        _buffer.Write(instances);
        _buffer.Feed(4, 4, Gl.Float, normalized: false, sizeof(Instance), offset: 0, perInstance: true);
        _buffer.Feed(5, 4, Gl.Float, normalized: false, sizeof(Instance), offset: 16, perInstance: true);
        _buffer.Feed(6, 4, Gl.Float, normalized: false, sizeof(Instance), offset: 32, perInstance: true);
        if (instances.Length > FewInstances)
        {
            store.Draw(mesh, mesh.TriangleCount, instances.Length);
            return;
        }

        var eye = view.FromOrigin(view.Eye);
        Span<Vector3> eyes = stackalloc Vector3[instances.Length];
        for (var i = 0; i < eyes.Length; i++)
            eyes[i] = instances[i].ToMesh(eye);
        store.DrawFronts(mesh, eyes);
    }

    void Gather(PropRenderer renderer, Palette palette)
    {
        var toWorld = renderer.Transform.LocalToWorld;
        float yaw = MathF.Atan2(toWorld.M31, toWorld.M33), scale = toWorld.Y.Length();
        foreach (ref readonly var prop in renderer.Props.AsSpan())
        {
            var at = Vector3.Transform(prop.Position, toWorld);
            float distance = view.DistanceTo(at) / view.Quality.LodBias, size = prop.ScaleAt(distance) * scale;
            if (size <= 0) continue;

            var mesh = prop.MeshAt(distance);
            var (sin, cos) = MathF.SinCos(yaw + prop.Yaw * Maths.Deg2Rad);
            var centre = mesh.Bounds.Center * size;
            centre = new(centre.X * cos + centre.Z * sin, centre.Y, centre.Z * cos - centre.X * sin);
            if (view.HasShadows) _shadows.Add(prop, at, centre, size, distance);
            if (!view.Sees(at + prop.OnSlope(centre), mesh.Bounds.Extents.Length() * size * prop.Stretch)) continue;

            if (!_batches.TryGetValue((mesh, palette), out var batch))
                _batches[(mesh, palette)] = batch = _spare.TryPop(out var used) ? used : new(128);
            batch.Add(new Instance(
                view.FromOrigin(at), size, sin, cos, prop.Shade, prop.Lamplight, prop.Sway * view.Atmosphere.Wind, prop.Rise, prop.IsTurned ? 1 : 0));
        }
    }
}
