using System.Globalization;
using Newtonsoft.Json;

namespace Hairpin.Game;

// The remote values and experiments of this installation, and the tags that the service has for its player.
public static partial class Tamber
{
    const double RemoteLimitSeconds = 5;

    /// <summary>Of an answer that an event quotes: what came may be anything.</summary>
    const int LongestBody = 4000;

    [ThreadStatic] static RemoteConfigState? _remoteConfigurationState;

    public static RemoteConfigState RemoteConfigurationState
    {
        get => _remoteConfigurationState ?? RemoteConfigState.NotFetched;
        private set => _remoteConfigurationState = value;
    }

    /// <summary>Asks once. However it ends, the callback hears of it, and so does the service.</summary>
    public static async Task FetchRemoteConfigs(Action<TamberRemoteConfigResponse>? callback)
    {
        var token = TamberBootStrap.Instance.Token;
        await WaitUntilInitialize;
        var body = new { metadata = TamberRemoteConfigMetadata.Create() };
        var answer = await WebService.Send(
            WebService.AddressOf(Services.ParameterService, "config/parameters"), body, RemoteLimitSeconds, token);
        var response = WebService.Read<TamberRemoteConfigResponse>(ref answer);
        if (response is null) TamberLogger.LogError($"Remote config fetch failed: {answer.Error}");

        RemoteConfigurationState = response is null ? RemoteConfigState.Failed : RemoteConfigState.Fetched;
        callback?.Invoke((response ?? new() { Message = answer.Error }) with { State = RemoteConfigurationState });
        ImmediateTamber(response is null ? "tamber_remote_config_failed" : "tamber_remote_config_fetched", new()
        {
            ["body"] = answer.Text.Length > LongestBody ? answer.Text[..LongestBody] : answer.Text,
            ["message"] = answer.Status.ToString(CultureInfo.InvariantCulture),
        });
    }

    /// <summary>Asks for the tags of a player whose clips are worth so many dollars a thousand.</summary>
    public static void FetchUserTags(double cpm, Action<Dictionary<string, string?>>? success, Action<string>? failure)
    {
        if (Services.TagService != "") FetchUserTagsRoutine(cpm, success, failure).Forget();
    }

    static async Task FetchUserTagsRoutine(double cpm, Action<Dictionary<string, string?>>? success, Action<string>? failure)
    {
        var token = TamberBootStrap.Instance.Token;
        await WaitUntilInitialize;
        var answer = await WebService.Send(
            WebService.AddressOf(Services.TagService, "config/tags"), TamberTagFetchRequest.Create(cpm), RemoteLimitSeconds, token);
        var response = WebService.Read<TamberTagResponse>(ref answer);
        if (response is null)
        {
            TamberLogger.LogError($"User tag fetch failed: {answer.Error} {answer.Text}");
            failure?.Invoke($"User tag fetch failed: {answer.Error}");
        }
        else if (response.Tags is null)
        {
            failure?.Invoke("request success but no tags received");
        }
        else
        {
            success?.Invoke(response.Tags);
        }
    }

    sealed record TamberTagResponse(Dictionary<string, string?>? Tags);
}

/// <summary>What a request says about the device that makes it.</summary>
public sealed record TamberRemoteConfigMetadata(
    [property: JsonProperty("platform")] string Platform,
    [property: JsonProperty("appId")] string AppId,
    [property: JsonProperty("deviceId")] string DeviceId,
    [property: JsonProperty("countryCode")] string CountryCode,
    [property: JsonProperty("tamberFirstBootBuildNumber")] string FirstBuild,
    [property: JsonProperty("tamberCurrentBootBuildNumber")] string CurrentBuild)
{
    public static TamberRemoteConfigMetadata Create() => new(
        "desktop", TamberLocal.AppIdentifier, TamberLocal.DeviceID, TamberLocal.ApplovinCountryCode,
        TamberLocal.TamberFirstBootBuildNumber, VersionInfoService.GetVersionInfo().BuildVersion);
}

/// <summary>The question for a player's tags.</summary>
public sealed record TamberTagFetchRequest(
    [property: JsonProperty("metadata")] TamberRemoteConfigMetadata Metadata,
    [property: JsonProperty("tags")] TamberTag[] Tags)
{
    public static TamberTagFetchRequest Create(double cpm) => new(TamberRemoteConfigMetadata.Create(), [new("cpm", cpm)]);
}

/// <summary>Something that is known of the player already.</summary>
public sealed record TamberTag([property: JsonProperty("type")] string Type, [property: JsonProperty("value")] double Value);
