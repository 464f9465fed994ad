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
        Items.FirstOrDefault(item => item is BodyRustCustomizationItemBase { IsRusted: false }) ?? Chance.Pick(Items);
}

/// <summary>Everything that one car body can wear. Shared by all its levels and never changed.</summary>
public sealed class CarCustomizationSO(IReadOnlyList<CustomizationBaseSO> customizations)
{
    public IReadOnlyList<CustomizationBaseSO> Customizations => customizations;

    public CustomizationBaseSO? GetCustomization(CustomizationType type) =>
        customizations.FirstOrDefault(slot => slot.CustomizationType == type);

    public CustomizationItemBase? GetItem(CustomizationType type, int id) => GetCustomization(type)?.GetItem(id);

    public IReadOnlyList<CustomizationItemBase> GetItemsByType(CustomizationType type) => GetCustomization(type)?.Items ?? [];

    public CustomizationItemBase? GetSingleModificationItem(LevelData level, CustomizationType type) =>
        GetCustomization(type)?.GetSingleModificationItem(level.CarVariantType);

    public IEnumerable<CustomizationItemBase> GetDefaultItems(LevelData level) =>
        customizations.Select(slot => slot.GetDefaultItem(level.CarVariantType));

    public List<CustomizationItemBase> GetRandomItems() => [.. customizations.Select(slot => slot.GetRandomItem())];
}

/// <summary>Finds what a car body can wear.</summary>
public sealed class CarCustomizationHolderSO(IReadOnlyDictionary<CarType, CarCustomizationSO> cars)
{
    public CarCustomizationSO? GetCarCustomization(CarType carType) => cars.GetValueOrDefault(carType);
}
