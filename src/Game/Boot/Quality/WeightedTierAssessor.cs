namespace Hairpin.Game;

/// <summary>Weighs what is known of a device into one score from 0 to 100.</summary>
public sealed class WeightedTierAssessor
{
    /// <param name="HeuristicScore01">The points that the data sheet gets, 0 to 1.</param>
    /// <param name="AluGFLOPS">The arithmetic speed.</param>
    /// <param name="MemGBps">The memory's bandwidth.</param>
    /// <param name="FillMPix">Thousands of pixels on the screen.</param>
    /// <param name="SceneAvgMs">How long a frame takes.</param>
    public readonly record struct Signals(float HeuristicScore01, float AluGFLOPS, float MemGBps, float FillMPix, float SceneAvgMs);

    public float HeuristicWeight { get; init; } = 0.35f;
    public float AluWeight { get; init; } = 0.25f;
    public float BandwidthWeight { get; init; } = 0.25f;
    public float FillWeight { get; init; } = 0.10f;
    public float SceneWeight { get; init; } = 0.05f;

    public float LastCompositeScore { get; private set; }
    public string LastExplanation { get; private set; } = "";

    public void Compute(Signals signals)
    {
        var heuristic = Maths.Clamp01(signals.HeuristicScore01) * 100;
        var alu = NormUp(signals.AluGFLOPS, 150, 520);
        var bandwidth = NormUp(signals.MemGBps, 10, 55);
        var fill = NormUp(signals.FillMPix, 200, 2000);
        var scene = NormDown(signals.SceneAvgMs, 12, 30);
        var weights = HeuristicWeight + AluWeight + BandwidthWeight + FillWeight + SceneWeight;
        var raw = (heuristic * HeuristicWeight + alu * AluWeight + bandwidth * BandwidthWeight + fill * FillWeight + scene * SceneWeight)
            / MathF.Max(weights, 0.0001f);

        LastCompositeScore = Math.Clamp(raw, 0, 100);
        LastExplanation = FormattableString.Invariant(
            $"Heuristic:{heuristic:F1} ALU:{alu:F1} BW:{bandwidth:F1} Fill:{fill:F1} Scene:{scene:F1} Raw:{raw:F1}");
        TraceLog.Write(QualityController.Topic,
            $"[Assessor] Norms → ALU:{alu:F1} BW:{bandwidth:F1} Fill:{fill:F1} Scene:{scene:F1} | Raw:{raw:F1}"
            + $" | Composite:{LastCompositeScore:F1}");
    }

    /// <summary>0 at <paramref name="low"/>, 100 at <paramref name="high"/>.</summary>
    public static float NormUp(float value, float low, float high) => low >= high ? 0 : Maths.Clamp01((value - low) / (high - low)) * 100;

    /// <summary>100 at <paramref name="fast"/>, 0 at <paramref name="slow"/>.</summary>
    public static float NormDown(float ms, float fast, float slow) => fast >= slow ? 0 : 100 - NormUp(ms, fast, slow);
}
