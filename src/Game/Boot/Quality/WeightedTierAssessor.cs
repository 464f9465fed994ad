using System.Text.RegularExpressions;

namespace Hairpin.Game;

/// <summary>
/// Guesses from a handheld's data sheet which tier it can hold: five signals, weighed into a composite of 0 to 100. A desktop is never
/// assessed: it starts at High.
/// </summary>
public static partial class WeightedTierAssessor
{
    const float HeuristicWeight = 0.35f, AluWeight = 0.25f, BandwidthWeight = 0.25f, FillWeight = 0.10f, SceneWeight = 0.05f;
    const int BestHeuristic = 12;
    const float AssumedFrameMs = 16.6f;

    public static (float Composite, QualityLevel Tier) DetermineDeviceTierAndroid(DeviceInfo device)
    {
        var gpu = NormalizeGpuName(device.GpuName);
        var composite =
            HeuristicWeight * NormUp(ScoreHeuristic(device), 0, BestHeuristic)
            + AluWeight * NormUp(ShaderLevelToAluGF(device.ShaderLevel), 150, 520)
            + BandwidthWeight * NormUp(RamAndASTCToBW(device.MemoryMB, device.SupportsAstc), 10, 55)
            + FillWeight * NormUp(device.ScreenPixels / 1000f, 200, 2000)
            + SceneWeight * (100 - NormUp(AssumedFrameMs, 12, 30));

        // This family is quick at first and slows down when it gets warm.
        if (gpu.Contains("xclipse"))
            composite -= 12;

        var tier = composite switch
        {
            < 28 => QualityLevel.Low,
            < 42 => QualityLevel.LowMid,
            < 60 => QualityLevel.Medium,
            < 78 => QualityLevel.MidHigh,
            _ => QualityLevel.High,
        };
        return (composite, GetTierCeilingForGpu(gpu) is { } ceiling && ceiling < tier ? ceiling : tier);
    }

    /// <summary>0 to 3.</summary>
    public static int ScoreGpuFamily(string gpuName) => NormalizeGpuName(gpuName) switch
    {
        var gpu when gpu.Contains("immortalis") => 3,
        var gpu when gpu.Contains("adreno") => ExtractNumberAfter(gpu, "adreno") switch { >= 730 => 3, >= 640 => 2, >= 620 => 1, _ => 0 },

        // Its two-digit and its three-digit models are numbered apart.
        var gpu when gpu.Contains("mali") =>
            ExtractNumberAfter(gpu, "mali") switch { >= 715 => 3, >= 610 => 2, >= 400 => 1, >= 76 => 3, >= 57 => 2, >= 1 => 1, _ => 0 },
        var gpu when gpu.Contains("xclipse") => ExtractNumberAfter(gpu, "xclipse") switch { >= 940 => 2, >= 920 => 1, _ => 0 },
        var gpu => gpu.Contains("powervr") || gpu.Contains("img ") ? 1 : 0,
    };

    static int ScoreHeuristic(DeviceInfo device) =>
        device.ShaderLevel switch { >= 50 => 3, >= 45 => 2, >= 35 => 1, _ => 0 }
        + (device.SupportsAstc ? 1 : 0)
        + ScoreGpuFamily(device.GpuName)
        + (device.MemoryMB >= 6000 ? 1 : 0)
        + (device.SupportsInstancing ? 1 : 0)
        + ScoreCpu(device);

    static int ScoreCpu(DeviceInfo device) =>
        device.ProcessorMHz switch { >= 2800 => 2, >= 2200 => 1, _ => 0 } + (device.Processors >= 8 ? 1 : 0);

    /// <summary>A guess at the arithmetic speed, in gigaflops.</summary>
    static float ShaderLevelToAluGF(int shaderLevel) =>
        shaderLevel switch { >= 60 => 520, >= 50 => 360, >= 45 => 260, >= 35 => 160, _ => 110 };

    /// <summary>A guess at the memory bandwidth, in gigabytes a second; compressed textures stretch it.</summary>
    static float RamAndASTCToBW(int memoryMB, bool astc) =>
        Math.Clamp(5.5f * Math.Clamp(memoryMB / 1000f, 1, 10) * (astc ? 1.15f : 1), 8, 55);

    static QualityLevel? GetTierCeilingForGpu(string gpu) =>
        ExtractNumberAfter(gpu, "adreno") is >= 1 and < 620 ? QualityLevel.LowMid : null;

    static string NormalizeGpuName(string gpuName) => string.Join(
        ' ', gpuName.ToLowerInvariant().Replace("(tm)", "").Replace("(r)", "").Split((char[]?)null, StringSplitOptions.RemoveEmptyEntries));

    static int ExtractNumberAfter(string text, string marker) =>
        text.IndexOf(marker, StringComparison.Ordinal) is >= 0 and var start
            && int.TryParse(Digits.Match(text, start).Value, out var number)
            ? number
            : 0;

    /// <summary>0 at <paramref name="low"/>, 100 at <paramref name="high"/>.</summary>
    static float NormUp(float value, float low, float high) => Maths.Clamp01((value - low) / (high - low)) * 100;

    [GeneratedRegex("[0-9]+")]
    private static partial Regex Digits { get; }
}
