/*
 * Goes through the sheet data and throws Sheet.Fault at the first mistake in the rewards of levels
 * or in the customization chests. Run takes the rows one by one and passes the driver chest cells
 * to Check and the tier rates to RequireRates, which is public so that other checks can use it.
 */
using DriverChest = Hairpin.Game.InventorySystem.ChestType;

namespace Hairpin.Content;

/// <summary>Finds what makes no sense in the sheets about chests.</summary>
static class ChestSheetCheck
{
    [SheetCheck]
    static void Run(CrestwayData data)
    {
        foreach (var row in data.LevelRewardsData)
        {
            if (data.LevelData.All(level => level.LevelID != row.LevelID))
                throw Sheet.Fault(row, nameof(row.LevelID), $"there is no level {row.LevelID}");
            // The first row with a level passes; a second one finds the earlier row instead of
            // itself and is refused.
            if (data.LevelRewardsData.First(each => each.LevelID == row.LevelID) != row)
                throw Sheet.Fault(row, nameof(row.LevelID), $"another row has the level {row.LevelID}");
            Check(row, nameof(row.DriverChestReward1), row.DriverChestReward1);
            Check(row, nameof(row.DriverChestReward2), row.DriverChestReward2);
            Check(row, nameof(row.DriverChestReward3), row.DriverChestReward3);
        }

        Sheet.RequireOneRowEach(nameof(data.CustomizationChestData), data.CustomizationChestData, row => row.Type, Enum.GetValues<ChestType>());
        foreach (var row in data.CustomizationChestData)
        {
            Sheet.RequireAbove(0, row, nameof(row.RewardCount), row.RewardCount);
            RequireRates(row, nameof(row.Common), row.Common, row.Rare, row.Epic, row.Legendary);
        }
    }

    /// <summary>The rates of a chest's tiers are shares of a hundred draws.</summary>
    public static void RequireRates(object row, string firstColumn, params IReadOnlyCollection<float> rates)
    {
        // The 0.01 allows for the rounding of floats: 70, 20, 8 and 2 pass, while 70, 20, 8 and
        // 1.5 make 99.5 and fail. No rates at all make 0 and fail too.
        if (rates.Any(rate => rate < 0) || Math.Abs(rates.Sum() - 100) > 0.01)
            throw Sheet.Fault(row, firstColumn, $"the rates of the tiers must make 100, and make {rates.Sum()}");
    }

    static void Check(LevelRewardsData row, string column, string cell)
    {
        List<DriverChest> chests = [];
        try
        {
            LevelRewardsSO.AddIfChest(cell, chests, column);
        }
        catch (ArgumentException)
        {
            throw Sheet.Fault(row, column, $"there is no driver chest \"{cell}\"");
        }
        // Matches just a list of one chest whose enum value lies above LEGEND. A cell that adds no
        // chest leaves the list empty and passes.
        if (chests is [> DriverChest.LEGEND]) throw Sheet.Fault(row, column, $"a car can't give {cell}; it gives COMMON, RARE, EPIC and LEGEND");
    }
}
