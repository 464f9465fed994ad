namespace Hairpin.Desktop;

/// <summary>Draws what is see-through and has a mesh: decals, marks on the ground, unlit and glowing surfaces.</summary>
sealed class FlatPass(View view, Shaders shaders, GpuStore store)
{
    // The colliders on which skid marks are laid lie a few centimetres off the road that is drawn.
    static readonly Look Marks = new(Daylit: 1, Covering: 1, Lift: 0.15f);
    static readonly Look Decals = new(Daylit: 1, Covering: 1, Lift: 0.02f);
    static readonly Look Unlit = new(Daylit: 0, Covering: 1, Lift: 0);
    public static readonly Look Glowing = new(Daylit: 0, Covering: 0, Lift: 0);

    public void Draw(List<MeshRenderer> renderers)
    {
        foreach (var decal in Decal.All)
        {
            if (!decal.Target.IsRunning || !view.Sees(decal.Target.Bounds) || decal.Patch is not { } patch) continue;

            shaders.Decal.Use(view).Set("toBox", decal.TargetToBox);
            Draw(shaders.Decal, patch, decal.Target.Transform, new Surface(null, null, decal.Material), Decals);
        }

        foreach (var renderer in renderers)
        {
            var look = renderer.Shading switch
            {
                Shading.Mark => Marks,
                Shading.Unlit => Unlit,
                _ => Glowing,
            };
            Draw(shaders.Flat.Use(view), renderer.Mesh!, renderer.Transform, renderer.SurfaceOf(0), look);
        }
    }

    /// <summary>Gives a shader of flat.vert its values, but for the texture.</summary>
    /// <param name="place">Counted from the view's origin.</param>
    public static void Prepare(ShaderProgram shader, in Matrix4x4 place, Surface surface, Look look)
    {
        shader.Set("model", place);
        shader.Set("tint", surface.GetVector(Material.BaseColor) ?? Vector4.One);
        shader.Set("kind", new Vector3(look.Daylit, look.Covering, look.Lift));
        shader.Set("tiling", surface.GetTiling(Material.BaseMap));
    }

    void Draw(ShaderProgram shader, Mesh mesh, Transform place, Surface surface, Look look)
    {
        Prepare(shader, view.FromOrigin(place.LocalToWorld), surface, look);
        store.Bind(surface.GetTexture(Material.BaseMap));
        store.Draw(mesh);
    }

    /// <summary>How far daylight dims a surface, how far it hides what is behind it, and the metres it is lifted towards the eye.</summary>
    public readonly record struct Look(float Daylit, float Covering, float Lift);
}
