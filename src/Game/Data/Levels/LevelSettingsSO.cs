namespace Hairpin.Game;

/// <summary>Finds the row of stats and prices that a level drives with.</summary>
public sealed class LevelSettingsSO : IExcelDataSO
{
    CrestwayData _sheets = null!;

    public void LoadFromRawData(CrestwayData rawData) => _sheets = rawData;

    public LevelSettings? GetCurrentLevelSettings(int currentLevelID, EventTypes eventTypes)
    {
        if (EventManager.WeekendEventLoaded)
            return GetCurrentEventLevelSettings(currentLevelID, eventTypes);

        bool variantB = GameSettingsSO.IsKeyTuningB() && _sheets.LevelSettings_TuningKeyB.Count > 0;
        return GetLevelSettingsByAb(variantB ? _sheets.LevelSettings_TuningKeyB : _sheets.LevelSettings, currentLevelID);
    }

    public LevelSettings? GetCurrentEventLevelSettings(int currentLevelID, EventTypes eventTypes)
    {
        var rows = _sheets.WeekendEventLevelSettings.Where(row => row.EventTypes == eventTypes).ToList();
        if (rows.Count == 0)
            Log.Error($"[LevelSettingsSO] No level settings found for event type: {eventTypes}");
        return GetLevelSettingsByAb(rows, currentLevelID);
    }

    /// <summary>By position, so that an id beyond the list wraps round.</summary>
    public static LevelSettings? GetLevelSettingsByAb(IReadOnlyList<LevelSettings> rows, int currentLevelID) =>
        rows.Count == 0 ? null : rows[Math.Max(currentLevelID - 1, 0) % rows.Count];
}
