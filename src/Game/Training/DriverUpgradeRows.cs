namespace Hairpin.Game;

/// <summary>One level of the driver: what it raises, by which factor, and how many presses at which price it takes.</summary>
public sealed class DriverUpgradeExcelData
{
    public int LevelID { get; init; }
    public DriverUpgradeType UpgradeType { get; init; }
    public float UpgradeMultiplier { get; init; }
    public int UpgradesNeeded { get; init; }
    public double UpgradeCost { get; init; }
}

/// <summary>The factor that an effect of the driver's upgrades starts from.</summary>
public sealed class DriverUpgradeBaseMultiplierData
{
    public DriverUpgradeType UpgradeType { get; init; }
    public float DefaultMultiplier { get; init; }
}

/// <summary>One level of the driver, with the presses that the player has made for it.</summary>
public sealed class DriverUpgrade
{
    public int levelId { get; init; }
    public DriverUpgradeType type { get; init; }
    public float multiplier { get; init; }
    public int upgradesNeeded { get; init; }
    public int progressLevel { get; set; }
    public bool completed { get; set; }

    /// <summary>The price of one press.</summary>
    public double cost { get; init; }
}
