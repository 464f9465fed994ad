/*
 * Offers the allowed quality tiers to an option row, where an index is a tier's place in
 * QualityController.AllowedTiers.
 */
namespace Hairpin.Game;

/// <summary>Chooses among the quality tiers that this machine allows.</summary>
public sealed class GraphicsSettingsRowDriver : ISettingsRowDriver
{
    public string[] GetOptionLabels() =>
    [
        .. QualityController.AllowedTiers
            .Select(QualityController.GetAllowedBandFor)
            .Select(band => band switch { "low" => "Low", "high" => "High", _ => "Middle" }),
    ];

    /// <summary>
    /// IndexOf gives -1 when the current tier is not among the allowed ones; the row then stands on
    /// the first.
    /// </summary>
    public int GetCurrentIndex() => Math.Max(0, QualityController.AllowedTiers.ToList().IndexOf(QualityController.CurrentTier));

    public void SelectIndex(int index)
    {
        var tiers = QualityController.AllowedTiers;
        QualityController.SetUserTierOverride(tiers[Math.Clamp(index, 0, tiers.Count - 1)], persist: true);
    }
}
