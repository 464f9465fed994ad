namespace Hairpin.Desktop;

/// <summary>Draws brooks, falls and fords over what lies in them.</summary>
sealed class WaterPass(View view, Shaders shaders, GpuStore store)
{
    public void Draw(List<MeshRenderer> renderers)
    {
        foreach (var renderer in renderers)
        {
            if ((renderer.MaterialOf(0)?.Palette ?? view.Atmosphere.Palette) is not { } palette) continue;

            shaders.UseWater(view, palette).Set("model", view.FromOrigin(renderer.Transform.LocalToWorld));
            store.Draw(renderer.Mesh!);
        }
    }
}
