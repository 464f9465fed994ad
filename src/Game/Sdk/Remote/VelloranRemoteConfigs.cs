using Newtonsoft.Json;

namespace Hairpin.Game;

/// <summary>An experiment that this installation takes part in: the remote key that it varies, and the variant.</summary>
public sealed record Experiment(string Name, string Value);

/// <summary>The two experiments that can run at once.</summary>
public sealed record Experiments(Experiment? Primary, Experiment? Secondary);

/// <summary>Values that can change without a new build: the shipped ones, overlaid with what the service sends.</summary>
public sealed class VelloranRemoteConfigs(SDKConfiguration configuration)
{
    const double FetchLimitSeconds = 5;
    const string PrimaryKey = "experiment_name";
    const string SecondaryKey = "experiment_name_2";

    readonly Dictionary<string, string> _values = new(configuration.BaseConfigs);

    public IReadOnlyDictionary<string, string> Values => _values;

    public Experiments Experiments => new(Find(PrimaryKey), Find(SecondaryKey));

    /// <summary>Asks the service once and tells whether it answered.</summary>
    public async Task<bool> Fetch(string deviceId, string version, CancellationToken token)
    {
        var metadata = new { platform = "desktop", appId = "hairpin", deviceId, tamberCurrentBootBuildNumber = version };
        var answer = await WebService.Ask<Answer>(
            configuration.ParameterService, "config/parameters", new { metadata }, FetchLimitSeconds, token);
        if (answer is null) return false;

        foreach (var (key, value) in answer.Config) _values[key] = value ?? "";
        if (answer.Experiments is [{ Key: { } primary }, ..]) _values[PrimaryKey] = primary;
        return true;
    }

    Experiment? Find(string key) =>
        _values.TryGetValue(key, out var name) && _values.TryGetValue(name, out var variant) ? new(name, variant) : null;

    sealed record Answer([property: JsonRequired] Dictionary<string, string?> Config, AnsweredExperiment[]? Experiments);

    sealed record AnsweredExperiment([property: JsonProperty("experiment_key")] string? Key);
}
