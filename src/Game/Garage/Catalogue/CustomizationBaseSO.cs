namespace Hairpin.Game;

/// <summary>The items of one slot of one car body, and which of them each variant starts with and earns.</summary>
public sealed class CustomizationBaseSO
{
    /// <summary>The id of the clean item in the slots that show neglect: rust, and the dust on the windows.</summary>
    public const int Clean = 2;

    static readonly CustomizationType[] Neglected = [CustomizationType.WindowMaterial, CustomizationType.RimRust, CustomizationType.BodyRust];

    public required CustomizationType CustomizationType { get; init; }

    /// <summary>An old car starts with it, and only with it.</summary>
    public bool ShowsNeglect => Neglected.Contains(CustomizationType);

    public required IReadOnlyList<CustomizationItemBase> Items { get; init; }

    /// <summary>The id of what a new car wears. A variant that isn't listed wears the first item.</summary>
    public required IReadOnlyDictionary<CarVariantType, int> DefaultItems { get; init; }

    /// <summary>The id of what the slot's tuning step fits.</summary>
    public required IReadOnlyDictionary<CarVariantType, int> SingleModificationItems { get; init; }

    /// <summary>The variants whose tuning opens the slot's tab in the garage. No other could ever put on what a chest gives it.</summary>
    public IReadOnlySet<CarVariantType> VariantsWithTab { get; init; } = new HashSet<CarVariantType>();

    public CustomizationItemBase? GetItem(int id) => id >= 1 && id <= Items.Count ? Items[id - 1] : null;

    public CustomizationItemBase GetDefaultItem(CarVariantType variant) => GetItem(DefaultItems.GetValueOrDefault(variant)) ?? Items[0];

    public CustomizationItemBase? GetSingleModificationItem(CarVariantType variant) =>
        GetItem(SingleModificationItems.GetValueOrDefault(variant));

    /// <summary>For a car that isn't the player's. Those are never rusty.</summary>
    public CustomizationItemBase GetRandomItem() =>
        ShowsNeglect ? GetItem(Clean) ?? Items[0] : Items.GetRandom();

    /// <summary>What a chest may hold, owned or not: all but the item that the variant comes with and the one its tuning fits.</summary>
    public IEnumerable<CustomizationItemBase> GetChestItems(CarVariantType variant) => VariantsWithTab.Contains(variant)
        ? Items.Where(item => !item.IsNothing && item != GetDefaultItem(variant) && item != GetSingleModificationItem(variant))
        : [];

    public List<CustomizationItemBase> GetItemsByTier(CustomizationTierType tier, CarVariantType variant) =>
        [.. GetChestItems(variant).Where(item => item.CustomizationTierType == tier)];

    public CustomizationItemBase? GetRandomItemByTier(CustomizationTierType tier, CarVariantType variant) =>
        GetItemsByTier(tier, variant) is { Count: > 0 } choice ? choice.GetRandom() : null;
}
