using DriverChest = Hairpin.Game.InventorySystem.ChestType;

namespace Hairpin.Game;

/// <summary>The driver chests that a completed level gives; a kind may be there more than once.</summary>
public sealed record LevelRewardData(IReadOnlyList<DriverChest> DriverChestRewards);

/// <summary>The reward of the level that was just completed: the one before the current, or in a customer's garage his level.</summary>
public interface ILevelRewardsProvider
{
    LevelRewardData? GetCompletedLevelRewards();
    void RewardClaimed();

    /// <summary>Reads from the saved game which rewards were claimed.</summary>
    void LoadCompletedLevelRewards();
    bool IsLevelCompleteRewardClaimed();

    /// <summary>There is a reward, and the player hasn't claimed it.</summary>
    bool IsRewardWaiting { get; }
}

/// <inheritdoc cref="ILevelRewardsProvider"/>
public sealed class LevelRewardsSO : ILevelRewardsProvider, IExcelDataSO
{
    [Inject] ILevelDatabaseProvider _levels = null!;
    [Inject("CurrentLevelID")] GenericParameter<int> _currentLevel = null!;
    [Inject("CustomerGarageLevelID")] GenericParameter<int> _customerGarageLevel = null!;

    public string SheetName => "LevelRewards";

    public Dictionary<int, LevelRewardData> LevelCompleteRewards { get; } = [];
    public List<int> ClaimedLevelCompleteRewardIDs { get; private set; } = [];
    public List<int> ClaimedCustomerGarageLevelCompleteRewardIDs { get; private set; } = [];

    /// <summary>A developer's switch: every level gives <see cref="overrideRewardData"/>.</summary>
    public bool useOverrideReward { get; set; }
    public LevelRewardData overrideRewardData { get; set; } = new([]);

    bool IsInCustomerGarage => _levels.GetCurrentLevelMode() == LevelMode.CustomerGarage;
    int CompletedLevel => IsInCustomerGarage ? _customerGarageLevel.Value : LevelDatabaseSO.LevelOfTurn(CompletedTurn);

    /// <summary>The chests come once in each turn of the car.</summary>
    int CompletedTurn => IsInCustomerGarage ? _customerGarageLevel.Value : _levels.TurnOf(_currentLevel.Value) - 1;

    List<int> Claimed => IsInCustomerGarage ? ClaimedCustomerGarageLevelCompleteRewardIDs : ClaimedLevelCompleteRewardIDs;

    public void LoadFromRawData(CrestwayData rawData)
    {
        LevelCompleteRewards.Clear();
        LoadRewardBlock(rawData.LevelRewardsData, LevelCompleteRewards,
            row => row.LevelID, row => row.DriverChestReward1, row => row.DriverChestReward2, row => row.DriverChestReward3);
    }

    /// <summary>Fills a table from any sheet with a level and three cells for chests. The last row of a level holds.</summary>
    public static void LoadRewardBlock<T>(
        IEnumerable<T> rows, Dictionary<int, LevelRewardData> target,
        Func<T, int> levelOf, Func<T, string> firstChest, Func<T, string> secondChest, Func<T, string> thirdChest)
    {
        foreach (var row in rows.Where(row => levelOf(row) > 0))
        {
            List<DriverChest> chests = [];
            AddIfChest(firstChest(row), chests, "DriverChestReward1");
            AddIfChest(secondChest(row), chests, "DriverChestReward2");
            AddIfChest(thirdChest(row), chests, "DriverChestReward3");
            target[levelOf(row)] = new(chests);
        }
    }

    /// <exception cref="ArgumentException">The cell names no chest.</exception>
    public static void AddIfChest(string cell, List<DriverChest> list, string columnName)
    {
        if (string.IsNullOrWhiteSpace(cell) || cell.Equals("NONE", StringComparison.OrdinalIgnoreCase)) return;

        // Only by name: Enum.Parse would take any number.
        var chest = Enum.GetValues<DriverChest>().Where(each => cell.Equals($"{each}", StringComparison.OrdinalIgnoreCase)).ToList();
        if (chest.Count == 0) throw new ArgumentException($"Unknown ChestType in {columnName}: '{cell}'");
        list.Add(chest[0]);
    }

    public LevelRewardData? GetCompletedLevelRewards()
    {
        if (useOverrideReward)
        {
            Log.Error("[LevelRewardsSO] Override reward aktif! Test ödülü dönülüyor.");
            return overrideRewardData;
        }
        if (!LevelCompleteRewards.TryGetValue(CompletedLevel, out var rewards)) Log.Error($"No rewards found for level ID: {CompletedLevel}");
        return rewards;
    }

    public bool IsRewardWaiting => LevelCompleteRewards.ContainsKey(CompletedLevel) && !IsLevelCompleteRewardClaimed();

    public bool IsLevelCompleteRewardClaimed() => Claimed.Contains(CompletedTurn);

    public void RewardClaimed()
    {
        if (IsLevelCompleteRewardClaimed()) return;

        Claimed.Add(CompletedTurn);
        SaveSystem.Save(nameof(ClaimedLevelCompleteRewardIDs), ClaimedLevelCompleteRewardIDs);
        SaveSystem.Save(nameof(ClaimedCustomerGarageLevelCompleteRewardIDs), ClaimedCustomerGarageLevelCompleteRewardIDs);
    }

    public void LoadCompletedLevelRewards()
    {
        ClaimedLevelCompleteRewardIDs = SaveSystem.LoadList<int>(nameof(ClaimedLevelCompleteRewardIDs));
        ClaimedCustomerGarageLevelCompleteRewardIDs = SaveSystem.LoadList<int>(nameof(ClaimedCustomerGarageLevelCompleteRewardIDs));
    }
}
