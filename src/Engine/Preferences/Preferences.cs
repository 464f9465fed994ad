using System.Globalization;

namespace Hairpin.Engine;

/// <summary>
/// What a saved game has lost: single values, what came after the store's last copy, because the store was damaged or missing, or all of it.
/// </summary>
public enum SaveLoss { None, Values, SinceCopy, Missing, Everything }

/// <summary>
/// Everything that outlives a session, as texts under keys. Reads and writes touch only memory; whatever a frame has changed is
/// stored at its end, all of it or none, so there is nothing to flush.
/// </summary>
public static class Preferences
{
    /// <summary>Appended to a key to keep a text that could not be read.</summary>
    public const string BackupSuffix = ".unreadable";

    const int LastAttempts = 20;

    [ThreadStatic] static PreferenceStore? _store;

    [field: ThreadStatic] static Dictionary<string, string> Values { get => field ??= []; set; }

    /// <summary>What the store doesn't have yet; null stands for a deleted key.</summary>
    [field: ThreadStatic] static Dictionary<string, string?> Changes => field ??= [];

    public static IReadOnlyCollection<string> Keys => Values.Keys;

    /// <summary>What was changed can't be stored at the moment. It is tried again in every frame.</summary>
    [field: ThreadStatic] public static bool IsFailing { get; private set; }

    /// <summary>The worst that this session has found missing in the saved game.</summary>
    [field: ThreadStatic] public static SaveLoss Loss { get; private set; }

    /// <summary>Reads the store in <paramref name="folder"/> and writes to it from now on, until the result is disposed.</summary>
    internal static IDisposable Open(string folder)
    {
        _store = PreferenceStore.Open(folder, out var values, out var loss);
        Values = values;
        Loss = loss;
        return _store;
    }

    /// <summary>For a look at the files: the store's own thread leaves them alone until the next <see cref="Commit"/>.</summary>
    internal static void FinishCheckpoint() => _store?.FinishCheckpoint();

    /// <summary>Stores all changes in one transaction. The game loop calls this at the end of each frame.</summary>
    internal static void Commit()
    {
        try
        {
            if (_store is { IsLost: true }) StoreAnew(Application.DataFolder);
            if (Changes.Count == 0) return;

            _store?.Write(Changes);
            Changes.Clear();
            IsFailing = false;
        }
        catch (ReadableException error)
        {
            // The changes stay pending and go with a later frame; the player can go on meanwhile.
            if (!IsFailing) Log.Error($"[Preferences] {error.Message}");
            IsFailing = true;
        }
    }

    /// <summary>For the end of the game: waits a moment for a store that is locked or full, because there will be no later frame.</summary>
    internal static void CommitAtLast()
    {
        Commit();
        for (var attempt = 1; IsFailing && attempt <= LastAttempts; attempt++)
        {
            Thread.Sleep(100);
            Commit();
        }
    }

    /// <summary>The store is gone, perhaps with its folder and the claim on it. Everything that it held is still in memory.</summary>
    static void StoreAnew(string folder)
    {
        _store?.Dispose();
        if (!PreferenceStore.IsClaimed(folder)) GameLoop.Current.Own(PreferenceStore.Claim(folder));
        _store = GameLoop.Current.Own(PreferenceStore.Replace(folder, out var stored));
        foreach (var key in stored.Keys.Except(Values.Keys)) Changes[key] = null;
        foreach (var (key, value) in Values) Changes[key] = value;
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
    /// <param name="rest">What makes sense of it, and stays.</param>
    public static void SetAside(string key, string reason, string? rest = null)
    {
        SetString(key + BackupSuffix, GetString(key));
        if (rest is null) DeleteKey(key);
        else SetString(key, rest);
        if (Loss == SaveLoss.None) Loss = SaveLoss.Values;
        var lost = rest is null ? "can't be read" : "can't be read as a whole";
        Log.Error($"[Preferences] The saved value '{key}' {lost}; its text is kept as '{key}{BackupSuffix}'. {reason}");
    }

    static T GetNumber<T>(string key, T defaultValue) where T : struct, INumber<T>
    {
        if (!Values.TryGetValue(key, out var text)) return defaultValue;
        if (T.TryParse(text, CultureInfo.InvariantCulture, out var number) && T.IsFinite(number)) return number;

        SetAside(key, "It should be a finite number.");
        return defaultValue;
    }
}
