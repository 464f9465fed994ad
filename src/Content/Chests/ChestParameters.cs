using static Hairpin.Content.ParameterTable;

namespace Hairpin.Content;

/// <summary>How a chest was opened, and where to go back to.</summary>
static class ChestParameters
{
    [Parameters]
    static IEnumerable<ParameterAsset> Parameters() =>
    [
        new("ChestReturnScreen", new ScreenTypeParameter(ScreenType.Idle)),
        new("CustomizationChestOpenType", new CustomizationChestOpenTypeParameter()),

        // For analytics.
        P("carChestCount", 0, Saved.Common), .. All("", Saved.Never, "chDropPlace", "chestTier", "chestType", "chRw"),
    ];
}
