namespace Hairpin.Desktop;

/// <summary>Draws the scenery that isn't a prop: road, mountain, rails, bridges.</summary>
sealed class GroundPass(View view, Shaders shaders, GpuStore store)
{
    static readonly Task<Texture> Grain = Task.Run(GroundGrain.Make);

    // Asked for here, so that it is being made before the first picture needs it.
    readonly Task<Texture> _grain = Grain;

    readonly List<MeshRenderer> _lightmapped = [];

    public void Draw(List<MeshRenderer> renderers)
    {
        _lightmapped.Clear();
        store.Bind(_grain.Result);
        foreach (var renderer in renderers)
        {
            if (renderer.LightmapIndex >= 0 && renderer.Lightmap is not null)
            {
                _lightmapped.Add(renderer);
                continue;
            }
            if ((renderer.MaterialOf(0)?.Palette ?? view.Atmosphere.Palette) is not { } palette)
                continue;

            Draw(renderer, shaders.UseGround(view, palette));
        }

        foreach (var renderer in _lightmapped)
        {
            if ((renderer.MaterialOf(0)?.Palette ?? view.Atmosphere.Palette) is not { } palette)
                continue;

            var shader = shaders.UseLightmapped(view, palette);
            shader.Set("lightmapPlace", renderer.LightmapScaleOffset);
            store.Bind(renderer.Lightmap!.Color);
            Draw(renderer, shader);
        }
    }

    void Draw(MeshRenderer renderer, ShaderProgram shader)
    {
        var place = renderer.Transform.LocalToWorld;
        shader.Set("model", view.FromOrigin(place));
        view.CullBacks(place);
        store.DrawFronts(renderer.Mesh!, view.EyeIn(place));
    }
}
