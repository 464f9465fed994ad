namespace Hairpin.Desktop;

/// <summary>Draws what is see-through and has a mesh: decals, marks on the ground, unlit and glowing surfaces.</summary>
sealed class FlatPass(View view, Shaders shaders, GpuStore store)
{
    // The colliders on which skid marks are laid lie a few centimetres off the road that is drawn.
    const float MarkLift = 0.15f, DecalLift = 0.02f;

    public void Draw(List<MeshRenderer> renderers)
    {
        foreach (var decal in Decal.All)
        {
            if (!decal.Target.IsRunning || !view.Sees(decal.Target.Bounds) || decal.Patch is not { } patch)
                continue;

            shaders.Decal.Use(view).Set("toBox", decal.TargetToBox);
            Draw(shaders.Decal, patch, decal.Target.Transform, new Surface(null, null, decal.Material), new Vector3(1, 1, DecalLift));
        }

        foreach (var renderer in renderers)
        {
            var kind = renderer.Shading switch
            {
                Shading.Mark => new Vector3(1, 1, MarkLift),
                Shading.Unlit => new Vector3(0, 1, 0),
                _ => Vector3.Zero,
            };
            Draw(shaders.Flat.Use(view), renderer.Mesh!, renderer.Transform, renderer.SurfaceOf(0), kind);
        }
    }

    void Draw(ShaderProgram shader, Mesh mesh, Transform place, Surface surface, Vector3 kind)
    {
        shader.Set("model", place.LocalToWorld);
        shader.Set("tint", surface.GetVector(Material.BaseColor) ?? Vector4.One);
        shader.Set("kind", kind);
        store.Bind(surface.GetTexture(Material.BaseMap));
        store.Draw(mesh);
    }
}
