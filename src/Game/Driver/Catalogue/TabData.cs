namespace Hairpin.Game;

/// <summary>A tab of the catalogue: the kinds of thing to wear there, and whether the player may wear any.</summary>
/// <param name="tabType">Its name is part of the keys under which its two flags are saved.</param>
/// <param name="unlockDescription">A term that says how the tab opens; empty if that is a matter of the road.</param>
public abstract class TabData(ItemType tabType, string unlockDescription)
{
    readonly string _unlockedKey = $"{tabType}IsUnlocked", _notifyKey = $"{tabType}Notify";

    public ItemType TabType => tabType;
    public string UnlockDescription => unlockDescription;

    /// <summary>The definitions by their kind, in the order of the sheet.</summary>
    public OrderedDictionary<Enum, BaseInventoryItem> TabItems { get; } = [];

    public bool IsUnlocked
    {
        get => Preferences.GetInt(_unlockedKey) == 1;
        private set => Preferences.SetInt(_unlockedKey, value ? 1 : 0);
    }

    /// <summary>Something new waits here.</summary>
    public bool Notify
    {
        get => Preferences.GetInt(_notifyKey) == 1;
        private set => Preferences.SetInt(_notifyKey, value ? 1 : 0);
    }

    public void UnlockTab() => IsUnlocked = true;
    public void LockTab() => IsUnlocked = false;
    public void NotifyTab() => Notify = true;
    public void QuietTab() => Notify = false;

    /// <summary>Whether an item of the player's belongs here.</summary>
    public abstract bool Holds(BaseInventoryInstanceItem item);

    /// <summary>A new item of a kind of this tab.</summary>
    public abstract BaseInventoryInstanceItem NewItem(string id, Enum kind, bool isBlueprint, bool notify);

    /// <summary>Adds what a row defines. Two rows of one kind are an error; one whose kind isn't known is passed over.</summary>
    internal abstract void Add(ItemData row);
}

/// <summary>What the six tabs share.</summary>
public abstract class TabData<TKind, TDefinition, TItem>(
    ItemType tabType, string unlockDescription, Func<string, TKind, bool, bool, TItem> newItem) : TabData(tabType, unlockDescription)
    where TKind : struct, Enum
    where TDefinition : TabInventoryItem<TKind>, new()
    where TItem : BaseInventoryInstanceItem
{
    public sealed override bool Holds(BaseInventoryInstanceItem item) => item is TItem;

    public sealed override BaseInventoryInstanceItem NewItem(string id, Enum kind, bool isBlueprint, bool notify) =>
        newItem(id, (TKind)kind, isBlueprint, notify);

    internal sealed override void Add(ItemData row)
    {
        if (KindOf(row.ItemKey) is not { } kind) return;

        (StaticAttributeType Type, float Percentage, float Seconds)[] perks =
        [
            (row.StaticAttribute1, row.StaticAttributePercentage1, row.StaticAttributeDuration1),
            (row.StaticAttribute2, row.StaticAttributePercentage2, row.StaticAttributeDuration2),
            (row.StaticAttribute3, row.StaticAttributePercentage3, row.StaticAttributeDuration3),
        ];
        TabItems.Add(kind, new TDefinition
        {
            Kind = kind,
            Tier = row.ItemTier,
            EventType = row.EventType,
            Needed = [.. row.NeededItems.Select(KindOf).OfType<TKind>()],
            StaticAttributes =
            [
                .. from perk in perks
                   where perk.Type != StaticAttributeType.None
                   select new StaticAttribute(perk.Type, perk.Percentage, perk.Seconds),
                InventoryData.GetExtraSpeedAttribute(row.ItemTier),
            ],
        });
    }

    /// <summary>Only by name: a parser of enumerations would take any number.</summary>
    static TKind? KindOf(string name) => Enum.IsDefined(typeof(TKind), name) ? Enum.Parse<TKind>(name) : null;
}
