namespace Hairpin.Content;

/// <summary>Makes the items and tuning steps of all cars out of their models' slots and the two sheets.</summary>
public sealed class CarCatalogue
{
    static readonly CustomizationType[] Accessories =
    [
        CustomizationType.Spoiler, CustomizationType.Roofrack, CustomizationType.Luggage, CustomizationType.Podlight,
        CustomizationType.Decal, CustomizationType.Flag,
    ];

    static readonly Lazy<CarCatalogue> FromSheets = new(() => new(Sheet.Read<CarLook>("CarLooks"), Sheet.Read<CarPaint>("CarPaints")));

    public CarCatalogue(IReadOnlyList<CarLook> looks, IReadOnlyList<CarPaint> paints)
    {
        CarLookCheck.Run(looks, paints);
        Dictionary<CarType, CarCustomizationSO> customizations = [];
        Dictionary<CarType, CarTuningSO> tunings = [];
        foreach (var variants in looks.GroupBy(look => look.CarType))
        {
            var items = Finishes(paints).Concat(Parts(CarModel.Of(variants.Key))).ToLookup(item => item.CustomizationType);
            var fresh = variants.ToDictionary(look => look.CarVariantType, look => Resolve(look, nameof(look.Fresh), look.Fresh, items));
            var steps = variants.ToDictionary(look => look.CarVariantType, look => Resolve(look, nameof(look.Steps), look.Steps, items));
            customizations[variants.Key] = new(variants.Key, [.. items.Select(slot => new CustomizationBaseSO
            {
                CustomizationType = slot.Key,
                Items = [.. slot],
                DefaultItems = IDsIn(slot.Key, fresh),
                SingleModificationItems = IDsIn(slot.Key, steps),
                VariantsWithTab = steps.Where(variant => variant.Value.Exists(word => TypeOf(word) == slot.Key))
                    .Select(variant => variant.Key).ToHashSet(),
            })]);
            tunings[variants.Key] = new(variants.Key, [.. steps.Select(variant => new TuningItems(variant.Key, Steps(variant.Value)))]);
        }
        Customizations = new(customizations);
        Tunings = new(tunings);
    }

    public static CarCatalogue Shared => FromSheets.Value;

    public CarCustomizationHolderSO Customizations { get; }
    public CarTuningHolderSO Tunings { get; }

    static IEnumerable<CustomizationItemBase> Finishes(IReadOnlyList<CarPaint> paints) =>
    [
        new BodyRustCustomizationItemBase { ID = 1, CustomizationType = CustomizationType.BodyRust, Key = "rusty", IsRusted = true },
        new BodyRustCustomizationItemBase { ID = 2, CustomizationType = CustomizationType.BodyRust, Key = "clean", IsRusted = false },
        new SingleValueCustomizationItem { ID = 1, CustomizationType = CustomizationType.Camber, Key = "upright", Value = 0 },
        new SingleValueCustomizationItem { ID = 2, CustomizationType = CustomizationType.Camber, Key = "race", Value = 4 },
        new SingleValueCustomizationItem { ID = 3, CustomizationType = CustomizationType.Camber, Key = "stance", Value = 8 },
        .. paints.GroupBy(paint => paint.Type).SelectMany(type => type.Select((paint, index) => Paint(paint, index + 1))),
    ];

    static PaintCustomizationBase Paint(CarPaint row, int id) => row.Type != CustomizationType.BodyPaint
        ? new SingleColorPaintItem { ID = id, CustomizationType = row.Type, Key = row.Key, Color = row.Color }
        : new DoubleLayerColorPaintItem
        {
            ID = id,
            CustomizationType = row.Type,
            Key = row.Key,
            Color = row.Color,
            AdditiveColor = row.AdditiveColor!.Value,
        };

    static IEnumerable<CustomizationItemBase> Parts(CarModel model) =>
        from slot in model.Slots
        let type = CarModel.TypeOf(slot.Key)
        from style in (Accessories.Contains(type) ? slot.Value.Prepend(null) : slot.Value).Index()
        select new ObjectCustomizationItemBase
        {
            ID = style.Index + 1,
            CustomizationType = type,
            CustomizationTierType = (CustomizationTierType)Math.Min(style.Index, (int)CustomizationTierType.Legendary),
            Key = style.Item ?? "none",
            Build = style.Item is null ? null : () => CarVisual.Part(model.Part(type, style.Item)),
        };

    /// <summary>The items of each word of a list.</summary>
    static List<CustomizationItemBase[]> Resolve(
        CarLook look, string column, string list, ILookup<CustomizationType, CustomizationItemBase> items)
    {
        List<CustomizationItemBase[]> words = [.. list.Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(ItemsOf)];
        HashSet<CustomizationType> slots = [];
        foreach (var type in words.Select(TypeOf))
        {
            if (!slots.Add(type)) throw Sheet.Fault(look, column, $"{type} is named twice, but each slot can be there only once");
        }
        return words;

        CustomizationItemBase[] ItemsOf(string word) =>
            word.Split('=') is [var slot, var keys] && Enum.TryParse(slot, out CustomizationType type)
                ? [.. keys.Split('+').Select(key => items[type].FirstOrDefault(item => item.Key == key) ?? throw Unknown(word))]
                : throw Unknown(word);

        ReadableException Unknown(string word) => Sheet.Fault(look, column, $"{look.CarType} can't wear \"{word}\"");
    }

    static CustomizationType TypeOf(CustomizationItemBase[] word) => word[0].CustomizationType;

    /// <summary>For each variant, the id of the item that its list fits to a slot; 0 where it doesn't name the slot.</summary>
    static Dictionary<CarVariantType, int> IDsIn(CustomizationType type, Dictionary<CarVariantType, List<CustomizationItemBase[]>> lists) =>
        lists.ToDictionary(variant => variant.Key, variant => variant.Value.Find(word => TypeOf(word) == type)?[^1].ID ?? 0);

    static List<TuningItem> Steps(List<CustomizationItemBase[]> words)
    {
        // New paint doesn't show until the rust is gone, so its step points to that one.
        var rustIndex = words.FindIndex(word => TypeOf(word) == CustomizationType.BodyRust);
        return [.. words.Select((word, index) => new TuningItem
        {
            ID = index + 1,
            Type = TypeOf(word),
            ItemIDsToUnlock = word.Length > 1 ? [.. word.Select(item => item.ID)] : [],
            UnlockTab = TypeOf(word) != CustomizationType.BodyRust,
            ConnectedQuestID = TypeOf(word) == CustomizationType.BodyPaint && rustIndex >= 0 ? rustIndex + 1 : -1,
        })];
    }
}
