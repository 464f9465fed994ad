using static Hairpin.Content.ParameterTable;

namespace Hairpin.Content;

/// <summary>The upgrades of one car, and the keys that they earn.</summary>
static class UpgradeParameters
{
    static readonly string[] UpgradeLevels = ["StaminaUpgradeLevel", "PowerUpgradeLevel", "IncomeUpgradeLevel"];

    [Parameters]
    static IEnumerable<ParameterAsset> Parameters() =>
    [
        .. All(1, Saved.PerLevel, Limits.Between(1, 1000), UpgradeLevels),
        P("KeyCurrency", 0d, Saved.Common),
        P("KeyMultiplierAmount", 0, Saved.Common, Limits.NotNegative, _ => KeysOfSavedUpgrades()),
        P("totalProfitBoost", 1f),

        // For analytics.
        .. All(0, Saved.Common, "tuningUpgradeCount", "TotalKeyCount"),
        .. All(0, Saved.Never, "threeButtonUpgradeNewLevel", "tuningUpgradeId"), P("threeButtonUpgradeName", ""),
    ];

    /// <summary>Keys and upgrades both start anew with each mountain, so the saved upgrades have earned all keys that there are.</summary>
    static int KeysOfSavedUpgrades()
    {
        var keys = 0;
        foreach (var level in GameSheets.Data.LevelData)
        {
            var car = $"{level.LevelID}{level.CarType}_{level.CarVariantType}";
            var row = GameSheets.Data.LevelUpgradeData.FirstOrDefault(row => row.LevelID == level.LevelID);
            var limits = row is null ? null : new LevelUpgradeData(row.LevelID, row.RequiredUpgradeForWrench, row.MaxUpgradeAmount);
            keys += UpgradeLevels.Sum(name => LevelUpgradeSettingsSO.GetEarnedWrenches(Preferences.GetInt(name + car), limits));
        }
        return keys;
    }
}
