/*
 * Checks the sheets about the driver's items, looks, tiers and chests before the game relies on
 * them. Run goes through them one by one, and the first fault throws, so a run tells of one
 * mistake at a time. Most checks first ask for one row per key and then look at the values, since
 * later steps look rows up by key. The rules between rows matter most: ingredients must be of a
 * lower tier, levels must follow one another, and each possible draw must find something to wear.
 */
using static Hairpin.Game.StaticAttributeType;
using DriverChest = Hairpin.Game.InventorySystem.ChestType;

namespace Hairpin.Content;

/// <summary>Finds what makes no sense in the sheets about the driver's items and chests.</summary>
static class DriverSheetCheck
{
    /// <summary>
    /// Perks that work for a time and so need a duration above zero. Other perks may leave theirs
    /// at 0, as CheckPerk passes over them.
    /// </summary>
    static readonly StaticAttributeType[] Lasting = [TopSpeedBoost, StaticAttributeType.FreezeStamina, InstantGrip];

    /// <summary>The two items that the first chest gives.</summary>
    static readonly string[] FirstItems = [nameof(OutfitItemType.Outfit12), nameof(ShoesItemType.Shoes16)];

    /// <summary>
    /// Puts the names of all tabs into one list, so it can't tell whether a key stands on the right
    /// tab. CheckItems looks at that by itself.
    /// </summary>
    static IEnumerable<string> ItemKeys => Enum.GetValues<ItemType>().SelectMany(tab => Enum.GetNames(ItemKinds.On(tab)));

    [SheetCheck]
    static void Run(CrestwayData data)
    {
        CheckItems(data.ItemData);
        CheckLooks(data.ItemLooks);
        CheckTiers(data);
        CheckChests(data.DriverChestData);
    }

    static void CheckItems(IReadOnlyList<ItemData> rows)
    {
        foreach (var row in rows)
        {
            // Comes before the count of rows, which would accept a pair of gloves entered on the
            // hat tab because its key is in the common list.
            if (!Enum.IsDefined(ItemKinds.On(row.ItemType), row.ItemKey))
                throw Sheet.Fault(row, nameof(row.ItemKey), $"there is no {row.ItemKey} on the {row.ItemType}");
        }
        Sheet.RequireOneRowEach("ItemData", rows, row => row.ItemKey, ItemKeys);
        // Needs unique keys, or ToDictionary throws an error that doesn't point to the row; hence
        // the check above it.
        var items = rows.ToDictionary(row => row.ItemKey);
        foreach (var row in rows)
        {
            CheckPerk(row, nameof(row.StaticAttributeDuration1), row.StaticAttribute1, row.StaticAttributeDuration1);
            CheckPerk(row, nameof(row.StaticAttributeDuration2), row.StaticAttribute2, row.StaticAttributeDuration2);
            CheckPerk(row, nameof(row.StaticAttributeDuration3), row.StaticAttribute3, row.StaticAttributeDuration3);
            CheckIngredient(nameof(row.NeededItem1), row.NeededItem1);
            CheckIngredient(nameof(row.NeededItem2), row.NeededItem2);
            CheckIngredient(nameof(row.NeededItem3), row.NeededItem3);
            CheckIngredient(nameof(row.NeededItem4), row.NeededItem4);
            CheckIngredient(nameof(row.NeededItem5), row.NeededItem5);
            CheckIngredient(nameof(row.NeededItem6), row.NeededItem6);

            // Sees the row of the loop around it. A legendary hat may need an epic hat, but
            // neither another legendary one nor epic gloves. An ingredient may itself be forged,
            // as long as its own ingredients are lower still.
            void CheckIngredient(string column, string name)
            {
                // An empty cell and None both mean that nothing is needed, and such cells may
                // stand between filled ones.
                if (name is "" or "None") return;

                // Lower ones can't need each other in a circle.
                if (items.GetValueOrDefault(name) is not { } needed || needed.ItemType != row.ItemType || needed.ItemTier >= row.ItemTier)
                    throw Sheet.Fault(
                        row, column, $"{name} is no item of a lower tier on the {row.ItemType}, so {row.ItemKey} can't be forged");
            }
        }
        foreach (var first in FirstItems)
        {
            // An item with ingredients counts as a blueprint, and the first chest has to give
            // something that can be worn at once.
            if (items[first].NeededItems.Any())
                throw Sheet.Fault(items[first], nameof(ItemData.NeededItem1), $"the first chest gives it, so it can't be a blueprint");
        }
        CheckThatDrawsFindSomething(rows);
    }

    static void CheckLooks(IReadOnlyList<ItemLook> rows)
    {
        Sheet.RequireOneRowEach("ItemLooks", rows, row => row.ItemKey, ItemKeys);
        foreach (var row in rows)
        {
            if (!ContentFiles.Exists(row.Model)) throw Sheet.Fault(row, nameof(row.Model), $"there is no file content/{row.Model}");
            // The parts are separated by spaces, and an empty cell hides nothing. Names must match
            // the enum to the letter, capitals included, and only the first unknown one is told.
            var unknown = row.BodyPartsToHide.Split(' ', StringSplitOptions.RemoveEmptyEntries).Except(Enum.GetNames<BodyPartsToHide>());
            if (unknown.Any()) throw Sheet.Fault(row, nameof(row.BodyPartsToHide), $"the driver has no {unknown.First()}");
        }
    }

    static void CheckPerk(ItemData row, string column, StaticAttributeType perk, float seconds)
    {
        if (Lasting.Contains(perk)) Sheet.RequireAbove(0, row, column, seconds);
    }

    /// <summary>Whatever a chest or a merchant draws, there must be something to wear.</summary>
    static void CheckThatDrawsFindSomething(IReadOnlyList<ItemData> rows)
    {
        // Only items without ingredients count, so a tier that has nothing but blueprints on a tab
        // is still reported as empty.
        var wearable = rows.Where(row => !row.NeededItems.Any()).Select(row => (row.ItemType, row.ItemTier, row.EventType)).ToHashSet();
        var regions = Enum.GetValues<EventTypes>().Where(EventTypesExtensions.IsRegional);
        foreach (var tab in Enum.GetValues<ItemType>())
        {
            // Asks each tab for an item of each tier that belongs to no event, and for a mythic
            // one from each region. With three regions and five tiers that makes eight draws a
            // tab, and a regional mythic item doesn't stand in for the ordinary one.
            foreach (var draw in Enum.GetValues<ItemTierType>().Select(tier => (tab, tier, EventTypes.None))
                .Concat(regions.Select(region => (tab, ItemTierType.MYTHIC, region))))
            {
                if (!wearable.Contains(draw))
                    throw new ReadableException($"content/sheets/ItemData.csv has nothing to wear that is {draw}: a chest could draw it.");
            }
        }
    }

    static void CheckTiers(CrestwayData data)
    {
        var tiers = Enum.GetValues<ItemTierType>();
        Sheet.RequireOneRowEach(nameof(data.DynamicAttributeData), data.DynamicAttributeData, row => row.ItemTier, tiers);
        Sheet.RequireOneRowEach(nameof(data.ItemTierValue), data.ItemTierValue, row => row.ItemTier, tiers);
        // The key is the tier together with whether it is a blueprint, so five tiers need ten
        // rows.
        Sheet.RequireOneRowEach(
            nameof(data.ItemStartXPValues), data.ItemStartXPValues, row => (row.ItemTier, row.IsBlueprint),
            tiers.SelectMany(tier => new[] { (tier, false), (tier, true) }));
        foreach (var row in data.ItemTierValue) Sheet.RequireAbove(0, row, nameof(row.Value), row.Value);
        foreach (var row in data.ItemStartXPValues) Sheet.RequireNotNegative(row, nameof(row.Value), row.Value);
        foreach (var tier in tiers)
        {
            // Keeps the order of the sheet, on which the checks of the levels depend. Rows of
            // other tiers may stand in between.
            var levels = data.InventoryItemUpgradeData.Where(row => row.ItemTier == tier).ToList();
            if (levels.Count == 0) throw new ReadableException($"content/sheets/InventoryItemUpgradeData.csv has no levels for {tier}.");
            foreach (var (index, row) in levels.Index())
            {
                Sheet.RequireGoal(row, nameof(row.RequiredXP), row.RequiredXP, isLast: row == levels[^1]);
                Sheet.RequireNotNegative(row, nameof(row.BaseXP), row.BaseXP);
                // The index starts at 0 and levels at 1, so the third row of a tier has index 2
                // and must be level 3. A gap, a repeated level or two swapped rows all fail here.
                if (row.Level != index + 1)
                    throw Sheet.Fault(row, nameof(row.Level), $"level {index + 1} of {tier} must come here, not {row.Level}");
            }
        }
    }

    static void CheckChests(IReadOnlyList<DriverChestData> rows)
    {
        Sheet.RequireOneRowEach("DriverChestData", rows, row => row.Type, Enum.GetValues<DriverChest>());
        foreach (var row in rows)
        {
            Sheet.RequireAbove(0, row, nameof(row.RewardCount), row.RewardCount);
            // The rates are handed over together, and Common serves as the column to name, since a
            // fault may lie in the set and not in one cell.
            ChestSheetCheck.RequireRates(row, nameof(row.Common), row.Rates);
        }
    }
}
