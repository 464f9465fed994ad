namespace Hairpin.Content;

static class LightmapStages
{
    const int Pixels = 128;

    /// <summary>Two floors share one baked picture: the light of a window on the left half, of a lamp on the right.</summary>
    [Stage("Lightmaps")]
    static async Task Halls(Stage stage)
    {
        StageShapes.Eye(stage, new(0, 9, -15), pitch: 33, fieldOfView: 34);
        stage.Show(new CarVisual(CarType.PS_009).Root).Transform.LocalEulerAngles = new(0, 120, 0);
        var (near, far) = (Floor(stage, z: -6), Floor(stage, z: 0));
        await stage.Step("without", 1);

        Lightmaps.All = [new(Bake())];
        (near.LightmapIndex, near.LightmapScaleOffset) = (0, new(0.5f, 1, 0, 0));
        await stage.Step("a window's light on the near floor", 1.5);
        (far.LightmapIndex, far.LightmapScaleOffset) = (0, new(0.5f, 1, 0.5f, 0));
        await stage.Step("a lamp's on the far one", 1.5);
        stage.Check(near.Lightmap == far.Lightmap && near.Lightmap is not null, "both use the same picture");
    }

    static MeshRenderer Floor(Stage stage, float z)
    {
        var palette = new Palette(["Floor"]) { ["Floor"] = Color.Hex(0xE8DCC8) };
        Vertex Corner(float x, float y) =>
            new Vertex(new(x * 12 - 6, 0, y * 6), Vector3.UnitY, new Color(0, 1, 1, 0)) { U = (byte)(x * 255), V = (byte)(y * 255) };
        var mesh = new Mesh("Floor", [Corner(0, 0), Corner(0, 1), Corner(1, 1), Corner(1, 0)], [0, 1, 2, 0, 2, 3]);
        return stage.Show(new("Floor") { Position = new(0, 0, z) })
            .Add(new MeshRenderer { Mesh = mesh, Material = new("Floor", Shading.Scenery) { Palette = palette } });
    }

    static Texture Bake()
    {
        var pixels = new byte[Pixels * Pixels * 4];
        for (var i = 0; i < Pixels * Pixels; i++)
        {
            float x = i % Pixels / (Pixels / 2f), y = i / Pixels / (float)Pixels;
            var isPane = x % 0.25f > 0.03f && y is > 0.15f and < 0.85f && MathF.Abs(y - 0.5f) > 0.03f && x is > 0.25f and < 0.78f;
            var lamp = MathF.Max(0, 1 - 2.1f * Vector2.Distance(new(x - 1, y), new(0.5f)));
            var light = x < 1
                ? isPane ? new Color(1, 0.93f, 0.75f) : new Color(0.42f, 0.45f, 0.6f)
                : Color.Lerp(new Color(0.22f, 0.24f, 0.4f), new Color(1, 0.8f, 0.45f), lamp);
            (pixels[i * 4], pixels[i * 4 + 1], pixels[i * 4 + 2], pixels[i * 4 + 3]) =
                ((byte)(light.R * 255), (byte)(light.G * 255), (byte)(light.B * 255), 255);
        }
        return new Texture(Pixels, Pixels, pixels);
    }
}
