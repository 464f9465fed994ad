using System.Globalization;
using System.Text.RegularExpressions;

namespace Hairpin.Game;

/// <summary>Turns the key of a road piece, also in its older spellings, into its template.</summary>
public static partial class RoadSetPrefabLoader
{
    public const string ContainerKey = "MountainRoads-RoadSets";

    /// <summary>Who is loading, for the message of a failure.</summary>
    [field: ThreadStatic] public static string? LoadContext { get; set; }

    [field: ThreadStatic] static Dictionary<string, Template> Loaded => field ??= [];

    /// <summary>Hills ask for their pieces again and again; a broken key is worth one error.</summary>
    [field: ThreadStatic] static HashSet<string> Reported => field ??= [];

    [GeneratedRegex(@"^(?:ERP|RRP|RP)\.([0-9]{2,3})(?:_Prefab.*)?$")]
    private static partial Regex LegacyNumericKey { get; }

    public static Template? LoadPrefab(string? key)
    {
        if (string.IsNullOrEmpty(key)) return null;
        if (Loaded.TryGetValue(key, out var known)) return known;
        foreach (var candidate in GetKeyCandidates(key))
        {
            if (TryLoadPrefabForKey(candidate) is not { } template || RoadSetContext.GetFromInstance(template.Specimen) is null) continue;
            TraceLog.Write(MountainManager.Roads, $"Resolved '{key}' -> '{candidate}' -> '{template.Name}'");
            return Loaded[key] = template;
        }
        if (Reported.Add(key))
        {
            var context = LoadContext is null ? "" : $" Context: {LoadContext}.";
            Log.Error($"[RoadSetPrefabLoader] Failed to load road prefab '{key}'. Tried: {string.Join(", ", GetKeyCandidates(key))}."
                + $"{context} The keys are those of content/models/roads/pieces.json; the road goes on without this piece.");
        }
        return null;
    }

    /// <summary>The template's own component, to read lengths and points off; not an instance.</summary>
    public static IRoadSet? GetRoadSetFromPrefab(string? key) => RoadSetContext.GetFromInstance(LoadPrefab(key)?.Specimen);

    public static SceneObject? InstantiateRoadSet(string? key, Vector3 position, Quaternion rotation, SceneObject? parent) =>
        LoadPrefab(key)?.Instantiate(position, rotation, parent);

    /// <summary>The spellings to try, the published one first.</summary>
    public static IEnumerable<string> GetKeyCandidates(string key)
    {
        if (key.Length == 0) return [];
        string[] spellings = [key, OlderSpellingOf(key)];
        return (TryResolveMountainRoadSetAssetKey(key, out var assetKey) ? spellings.Prepend(assetKey) : spellings).Distinct();
    }

    /// <summary>Finds the spelling under which a piece is published.</summary>
    public static bool TryResolveMountainRoadSetAssetKey(string key, out string assetKey) =>
        ProjectBuilder.HasGameAsset(ContainerKey, assetKey = NormalizeLegacyRoadSetKey(key));

    /// <summary>A dotted number always means a piece of the main road: "RRP.015" is "RP_015", which has no lane for a rival.</summary>
    public static string NormalizeLegacyRoadSetKey(string key)
    {
        if (key is "RP.Tutorial") return "RP_Tutorial";
        if (key is "RP.HillEnd_Prefab" or "ERP.HillEnd_Prefab") return "RP.HillEnd";
        if (LegacyNumericKey.Match(key) is not { Success: true } match) return key;
        var number = int.Parse(match.Groups[1].ValueSpan, CultureInfo.InvariantCulture);
        return number <= 9 ? $"RP_{number:D2}" : $"RP_{number:D3}";
    }

    static string OlderSpellingOf(string key)
    {
        if (key is "RP_Tutorial") return "RP.Tutorial";
        return key.Contains('.') && !key.EndsWith("_Prefab", StringComparison.Ordinal) ? key + "_Prefab" : key;
    }

    static Template? TryLoadPrefabForKey(string candidate) =>
        ProjectBuilder.TryLoadGameAssetPrefabSync(ContainerKey, candidate, out var template) ? template : null;
}
