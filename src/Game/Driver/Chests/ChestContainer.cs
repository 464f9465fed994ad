namespace Hairpin.Game.InventorySystem;

/// <summary>Knows what each driver chest holds, and opens them.</summary>
public sealed class ChestContainer : IExcelDataSO
{
    const string TutorialKey = "IsInventoryChestOpenedForTutorial";

    /// <summary>After so many tiers that no open tab has, whatever an open tab has will do.</summary>
    const int MostTries = 50;

    Dictionary<ChestType, Chest> _chests = [];

    public static ChestContainer Instance => Container.Current.Resolve<ChestContainer>();

    public string SheetName => "DriverChestData";

    /// <summary>The first chest of all gives the two items of the driver's first lesson.</summary>
    public static bool IsChestOpenedForTutorial
    {
        get => Preferences.GetInt(TutorialKey) == 1;
        set => Preferences.SetInt(TutorialKey, value ? 1 : 0);
    }

    public void LoadFromRawData(CrestwayData rawData) => _chests = rawData.DriverChestData.ToDictionary(row => row.Type, Chest.From);

    /// <summary>Draws what a chest holds and gives it to the driver, all in this frame.</summary>
    /// <param name="manipulationStatus">The first items have the tiers that the chest's script names.</param>
    /// <param name="isExtraItem">There is one item more than usual.</param>
    /// <returns>Nothing for a chest that isn't known.</returns>
    public IReadOnlyList<BaseInventoryItem> OpenChest(ChestType chestType, bool manipulationStatus, out bool isExtraItem)
    {
        var items = Draw(chestType, manipulationStatus, out isExtraItem);
        InventoryEventManager.AddItems?.Invoke(items);
        return items;
    }

    /// <summary>Draws what a chest holds, for a caller that gives it to the driver in the same frame.</summary>
    internal IReadOnlyList<BaseInventoryItem> Draw(ChestType chestType, bool manipulationStatus, out bool isExtraItem)
    {
        isExtraItem = ExtraItemCount() == 1;
        return IsChestOpenedForTutorial ? Draw(chestType, manipulationStatus, isExtraItem) : TutorialItems();
    }

    /// <summary>1 if the card for it brings one item more, else 0.</summary>
    public int ExtraItemCount() => CardLuck.Wins(CardUpgradeType.DropCount) ? 1 : 0;

    public float GetDropRateByTier(ChestType chestType, ItemTierType tier) => _chests[chestType].GetDropRateByTier(tier);

    public float GetDropRateByTierSafe(ChestType chestType, ItemTierType tier) => Find(chestType)?.GetDropRateByTier(tier) ?? 0;

    public int GetMaxDropAmount(ChestType chestType) => _chests[chestType].RewardCount;

    public int GetMaxDropAmountSafe(ChestType chestType) => Find(chestType)?.RewardCount ?? 0;

    static List<BaseInventoryItem> TutorialItems()
    {
        IsChestOpenedForTutorial = true;
        return InventoryEventManager.GetTutorialItem?.Invoke() is ({ } outfit, { } shoes) ? [outfit, shoes] : [];
    }

    List<BaseInventoryItem> Draw(ChestType chestType, bool isScripted, bool isExtraItem)
    {
        if (!_chests.TryGetValue(chestType, out var chest))
        {
            InventoryLogger.LogError($"No chest found for type: {chestType}");
            return [];
        }

        List<BaseInventoryItem> items = [];
        var script = new Queue<ItemTierType>(isScripted ? chest.ManipulatedRewardDatas : []);
        for (var left = chest.RewardCount + (isExtraItem ? 1 : 0); left > 0; left--)
        {
            if (DrawItem(chest, script) is { } item) items.Add(item);
        }
        return items;
    }

    static BaseInventoryItem? DrawItem(Chest chest, Queue<ItemTierType> script)
    {
        // Accessories never come out of a chest.
        var tabs = (InventoryEventManager.GetAvailableTabs?.Invoke() ?? []).FindAll(tab => tab != ItemType.AccessoriesTab);
        if (tabs.Count == 0) tabs = [ItemType.OutfitTab];

        for (var tries = 0; tries < MostTries; tries++)
        {
            var tier = SelectTier(chest, script);
            var tab = tabs[Chance.Range(0, tabs.Count)];
            if (InventoryEventManager.GetRandomItemByTier?.Invoke(tab, tier, chest.Type) is { } item) return item;
            InventoryLogger.LogWarning($"No item available for tab {tab} with tier {tier}");
        }
        return tabs.SelectMany(tab => InventoryEventManager.GetBaseItems?.Invoke(tab)?.Values ?? []).FirstOrDefault();
    }

    static ItemTierType SelectTier(Chest chest, Queue<ItemTierType> script) =>
        script.TryDequeue(out var scripted) ? scripted : chest.RewardDatas.Draw(ItemTierType.COMMON);

    Chest? Find(ChestType chestType)
    {
        var chest = _chests.GetValueOrDefault(chestType);
        if (chest is null) InventoryLogger.LogWarning($"No chest found for type: {chestType}");
        return chest;
    }
}
