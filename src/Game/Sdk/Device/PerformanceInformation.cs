/*
 * Carries frame rates and memory use for a stretch of play, and turns them into text for the
 * devicePerformance event. It is filled by chained With calls, then ToDictionary bounds the rates
 * and adds the device's details.
 */
using System.Globalization;

namespace Hairpin.Game;

/// <summary>How the game ran for a while.</summary>
public readonly record struct PerformanceInformation
{
    /// <summary>
    /// Caps the average and the maximum when sent: 144 becomes "60.00". The properties keep the
    /// measured value.
    /// </summary>
    const float HighestRate = 60;

    public float AverageFPS { get; private init; }
    public float MinFPS { get; private init; }
    public float MaxFPS { get; private init; }
    public long AllocatedSystemMemory { get; private init; }

    /// <summary>
    /// Returns a changed copy and leaves this one as it was, so the result must be used.
    /// </summary>
    public PerformanceInformation WithAverageFPS(float fps) => this with { AverageFPS = fps };

    public PerformanceInformation WithMinFPS(float fps) => this with { MinFPS = fps };

    public PerformanceInformation WithMaxFPS(float fps) => this with { MaxFPS = fps };

    public PerformanceInformation WithSystemMemoryUsage(long bytes) => this with { AllocatedSystemMemory = bytes };

    /// <summary>As it is sent. Rates end at what a phone can show, so that machines compare.</summary>
    public Dictionary<string, string> ToDictionary(VelloranMono device) => new()
    {
        ["averageFPS"] = Rate(Math.Clamp(AverageFPS, 0, HighestRate)),
        ["minFPS"] = Rate(Math.Max(MinFPS, 0)),
        ["maxFPS"] = Rate(Math.Min(MaxFPS, HighestRate)),
        ["usedSystemMemory"] = AllocatedSystemMemory.ToString("F2", CultureInfo.InvariantCulture),
        ["deviceModel"] = device.DeviceModel,
        ["deviceName"] = device.DeviceName,
        ["deviceType"] = device.DeviceType,
        ["deviceId"] = device.DeviceID,
    };

    /// <summary>
    /// Two decimals with a point in every culture, so 59.94 never becomes "59,94".
    /// </summary>
    static string Rate(float fps) => fps.ToString("F2", CultureInfo.InvariantCulture);
}
