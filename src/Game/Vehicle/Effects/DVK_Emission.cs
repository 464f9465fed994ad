namespace Hairpin.Game;

/// <summary>Makes the glass of a lamp glow with its light.</summary>
public sealed class DVK_Emission
{
    MaterialValues? _glass;
    Color? _shown;

    /// <summary>The mesh that the glass is part of.</summary>
    public required MeshRenderer? lightRenderer { get; init; }

    /// <summary>The glass's place among the materials of that mesh.</summary>
    public required int materialIndex { get; init; }

    /// <summary>The glow for each unit of the light's intensity.</summary>
    public float multiplier { get; init; } = 1;

    /// <summary>Glows in the light's colour instead of white.</summary>
    public bool noTexture { get; init; }

    /// <summary>The glow's alpha is its strength, and not that of the colour.</summary>
    public bool applyAlpha { get; init; }

    public void Init()
    {
        if (lightRenderer?.Mesh is { } mesh) _glass = lightRenderer.OverridesOf(mesh.Materials[materialIndex].Name);
        else Log.Error("No renderer assigned for emission! Please assign a renderer or disable emission functionality.");
    }

    /// <summary>Follows the light. The first call only prepares.</summary>
    public void Emission(Light light)
    {
        if (_glass is null)
        {
            Init();
            return;
        }

        var strength = light.IsEnabled ? light.Intensity * multiplier : 0;
        var glow = Color.From((noTexture ? light.Color : Color.White).ToVector4() * strength);
        if (applyAlpha) glow = glow.WithAlpha(strength);
        if (glow == _shown) return;

        _shown = glow;
        _glass.SetColor(Material.EmissionColor, glow);
    }
}
