namespace Hairpin.Game;

/// <summary>The player's own skills.</summary>
public enum PlayerUpgradeType { None, ShiftSpeed, StaminaReload, BrakeDeceleration }

/// <summary>What a driver upgrade raises.</summary>
public enum DriverUpgradeType { None, ShiftSpeed, StaminaReload, BrakeDeceleration, Stamina, Income, TopSpeed, OverallIncome }

// The sheets of the driver's training.
public sealed partial record CrestwayData
{
    public IReadOnlyList<DriverUpgradeExcelData> DriverUpgradeData { get; init; } = [];
    public IReadOnlyList<DriverUpgradeBaseMultiplierData> DriverUpgradeBaseMultiplierData { get; init; } = [];
}

/// <summary>Which picture stands for what the training raises.</summary>
public interface IDriverUpgradeMappingProvider
{
    Sprite? GetUpgradeIcon(DriverUpgradeType upgradeType);
}

/// <inheritdoc cref="IDriverUpgradeMappingProvider"/>
public sealed class DriverUpgradeMappingSO(IReadOnlyDictionary<DriverUpgradeType, Sprite> driverUpgradeIcons)
    : IDriverUpgradeMappingProvider
{
    public Sprite? GetUpgradeIcon(DriverUpgradeType upgradeType) => driverUpgradeIcons.GetValueOrDefault(upgradeType);
}
