/*
 * Stops at the first nonsense in the four cargo sheets or the VIP pool, by throwing a fault that
 * names the row and the column.
 */
namespace Hairpin.Content;

/// <summary>Finds what makes no sense in the sheets of cargo.</summary>
static class CargoSheetCheck
{
    [SheetCheck]
    static void Check(CrestwayData data)
    {
        foreach (var row in data.RoadQuests.Concat(data.RoadQuests_B).Concat(data.WeekendEventRoadQuests).Concat(data.WeekendEventRoadQuests_B))
        {
            if (row.EventType == RoadQuestType.None) throw Sheet.Fault(row, "EventType", $"a cargo must be of a kind");
            if (row.EndDistance <= row.StartDistance)
                throw Sheet.Fault(row, "EndDistance", $"the drop must lie beyond the pick-up, which is given by StartDistance");
            // All is also true of an empty list, so a row without rewards fails here too.
            if (row.ToRewards().All(reward => reward.rewardType == RewardType.None || reward.rewardAmountBase <= 0))
                throw Sheet.Fault(row, "RewardType1", $"a cargo must pay something");
        }
        // None and Reverse are left out because they work without an amount.
        foreach (var row in data.RoadQuests_B.Where(row => row.TradeoffType is not (RoadQuestTradeoffType.None or RoadQuestTradeoffType.Reverse)))
        {
            Sheet.RequireAbove(0, row, "TradeoffAmount", row.TradeoffAmount);
            // Power isn't a share, so 5 is valid for it, while for stamina 0.3 passes and 1 would
            // take everything.
            if (row.TradeoffType != RoadQuestTradeoffType.Power && row.TradeoffAmount >= 1)
                throw Sheet.Fault(row, "TradeoffAmount", $"it is a share of 1, and must leave something");
        }
        // The count comes first because All is true of an empty pool, and taking its first row
        // would then throw.
        if (data.RoadQuestVipPool.Count > 0 && data.RoadQuestVipPool.All(row => row.RewardType.IsDriverChest()))
            throw Sheet.Fault(
                data.RoadQuestVipPool[0], "RewardType", $"one reward at least must be no driver chest, for players who don't know the driver yet");
    }
}
