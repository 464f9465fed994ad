namespace Hairpin.Game;

/// <summary>What panels say of the driver's items, and in which order they list them.</summary>
public static class ItemTexts
{
    public static string NameOf(BaseInventoryItem definition) => $"Driver/{definition.SpecificItemType}";

    /// <summary>Such as "+1.5% All Profit".</summary>
    public static string Profit(float percentage) => Localization.Format("Driver/AllProfit", "+" + Localization.Percent(percentage, "0.##"));

    /// <summary>Such as "+1.5 hp".</summary>
    public static string Effect(string size, string name) => Localization.Format("Driver/Effect", size, name);

    /// <summary>What wearing one item does, a line for each effect.</summary>
    public static string Effects(BaseInventoryInstanceItem item, BaseInventoryItem definition, bool isMph) =>
        Effects(ItemTierUtils.GetDynamicAttributeValue(item, definition), definition.StaticAttributes, [definition.Tier], isMph);

    /// <summary>What wearing several items does together.</summary>
    public static string Effects(float profit, IEnumerable<StaticAttribute> perks, IReadOnlyCollection<ItemTierType> tiers, bool isMph)
    {
        var text = profit > 0 ? Profit(profit) : "-";
        if (tiers.Count > 0)
        {
            var speed = tiers.Sum(tier => ItemTierUtils.GetSpeedBoost(isMph, tier));
            text += "\n" + Effect("+" + Units.Write(speed, Units.SpeedTerm(isMph), "0.0"), Localization.Translate("Driver/TopSpeed"));
        }
        return $"{text}\n{ItemTierUtils.GetAttributesText(perks)}".TrimEnd();
    }

    /// <summary>
    /// What the driver has on a tab: first what he wears, then by tier, with blueprints before finished items, and by level.
    /// </summary>
    public static List<(BaseInventoryInstanceItem Instance, BaseInventoryItem Definition)> Sorted(ItemType tab)
    {
        var worn = InventoryEventManager.GetEquipedItem?.Invoke(tab).Instance?.UniqueID;
        return
        [
            .. (InventoryEventManager.GetTabItemsWithBaseItems?.Invoke(tab) ?? [])
                .OrderByDescending(item => item.Instance.UniqueID == worn)
                .ThenByDescending(item => item.Definition.Tier)
                .ThenByDescending(item => item.Instance.IsBlueprint)
                .ThenByDescending(item => item.Instance.Level)
                .ThenBy(item => Convert.ToInt32(item.Definition.SpecificItemType)),
        ];
    }
}
