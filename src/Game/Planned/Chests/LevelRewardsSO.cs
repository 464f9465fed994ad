using DriverChest = Hairpin.Game.InventorySystem.ChestType;

namespace Hairpin.Game;

/// <summary>The driver chests that a completed level gives.</summary>
public sealed record LevelRewardData(IReadOnlyList<DriverChest> DriverChestRewards);

/// <summary>The reward of the level that was just completed, which is the one before the current.</summary>
public interface ILevelRewardsProvider
{
    LevelRewardData? GetCompletedLevelRewards();
    bool IsLevelCompleteRewardClaimed();
    void RewardClaimed();
}

/// <inheritdoc cref="ILevelRewardsProvider"/>
public sealed class LevelRewardsSO : ILevelRewardsProvider, IExcelDataSO
{
    const string SaveKey = "ClaimedLevelCompleteRewardIDs";

    [Inject("CurrentLevelID")] GenericParameter<int> _currentLevel = null!;

    IReadOnlyList<LevelRewardsData> _rows = [];

    int CompletedLevel => _currentLevel.Value - 1;
    static List<int> Claimed => SaveSystem.Load<List<int>>(SaveKey) ?? [];

    public void LoadFromRawData(CrestwayData rawData) => _rows = rawData.LevelRewardsData;

    public LevelRewardData? GetCompletedLevelRewards()
    {
        if (_rows.LastOrDefault(row => row.LevelID == CompletedLevel) is { LevelID: > 0 } row)
            return new([.. new[] { row.DriverChestReward1, row.DriverChestReward2, row.DriverChestReward3 }.OfType<DriverChest>()]);

        Log.Error($"No rewards found for level ID: {CompletedLevel}");
        return null;
    }

    public bool IsLevelCompleteRewardClaimed() => Claimed.Contains(CompletedLevel);

    public void RewardClaimed() => SaveSystem.Save(SaveKey, Claimed.Union([CompletedLevel]).ToList());
}
