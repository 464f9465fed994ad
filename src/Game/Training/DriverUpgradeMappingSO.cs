namespace Hairpin.Game;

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
