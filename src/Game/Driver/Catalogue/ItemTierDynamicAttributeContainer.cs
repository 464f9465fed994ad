namespace Hairpin.Game;

/// <summary>The percentage that a worn item adds to all profit.</summary>
public sealed class ItemTierDynamicAttributeContainer : IExcelDataSO
{
    readonly Dictionary<ItemTierType, float> _baseValues = [];

    public static ItemTierDynamicAttributeContainer Instance => Container.Current.Resolve<ItemTierDynamicAttributeContainer>();

    public string SheetName => "DynamicAttributeData";

    public void LoadFromRawData(CrestwayData rawData)
    {
        _baseValues.Clear();
        foreach (var row in rawData.DynamicAttributeData) _baseValues.TryAdd(row.ItemTier, row.BaseValue);
    }

    /// <summary>That of an item on its first level.</summary>
    public float GetBaseValueForTier(ItemTierType tierType) => _baseValues.GetValueOrDefault(tierType);

    /// <summary>That of an item on its present level.</summary>
    public float GetDynamicAttributeForTier(BaseInventoryInstanceItem instanceItem, BaseInventoryItem baseItem)
    {
        if (InventoryEventManager.GetItemUpgradeData?.Invoke() is not { } levels) return 0;

        float sum = 0;
        foreach (var level in levels.TierUpgradeData(baseItem.Tier)?.LevelUpgrades ?? [])
            sum += level.Level > 1 && level.Level <= instanceItem.Level ? level.LevelBaseXP : 0;
        return sum + GetBaseValueForTier(baseItem.Tier);
    }
}
