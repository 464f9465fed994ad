/*
 * Turns what a handheld reports of its memory, processor, graphics chip and screen into a quality
 * tier. DetermineDeviceTierAndroid leads: ScoreHeuristic adds up points, two lookup methods
 * estimate arithmetic speed and bandwidth, and WeightedTierAssessor blends these signals into a
 * composite score. A penalty and a ceiling for certain graphics chips then correct the outcome.
 * The checks on a chip's name are case-sensitive and expect a name that has been through
 * NormalizeGpuName. Apart from trace lines, the methods only return values; storing and applying
 * the tier is left to the rest of the class.
 */
using System.Text.RegularExpressions;

namespace Hairpin.Game;

// Guesses from a handheld's data sheet which tier it can hold. A desktop is never assessed: it starts at High.
public sealed partial class QualityController
{
    /// <summary>
    /// The sum of the best parts in ScoreHeuristic: shader 3, ASTC 1, graphics family 3, memory 1,
    /// instancing 1, processor 3. It must change with them, or the best device no longer scores
    /// exactly 1.
    /// </summary>
    const int BestHeuristic = 12;
    /// <summary>
    /// No frame is timed here, so each device gets the same 16.6 ms. In the assessor's default
    /// range of 12 to 30 ms that scores about 74, which at a weight of 0.05 adds some 3.7 points to
    /// the composite.
    /// </summary>
    const float AssumedFrameMs = 16.6f, XclipsePenalty = 12;

    public static (float Composite, QualityLevel Tier) DetermineDeviceTierAndroid(DeviceInfo device)
    {
        TraceLog.Write(Topic, $"ANDROID Device Info → RAM:{device.MemoryMB}MB | Cores:{device.Processors} | GPU:{device.GpuName} | "
            + $"GPUMem:{device.GraphicsMemoryMB}MB | ShaderLevel:{device.ShaderLevel} | ASTC:{device.SupportsAstc}");
        // For example, 8000 MB with ASTC gives 5.5 × 8 × 1.15 = 50.6 GB/s, and a screen of 1080 ×
        // 2400 gives 2592, beyond the assessor's upper bound of 2000 and so worth full marks.
        var signals = new WeightedTierAssessor.Signals(
            (float)ScoreHeuristic(device) / BestHeuristic,
            ShaderLevelToAluGF(device.ShaderLevel),
            RamAndASTCToBW(device.MemoryMB, device.SupportsAstc),
            device.ScreenPixels / 1000f,
            AssumedFrameMs);
        TraceLog.Write(Topic, $"Heuristic01:{signals.HeuristicScore01:F3}");
        TraceLog.Write(Topic, $"Proxy(ALU) SL{device.ShaderLevel} → ~{signals.AluGFLOPS:F1} GF");
        TraceLog.Write(Topic, $"Proxy(BW) RAM:{device.MemoryMB}MB ASTC:{device.SupportsAstc} → ~{signals.MemGBps:F1} GB/s");
        var assessor = new WeightedTierAssessor();
        assessor.Compute(signals);

        var (gpu, composite) = (NormalizeGpuName(device.GpuName), assessor.lastCompositeScore);
        // Taken off before the tier is chosen: 65 drops to 53, and so MidHigh to Medium. The
        // lowered score is also the one returned.
        if (gpu.Contains("xclipse"))
        {
            composite -= XclipsePenalty;
            TraceLog.Write(Topic, $"Xclipse GPU detected → -12 composite penalty (known sustained-load underperformance).");
        }
        // A bound belongs to the tier above it: 28 is LowMid already, 27.9 still Low.
        var tier = composite switch
        {
            < 28 => QualityLevel.Low,
            < 42 => QualityLevel.LowMid,
            < 60 => QualityLevel.Medium,
            < 78 => QualityLevel.MidHigh,
            _ => QualityLevel.High,
        };
        // The ceiling can only lower: an Adreno 618 that reached Medium ends at LowMid, one at Low
        // stays there. The composite keeps its value, so it may lie above the range of the
        // returned tier.
        if (GetTierCeilingForGpu(gpu) is { } ceiling && ceiling < tier)
        {
            TraceLog.Write(Topic, $"GPU ceiling applied → {tier} capped to {ceiling} (confirmed weak GPU, other signals can't outweigh it).");
            tier = ceiling;
        }
        TraceLog.Write(Topic, $"ANDROID Tier Determined → Composite:{composite:F1} → Base:{tier} | Breakdown: {assessor.lastExplanation}");
        return (composite, tier);
    }

    /// <summary>0 to 12.</summary>
    public static int ScoreHeuristic(DeviceInfo device)
    {
        var shader = device.ShaderLevel switch { >= 50 => 3, >= 45 => 2, >= 35 => 1, _ => 0 };
        var (astc, memory, features) = (device.SupportsAstc ? 1 : 0, device.MemoryMB >= 6000 ? 1 : 0, device.SupportsInstancing ? 1 : 0);
        // The name is normalized here, so callers pass the device as it is.
        var (family, processor) = (ScoreGpuFamily(NormalizeGpuName(device.GpuName)), ScoreCpu(device));
        var total = shader + astc + family + memory + features + processor;
        TraceLog.Write(Topic, $"Heuristic Parts → Shader:{shader} ASTC:{astc} GPUFam:{family} RAM:{memory} Feat:{features} Cpu:{processor} "
            + $"→ Total:{total}");
        return total;
    }

    /// <summary>0 to 3.</summary>
    public static int ScoreGpuFamily(string normalizedGpuName) => normalizedGpuName switch
    {
        var gpu when gpu.Contains("immortalis") => 3,
        var gpu when gpu.Contains("adreno") => ExtractNumberAfter(gpu, "adreno") switch { >= 730 => 3, >= 640 => 2, >= 620 => 1, _ => 0 },

        // Its two-digit and its three-digit models are numbered apart.
        var gpu when gpu.Contains("mali") =>
            ExtractNumberAfter(gpu, "mali") switch { >= 715 => 3, >= 610 => 2, >= 400 => 1, >= 76 => 3, >= 57 => 2, >= 1 => 1, _ => 0 },
        var gpu when gpu.Contains("xclipse") => ExtractNumberAfter(gpu, "xclipse") switch { >= 940 => 2, >= 920 => 1, _ => 0 },
        var gpu => gpu.Contains("powervr") || gpu.Contains("img ") ? 1 : 0,
    };

    /// <summary>0 to 3.</summary>
    public static int ScoreCpu(DeviceInfo device)
    {
        // A clock speed that was left at 0 earns nothing; eight cores then still give 1 point.
        var (speed, cores) = (device.ProcessorMHz switch { >= 2800 => 2, >= 2200 => 1, _ => 0 }, device.Processors >= 8 ? 1 : 0);
        TraceLog.Write(Topic, $"CPU → Freq:{device.ProcessorMHz}MHz Cores:{device.Processors} → FreqScore:{speed} CoresScore:{cores}");
        return speed + cores;
    }

    /// <summary>A guess at the arithmetic speed, in gigaflops.</summary>
    public static float ShaderLevelToAluGF(int shaderLevel) =>
        shaderLevel switch { >= 60 => 520, >= 50 => 360, >= 45 => 260, >= 35 => 160, _ => 110 };

    /// <summary>A guess at the memory bandwidth, in gigabytes a second; compressed textures stretch it.</summary>
    public static float RamAndASTCToBW(int memoryMB, bool astc) =>
        Math.Clamp(5.5f * Math.Clamp(memoryMB / 1000f, 1, 10) * (astc ? 1.15f : 1), 8, 55);

    /// <summary>The best tier for a graphics chip that is known to be weak.</summary>
    public static QualityLevel? GetTierCeilingForGpu(string normalizedGpuName) =>
        ExtractNumberAfter(normalizedGpuName, "adreno") is >= 1 and < 620 ? QualityLevel.LowMid : null;

    /// <summary>
    /// Lower-cases, drops the trademark signs and joins the words with single spaces: "Adreno (TM)
    /// 640" becomes "adreno 640".
    /// </summary>
    public static string NormalizeGpuName(string gpuName) => string.Join(
        ' ', gpuName.ToLowerInvariant().Replace("(tm)", "").Replace("(r)", "").Split((char[]?)null, StringSplitOptions.RemoveEmptyEntries));

    /// <summary>The first number behind a marker; 0 without either.</summary>
    public static int ExtractNumberAfter(string text, string marker) =>
        text.IndexOf(marker, StringComparison.Ordinal) is >= 0 and var start
            && int.TryParse(Digits.Match(text, start).Value, out var number)
            ? number
            : 0;

    /// <summary>
    /// ASCII digits only. Matching begins at the marker and skips what lies between, so "mali-g78"
    /// gives 78. Without digits the match is empty, which fails to parse and counts as 0.
    /// </summary>
    [GeneratedRegex("[0-9]+")]
    private static partial Regex Digits { get; }
}
