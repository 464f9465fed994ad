namespace Hairpin.Game;

// The sheets of the driver's training.
public sealed partial record CrestwayData
{
    public IReadOnlyList<DriverUpgradeExcelData> DriverUpgradeData { get; init; } = [];
    public IReadOnlyList<DriverUpgradeBaseMultiplierData> DriverUpgradeBaseMultiplierData { get; init; } = [];
}
