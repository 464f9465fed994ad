using static Hairpin.Content.ParameterTable;

namespace Hairpin.Content;

/// <summary>How far the player has come: car, mountain and metres.</summary>
static class MountainParameters
{
    static readonly Limits ALevel = Limits.Between(1, LevelDatabaseSO.CarsOnTheRoad);

    /// <summary>Levels and garages count from 1, mountains from 0. The mountain goes on counting after the last one.</summary>
    [Parameters]
    static IEnumerable<ParameterAsset> Parameters() =>
    [
        P("CurrentLevelID", 1, Saved.Common, ALevel, other => other("LastSelectedActiveCarID")),
        P("ReachedMaxLevelID", 1, Saved.Common, ALevel,
            other => Math.Max(other("CurrentLevelID"), Math.Min(FirstCarOf(other("mountainCount") - 1), LevelDatabaseSO.CarsOnTheRoad))),
        P("LastSelectedActiveCarID", 1, Saved.Common, ALevel, other => other("CurrentLevelID")),
        P("LastDrivenCarID", 1, Saved.Common, ALevel, other => other("CurrentLevelID")),
        P("CurrentMountain", 0, Saved.Common, Limits.NotNegative,
            other => Math.Max(other("mountainCount") - 1, Math.Floor((other("CurrentLevelID") - 1) / LevelDatabaseSO.CarsPerMountain))),
        P("CurrentDistance", 0f, Saved.Common, Limits.OnARoad, other => other("MaxDistance")),
        P("MaxDistance", 0f, Saved.Common, Limits.OnARoad, other => other("CurrentDistance")),
        P("MilestoneId", 0, Saved.Common),

        // For analytics.
        .. All(1, Saved.Common, "carUnlockCount", "mountainId", "mountainCount"), P("distance", 0),
    ];

    static double FirstCarOf(double mountain) => mountain * LevelDatabaseSO.CarsPerMountain + 1;
}
