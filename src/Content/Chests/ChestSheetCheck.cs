namespace Hairpin.Content;

/// <summary>Finds what makes no sense in the sheets about chests.</summary>
static class ChestSheetCheck
{
    [SheetCheck]
    static void Run(CrestwayData data)
    {
        foreach (var row in data.LevelRewardsData)
        {
            Check(row, nameof(row.DriverChestReward1), row.DriverChestReward1);
            Check(row, nameof(row.DriverChestReward2), row.DriverChestReward2);
            Check(row, nameof(row.DriverChestReward3), row.DriverChestReward3);
        }
    }

    static void Check(LevelRewardsData row, string column, string cell)
    {
        try
        {
            LevelRewardsSO.AddIfChest(cell, [], column);
        }
        catch (ArgumentException)
        {
            throw Sheet.Fault(row, column, $"there is no driver chest \"{cell}\"");
        }
    }
}
