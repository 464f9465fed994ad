/*
 * Turns the rows of the sheet into entries, groups them by level, and answers questions about a
 * race from that grouping. LoadFromRawData has to run first: until then each level looks as if it
 * had no races. Whether a race is won isn't kept here but asked of a fresh RaceFunnelData at each
 * call. Difficulty and the rival's power are offsets, to which the level's top speed base is added
 * on the way out.
 */
namespace Hairpin.Game;

/// <summary>The races of each level: which comes next, and what it is like.</summary>
public interface IRaceFunnelProvider
{
    /// <summary>The first race that isn't won; the last when all are; 1 for a level without races.</summary>
    int GetActiveRaceId(int levelId);
    bool AreAllRacesCompleted(int levelId);
    RaceFunnelData? GetRaceFunnel(int levelId, int raceId);
    bool TryGetRaceDifficulty(int levelId, int raceId, out float raceDifficulty);

    /// <summary>False also for a race whose row leaves the rival's stats open.</summary>
    bool TryGetOpponentStats(int levelId, int raceId, out float opponentPower, out float opponentStamina);
    bool TryGetRivalType(int levelId, int raceId, out RivalType rivalType);
    bool TryGetRaceMountainId(int levelId, int raceId, out int mountainId);
}

/// <inheritdoc cref="IRaceFunnelProvider"/>
public sealed class RaceFunnelSO : IRaceFunnelProvider, IExcelDataSO
{
    [Inject] LevelSettingsSO _levelSettings = null!;

    ILookup<int, RaceFunnelSOEntry> _racesOfLevel = Enumerable.Empty<RaceFunnelSOEntry>().ToLookup(race => race.ResolveLevelId());

    public string SheetName => "RaceFunnel";

    /// <summary>In the order of the sheet.</summary>
    public IReadOnlyList<RaceFunnelSOEntry> Entries { get; private set; } = [];

    public void LoadFromRawData(CrestwayData rawData)
    {
        Entries = [.. rawData.RaceFunnelDatas.Select(RaceFunnelSOEntry.FromRaw)];
        // Sorted before grouping, because a lookup keeps the order of its source and
        // GetActiveRaceId relies on rising ids. Rows 3, 1, 2 of a level are raced as 1, 2, 3.
        _racesOfLevel = Entries.OrderBy(race => race.RaceFunnelId).ToLookup(race => race.ResolveLevelId());
    }

    public int GetActiveRaceId(int levelId)
    {
        var races = _racesOfLevel[levelId];
        return (races.FirstOrDefault(race => !race.ToRuntimeData().IsCompleted(levelId)) ?? races.LastOrDefault())?.RaceFunnelId ?? 1;
    }

    /// <summary>
    /// All is true for an empty sequence, so without the Contains check a level without races would
    /// count as completed.
    /// </summary>
    public bool AreAllRacesCompleted(int levelId) =>
        _racesOfLevel.Contains(levelId) && _racesOfLevel[levelId].All(race => race.ToRuntimeData().IsCompleted(levelId));

    public RaceFunnelData? GetRaceFunnel(int levelId, int raceId) =>
        _racesOfLevel[levelId].FirstOrDefault(race => race.RaceFunnelId == raceId)?.ToRuntimeData();

    public bool TryGetRaceDifficulty(int levelId, int raceId, out float raceDifficulty)
    {
        var race = GetRaceFunnel(levelId, raceId);
        raceDifficulty = race is null ? 0 : GetTopSpeedBaseForLevel(levelId) + race.RaceDifficulty;
        return race is not null;
    }

    /// <summary>
    /// The power includes the level's base even when the answer is false: base 20 with both stats
    /// at 0 gives 20 and false. A stamina below 0 comes out as 0, and one stat above 0 is enough
    /// for true.
    /// </summary>
    public bool TryGetOpponentStats(int levelId, int raceId, out float opponentPower, out float opponentStamina)
    {
        var race = GetRaceFunnel(levelId, raceId);
        opponentPower = race is null ? 0 : GetTopSpeedBaseForLevel(levelId) + race.OpponentPower;
        opponentStamina = Math.Max(race?.OpponentStamina ?? 0, 0);
        return race is { OpponentPower: > 0 } or { OpponentStamina: > 0 };
    }

    public bool TryGetRivalType(int levelId, int raceId, out RivalType rivalType)
    {
        var race = GetRaceFunnel(levelId, raceId);
        rivalType = race?.RivalType ?? default;
        return race is not null;
    }

    public bool TryGetRaceMountainId(int levelId, int raceId, out int mountainId)
    {
        var race = GetRaceFunnel(levelId, raceId);
        mountainId = race?.MountainId ?? 0;
        return race is not null;
    }

    /// <summary>
    /// Without settings for the level the base is 0, so difficulty and power are then the bare
    /// numbers of the row.
    /// </summary>
    public float GetTopSpeedBaseForLevel(int levelId) =>
        _levelSettings.GetCurrentLevelSettings(levelId, EventTypes.None)?.TopSpeedBase ?? 0;
}
