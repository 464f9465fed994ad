/*
 * Turns a cargo's number into the id and name for analytics, where 0 is left for no cargo.
 */
using System.Diagnostics.CodeAnalysis;

namespace Hairpin.Game;

/// <summary>How cargoes are called in analytics.</summary>
public static class RoadQuestAnalytics
{
    public static IReadOnlyDictionary<RoadQuestType, string> QuestNameSlugs { get; } = new Dictionary<RoadQuestType, string>
    {
        [RoadQuestType.Logs] = "timberdelivery",
        [RoadQuestType.Tire] = "tire",
        [RoadQuestType.Supply] = "supplyrun",
        [RoadQuestType.Pickup] = "pickup",
        [RoadQuestType.Wheat] = "wheat",
        [RoadQuestType.Boat] = "boat",
        [RoadQuestType.Fuel] = "fuel",
    };

    /// <summary>False for no cargo.</summary>
    public static bool TryGetPayload(int type, out int questId, [NotNullWhen(true)] out string? slug)
    {
        // Any number passes the cast: -1 gives 0 and null, 0 (Logs) gives 1 and "timberdelivery",
        // and 9, which has no name in table or enum, gives 10 and "9".
        var cargo = (RoadQuestType)type;
        (questId, slug) = cargo == RoadQuestType.None
            ? (0, null)
            : (type + 1, QuestNameSlugs.GetValueOrDefault(cargo) ?? cargo.ToString().ToLowerInvariant());
        return slug is not null;
    }
}
