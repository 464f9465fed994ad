namespace Hairpin.Game;

/// <summary>
/// The mountain of the road or the event that the player is on, also while he is away for a race, and how its hills are counted: each car
/// climbs one. Hill 0 is the intro and belongs to the car of hill 1.
/// </summary>
public sealed class ClimbedMountain
{
    /// <summary>Null until a road has been laid.</summary>
    public MountainSO? MountainSO { get; set; }

    public int HillsPerMountain => MountainSO is { } mountain
        ? Math.Max(mountain.MountainSegments.Count - 1, 1)
        : LevelDatabaseSO.CarsPerMountain;

    /// <summary>The hill, counted from 1 within its mountain, that the car of a level climbs.</summary>
    public int HillOf(int levelID) => (levelID - 1) % HillsPerMountain + 1;

    /// <summary>The level whose car starts at the foot of a mountain; mountains count from 0.</summary>
    public int FirstLevelOf(int mountain) => mountain * HillsPerMountain + 1;
}
