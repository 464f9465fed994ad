namespace Hairpin.Game;

/// <summary>The colours of figures, items and chests are in their files. The end of a material's name says how it shines.</summary>
public static class FigureSurfaces
{
    public static SceneObject Show(ModelNode node)
    {
        var renderer = new MeshRenderer { Mesh = node.Mesh };
        foreach (var material in node.Mesh!.Materials)
        {
            var (reflectance, glow) = material.Name.Split('_')[^1] switch
            {
                "soft" => (0.02f, 0.16f),
                "gloss" => (0.03f, 0.04f),
                "metal" => (0.03f, 0.18f),
                "glow" => (0.03f, 0.7f),
                _ => (0.015f, 0.04f),
            };
            var values = renderer.OverridesOf(material.Name);
            values.SetFloat(Material.Reflectance, reflectance);
            values.SetFloat(Material.Glow, glow);
            values.SetFloat(Material.Metallic, material.Name.EndsWith("_metal", StringComparison.Ordinal) ? 1 : 0);
        }
        return new(node.Name) { Position = node.Position, Components = { renderer } };
    }
}
