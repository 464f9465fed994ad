namespace Hairpin.Game.Tests;

public sealed class LightmapTests
{
    [Fact]
    public void Instances_share_a_lightmap_which_keeps_its_place_when_they_are_gone()
    {
        using var game = GameHost.Bare();
        var (red, blue) = (new Texture(1, 1, [255]), new Texture(1, 1, [255]));
        var (first, second) = (Lit(red), Lit(red));
        LightmapRuntimeMerger.ApplyPrefabLightmaps(first);
        Assert.Equal([red], Lightmaps.All.Select(map => map.Color));
        Assert.Equal((0, new Vector4(0.5f, 1, 0.5f, 0)), (RendererOf(second).LightmapIndex, RendererOf(second).LightmapScaleOffset));

        first.Destroy();
        second.Destroy();
        game.Frame();
        Assert.Equal(1, RendererOf(Lit(blue)).LightmapIndex);
        Assert.Equal(0, RendererOf(Lit(red)).LightmapIndex);
        Assert.Equal([red, blue], Lightmaps.All.Select(map => map.Color));
    }

    [Fact]
    public void A_renderer_that_the_template_has_lost_is_named_once()
    {
        using var game = GameHost.Bare();
        Lit(new(1, 1, [255]), path: "Roof");
        Lit(new(1, 1, [255]), path: "Roof");

        Assert.Contains("path=Roof", Assert.Single(game.Log.Warnings));
    }

    static MeshRenderer RendererOf(SceneObject hall) => hall.Find("Floor")!.Require<MeshRenderer>();

    static SceneObject Lit(Texture color, Texture? mask = null, string path = "Floor") => Scene.Active.Add(new SceneObject("Hall")
    {
        Components =
        {
            new PrefabLightmapData
            {
                RendererEntries = [new(path, 3, 0, new(0.5f, 1, 0.5f, 0))],
                LightmapTextureSets = [new() { LightmapColor = color, ShadowMask = mask }],
            },
            new AutoApplyPrefabLightmaps(),
        },
        Children = { new SceneObject("Floor").With(new MeshRenderer()) },
    });
}
