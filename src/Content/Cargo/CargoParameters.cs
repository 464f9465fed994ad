using static Hairpin.Content.ParameterTable;

namespace Hairpin.Content;

/// <summary>The cargo on board, on the main road and on the weekend's.</summary>
static class CargoParameters
{
    [Parameters]
    static IEnumerable<ParameterAsset> Parameters() =>
    [
        P("RoadQuestCount", 0, Saved.Common),
        P("CurrentRoadQuest", new RoadQuestData(), Saved.Common), P("CurrentRoadQuestWeekend", new RoadQuestData(), Saved.Common),

        // For analytics.
        P("questroadId", 0), P("questroadName", ""),
    ];
}
