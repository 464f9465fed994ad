/*
 * Maps a tier to renderer settings and a frame rate. ApplyTier looks the tier up in a fixed table
 * and returns a changed copy, which the caller has to put into force; the frame rate is asked for
 * separately.
 */
namespace Hairpin.Game;

/// <summary>What each tier asks of the renderer.</summary>
static class QualityPresets
{
    /// <summary>
    /// Settings not listed here, such as shadows, fog and frame rate, keep the values of the given
    /// quality.
    /// </summary>
    public static RenderQuality ApplyTier(this RenderQuality quality, QualityLevel tier)
    {
        var preset = PresetOf(tier);
        return quality with
        {
            RenderScale = preset.RenderScale,
            Samples = preset.Samples,
            MaxLights = preset.MaxLights,
            LodBias = preset.LodBias,
            Bloom = preset.Bloom,
            GroundGrain = tier > QualityLevel.Medium,
        };
    }

    public static int FrameRateOf(QualityLevel tier) => tier < QualityLevel.Medium ? 30 : 60;

    /// <summary>
    /// The last arm serves High and would also catch a value outside the enum.
    /// </summary>
    static Preset PresetOf(QualityLevel tier) => tier switch
    {
        QualityLevel.Low => new(RenderScale: 0.65f, Samples: 1, MaxLights: 0, LodBias: 0.4f, Bloom: 0),
        QualityLevel.LowMid => new(RenderScale: 0.7f, Samples: 1, MaxLights: 2, LodBias: 0.6f, Bloom: 0),
        QualityLevel.Medium => new(RenderScale: 0.7f, Samples: 1, MaxLights: 4, LodBias: 0.8f, Bloom: 0),
        QualityLevel.MidHigh => new(RenderScale: 0.85f, Samples: 2, MaxLights: 4, LodBias: 1, Bloom: 0.15f),
        _ => new(RenderScale: 1, Samples: 4, MaxLights: 4, LodBias: 1, Bloom: 0.2f),
    };

    readonly record struct Preset(float RenderScale, int Samples, int MaxLights, float LodBias, float Bloom);
}
