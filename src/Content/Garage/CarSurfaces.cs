namespace Hairpin.Content;

/// <summary>Colour and shine of the material slots that all car models share.</summary>
static class CarSurfaces
{
    public const string Paint = "paint";
    public const string SecondPaint = "paint_second";
    public const string Rim = "rim";
    public const string Glass = "glass";
    public const string Caliper = "caliper";
    public const string Cloth = "cloth";
    public const string Plate = "plate";
    public const string Rubber = "rubber";
    public const string Indicator = "lamp_indicator", LeftIndicator = "lamp_indicator_left";

    /// <summary>How badly each slot rusts on a neglected car. Rims are a slot of their own.</summary>
    public static readonly IReadOnlyList<(string Slot, float Rust)> Rusting =
        [(Paint, 1.3f), (SecondPaint, 1.3f), ("metal", 1), ("chrome", 0.9f), ("decal", 1)];

    // No white is brighter than e6: in full sun more than that loses its shape.
    static readonly Dictionary<string, Surface> Surfaces = new()
    {
        [Paint] = new(0xe8452c, Reflectance: 0.075f, Smoothness: 0.95f),
        [SecondPaint] = new(0xe0d8c2, Reflectance: 0.06f, Smoothness: 0.9f),
        [Glass] = new(0x16242e, Reflectance: 0.12f, Smoothness: 1),
        [Rim] = new(0xd5d6d8, Reflectance: 0.25f, Smoothness: 0.6f),
        ["chrome"] = new(0xc9ced6, Reflectance: 0.62f, Smoothness: 0.85f),
        [Rubber] = new(0x26252b, Reflectance: 0.02f, Smoothness: 0.15f),
        ["plastic"] = new(0x34343c, Reflectance: 0.03f, Smoothness: 0.35f),
        ["lamp_head"] = new(0xfff3c8, Reflectance: 0.06f, Smoothness: 1, Glow: 0.55f),
        ["lamp_tail"] = new(0xb81a16, Reflectance: 0.05f, Smoothness: 1, Glow: 0.15f),
        ["lamp_brake"] = new(0xd8201c, Reflectance: 0.05f, Smoothness: 1, Glow: 0.25f),
        ["lamp_reverse"] = new(0xe6e6e2, Reflectance: 0.06f, Smoothness: 1, Glow: 0.05f),
        [Indicator] = new(0xff9a1c, Reflectance: 0.05f, Smoothness: 1, Glow: 0.3f),
        [Plate] = new(0xe6e4d6, Reflectance: 0.03f, Smoothness: 0.3f),
        ["cargo"] = new(0xa8703c, Reflectance: 0.02f, Smoothness: 0.2f),
        ["metal"] = new(0x6a6c74, Reflectance: 0.2f, Smoothness: 0.5f),
        ["decal"] = new(0xe6e4dc, Reflectance: 0.05f, Smoothness: 0.8f),
        ["gold"] = new(0xf2a81e, Reflectance: 0.55f, Smoothness: 0.85f),
        [Caliper] = new(0x6a6c74, Reflectance: 0.08f, Smoothness: 0.8f),
        [Cloth] = new(0xff8a14, Reflectance: 0.02f, Smoothness: 0.1f),
    };

    sealed record Surface(uint Color, float Reflectance, float Smoothness, float Glow = 0);

    /// <summary>The first car is a wreck. Better ones have been looked after: on the late ones only sills and joints have rusted.</summary>
    public static float NeglectOf(int level) => 0.76f + 0.24f * MathF.Exp((1 - level) / 3f);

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

    /// <summary>Gives the left indicators of a body a slot of their own, so that one side can blink.</summary>
    public static Mesh WithEachIndicator(Mesh body)
    {
        var both = body.Materials.Select(material => material.Name).ToList().IndexOf(Indicator);
        var left = new Material(LeftIndicator);
        left.CopyFrom(body.Materials[both]);
        var corners = body.Vertices.ToArray();
        foreach (ref var corner in corners.AsSpan())
        {
            if (corner.Slot == both && corner.Position.X < 0) corner.Slot = corner.SecondSlot = (byte)body.Materials.Count;
        }
        return new(body.Name, corners, body.Indices.ToArray(), [.. body.Materials, left]);
    }
}
