namespace Hairpin.Content;

/// <summary>The kinds of glass that windows can have. What a kind doesn't name is left to the window's paint.</summary>
static class CarGlass
{
    public const string Container = "Generic-Glass", BodyMirrorKind = "body_mirror";

    /// <summary>In the order of their ids: the dust that a car comes with, what is below it, and what can be won.</summary>
    public static readonly IReadOnlyList<string> Kinds = ["dusty", "clear", "frosted", "mirror", BodyMirrorKind, "aurora"];

    /// <summary>On any thread.</summary>
    public static Material Of(string kind) => kind switch
    {
        "dusty" => Dusty(),
        "frosted" => Frosted(),
        "mirror" => Mirror(),
        BodyMirrorKind => BodyMirror(),
        "aurora" => Aurora(),
        _ => Clear(),
    };

    [Asset(Container, "dusty")]
    static Material Dusty() => Glass((Material.Dirt, 0.55f));

    [Asset(Container, "clear")]
    static Material Clear() => Glass();

    [Asset(Container, "frosted")]
    static Material Frosted() => Glass((Material.Reflectance, 0.03f), (Material.Smoothness, 0.25f));

    [Asset(Container, "mirror")]
    static Material Mirror() => Glass((Material.Reflectance, 0.75f));

    [Asset(Container, BodyMirrorKind)]
    static Material BodyMirror() => Glass((Material.Reflectance, 0.55f));

    [Asset(Container, "aurora")]
    static Material Aurora()
    {
        var glass = Glass((Material.Reflectance, 0.5f), (Material.Metallic, 1));
        glass.SetColor(Material.BaseColor, Color.Hex(0x7a35ff));
        glass.SetColor(Material.EdgeColor, Color.Hex(0x18f0b0));
        return glass;
    }

    static Material Glass(params ReadOnlySpan<(string Name, float Value)> values)
    {
        var material = new Material(CarSurfaces.Glass);
        foreach (var (name, value) in values) material.SetFloat(name, value);
        return material;
    }
}
