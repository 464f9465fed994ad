namespace Hairpin.Game;

/// <summary>The driver chests for a completed level; a cell names a chest in any case, or says NONE.</summary>
public sealed class LevelRewardsData
{
    public int LevelID { get; init; }
    public string DriverChestReward1 { get; init; } = "";
    public string DriverChestReward2 { get; init; } = "";
    public string DriverChestReward3 { get; init; } = "";
}

// The rewards for cars.
public sealed partial record CrestwayData
{
    public IReadOnlyList<LevelRewardsData> LevelRewardsData { get; init; } = [];
}
