using System.Globalization;

namespace Hairpin.Engine;

/// <summary>
/// Everything that outlives a session, as texts under keys. Reads and writes touch only memory; whatever a frame has changed is
/// stored at its end, all of it or none, so there is nothing to flush.
/// </summary>
public static class Preferences
{
    /// <summary>Appended to a key to keep a text that could not be read.</summary>
    public const string BackupSuffix = ".unreadable";

    [ThreadStatic] static PreferenceStore? _store;
    [ThreadStatic] static bool _commitFailed;

    [field: ThreadStatic] static Dictionary<string, string> Values { get => field ??= []; set; }

    /// <summary>What the store doesn't have yet; null stands for a deleted key.</summary>
    [field: ThreadStatic] static Dictionary<string, string?> Changes => field ??= [];

    public static IReadOnlyCollection<string> Keys => Values.Keys;

    /// <summary>Reads the store in <paramref name="folder"/> and writes to it from now on, until the result is disposed.</summary>
    internal static IDisposable Open(string folder)
    {
        _store = PreferenceStore.Open(folder, out var values);
        Values = values;
        return _store;
    }

    /// <summary>Stores all changes in one transaction. The game loop calls this at the end of each frame.</summary>
    internal static void Commit()
    {
        if (Changes.Count == 0) return;

        try
        {
            _store?.Write(Changes);
            Changes.Clear();
            _commitFailed = false;
        }
        catch (ReadableException error)
        {
            // The changes stay pending and go with a later frame; the player can go on meanwhile.
            if (!_commitFailed) Log.Error($"[Preferences] {error.Message}");
            _commitFailed = true;
        }
    }

    public static bool HasKey(string key) => Values.ContainsKey(key);

    public static string GetString(string key, string defaultValue = "") => Values.GetValueOrDefault(key, defaultValue);

    public static int GetInt(string key, int defaultValue = 0) => GetNumber(key, defaultValue);
    public static float GetFloat(string key, float defaultValue = 0) => GetNumber(key, defaultValue);
    public static double GetDouble(string key, double defaultValue = 0) => GetNumber(key, defaultValue);

    public static void SetString(string key, string value)
    {
        if (Values.TryGetValue(key, out var old) && old == value) return;

        Values[key] = value;
        Changes[key] = value;
    }

    public static void SetInt(string key, int value) => SetString(key, value.ToString(CultureInfo.InvariantCulture));

    public static void SetFloat(string key, float value) => SetString(key, value.ToString(CultureInfo.InvariantCulture));

    public static void SetDouble(string key, double value) => SetString(key, value.ToString(CultureInfo.InvariantCulture));

    public static void DeleteKey(string key)
    {
        if (Values.Remove(key)) Changes[key] = null;
    }

    /// <summary>Moves a text that makes no sense to a backup key, so that its owner can start afresh and nothing is destroyed.</summary>
    public static void SetAside(string key, string reason)
    {
        SetString(key + BackupSuffix, GetString(key));
        DeleteKey(key);
        Log.Error($"[Preferences] The saved value '{key}' can't be read and starts afresh; "
            + $"its text is kept as '{key}{BackupSuffix}'. {reason}");
    }

    static T GetNumber<T>(string key, T defaultValue) where T : struct, IParsable<T>
    {
        if (!Values.TryGetValue(key, out var text)) return defaultValue;
        if (T.TryParse(text, CultureInfo.InvariantCulture, out var number)) return number;

        SetAside(key, "It should be a number.");
        return defaultValue;
    }
}
