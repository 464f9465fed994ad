namespace Hairpin.Content;

/// <summary>Colour and shine of the material slots that all car models share.</summary>
static class CarSurfaces
{
    public const string Paint = "paint";
    public const string SecondPaint = "paint_second";
    public const string Rim = "rim";
    public const string Glass = "glass";

    /// <summary>How badly each slot rusts on a neglected car.</summary>
    public static readonly IReadOnlyList<(string Slot, float Rust)> Rusting =
        [(Paint, 1.3f), (SecondPaint, 1.3f), ("metal", 1), ("chrome", 0.9f), (Rim, 0.8f), ("decal", 1)];

    // No white is brighter than e6: in full sun more than that loses its shape.
    static readonly Dictionary<string, (uint Color, float Reflectance, float Smoothness, float Glow)> Surfaces = new()
    {
        [Paint] = (0xe8452c, 0.075f, 0.95f, 0),
        [SecondPaint] = (0xe0d8c2, 0.06f, 0.9f, 0),
        [Glass] = (0x16242e, 0.12f, 1, 0),
        [Rim] = (0xd5d6d8, 0.25f, 0.6f, 0),
        ["chrome"] = (0xc9ced6, 0.62f, 0.85f, 0),
        ["rubber"] = (0x26252b, 0.02f, 0.15f, 0),
        ["plastic"] = (0x34343c, 0.03f, 0.35f, 0),
        ["lamp_head"] = (0xfff3c8, 0.06f, 1, 0.55f),
        ["lamp_tail"] = (0xb81a16, 0.05f, 1, 0.15f),
        ["lamp_brake"] = (0xd8201c, 0.05f, 1, 0.25f),
        ["lamp_reverse"] = (0xe6e6e2, 0.06f, 1, 0.05f),
        ["lamp_indicator"] = (0xff9a1c, 0.05f, 1, 0.3f),
        ["plate"] = (0xe6e4d6, 0.03f, 0.3f, 0),
        ["cargo"] = (0xa8703c, 0.02f, 0.2f, 0),
        ["metal"] = (0x6a6c74, 0.2f, 0.5f, 0),
        ["decal"] = (0xe6e4dc, 0.05f, 0.8f, 0),
    };

    /// <summary>Gives the materials of a model that has just been read their values.</summary>
    public static Model Finish(Model model)
    {
        foreach (var material in model.Nodes.SelectMany(node => node.Mesh?.Materials ?? []).Distinct())
        {
            var surface = Surfaces[material.Name];
            material.SetColor(Material.BaseColor, Color.Hex(surface.Color));
            material.SetFloat(Material.Reflectance, surface.Reflectance);
            material.SetFloat(Material.Smoothness, surface.Smoothness);
            material.SetFloat(Material.Glow, surface.Glow);
        }
        return model;
    }
}
