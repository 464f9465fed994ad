namespace Hairpin.Game;

/// <summary>Something for the driver to wear: its perks, and the items that it is forged from.</summary>
public sealed class ItemData
{
    public ItemType ItemType { get; init; }
    public string ItemKey { get; init; } = "";
    public ItemTierType ItemTier { get; init; }
    public EventTypes EventType { get; init; }
    public string ItemName { get; init; } = "";
    public string ItemDescription { get; init; } = "";
    public StaticAttributeType StaticAttribute1 { get; init; }
    public float StaticAttributePercentage1 { get; init; }
    public float StaticAttributeDuration1 { get; init; }
    public StaticAttributeType StaticAttribute2 { get; init; }
    public float StaticAttributePercentage2 { get; init; }
    public float StaticAttributeDuration2 { get; init; }
    public StaticAttributeType StaticAttribute3 { get; init; }
    public float StaticAttributePercentage3 { get; init; }
    public float StaticAttributeDuration3 { get; init; }
    public string NeededItem1 { get; init; } = "";
    public string NeededItem2 { get; init; } = "";
    public string NeededItem3 { get; init; } = "";
    public string NeededItem4 { get; init; } = "";
    public string NeededItem5 { get; init; } = "";
    public string NeededItem6 { get; init; } = "";

    /// <summary>The names of its ingredients.</summary>
    public IEnumerable<string> NeededItems =>
        new[] { NeededItem1, NeededItem2, NeededItem3, NeededItem4, NeededItem5, NeededItem6 }.Where(name => name is not ("" or "None"));
}

/// <summary>The profit bonus that an item of a tier starts with.</summary>
public sealed class DynamicAttributeData
{
    public ItemTierType ItemTier { get; init; }
    public float BaseValue { get; init; }
}

/// <summary>The experience that an item needs for a level.</summary>
public sealed class InventoryItemUpgradeData
{
    public ItemTierType ItemTier { get; init; }
    public float BaseXP { get; init; }
    public int Level { get; init; }
    public float RequiredXP { get; init; }
}

/// <summary>The experience that an item is worth when it is used up.</summary>
public sealed class ItemStartXPValues
{
    public ItemTierType ItemTier { get; init; }
    public bool IsBlueprint { get; init; }
    public float Value { get; init; }
}

/// <summary>How a perk is described.</summary>
public sealed class StaticAttributesDisplayTextData
{
    public StaticAttributeType AttributeType { get; init; }
    public string DisplayText { get; init; } = "";
}

/// <summary>What an item of a tier counts for.</summary>
public sealed class ItemTierValue
{
    public ItemTierType ItemTier { get; init; }
    public int Value { get; init; }
}

/// <summary>A strength that a co-pilot can have, and how often one has it.</summary>
public sealed class CoPilotStrengthMultiplier
{
    public float Multiplier { get; init; }
    public float Percentage { get; init; }
}
