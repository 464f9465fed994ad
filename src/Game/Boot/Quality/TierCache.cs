/*
 * Stores a device's assessed tier as JSON in the preferences, so that it needn't be assessed at
 * each start. Of stamps a result with the game version, device data and time; Load returns it only
 * if Matches still accepts it, and otherwise null.
 */
using System.Text.Json;

namespace Hairpin.Game;

/// <summary>A device's assessment as it is stored. It holds for 91 days, on the same device and version of the game.</summary>
sealed record TierCache(
    QualityLevel Tier, float Composite,
    string AppVersion, string DeviceModel, string GpuName, int ShaderLevel, int RamMB, long TimestampUnix)
{
    const string Key = "QC_TIER_CACHE_V1";
    const long SecondsValid = 91 * 24 * 3600;

    public static TierCache Of(DeviceInfo device, QualityLevel tier, float composite) => new(
        tier,
        composite,
        VersionInfoService.GetVersionInfo().BuildVersion,
        device.Model,
        device.GpuName,
        device.ShaderLevel,
        device.MemoryMB,
        new DateTimeOffset(Time.DeviceUtcNow).ToUnixTimeSeconds());

    public static TierCache? Load(DeviceInfo device)
    {
        // Nothing stored yet counts as a miss.
        if (Preferences.GetString(Key) is not { Length: > 0 } text) return null;

        try
        {
            var cache = JsonSerializer.Deserialize<TierCache>(text, JsonSerializerOptions.Web);
            return cache?.Matches(device) == true ? cache : null;
        }
        catch (JsonException error)
        {
            // Unreadable text is a miss too, not a failure.
            Log.Warning($"[QC] Cache load failed: {error.Message}");
            return null;
        }
    }

    public void Save() => Preferences.SetString(Key, JsonSerializer.Serialize(this, JsonSerializerOptions.Web));

    bool Matches(DeviceInfo device)
    {
        // Built with the stored tier and score, so that record equality compares just the version
        // and device data. The time is evened out and checked by itself.
        var now = Of(device, Tier, Composite);
        return Enum.IsDefined(Tier) && this == now with { TimestampUnix = TimestampUnix }
            && now.TimestampUnix - TimestampUnix < SecondsValid;
    }
}
