namespace Hairpin.Game;

/// <summary>Finds the row of stats and prices that a level drives with.</summary>
public sealed class LevelSettingsSO : IExcelDataSO
{
    public string SheetName => "LevelSettings";

    public IReadOnlyList<LevelSettings> LevelSettings { get; private set; } = [];

    /// <summary>Kept beside the cars of order A. The game drives with the plain rows in every order.</summary>
    public IReadOnlyList<LevelSettings> LevelSettings_A { get; private set; } = [];

    /// <inheritdoc cref="LevelSettings_A"/>
    public IReadOnlyList<LevelSettings> LevelSettings_B { get; private set; } = [];

    /// <summary>Takes the place of the plain rows in variant B of key tuning, if there are any.</summary>
    public IReadOnlyList<LevelSettings> LevelSettings_TuningKeyB { get; private set; } = [];

    /// <summary>The cars of the event in Tokyo.</summary>
    public IReadOnlyList<LevelSettings> WeekendEventLevelSettings { get; private set; } = [];

    /// <summary>The cars of all other weekend events.</summary>
    public IReadOnlyList<LevelSettings> WeekendAmericaEventLevelSettings { get; private set; } = [];

    public void LoadFromRawData(CrestwayData rawData)
    {
        LevelSettings = rawData.LevelSettings;
        LevelSettings_A = rawData.LevelSettings_A;
        LevelSettings_B = rawData.LevelSettings_B;
        LevelSettings_TuningKeyB = rawData.LevelSettings_TuningKeyB;
        var weekend = rawData.WeekendEventLevelSettings.ToLookup(row => row.EventTypes == EventTypes.TokyoStreets);
        (WeekendEventLevelSettings, WeekendAmericaEventLevelSettings) = ([.. weekend[true]], [.. weekend[false]]);
    }

    public LevelSettings? GetCurrentLevelSettings(int currentLevelID, EventTypes eventTypes)
    {
        if (EventManager.WeekendEventLoaded) return GetCurrentEventLevelSettings(currentLevelID, eventTypes);

        var variantB = GameSettingsSO.IsKeyTuningB() && LevelSettings_TuningKeyB.Count > 0;
        return GetLevelSettingsByAb(variantB ? LevelSettings_TuningKeyB : LevelSettings, currentLevelID);
    }

    public LevelSettings? GetCurrentEventLevelSettings(int currentLevelID, EventTypes eventTypes)
    {
        var weekend = eventTypes == EventTypes.TokyoStreets ? WeekendEventLevelSettings : WeekendAmericaEventLevelSettings;
        var rows = weekend.Where(row => row.EventTypes == eventTypes).ToList();
        if (rows.Count == 0) Log.Error($"[LevelSettingsSO] No level settings found for event type: {eventTypes}");
        return GetLevelSettingsByAb(rows, currentLevelID);
    }

    /// <summary>By position, so that an id beyond the list wraps round.</summary>
    public static LevelSettings? GetLevelSettingsByAb(IReadOnlyList<LevelSettings> rows, int currentLevelID) =>
        rows.Count == 0 ? null : rows[Math.Max(currentLevelID - 1, 0) % rows.Count];
}
