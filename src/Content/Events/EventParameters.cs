using static Hairpin.Content.ParameterTable;

namespace Hairpin.Content;

/// <summary>The weekend's own car, money and metres, and what the other events count.</summary>
static class EventParameters
{
    [Parameters]
    static IEnumerable<ParameterAsset> Parameters() =>
    [
        .. All(1, Saved.Common, Limits.AtLeast(1), "CurrentEventCarId", "ReachedMaxEventLevelID"),
        P("WeekendSoftCurrency", 0d, Saved.Common), P("WeekendKeyMultiplierAmount", 0, Saved.Common),
        P("WeekendCurrentDistance", 0f, Saved.Common, Limits.OnARoad, other => other("WeekendMaxDistance")),
        P("WeekendMaxDistance", 0f, Saved.Common, Limits.OnARoad, other => other("WeekendCurrentDistance")),
        .. All(0d, Saved.Common, Limits.Signed, "MerchantCurrency", "RaceEventCurrency"),
        P("RaceEventDistanceTravelled", 0d, Saved.Common), P("DungeonKeys", 0d, Saved.Common),

        // For analytics.
        P("eventQuestId", 0), P("eventName", ""),
    ];
}
