/*
 * Defines the ordered graphics tiers, the texture size steps and a table of renderer settings for
 * each tier, which is searched by tier.
 */
namespace Hairpin.Game;

/// <summary>The graphics tiers. The player chooses among three neighbouring ones.</summary>
public enum QualityLevel
{
    /// <summary>
    /// The order carries meaning: tiers are compared, stepped by adding or subtracting 1, and
    /// stored as numbers. A value inserted in between would change what saved numbers stand for.
    /// </summary>
    Low,
    LowMid,
    Medium,
    MidHigh,
    High,
}

/// <summary>The size at which textures are shown.</summary>
public enum MipMapLimit { FullResolution, HalfResolution, QuarterResolution, EighthResolution }

/// <summary>What a tier asks of the renderer.</summary>
public sealed record UrpTierPreset(
    QualityLevel Tier, float RenderScale, float ShadowDistance, bool SupportsCameraDepthTexture, MipMapLimit GlobalMipMapLimit,
    int MsaaSampleCount, int MaxAdditionalLights, float LodBias)
{
    /// <summary>
    /// One entry for each tier. The texture limit is handed to the renderer as its number, so
    /// FullResolution is 0 and EighthResolution 3.
    /// </summary>
    public static IReadOnlyList<UrpTierPreset> All { get; } =
    [
        new(QualityLevel.Low, 0.65f, 0, false, MipMapLimit.EighthResolution, MsaaSampleCount: 1, MaxAdditionalLights: 0, LodBias: 0.4f),
        new(QualityLevel.LowMid, 0.7f, 15, false, MipMapLimit.QuarterResolution, MsaaSampleCount: 1, MaxAdditionalLights: 2, LodBias: 0.6f),
        new(QualityLevel.Medium, 0.7f, 18, false, MipMapLimit.HalfResolution, MsaaSampleCount: 1, MaxAdditionalLights: 4, LodBias: 0.8f),
        new(QualityLevel.MidHigh, 0.85f, 30, false, MipMapLimit.HalfResolution, MsaaSampleCount: 2, MaxAdditionalLights: 4, LodBias: 1),
        new(QualityLevel.High, 1, 65, false, MipMapLimit.FullResolution, MsaaSampleCount: 2, MaxAdditionalLights: 4, LodBias: 1),
    ];
}
