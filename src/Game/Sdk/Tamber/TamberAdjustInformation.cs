using Newtonsoft.Json;
using Newtonsoft.Json.Serialization;

namespace Hairpin.Game;

/// <summary>Where a player came from, as far as attribution has said so yet. What is missing is left out.</summary>
[JsonObject(NamingStrategyType = typeof(CamelCaseNamingStrategy), ItemNullValueHandling = NullValueHandling.Ignore)]
public sealed class TamberAdjustInformation
{
    public string DeviceId { get; } = TamberLocal.DeviceID;
    public string Platform { get; } = "desktop";
    public string AppId { get; } = TamberLocal.AppIdentifier;
    public string? AdId { get; init; }
    public TamberAdjustAttribution? AdjustAttribution { get; set; }
    public string? Idfa { get; set; }
    public string? Idfv { get; set; }
    public string? AdjustSdkVersion { get; set; }
    public string? ApplovinCountry { get; set; }

    public string GetPayload() => JsonConvert.SerializeObject(new TamberAdjustInformationPayload(TamberData.Encode(this)));
}

/// <summary>The form in which the plug-in takes it.</summary>
public sealed record TamberAdjustInformationPayload([property: JsonProperty("data")] string Data);

/// <summary>The campaign that brought the player.</summary>
[JsonObject(ItemNullValueHandling = NullValueHandling.Ignore)]
public sealed record TamberAdjustAttribution(
    string? TrackerToken, string? TrackerName, string? Network, string? Campaign, string? Adgroup, string? Creative)
{
    /// <summary>Attribution may answer that it knows nothing.</summary>
    public static TamberAdjustAttribution? Of(Attribution? answer) => answer is null ? null
        : new(answer.TrackerToken, answer.TrackerName, answer.Network, answer.Campaign, answer.Adgroup, answer.Creative);
}
