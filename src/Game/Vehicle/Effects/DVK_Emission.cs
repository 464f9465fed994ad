namespace Hairpin.Game;

/// <summary>Makes the glass of a lamp glow with its light.</summary>
/// <param name="lightRenderer">The mesh that the glass is part of.</param>
/// <param name="slot">The name of the glass's material.</param>
/// <param name="multiplier">The glow for each unit of the light's intensity.</param>
/// <param name="noTexture">Glows in the light's colour instead of white.</param>
public sealed class DVK_Emission(MeshRenderer lightRenderer, string slot, float multiplier = 1, bool noTexture = false)
{
    Color? _shown;

    public void Emission(Light light)
    {
        float strength = light.IsEnabled ? light.Intensity * multiplier : 0;
        var glow = Color.From((noTexture ? light.Color : Color.White).ToVector4() * strength);
        if (glow == _shown)
            return;

        _shown = glow;
        lightRenderer.OverridesOf(slot).SetColor(Material.EmissionColor, glow);
    }
}
