/*
 * Lays a flat square of water with a computed wave texture under a fixed camera and lets
 * WaterTilingAnimator shift the texture. The check reads the offset twice, a second apart, and
 * compares the difference with the animator's speed. Surface builds the mesh and material, Waves
 * the pixels.
 */
namespace Hairpin.Content;

/// <summary>A lake whose picture flows: for water that has a texture.</summary>
static class WaterStage
{
    const int Pixels = 128;
    const float Shore = 14;

    [Stage("Lake")]
    static async Task Lake(Stage stage)
    {
        var view = stage.Show(new("View") { Position = new(0, 9, -13), Angles = new(34, 0, 0) });
        view.Add(new Camera { FieldOfView = 40, Atmosphere = new Atmosphere { FogDensity = 0 } });
        stage.Show(new CarVisual(CarType.PS_001).Root);

        var lake = new MeshRenderer { Mesh = Surface() };
        stage.Show(new SceneObject("Lake").With(lake, new WaterTilingAnimator { _offsetSpeed = new(0.4f, 0.25f) }));
        await stage.Step("it flows", 2);

        // Z of the tiling is the offset along U; X and Y hold the repeats.
        float Offset() => lake.SurfaceOf(0).GetTiling(Material.BaseMap).Z;
        var before = Offset();
        await stage.Step("and flows on", 1);
        // One second at the 0.4 set above, give or take 0.05 for the frames.
        stage.Check(Math.Abs(Offset() - before - 0.4f) < 0.05f, "it has moved by what a second brings");
    }

    static Mesh Surface()
    {
        var water = new Material("water", Shading.Unlit);
        water.SetTexture(Material.BaseMap, Waves());
        // Seven repeats over a side of 28 units make each tile 4 units wide, so the texture has to
        // join at its edges.
        water.SetTiling(Material.BaseMap, new(7), Vector2.Zero);
        // Takes 0 or 1 for each axis: 0 becomes -14 and 1 becomes 14, while U and V become 0 or
        // 255, the ends of their byte range.
        Vertex Corner(int x, int z) =>
            new(new((x - 0.5f) * 2 * Shore, 0, (z - 0.5f) * 2 * Shore), Vector3.UnitY, Color.White) { U = (byte)(255 * x), V = (byte)(255 * z) };
        return new("lake", [Corner(0, 0), Corner(0, 1), Corner(1, 1), Corner(1, 0)], [0, 1, 2, 0, 2, 3], [water]);
    }

    /// <summary>A net of light that fits together at all four edges.</summary>
    static Texture Waves()
    {
        var pixels = new byte[Pixels * Pixels * 4];
        for (var i = 0; i < Pixels * Pixels; i++)
        {
            // One side of the texture is one full turn, so pixel 64 of 128 lies at half a turn.
            // The angles enter the sines below only in whole multiples, which is why opposite
            // edges meet.
            var at = new Vector2(i % Pixels, i / Pixels) * MathF.Tau / Pixels;
            var height = MathF.Sin(at.X + 1.3f * MathF.Sin(at.Y)) + MathF.Sin(2 * at.Y + 1.1f * MathF.Sin(at.X + at.Y));
            // Height 0 gives the pale colour and 0.25 already the full blue, so thin bright lines
            // run where the waves cross zero.
            var color = Color.Lerp(Color.Hex(0xA8E4F7), Color.Hex(0x2F9BD6), MathF.Abs(height) * 4);
            (pixels[4 * i], pixels[4 * i + 1], pixels[4 * i + 2], pixels[4 * i + 3]) =
                ((byte)(255 * color.R), (byte)(255 * color.G), (byte)(255 * color.B), 255);
        }
        return new(Pixels, Pixels, pixels);
    }
}
