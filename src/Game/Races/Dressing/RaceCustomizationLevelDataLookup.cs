namespace Hairpin.Game;

/// <summary>Finds a row for a rival's car, which says in what variant it comes.</summary>
public static class RaceCustomizationLevelDataLookup
{
    public static LevelData ResolveForCarType(CarType carType, ILevelDatabaseProvider levelDatabase)
    {
        if (levelDatabase.GetMainFunnelLevelDataList().FirstOrDefault(row => row.CarType == carType) is { } row) return row.Clone();

        Log.Warning($"[RaceOpponent] No LevelData entry for CarType={carType}; using synthetic LevelData for customization.");
        return new() { CarType = carType };
    }

    public static LevelData? ResolvePlayerLevelData(ILevelDatabaseProvider levelDatabase) => levelDatabase.GetCurrentLevelData()?.Clone();
}
