using static Hairpin.Game.InventoryEventManager;

namespace Hairpin.Game;

/// <summary>Something that a blueprint needs, and the item that would be used up for it, if the driver has one.</summary>
public readonly record struct Ingredient(BaseInventoryItem Needed, BaseInventoryInstanceItem? Chosen)
{
    /// <summary>The driver has such an item, doesn't wear it, and it isn't a mere blueprint itself.</summary>
    public bool IsReady => Chosen is { IsBlueprint: false } item && IsItemEquiped?.Invoke(item, Needed) != true;
}

/// <summary>
/// Makes items out of others. What is used up goes and what is made comes in one frame, and so in one transaction. An item's level always
/// follows from its experience, and never falls.
/// </summary>
public sealed class ItemWorkshop
{
    [Inject] ItemUpgradeData _levels = null!;
    [Inject("drItemName")] GenericParameter<string> _itemName = null!;
    [Inject("drItemNewLvl")] GenericParameter<int> _itemNewLevel = null!;
    [Inject("drExtraProfit")] GenericParameter<float> _extraProfit = null!;

    /// <summary>An entry for each that the blueprint lists. Items that are free to be used up come before worn ones.</summary>
    public List<Ingredient> IngredientsOf(BaseInventoryItem blueprint)
    {
        List<BaseInventoryInstanceItem> free = [.. GetPlayerInventory!()];
        List<Ingredient> ingredients = [];
        foreach (var kind in blueprint.NeededItems)
        {
            if (GetBaseItemFromEnum!(kind) is not { } needed) continue;
            var chosen = free.Where(item => item.BaseItemType.Equals(kind))
                .MinBy(item => (IsItemEquiped!(item, needed) ? 1 : 0) + (item.IsBlueprint ? 2 : 0));
            if (chosen is not null) free.Remove(chosen);
            ingredients.Add(new(needed, chosen));
        }
        return ingredients;
    }

    /// <summary>
    /// Turns a blueprint into the item itself, which takes over the experience of what it is made of. False if anything is missing.
    /// </summary>
    public bool Forge(BaseInventoryInstanceItem blueprint, BaseInventoryItem definition)
    {
        var ingredients = IngredientsOf(definition);
        if (!blueprint.IsBlueprint || ingredients.Count < definition.NeededItems.Count || !ingredients.TrueForAll(each => each.IsReady))
        {
            InventoryLogger.LogWarning($"Required items are not available. Forge action cannot proceed.");
            return false;
        }
        var experience = ingredients.Sum(each => each.Chosen!.CurrentExp);
        Raise(blueprint, definition, experience);
        blueprint.ConvertToNormalItem(experience);
        foreach (var ingredient in ingredients) RemoveItemFromInventory!(ingredient.Chosen!);
        Track("drItemCraft", blueprint, definition);
        UpdateInventoryVisuals?.Invoke();
        OnItemForged?.Invoke(blueprint, definition);
        return true;
    }

    /// <summary>The experience that using up an item gives.</summary>
    public float WorthOf(BaseInventoryInstanceItem item, BaseInventoryItem definition) =>
        item.CurrentExp + _levels.GetSalvageExp(definition.Tier, item.IsBlueprint);

    /// <summary>The level that an item would reach with so much more experience.</summary>
    public int LevelWith(BaseInventoryInstanceItem item, BaseInventoryItem definition, float experience) =>
        Math.Max(item.Level, _levels.GetPlusLevel(definition.Tier, item.CurrentExp + experience));

    /// <summary>
    /// Uses up other items of the same tab, and gives their worth to this one. Worn ones, and the item itself, are passed over.
    /// </summary>
    public void Salvage(BaseInventoryInstanceItem item, BaseInventoryItem definition, IEnumerable<BaseInventoryInstanceItem> others)
    {
        var used = others.Distinct()
            .Select(other => (Item: other, Definition: GetBaseItem!(other)))
            .Where(other => other.Item != item && other.Definition?.TabType == definition.TabType)
            .Where(other => !IsItemEquiped!(other.Item, other.Definition!))
            .ToList();
        if (used.Count == 0 || item.IsMaximized)
        {
            InventoryLogger.LogWarning($"No salvage items selected!");
            return;
        }
        Raise(item, definition, used.Sum(other => WorthOf(other.Item, other.Definition!)));
        RemoveItems!([.. used.Select(other => other.Item)]);
        Track("drItemUpg", item, definition);
        UpdateInventoryVisuals?.Invoke();
        OnItemUpgraded?.Invoke(item, definition);
    }

    void Raise(BaseInventoryInstanceItem item, BaseInventoryItem definition, float experience)
    {
        var level = LevelWith(item, definition, experience);
        item.Upgrade(level - item.Level, experience, item.CurrentExp + experience >= _levels.GetMaxCumulativeExp(definition.Tier));
    }

    void Track(string eventName, BaseInventoryInstanceItem item, BaseInventoryItem definition)
    {
        _itemName.Value = Localization.Translate($"Driver/{item.BaseItemType}").ToUpperLocalized();
        _itemNewLevel.Value = item.Level;
        _extraProfit.Value = ItemTierUtils.GetDynamicAttributeValue(item, definition);
        VelloranAPI.TrackEvent(eventName);
    }
}
