using Newtonsoft.Json;

namespace Hairpin.Game;

/// <summary>What has become of the question for remote values.</summary>
public enum RemoteConfigState { NotFetched = -1, Running, Fetched, Failed }

/// <summary>The parameter service's answer. What it leaves out is null.</summary>
public sealed record TamberRemoteConfigResponse
{
    public string? Message { get; init; }

    /// <summary>Decided here, never by the service.</summary>
    [JsonIgnore] public RemoteConfigState State { get; init; }

    public Dictionary<string, string?>? Config { get; init; }
    public TamberRemoteExperiment[]? Experiments { get; init; }
}

/// <summary>An experiment in which the service has put this installation; its key is that of the remote value that it varies.</summary>
public sealed record TamberRemoteExperiment
{
    [JsonProperty("experiment_id")] public string? Id { get; init; }
    [JsonProperty("experiment_name")] public string? Name { get; init; }
    [JsonProperty("experiment_variant")] public string? Variant { get; init; }
    [JsonProperty("experiment_type")] public string? Type { get; init; }
    [JsonProperty("experiment_key")] public string? Key { get; init; }
    public Dictionary<string, string?>? Parameters { get; init; }
}
