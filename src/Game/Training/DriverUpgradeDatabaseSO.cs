namespace Hairpin.Game;

/// <summary>The levels of the driver's training, as the sheet has them.</summary>
public interface IDriverUpgradeDatabaseProvider
{
    /// <summary>New ones, without any press.</summary>
    List<DriverUpgrade> GetUpgrades();

    float GetDefaultUpgradeMultiplier(DriverUpgradeType type);
}

/// <inheritdoc cref="IDriverUpgradeDatabaseProvider"/>
public sealed class DriverUpgradeDatabaseSO : IDriverUpgradeDatabaseProvider, IExcelDataSO
{
    IReadOnlyList<DriverUpgradeExcelData> _levelUpgrades = [];
    Dictionary<DriverUpgradeType, float> _defaultUpgradeMultipliers = [];

    public string SheetName => "DriverUpgradeDatabase";

    public void LoadFromRawData(CrestwayData rawData)
    {
        _levelUpgrades = rawData.DriverUpgradeData;
        _defaultUpgradeMultipliers =
            rawData.DriverUpgradeBaseMultiplierData.ToDictionary(row => row.UpgradeType, row => row.DefaultMultiplier);
    }

    public List<DriverUpgrade> GetUpgrades() =>
    [
        .. _levelUpgrades.Select(row => new DriverUpgrade
        {
            levelId = row.LevelID,
            type = row.UpgradeType,
            multiplier = row.UpgradeMultiplier,
            upgradesNeeded = row.UpgradesNeeded,
            cost = row.UpgradeCost,
        }),
    ];

    public float GetDefaultUpgradeMultiplier(DriverUpgradeType type) => _defaultUpgradeMultipliers.GetValueOrDefault(type, 1);
}
