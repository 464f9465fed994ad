namespace Hairpin.Game;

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

    /// <summary>The slots for which a chest of this tier has something.</summary>
    public List<CustomizationType> GetAvailableCustomizationTypes(CustomizationTierType tier, CarVariantType variant) =>
        TypesWith(tier, customizations.SelectMany(slot => slot.GetChestItems(variant)));

    public List<CustomizationType> GetCustomizationTypesByTier(CustomizationTierType tier) =>
        tier == CustomizationTierType.None ? [] : TypesWith(tier, customizations.SelectMany(slot => slot.Items));

    static List<CustomizationType> TypesWith(CustomizationTierType tier, IEnumerable<CustomizationItemBase> items) =>
        [.. items.Where(item => item.CustomizationTierType == tier).Select(item => item.CustomizationType).Distinct()];
}
