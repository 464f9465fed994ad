/*
 * Turns the sheets' rows into two holders: what each car can wear, and how it is tuned. The
 * constructor has the rows checked, then goes car by car: CarItems lists the items, Resolve
 * matches the words of each look to them, and the results become default items, scripted chests
 * and tuning steps. CheckFirstChests then tests the scripted chests against the finished car. Both
 * holders are made after the last car, so one bad row stops the whole catalogue.
 */
namespace Hairpin.Content;

/// <summary>Makes the items and tuning steps of all cars out of their models' slots and the sheets.</summary>
public sealed class CarCatalogue
{
    /// <summary>
    /// The sheets are read when Shared is first used. If that throws, Lazy keeps the exception and
    /// throws it again at each later use.
    /// </summary>
    static readonly Lazy<CarCatalogue> FromSheets = new(() => new(Sheet.Read<CarLook>("CarLooks"), new(
        Sheet.Read<CarPaint>("CarPaints"), Sheet.Read<CarPrint>("CarPrints"), Sheet.Read<CustomizationTierData>("CustomizationTierData"))));

    public CarCatalogue(IReadOnlyList<CarLook> looks, CarItems items)
    {
        // Has to come first: CarModel.Of is called below for each car type, and ToDictionary would
        // throw without naming the row if a variant came twice.
        CarLookCheck.Run(looks, items);
        Dictionary<CarType, CarCustomizationSO> customizations = [];
        Dictionary<CarType, CarTuningSO> tunings = [];
        foreach (var variants in looks.GroupBy(look => look.CarType))
        {
            // A slot without items gives an empty group instead of an exception, so that Resolve
            // can report the word as one that this car can't wear.
            var slots = items.For(variants.Key).Of(CarModel.Of(variants.Key)).ToLookup(item => item.CustomizationType);
            var fresh = variants.ToDictionary(look => look.CarVariantType, look => Resolve(look, nameof(look.Fresh), look.Fresh, slots));
            var steps = variants.ToDictionary(look => look.CarVariantType, look => Resolve(look, nameof(look.Steps), look.Steps, slots));
            // Each item of a word becomes an entry of its own: "Rim=five+fan" gives two, five
            // before fan.
            var scripted = variants.SelectMany(look =>
                from word in Resolve(look, nameof(look.FirstChests), look.FirstChests, slots)
                from item in word
                select new ManipulationData(look.CarVariantType, item.CustomizationType, item.CustomizationTierType, item.ID));
            customizations[variants.Key] = new(variants.Key, [.. slots.Select(slot => new CustomizationBaseSO
            {
                CustomizationType = slot.Key,
                Items = [.. slot],
                DefaultItems = IDsIn(slot.Key, fresh),
                SingleModificationItems = IDsIn(slot.Key, steps),
                VariantsWithTab = steps.Where(variant => variant.Value.Exists(word => OpensTab(TypeOf(word)) && TypeOf(word) == slot.Key))
                    .Select(variant => variant.Key).ToHashSet(),
            })])
            {
                manipulations = [.. scripted],
                Portray = CarPicture.Of,
            };
            foreach (var look in variants) CheckFirstChests(look, customizations[variants.Key], steps[look.CarVariantType]);
            tunings[variants.Key] = new(variants.Key, [.. steps.Select(variant => new TuningItems(variant.Key, Steps(variant.Value)))]);
        }
        Customizations = new(customizations);
        Tunings = new(tunings);
    }

    public static CarCatalogue Shared => FromSheets.Value;

    public CarCustomizationHolderSO Customizations { get; }
    public CarTuningHolderSO Tunings { get; }

    /// <summary>Whoever wins a part wants to put it on, so first come parts for the tabs that open first.</summary>
    static void CheckFirstChests(CarLook look, CarCustomizationSO car, List<CustomizationItemBase[]> steps)
    {
        var chests = car.manipulations.Where(script => script.Variant == look.CarVariantType).ToList();
        foreach (var script in chests)
        {
            // Can't be null, as the id was taken from an item of this same slot.
            var item = car.GetItem(script.CustomizationType, script.ObjectID)!;
            if (!PrizesOf(script.CustomizationType).Contains(item))
                throw Sheet.Fault(look, nameof(look.FirstChests), $"{item} is no prize: the car comes with it, or its tuning never opens that tab");
        }

        // The tabs in the order of the steps, without those that have no Rare or Epic prize left
        // once the step has handed over its own items.
        var tabs = steps.Where(step => OpensTab(TypeOf(step)) && PrizesOf(TypeOf(step)).Except(step).Any(IsInEveryChest)).Select(TypeOf).ToList();
        var named = chests.Select(script => script.CustomizationType).Distinct().ToList();
        // The chests' slots must match the start of that list. With the tabs Rim, BodyPaint and
        // Spoiler, chests for Rim and then BodyPaint pass, but BodyPaint alone fails. No chests at
        // all pass too.
        if (!named.SequenceEqual(tabs.Take(named.Count)))
            throw Sheet.Fault(look, nameof(look.FirstChests), $"it must begin with the tabs that tuning opens first: {string.Join(", ", tabs)}");

        IEnumerable<CustomizationItemBase> PrizesOf(CustomizationType type) => car.GetCustomization(type)!.GetChestItems(look.CarVariantType);
    }

    static bool IsInEveryChest(CustomizationItemBase item) => item.CustomizationTierType is CustomizationTierType.Rare or CustomizationTierType.Epic;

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

        // Splitting gives at least one key and an unknown key throws, so a word is never empty.
        // TypeOf and IDsIn rely on that when they take its first and last item.
        CustomizationItemBase[] ItemsOf(string word) =>
            word.Split('=') is [var slot, var keys] && Enum.TryParse(slot, out CustomizationType type)
                ? [.. keys.Split('+').Select(key => items[type].FirstOrDefault(item => item.Key == key) ?? throw Unknown(word))]
                : throw Unknown(word);

        ReadableException Unknown(string word) => Sheet.Fault(look, column, $"{look.CarType} can't wear \"{word}\"");
    }

    static CustomizationType TypeOf(CustomizationItemBase[] word) => word[0].CustomizationType;

    /// <summary>Rust is washed off, not chosen, and has no tab.</summary>
    static bool OpensTab(CustomizationType type) => type != CustomizationType.BodyRust;

    /// <summary>For each variant, the id of the item that its list fits to a slot; 0 where it doesn't name the slot.</summary>
    static Dictionary<CarVariantType, int> IDsIn(CustomizationType type, Dictionary<CarVariantType, List<CustomizationItemBase[]>> lists) =>
        lists.ToDictionary(variant => variant.Key, variant => variant.Value.Find(word => TypeOf(word) == type)?[^1].ID ?? 0);

    static List<TuningItem> Steps(List<CustomizationItemBase[]> words)
    {
        // New paint doesn't show until the rust is gone, so its step points to that one.
        var rustIndex = words.FindIndex(word => TypeOf(word) == CustomizationType.BodyRust);
        // IDs count from 1, hence the added 1. "BodyRust=clean BodyPaint=sage" gives step 1, which
        // opens no tab and unlocks nothing, and step 2 with ConnectedQuestID 1. Without a rust
        // step the paint gets -1, like the other steps.
        return [.. words.Select((word, index) => new TuningItem
        {
            ID = index + 1,
            Type = TypeOf(word),
            ItemIDsToUnlock = OpensTab(TypeOf(word)) ? [.. word.Select(item => item.ID)] : [],
            UnlockTab = OpensTab(TypeOf(word)),
            ConnectedQuestID = TypeOf(word) == CustomizationType.BodyPaint && rustIndex >= 0 ? rustIndex + 1 : -1,
        })];
    }
}
