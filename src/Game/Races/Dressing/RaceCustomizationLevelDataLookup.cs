namespace Hairpin.Game;

/// <summary>Finds a row for a rival's car, which says in what variant it comes.</summary>
public static class RaceCustomizationLevelDataLookup
{
    /// <summary>A rival with the player's body comes in its other variant, if there is one.</summary>
    public static LevelData ResolveForCarType(CarType carType, ILevelDatabaseProvider levelDatabase)
    {
        var rows = levelDatabase.GetMainFunnelLevelDataList()
            .Concat(Enum.GetValues<EventTypes>().SelectMany(levelDatabase.GetLevelDataListByEventType))
            .Where(row => row.CarType == carType);
        if (rows.MinBy(row => row.LevelID == levelDatabase.GetCurrentLevelID()) is { } row) return row.Clone();

        Log.Warning($"[RaceOpponent] No LevelData entry for CarType={carType}; using synthetic LevelData for customization.");
        return new() { CarType = carType };
    }

    public static LevelData? ResolvePlayerLevelData(ILevelDatabaseProvider levelDatabase) => levelDatabase.GetCurrentLevelData()?.Clone();
}
