/*
 * Answers where the player came from, and keeps his tags. GetAttribution prefers the saved answer
 * and otherwise asks _attribution, saves what comes and passes it on; the network and the
 * identifiers are asked for on each call. Maps are stored as JSON text under fixed keys, and
 * TryReadMap reads them back. ConvertCallbackToAsync turns such callback methods into tasks with a
 * time limit.
 */
using Newtonsoft.Json;
using TextMap = System.Collections.Generic.Dictionary<string, string?>;

namespace Hairpin.Game;

// From which campaign the player came, and the tags that he was given. Both are fixed once they are known.
public sealed partial class VelloranMono
{
    const string AttributionKey = "velloran_attribution";
    const string TagsKey = "velloran_user_tags";
    const string TagsAssignedKey = "velloran_user_tags_assigned";

    /// <summary>One that can't be read is asked for again.</summary>
    static TextMap? SavedAttribution
    {
        get => TryReadMap(GetString(AttributionKey, ""), out var saved) ? saved : null;
        set => SetString(AttributionKey, JsonConvert.SerializeObject(value));
    }

    static bool HasUserTagsAssigned
    {
        // Only text that parses as true counts; a missing or damaged flag means that no tags were
        // assigned.
        get => bool.TryParse(GetString(TagsAssignedKey, ""), out var isAssigned) && isAssigned;
        set => SetString(TagsAssignedKey, value.ToString());
    }

    /// <summary>The first tags stay: writing others changes nothing.</summary>
    static TextMap? UserTags
    {
        get
        {
            var stored = GetString(TagsKey, "");
            if (!TryReadMap(stored, out var tags)) Errors.UserTagsParseError(stored);
            return tags;
        }
        set
        {
            // The check goes through the getter, so stored text that can't be parsed is logged,
            // reads as null and is then replaced.
            if (value is not null && UserTags is null) SetString(TagsKey, JsonConvert.SerializeObject(value));
        }
    }

    internal static bool TryGetUserTags(out TextMap? tags)
    {
        tags = HasUserTagsAssigned ? UserTags : null;
        return tags is not null;
    }

    internal static void AssignUserTags(TextMap tags)
    {
        // The tags are written before the flag. If that write throws, the flag isn't set, and
        // TryGetUserTags doesn't report tags that were never stored.
        UserTags = tags;
        HasUserTagsAssigned = true;
    }

    internal void GetAttribution(Action<TextMap>? callback)
    {
        if (SavedAttribution is { } saved)
        {
            callback?.Invoke(saved);
            return;
        }
        _attribution.GetAttribution(attribution =>
        {
            var map = ToMap(attribution);
            // A failed save must not cost the caller his answer. The callback runs after the try,
            // so its own exceptions aren't taken for a failed save.
            try
            {
                SavedAttribution = map;
            }
            catch (Exception error) when (error is IOException or UnauthorizedAccessException)
            {
                Log.Warning($"The attribution can't be kept, and is asked for again at the next start: {error.Message}");
            }
            callback?.Invoke(map);
        });
    }

    /// <summary>
    /// This passes over the saved map, so it can differ from what GetAttribution returns. A missing
    /// network becomes empty text.
    /// </summary>
    internal void GetAttributionNetwork(Action<string>? callback) =>
        _attribution.GetAttribution(attribution => callback?.Invoke(attribution.Network ?? ""));

    internal void GetMeasurementPartnerId(Action<string>? callback) => _attribution.GetAdid(id => callback?.Invoke(id));

    internal void GetIdfa(Action<string>? callback) => _attribution.GetIdfa(id => callback?.Invoke(id));

    /// <summary>Waits for an answer that may never come. One that comes too late changes nothing.</summary>
    internal async Task<T> ConvertCallbackToAsync<T>(Action<Action<T>> callbackMethod, int timeoutMs, T defaultValue, Action? onTimeout)
    {
        // The first result wins: TrySetResult ignores a second call, and one that comes after the
        // timeout.
        var completion = new TaskCompletionSource<T>();
        try
        {
            callbackMethod(value => completion.TrySetResult(value));
        }
        catch (Exception error)
        {
            // A throw from the method itself completes the task, so the wait ends and the await
            // below throws it to the caller.
            completion.TrySetException(error);
        }
        // Dividing by 1000.0 keeps fractions: 1500 ms waits 1.5 seconds, where whole-number
        // division would give 1.
        if (await Wait.Until(() => completion.Task.IsCompleted, timeoutMs / 1000.0, Lifetime)) return await completion.Task;

        onTimeout?.Invoke();
        return defaultValue;
    }

    /// <summary>
    /// These keys are also what is saved, so renaming one leaves older saved maps with the old key.
    /// The cost is written with a point in every culture.
    /// </summary>
    static TextMap ToMap(Attribution attribution) => new()
    {
        ["Adgroup"] = attribution.Adgroup,
        ["Campaign"] = attribution.Campaign,
        ["Creative"] = attribution.Creative,
        ["Network"] = attribution.Network,
        ["ClickLabel"] = attribution.ClickLabel,
        ["CostAmount"] = FormattableString.Invariant($"{attribution.CostAmount}"),
        ["CostType"] = attribution.CostType,
        ["TrackerName"] = attribution.TrackerName,
        ["TrackerToken"] = attribution.TrackerToken,
        ["FbInstallReferrer"] = attribution.FbInstallReferrer,
    };

    /// <summary>Nothing is a map that is absent; it isn't a fault.</summary>
    static bool TryReadMap(string text, out TextMap? map)
    {
        try
        {
            map = JsonConvert.DeserializeObject<TextMap>(text);
            // True means only that the text could be parsed. The map can still be null, so callers
            // check both.
            return true;
        }
        catch (JsonException)
        {
            map = null;
            return false;
        }
    }
}
