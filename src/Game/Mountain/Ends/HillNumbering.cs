namespace Hairpin.Game;

/// <summary>Each car climbs one hill. Hill 0 of a mountain is its intro and belongs to the car of hill 1.</summary>
public static class HillNumbering
{
    public static int HillsPerMountain => ProgressMapScreen.MountainSO is { } mountain
        ? Math.Max(mountain.MountainSegments.Count - 1, 1)
        : LevelDatabaseSO.CarsPerMountain;

    /// <summary>The hill, counted from 1 within its mountain, that the car of a level climbs.</summary>
    public static int HillOf(int levelID) => (levelID - 1) % HillsPerMountain + 1;

    /// <summary>The level whose car starts at the foot of a mountain; mountains count from 0.</summary>
    public static int FirstLevelOf(int mountain) => mountain * HillsPerMountain + 1;
}
