/*
 * Stores the parameter service's answer among the remote values, and finds the running experiments
 * in them. OnRemoteConfigAnswered writes into RemoteConfigs; TryGetExperiments works the
 * experiments out from there anew at each call and keeps nothing itself. The status log and the
 * group event both build on it, and the event goes through WhenReady, since an experiment may turn
 * up only later.
 */
namespace Hairpin.Game;

// The remote values: fetched once, and from then on the same for everybody who asks.
public sealed partial class VelloranMono
{
    internal const string PrimaryExperimentKey = "experiment_name";

    const string SecondaryExperimentKey = "experiment_name_2";

    /// <summary>How often something is tried that needs an experiment; the pauses double from 2 seconds on.</summary>
    const int ExperimentAttempts = 6;

    internal VelloranRemoteConfigs RemoteConfigs { get; }

    /// <summary>The remote values as they stood when start-up ended.</summary>
    internal IReadOnlyDictionary<string, string>? Variants { get; private set; }

    /// <summary>
    /// An experiment takes two look-ups: the value under experiment_name is itself a key, and the
    /// value under that key is the variant. With experiment_name = carOrderAb and carOrderAb =
    /// CARORDER_B, the primary one is carOrderAb/CARORDER_B. A name that has no value of its own
    /// gives null, as if there were no experiment.
    /// </summary>
    internal bool TryGetExperiments(out Experiments experiments)
    {
        Experiment? primary = null, secondary = null;
        var values = RemoteConfigs.GetRemoteValues();
        foreach (var (key, name) in values)
        {
            // Contains lets longer keys through as well, so that one such as experiment_name_3 is
            // reported below and not passed over.
            if (!key.Contains(PrimaryExperimentKey)) continue;
            var experiment = values.TryGetValue(name, out var variant) ? new Experiment(name, variant) : null;
            if (key == PrimaryExperimentKey) primary = experiment;
            else if (key == SecondaryExperimentKey) secondary = experiment;
            else Errors.UnknownExperimentKey($"| {key}:{name}");
        }
        experiments = new(primary, secondary);
        return experiments.HasPrimaryExperiment || experiments.HasSecondaryExperiment;
    }

    /// <summary>Takes the answer of the parameter service. One that can't be used leaves everything as it was.</summary>
    internal void OnRemoteConfigAnswered(TamberRemoteConfigResponse answer)
    {
        // State is Running by default, so an answer on which nobody has set it is refused even if
        // it holds a Config.
        var problem = answer switch
        {
            { State: not RemoteConfigState.Fetched } => $"State: {answer.State}, Message: {answer.Message}",
            { Config: null } => "Response config is null.",
            _ => null,
        };
        if (problem is not null)
        {
            Errors.TamberRemoteConfigNotFetched(problem);
            AddExperimentDebugInfo(null);
            return;
        }

        if (RemoteConfigs.AutoFetchRemoteConfigs)
        {
            foreach (var (key, value) in answer.Config!)
            {
                // A null is stored as the empty text, so the key counts as present and covers a
                // shipped value.
                RemoteConfigs.Set(key, value ?? "");
                VelloranAPI.AddDebugInfo(key, () => value, "Remote Configurations");
            }
        }
        VelloranAPI.RaiseRemoteConfigFetched();

        if (answer.Experiments is null) Errors.TamberRemoteConfigNotFetched("Response experiments is null.");
        var first = answer.Experiments?.FirstOrDefault();
        // Only the key is kept, not the answer's Variant: TryGetExperiments takes the variant from
        // the remote value under that key.
        if (first?.Key is { } primary) RemoteConfigs.Set(PrimaryExperimentKey, primary);
        AddExperimentDebugInfo(first);
    }

    static void AddExperimentDebugInfo(TamberRemoteExperiment? experiment)
    {
        Add("experiment_name", experiment?.Key);
        Add("experiment_variant", experiment?.Variant);
        Add("experiment_id", experiment?.Id);
        Add("experiment_type", experiment?.Type);

        static void Add(string name, string? value) => VelloranAPI.AddDebugInfo(name, () => value ?? "N/A", "Experiment");
    }

    void LogExperimentStatus()
    {
        var isAny = TryGetExperiments(out var experiments);
        var status = isAny ? "Active Experiments |" : "No experiment found";
        Add("Primary Experiment", experiments.Primary);
        Add("Secondary Experiment", experiments.Secondary);
        // Both calls of Add may append to the status, so it can be written only after them.
        VelloranAPI.WriteLine(status);

        void Add(string title, Experiment? experiment)
        {
            if (experiment is not null) status += $" [{title}]: {experiment}";
            // Beside a running experiment a missing one gets no row; if both are missing, each row
            // says so.
            if (experiment is null && isAny) return;
            VelloranAPI.AddDebugInfo(title, () => experiment?.ToString() ?? "no experiment", "A/B Testing");
        }
    }

    Task TrackABGroupEventWhenReady() => WhenReady(() => TryGetExperiments(out _), () =>
    {
        TryGetExperiments(out var experiments);
        TrackABGroupEvent(experiments);
    });

    /// <summary>
    /// The checks fall about 0, 2, 6, 14, 30 and 62 seconds after the call. If none succeeds, the
    /// task ends without running the action.
    /// </summary>
    async Task WhenReady(Func<bool> isReady, Action action)
    {
        for (var attempt = 1; attempt <= ExperimentAttempts; attempt++)
        {
            if (isReady())
            {
                action();
                return;
            }
            await Wait.Unscaled(1 << attempt, Lifetime);
        }
    }
}
