namespace Hairpin.Game;

/// <summary>The driver chests for a completed level; a cell names a chest or stays empty.</summary>
public sealed class LevelRewardsData
{
    public int LevelID { get; init; }
    public InventorySystem.ChestType? DriverChestReward1 { get; init; }
    public InventorySystem.ChestType? DriverChestReward2 { get; init; }
    public InventorySystem.ChestType? DriverChestReward3 { get; init; }
}
