namespace Hairpin.Game;

/// <summary>Each car climbs one hill. Hill 0 of a mountain is its intro and belongs to the car of hill 1.</summary>
public static class HillNumbering
{
    public static int HillsPerMountain => Math.Max((EventManager.MountainManager?.MountainSO?.MountainSegments.Count ?? 0) - 1, 1);

    /// <summary>The hill, counted from 1 within its mountain, that the car of a level climbs.</summary>
    public static int HillOf(int levelID) => (levelID - 1) % HillsPerMountain + 1;
}
