using Newtonsoft.Json;

namespace Hairpin.Game;

/// <summary>
/// The settings of everything that reaches outside the game. They ship in <c>content/config</c>; a file of the same name in the data
/// folder overrides what it mentions. An empty address means that there is no such service, which is the normal case.
/// </summary>
public sealed class SDKConfiguration
{
    public const string FileName = "VelloranConfigurations.json";

    /// <summary>Logs every event and every step of a clip.</summary>
    public bool DevMode { get; set; }

    /// <summary>The address below which <c>general/time</c> answers.</summary>
    public string GeneralService { get; set; } = "";

    /// <summary>The address below which <c>config/parameters</c> answers.</summary>
    public string ParameterService { get; set; } = "";

    public AdSettings AdSettings { get; } = new();

    [JsonProperty("applovinmax")] public BootConfiguration Mediation { get; } = new();
    public BootConfiguration Tamber { get; } = new();
    public BootConfiguration Firebase { get; } = new();
    public AdjustConfiguration Adjust { get; } = new();
    public BootConfiguration GameAnalytics { get; } = new();
    public BootConfiguration Bytebrew { get; } = new();
    public BootConfiguration Facebook { get; } = new();

    /// <summary>The remote values that hold until the service says otherwise.</summary>
    public Dictionary<string, string> BaseConfigs { get; } = [];

    public bool HasServices => GeneralService != "" || ParameterService != "";

    public static SDKConfiguration Load()
    {
        var configuration = new SDKConfiguration();
        configuration.Read(ContentFiles.PathOf($"config/{FileName}"));
        if (Path.Combine(Application.DataFolder, FileName) is var own && File.Exists(own)) configuration.Read(own);
        return configuration;
    }

    void Read(string path)
    {
        try
        {
            JsonConvert.PopulateObject(File.ReadAllText(path), this, new() { NullValueHandling = NullValueHandling.Ignore });
        }
        catch (JsonException error)
        {
            throw new ReadableException($"The settings in {path} can't be read: {error.Message} Mend the file.", error);
        }
    }
}

/// <summary>What waits for a service at the start.</summary>
public class BootConfiguration
{
    /// <summary>The next service isn't started before this one is ready. Frames go on meanwhile.</summary>
    [JsonProperty("blocks_main_thread")] public bool BlocksMainThread { get; set; }

    /// <summary>The game doesn't start before this one is ready.</summary>
    [JsonProperty("is_precondition")] public bool IsPrecondition { get; set; }
}

/// <summary>The settings of attribution.</summary>
public sealed class AdjustConfiguration : BootConfiguration
{
    /// <summary>"Sandbox"; anything else means production.</summary>
    public string Environment { get; set; } = "";
}

/// <summary>When each kind of clip is first loaded.</summary>
public sealed class AdSettings
{
    public AutoAdLoad Interstitial { get; } = new();
    public AutoAdLoad Rewarded { get; } = new();
}

/// <summary>Whether a kind of clip loads by itself, and how many seconds after the start.</summary>
public sealed class AutoAdLoad
{
    public bool LoadAtStart { get; set; }
    public int LoadAtStartDelay { get; set; }
}
