namespace Hairpin.Game;

public enum QualityLevel
{
    Low,
    LowMid,
    Medium,
    MidHigh,
    High,
}

/// <summary>What each tier asks of the renderer.</summary>
static class QualityPresets
{
    public static RenderQuality ApplyTier(this RenderQuality quality, QualityLevel tier)
    {
        var (scale, samples, lights, lodBias, bloom) = tier switch
        {
            QualityLevel.Low => (0.65f, 1, 0, 0.4f, 0),
            QualityLevel.LowMid => (0.7f, 1, 2, 0.6f, 0),
            QualityLevel.Medium => (0.7f, 1, 4, 0.8f, 0),
            QualityLevel.MidHigh => (0.85f, 2, 4, 1, 0.15f),
            _ => (1f, 4, 4, 1f, 0.2f),
        };
        return quality with
        {
            RenderScale = scale,
            Samples = samples,
            MaxLights = lights,
            LodBias = lodBias,
            Bloom = bloom,
            GroundGrain = tier > QualityLevel.Medium,
        };
    }

    public static int FrameRateOf(QualityLevel tier) => tier < QualityLevel.Medium ? 30 : 60;
}
