namespace Hairpin.Game;

/// <summary>How often something can be bought.</summary>
public enum PurchaseLimit { None, Daily, Once }

/// <summary>Something that the shop sells for gold, or gives away.</summary>
public sealed class ShopGood
{
    public ShopSectionType Section { get; init; }
    public RewardType RewardType { get; init; }
    public double Quantity { get; init; } = 1;

    /// <summary>In gold; 0 for a gift.</summary>
    public double Price { get; init; }

    public PurchaseLimit Limit { get; init; }

    /// <summary>For an accessory, which only the shop has: its tier. One of them is on sale each day.</summary>
    public ItemTierType? Accessory { get; init; }

    /// <summary>A single thing to wear, and not a chest.</summary>
    public bool IsItem => GameUtilities.IsDriverItemType(RewardType);

    /// <summary>Its place in the saved game. All accessories share one, as only one a day can be bought.</summary>
    public string SaveKey => Accessory is null ? $"Shop{Section}{RewardType}" : "ShopAccessory";
}
