namespace Hairpin.Desktop;

/// <summary>Draws the scenery that isn't a prop: road, mountain, rails, bridges.</summary>
sealed class GroundPass(View view, Shaders shaders, GpuStore store)
{
    static readonly Texture Grain = GroundGrain.Make();

    public void Draw(List<MeshRenderer> renderers)
    {
        store.Bind(Grain);
        foreach (var renderer in renderers)
        {
            if ((renderer.MaterialOf(0)?.Palette ?? view.Atmosphere.Palette) is not { } palette)
                continue;

            shaders.UseGround(view, palette).Set("model", renderer.Transform.LocalToWorld);
            view.CullBacks(renderer.Transform.LocalToWorld);
            store.Draw(renderer.Mesh!);
        }
    }
}
