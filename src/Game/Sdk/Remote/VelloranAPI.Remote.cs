using System.Diagnostics.CodeAnalysis;

namespace Hairpin.Game;

// Remote values and experiments.
public static partial class VelloranAPI
{
    /// <summary>The service has answered, and its values have been merged in.</summary>
    [ThreadStatic] public static Action? OnRemoteConfigFetched;

    public static void RaiseRemoteConfigFetched() => OnRemoteConfigFetched?.Invoke();

    public static bool HasRemoteValue(string key) => Sdk.RemoteConfigs.GetRemoteValues().ContainsKey(key);

    /// <summary>The value, or the empty text.</summary>
    public static string GetRemoteValue(string key) => Sdk.RemoteConfigs.GetRemoteValues().GetValueOrDefault(key, "");

    /// <summary>The value as it stood at the end of start-up.</summary>
    public static string GetVariant(string key) => Sdk.Variants is { } variants ? variants.GetValueOrDefault(key, "") : GetRemoteValue(key);

    /// <summary>The value, read as <see cref="ConvertibleConfig"/> says. One that is absent is read as the empty text.</summary>
    public static T CastRemoteValue<T>(string key) => new ConvertibleConfig(GetRemoteValue(key)).To<T>();

    /// <summary>Rules ask with a default: a value that somebody has misspelt must not stop them, and counts as absent.</summary>
    public static T CastRemoteValue<T>(string key, T defaultValue)
    {
        if (!HasRemoteValue(key)) return defaultValue;
        try
        {
            return CastRemoteValue<T>(key);
        }
        catch (Exception error) when (error is FormatException or InvalidCastException or OverflowException)
        {
            Log.Warning($"The remote value {key} is no {typeof(T).Name}, so {defaultValue} holds: {error.Message}");
            return defaultValue;
        }
    }

    /// <summary>A time to wait. One that is no time, or longer than a day, counts as absent too.</summary>
    public static float GetRemoteSeconds(string key, float defaultValue)
    {
        const float Day = 24 * 60 * 60;
        var seconds = CastRemoteValue(key, defaultValue);
        if (seconds is >= 0 and <= Day) return seconds;

        Log.Warning($"The remote value {key} is no time to wait, so {defaultValue} s hold: {seconds}");
        return defaultValue;
    }

    public static Dictionary<string, string> GetAllRemoteValues() => Sdk.RemoteConfigs.GetRemoteValuesClone();

    public static bool HasExperiment() => TryGetExperiments(out var experiments) && experiments.HasPrimaryExperiment;

    public static bool TryGetExperiments(out Experiments experiments) => Sdk.TryGetExperiments(out experiments);

    /// <summary>The last letters of both variants, such as "B_U", where U is no experiment. Shown beside the version.</summary>
    public static bool TryGetExperimentSemantic([NotNullWhen(true)] out string? semantic)
    {
        semantic = TryGetExperiments(out var found) ? $"{Letter(found.Primary)}_{Letter(found.Secondary)}" : null;
        return semantic is not null;

        static char Letter(Experiment? experiment) => experiment?.Value is [.., var last] ? last : 'U';
    }
}
