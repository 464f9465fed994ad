namespace Hairpin.Game;

/// <summary>The percentage that an item of a tier adds to all profit on its first level.</summary>
public sealed record TierDynamicAttribute(ItemTierType Tier, float BaseValue);

/// <summary>The percentage that a worn item adds to all profit.</summary>
public sealed class ItemTierDynamicAttributeContainer : IExcelDataSO
{
    public static ItemTierDynamicAttributeContainer Instance => Container.Current.Resolve<ItemTierDynamicAttributeContainer>();

    public string SheetName => "DynamicAttributeData";

    public IReadOnlyList<TierDynamicAttribute> TierDynamicAttributes { get; private set; } = [];

    public void LoadFromRawData(CrestwayData rawData) =>
        TierDynamicAttributes = [.. rawData.DynamicAttributeData.Select(row => new TierDynamicAttribute(row.ItemTier, row.BaseValue))];

    /// <summary>That of an item on its first level.</summary>
    public float GetBaseValueForTier(ItemTierType tierType) =>
        TierDynamicAttributes.FirstOrDefault(tier => tier.Tier == tierType)?.BaseValue ?? 0;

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
