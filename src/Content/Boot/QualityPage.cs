namespace Hairpin.Content;

/// <summary>The developer console's page of the graphics tier.</summary>
static class QualityPage
{
    [DevPage("Quality")]
    static IEnumerable<DevRow> Rows() =>
    [
        new("Tier", () => $"{QualityController.CurrentTier}, the device's own is {QualityController.BaseTier}"),
        new("Assess as a handheld", () => QualityController.LastComposite, new DevAction("now", QualityController.RecomputeAndroidTierNow)),
        new("The player's choice", null, new DevAction("forget", QualityController.ClearUserTierOverride)),
    ];
}
