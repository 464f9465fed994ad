using System.Globalization;
using Newtonsoft.Json;

namespace Hairpin.Game;

/// <summary>
/// Saves records and parameters in the <see cref="Preferences"/>, and so with the frame. A record's class must be marked
/// <see cref="SavedRecordAttribute"/>. What can't be read loses only itself, and its text is set aside.
/// </summary>
public static class SaveSystem
{
    [field: ThreadStatic] static ParameterAsset[] Common { get => field ?? []; set; }
    [field: ThreadStatic] static ParameterAsset[] PerLevel { get => field ?? []; set; }

    public static void Save<T>(string key, T data) => Preferences.SetString(key, RecordJson.Write(data));

    /// <summary>The record under <paramref name="key"/>; the default of <typeparamref name="T"/> if there is none.</summary>
    public static T? Load<T>(string key)
    {
        if (!Has(key)) return default;

        try
        {
            var record = RecordJson.Salvage<T>(Preferences.GetString(key), out var fault);
            if (fault is not null) Preferences.SetAside(key, fault, rest: RecordJson.Write(record));
            return record;
        }
        catch (JsonException error)
        {
            Preferences.SetAside(key, error.Message);
            return default;
        }
    }

    /// <summary>The records of a list; none if there is no list. An entry may have been lost.</summary>
    public static List<T> LoadList<T>(string key)
    {
        var records = Load<List<T>>(key) ?? [];
        records.RemoveAll(record => record is null);
        return records;
    }

    public static bool Has(string key) => Preferences.HasKey(key);

    public static void Delete(string key) => Preferences.DeleteKey(key);

    /// <summary>Names the parameters that the bulk operations work on: those of <paramref name="assets"/> that are saved.</summary>
    public static void SetAllTargetParameterAssets(IReadOnlyCollection<ParameterAsset> assets)
    {
        Common = [.. assets.Where(asset => asset is { IsSaved: true, SaveByLevel: false })];
        PerLevel = [.. assets.Where(asset => asset.SaveByLevel)];
    }

    public static void SaveParameterAsset(string key, IParameter parameter) => Preferences.SetString(key, parameter.GetAsString());

    public static void SaveParameterAsset(ParameterAsset asset, int levelID, string uniqueKey)
    {
        if (asset.IsSaved) SaveParameterAsset(asset.SaveByLevel ? LevelKey(asset, levelID, uniqueKey) : asset.SaveKey, asset.Instance);
    }

    public static void SaveCommonParameterAssets()
    {
        foreach (var asset in Common) SaveParameterAsset(asset.SaveKey, asset.Instance);
    }

    /// <summary>Saves the per-level parameters for a level and a car's save key.</summary>
    public static void SaveLevelParameterAssets(int levelID, string uniqueKey)
    {
        foreach (var asset in PerLevel) SaveParameterAsset(asset, levelID, uniqueKey);
    }

    public static void LoadCommonParameterAssets()
    {
        List<ParameterAsset>? lost = null;
        foreach (var asset in Common)
        {
            if (!LoadParameter(asset.SaveKey, asset.Instance)) (lost ??= []).Add(asset);
        }
        lost?.ForEach(Derive);
    }

    /// <summary>For a save in which a key is missing; a new player's numbers all derive to what they are.</summary>
    public static void DeriveMissingParameterAssets()
    {
        foreach (var asset in Common)
        {
            if (!Has(asset.SaveKey)) Derive(asset);
        }
    }

    public static void LoadLevelParameterAssets(int levelID, string uniqueKey)
    {
        foreach (var asset in PerLevel) LoadParameter(LevelKey(asset, levelID, uniqueKey), asset.Instance);
    }

    public static void DeleteSpesificCommonParameterAssets(IEnumerable<ParameterAsset> assets)
    {
        foreach (var asset in assets) Delete(asset.SaveKey);
    }

    public static void DeleteLevelParameterAssets(int levelID, string uniqueKey)
    {
        foreach (var asset in PerLevel) Delete(LevelKey(asset, levelID, uniqueKey));
    }

    static string LevelKey(ParameterAsset asset, int levelID, string uniqueKey) =>
        FormattableString.Invariant($"{asset.SaveKey}{levelID}{uniqueKey}");

    /// <summary>False if the saved text had to be set aside.</summary>
    static bool LoadParameter(string key, IParameter parameter)
    {
        parameter.BeforeBind();
        if (!Has(key)) return true;

        var text = Preferences.GetString(key);
        if (parameter.Accepts(text))
        {
            parameter.SetFromString(text);
            return true;
        }

        var reason = $"It should be a sensible {parameter.GetGenericValueType().Name}.";
        if (parameter.TrySalvage(text))
        {
            Preferences.SetAside(key, reason, rest: parameter.GetAsString());
            return true;
        }
        Preferences.SetAside(key, reason);
        parameter.Reset();
        return false;
    }

    /// <summary>Saved at once: after a kill nothing would tell that the value had ever been there.</summary>
    static void Derive(ParameterAsset asset)
    {
        if (asset.Derive is not { } derive) return;
        var text = derive(NumberOf).ToString(CultureInfo.InvariantCulture);
        if (text == asset.GetAsString() || !asset.Instance.Accepts(text)) return;
        asset.SetFromString(text);
        SaveParameterAsset(asset.SaveKey, asset.Instance);

        static double NumberOf(string name) =>
            double.Parse(Array.Find(Common, asset => asset.Name == name)!.GetAsString(), CultureInfo.InvariantCulture);
    }
}
