namespace Hairpin.Game;

/// <summary>Everything that one car body can wear. Shared by all its levels and never changed.</summary>
public sealed class CarCustomizationSO(CarType carType, IReadOnlyList<CustomizationBaseSO> customizations)
{
    public IReadOnlyList<CustomizationBaseSO> Customizations => customizations;

    /// <summary>The car's first chests hold the <see cref="manipulations"/>, one a card, before anything is drawn.</summary>
    public bool manipulateChest => manipulations.Count > 0;

    public IReadOnlyList<ManipulationData> manipulations { get; init; } = [];

    /// <summary>A picture of a level's car in these items, from the side if the last one is true.</summary>
    public Func<LevelData, IEnumerable<CustomizationItemBase>, bool, Sprite> Portray { get; init; } = (car, _, _) => car.FreshPicture;

    /// <summary>How many of the <see cref="manipulations"/> chests have given.</summary>
    public int ManipulationId
    {
        get => Preferences.GetInt(ManipulationKey);
        set => Preferences.SetInt(ManipulationKey, value);
    }

    string ManipulationKey => $"ManipulationId{carType}";

    /// <summary>The car has lost what chests gave it: its next one is a first one again.</summary>
    public void ForgetManipulations() => Preferences.DeleteKey(ManipulationKey);

    public CustomizationBaseSO? GetCustomization(CustomizationType type) =>
        customizations.FirstOrDefault(slot => slot.CustomizationType == type);

    public CustomizationItemBase? GetItem(CustomizationType type, int id) => GetCustomization(type)?.GetItem(id);

    public List<CustomizationType> GetAllCustomizationTypes() => [.. customizations.Select(slot => slot.CustomizationType)];

    public IReadOnlyList<CustomizationItemBase> GetItemsByType(CustomizationType type) => Find(type)?.Items ?? [];

    /// <summary>What the garage shows of a slot. An item without a tier is what a neglected car comes with.</summary>
    public List<CustomizationItemBase> GetCustomizationItemsByType(CustomizationType type) =>
        [.. GetItemsByType(type).Where(item => item.CustomizationTierType != CustomizationTierType.None)];

    /// <summary>What a chest may hold of a slot, owned or not.</summary>
    public List<CustomizationItemBase> GetLockedItemsByType(CustomizationType type, CarVariantType variant) =>
        [.. Find(type)?.GetChestItems(variant) ?? []];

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

    CustomizationBaseSO? Find(CustomizationType type)
    {
        if (GetCustomization(type) is { } slot)
        {
            Log.Info($"Customization found for type {type}");
            return slot;
        }

        Log.Warning($"Customization type {type} not found or type mismatch.");
        return null;
    }
}

/// <summary>Finds what a car body can wear.</summary>
public sealed class CarCustomizationHolderSO(IReadOnlyDictionary<CarType, CarCustomizationSO> cars) : IExcelDataSO
{
    public IReadOnlyDictionary<CarType, CarCustomizationSO> Cars => cars;

    public string SheetName => "CarCustomizationHolder";

    public CarCustomizationSO? GetCarCustomization(CarType carType) => cars.GetValueOrDefault(carType);
}
