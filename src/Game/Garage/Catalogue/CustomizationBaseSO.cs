namespace Hairpin.Game;

/// <summary>The items of one slot of one car body, and which of them each variant starts with and earns.</summary>
public sealed class CustomizationBaseSO
{
    public required CustomizationType CustomizationType { get; init; }
    public required IReadOnlyList<CustomizationItemBase> Items { get; init; }

    /// <summary>The id of what a new car wears. A variant that isn't listed wears the first item.</summary>
    public required IReadOnlyDictionary<CarVariantType, int> DefaultItems { get; init; }

    /// <summary>The id of what the slot's tuning step fits.</summary>
    public required IReadOnlyDictionary<CarVariantType, int> SingleModificationItems { get; init; }

    public CustomizationItemBase? GetItem(int id) => id >= 1 && id <= Items.Count ? Items[id - 1] : null;

    public CustomizationItemBase GetDefaultItem(CarVariantType variant) => GetItem(DefaultItems.GetValueOrDefault(variant)) ?? Items[0];

    public CustomizationItemBase? GetSingleModificationItem(CarVariantType variant) =>
        GetItem(SingleModificationItems.GetValueOrDefault(variant));

    /// <summary>For a car that isn't the player's. Those are never rusty.</summary>
    public CustomizationItemBase GetRandomItem() =>
        Items.FirstOrDefault(item => item is BodyRustCustomizationItemBase { IsRusted: false }) ?? Items.GetRandom();

    /// <summary>What a chest may hold, owned or not: all but the item that the variant comes with and the one its tuning fits.</summary>
    public IEnumerable<CustomizationItemBase> GetChestItems(CarVariantType variant) =>
        Items.Where(item => item != GetDefaultItem(variant) && item != GetSingleModificationItem(variant));

    public CustomizationItemBase? GetRandomItemByTier(CustomizationTierType tier, CarVariantType variant) =>
        Draw(GetChestItems(variant), tier);

    internal static CustomizationItemBase? Draw(IEnumerable<CustomizationItemBase> items, CustomizationTierType tier) =>
        items.Where(item => item.CustomizationTierType == tier).ToList() is { Count: > 0 } choice ? choice.GetRandom() : null;
}
