using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Hairpin.Game;

/// <summary>
/// The settings of everything that reaches outside the game. They ship in <c>content/config</c>; a file of the same name in the data
/// folder overrides what it mentions. An empty address means that there is no such service, which is the normal case. Keys and secrets
/// of services have no place here: whatever ships can be read by everybody.
/// </summary>
public sealed class SDKConfiguration
{
    public const string FileName = "VelloranConfigurations.json";

    public string OstrandID { get; set; } = "";

    /// <summary>The address below which <c>general/time</c>, <c>general/batchConfig</c> and <c>general/error-log</c> answer.</summary>
    public string GeneralService { get; set; } = "";

    /// <summary>The address below which <c>config/parameters</c> answers.</summary>
    public string ParameterService { get; set; } = "";

    /// <summary>The address below which <c>config/tags</c> answers.</summary>
    public string TagService { get; set; } = "";

    /// <summary>The address that answers with the country in which the machine is.</summary>
    public string CountryService { get; set; } = "";

    /// <summary>The address below which <c>packs/catalogue</c> and the content packs lie. The game needs none of them.</summary>
    public string PackService { get; set; } = "";

    /// <summary>Writes what happens in the game into the <see cref="EventFile"/>.</summary>
    public bool KeepsEvents { get; set; }

    public VelloranConfiguration Velloran { get; } = new();
    public StoreConfiguration Store { get; } = new();
    public BytebrewConfiguration Bytebrew { get; } = new();
    public FacebookConfiguration Facebook { get; } = new();
    public FirebaseConfiguration Firebase { get; } = new();
    public OneSignalConfiguration OneSignal { get; } = new();
    public TamberConfiguration Tamber { get; } = new();
    public AdjustConfiguration Adjust { get; } = new();
    public GameanalyticsConfiguration GameAnalytics { get; } = new();
    [JsonProperty("applovinmax")] public MaxConfiguration Mediation { get; } = new();
    public List<PackageRegistry> Registries { get; } = [];

    /// <summary>The remote values that hold until the service says otherwise.</summary>
    [JsonIgnore] public SerializedDictionary<string, string> BaseConfigs { get; } = [];

    public bool HasServices => (GeneralService, ParameterService, TagService, CountryService) != ("", "", "", "");

    /// <summary>In the file they stand as a plain object, which is easier to edit. A second file changes only what it mentions.</summary>
    [JsonProperty("baseConfigs")]
    Dictionary<string, string?> MentionedConfigs
    {
        set
        {
            foreach (var (key, text) in value)
            {
                if (text is not null) BaseConfigs[key] = text;
            }
        }
    }

    [JsonExtensionData] IDictionary<string, JToken> Unknown { get; set; } = new Dictionary<string, JToken>();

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
            var text = File.ReadAllText(path);
            if (string.IsNullOrWhiteSpace(text)) throw new JsonException("It is empty.");
            JsonConvert.PopulateObject(text, this, new() { NullValueHandling = NullValueHandling.Ignore });
        }
        catch (FileNotFoundException error)
        {
            throw new ReadableException($"{FileName} not found. Did you fetched the configs?", error);
        }
        catch (JsonException error)
        {
            throw new ReadableException($"The settings in {path} can't be read: {error.Message} Mend the file.", error);
        }
        if (Unknown.Count > 0) Log.Warning($"Nothing reads these settings in {path}: {string.Join(", ", Unknown.Keys)}.");
        Unknown.Clear();
    }
}
