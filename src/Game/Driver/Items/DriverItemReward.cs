namespace Hairpin.Game;

/// <summary>One certain item, such as the merchant sells.</summary>
public sealed record DriverItemRewardMap(RewardType rewardType, double quantity, ItemType itemType, Enum specificItemType)
    : IAPRewardMap(rewardType, quantity);

/// <summary>Gives the driver new items: the one that the reward names, else any of its tier from his open tabs.</summary>
public sealed class DriverItemReward : IRewardProvider
{
    public void PurchaseComplete(IAPRewardMap reward)
    {
        for (var i = 0; i < reward.quantity; i++)
        {
            if (reward is DriverItemRewardMap named) InventoryEventManager.AddItem?.Invoke(named.itemType, named.specificItemType);
            else if (Draw(GameUtilities.GetItemTierType(reward.rewardType)) is { } item)
                InventoryEventManager.AddItem?.Invoke(item.TabType, item.SpecificItemType);
        }
    }

    static BaseInventoryItem? Draw(ItemTierType tier) =>
        InventoryEventManager.GetAvailableTabs?.Invoke() is { Count: > 0 } tabs
            ? InventoryEventManager.GetRandomItemByTier?.Invoke(tabs[Chance.Range(0, tabs.Count)], tier, InventorySystem.ChestType.COMMON)
            : null;
}
