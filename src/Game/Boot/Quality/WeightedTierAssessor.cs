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

    // How much each signal weighs.
    public float wHeuristic { get; init; } = 0.35f;
    public float wALU { get; init; } = 0.25f;
    public float wBW { get; init; } = 0.25f;
    public float wFill { get; init; } = 0.10f;
    public float wScene { get; init; } = 0.05f;

    // Between which values it goes from 0 to 100.
    public float aluLow { get; init; } = 150;
    public float aluHigh { get; init; } = 520;
    public float bwLow { get; init; } = 10;
    public float bwHigh { get; init; } = 55;
    public float fillLow { get; init; } = 200;
    public float fillHigh { get; init; } = 2000;
    public float sceneMsSlow { get; init; } = 30;
    public float sceneMsFast { get; init; } = 12;

    public float lastCompositeScore { get; private set; }
    public string lastExplanation { get; private set; } = "";

    public void Compute(Signals signals)
    {
        var heuristic = Maths.Clamp01(signals.HeuristicScore01) * 100;
        var alu = NormUp(signals.AluGFLOPS, aluLow, aluHigh);
        var bandwidth = NormUp(signals.MemGBps, bwLow, bwHigh);
        var fill = NormUp(signals.FillMPix, fillLow, fillHigh);
        var scene = NormDown(signals.SceneAvgMs, sceneMsFast, sceneMsSlow);
        var weights = wHeuristic + wALU + wBW + wFill + wScene;
        var raw = (heuristic * wHeuristic + alu * wALU + bandwidth * wBW + fill * wFill + scene * wScene)
            / MathF.Max(weights, 0.0001f);

        lastCompositeScore = Math.Clamp(raw, 0, 100);
        lastExplanation = FormattableString.Invariant(
            $"Heuristic:{heuristic:F1} ALU:{alu:F1} BW:{bandwidth:F1} Fill:{fill:F1} Scene:{scene:F1} Raw:{raw:F1}");
        TraceLog.Write(QualityController.Topic,
            $"[Assessor] Norms → ALU:{alu:F1} BW:{bandwidth:F1} Fill:{fill:F1} Scene:{scene:F1} | Raw:{raw:F1}"
            + $" | Composite:{lastCompositeScore:F1}");
    }

    /// <summary>0 at <paramref name="low"/>, 100 at <paramref name="high"/>.</summary>
    public static float NormUp(float value, float low, float high) => low >= high ? 0 : Maths.Clamp01((value - low) / (high - low)) * 100;

    /// <summary>100 at <paramref name="fast"/>, 0 at <paramref name="slow"/>.</summary>
    public static float NormDown(float ms, float fast, float slow) => fast >= slow ? 0 : 100 - NormUp(ms, fast, slow);
}
