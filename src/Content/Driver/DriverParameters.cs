using static Hairpin.Content.ParameterTable;

namespace Hairpin.Content;

/// <summary>What the driver's rewards and items tell.</summary>
static class DriverParameters
{
    [Parameters]
    static IEnumerable<ParameterAsset> Parameters() =>
    [
        P("LevelRewardActive", false),

        // For analytics.
        P("drChCount", 0, Saved.Common), P("drItemNewLvl", 0), P("drExtraProfit", 0f), P("drItemName", ""),
    ];
}
