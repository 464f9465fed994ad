/*
 * Lists the renderer settings that belong to each graphics tier, as immutable records in one
 * shared table.
 */
namespace Hairpin.Game;

/// <summary>What a tier asks of the renderer.</summary>
public sealed record UrpTierPreset(QualityLevel Tier, float RenderScale, int MsaaSampleCount, int MaxAdditionalLights, float LodBias)
{
    /// <summary>
    /// Built once, lowest tier first. A lookup goes by Tier, so a new tier needs its own entry here
    /// to be found.
    /// </summary>
    public static IReadOnlyList<UrpTierPreset> All { get; } =
    [
        new(QualityLevel.Low, RenderScale: 0.65f, MsaaSampleCount: 1, MaxAdditionalLights: 0, LodBias: 0.4f),
        new(QualityLevel.LowMid, RenderScale: 0.7f, MsaaSampleCount: 1, MaxAdditionalLights: 2, LodBias: 0.6f),
        new(QualityLevel.Medium, RenderScale: 0.7f, MsaaSampleCount: 1, MaxAdditionalLights: 4, LodBias: 0.8f),
        new(QualityLevel.MidHigh, RenderScale: 0.85f, MsaaSampleCount: 2, MaxAdditionalLights: 4, LodBias: 1),
        new(QualityLevel.High, RenderScale: 1, MsaaSampleCount: 2, MaxAdditionalLights: 4, LodBias: 1),
    ];
}
