using Rlgl = Raylib_cs.Rlgl;

namespace Hairpin.Desktop;

/// <summary>Draws cars and other shiny things.</summary>
sealed class PaintPass(View view, Shaders shaders, GpuStore store, Shadows shadows)
{
    const int MostSlots = 24, ValuesPerSlot = 4;

    static readonly Vector4 Brown = new(0.6f, 0.354f, 0.187f, 1);

    static readonly (string Sampler, string Texture)[] RustTextures =
    [
        ("rustPicture", Material.RustMap), ("rustRoughness", Material.RustRoughness), ("rustBump", Material.RustBump),
        ("rustOcclusion", Material.RustOcclusion), ("rustMetal", Material.RustMetal),
    ];

    readonly Vector4[] _materials = new Vector4[MostSlots * ValuesPerSlot];

    public void Draw(List<MeshRenderer> renderers)
    {
        foreach (var renderer in renderers)
        {
            var mesh = renderer.Mesh!;
            var slots = Math.Clamp(mesh.Materials.Count, 1, MostSlots);
            var isWorn = false;
            Surface? pictured = null, rusty = null;
            for (var slot = 0; slot < slots; slot++)
            {
                var surface = renderer.SurfaceOf(slot);
                isWorn |= Describe(surface, _materials.AsSpan(slot * ValuesPerSlot), out var hasPicture, out var isRusty);
                if (hasPicture)
                    pictured ??= surface;
                if (isRusty)
                    rusty ??= surface;
            }

            var shader = (pictured is not null ? shaders.PicturedPaint : isWorn ? shaders.WornPaint : shaders.Paint).Use(view);
            if (pictured is { } surfaceWithPicture)
            {
                shader.Set("tiling", surfaceWithPicture.GetTiling(Material.BaseMap));
                store.Bind(surfaceWithPicture.GetTexture(Material.BaseMap));
            }
            if (rusty is { } rust)
                ShowRust(rust, shader);
            shader.Set("materials", _materials.AsSpan(0, slots * ValuesPerSlot));
            shader.Set("model", view.FromOrigin(renderer.Transform.LocalToWorld));

            // A wheel's origin is its hub: it counts as standing on its lowest point.
            shader.Set("place", new Vector3(shadows.LightAt(renderer), MathF.Max(0, -mesh.Bounds.Min.Y)));
            shader.Set("workLight", view.WorkLight);
            view.CullBacks(renderer.Transform.LocalToWorld);
            store.DrawFronts(mesh, view.EyeIn(renderer.Transform.LocalToWorld));
        }
    }

    void ShowRust(Surface surface, ShaderProgram shader)
    {
        var color = surface.GetVector(Material.RustColor) ?? Brown;
        shader.Set("rustColor", color with { W = surface.GetFloat(Material.RustMetallic) ?? 0 });
        shader.Set("rustTiling", surface.GetTiling(Material.RustMap).AsVector2());

        // The first unit is for the picture on the paint.
        var unit = 0;
        foreach (var (sampler, texture) in RustTextures)
        {
            Rlgl.ActiveTextureSlot(++unit);
            store.Bind(surface.GetTexture(texture));
            shader.Set(sampler, unit);
        }
        Rlgl.ActiveTextureSlot(0);
    }

    /// <summary>Writes a slot as paint.vert reads it, and tells whether it has rust or dirt.</summary>
    static bool Describe(Surface surface, Span<Vector4> values, out bool hasPicture, out bool isRusty)
    {
        hasPicture = surface.GetTexture(Material.BaseMap) is not null;
        var color = (surface.GetVector(Material.BaseColor) ?? Vector4.One).AsVector3();
        var emission = (surface.GetVector(Material.EmissionColor) ?? Vector4.Zero).AsVector3();
        float rust = surface.GetFloat(Material.Rust) ?? 0, dirt = surface.GetFloat(Material.Dirt) ?? 0;
        values[0] = new Vector4(color, dirt);
        values[1] = new Vector4(
            surface.GetFloat(Material.Reflectance) ?? 0.04f,
            surface.GetFloat(Material.Smoothness) ?? 0.5f,
            surface.GetFloat(Material.Metallic) ?? 0,
            rust);
        values[2] = new Vector4(emission * emission + color * color * (surface.GetFloat(Material.Glow) ?? 0), hasPicture ? 1 : 0);
        values[3] = surface.GetVector(Material.EdgeColor) ?? Vector4.Zero;
        isRusty = rust > 0;
        return isRusty || dirt > 0;
    }
}
