namespace Hairpin.Game;

/// <summary>A kind of thing to wear. There is one definition of each kind, and any number of items of it.</summary>
public abstract class BaseInventoryItem(ItemType tabType)
{
    public ItemType TabType => tabType;
    public ItemTierType Tier { get; init; }

    /// <summary>The timed event that it belongs to; None for an ordinary one.</summary>
    public EventTypes EventType { get; init; }

    public List<StaticAttribute> StaticAttributes { get; init; } = [];

    /// <summary>The kind itself, such as <see cref="HatItemType.Hat7"/>.</summary>
    public abstract Enum SpecificItemType { get; }

    /// <summary>The kinds that the forge makes it of; one may be there twice.</summary>
    public abstract IReadOnlyList<Enum> NeededItems { get; }

    public bool IsBlueprint => NeededItems.Count > 0;
}

/// <summary>What the definitions of all tabs share.</summary>
public abstract class TabInventoryItem<TKind>(ItemType tabType) : BaseInventoryItem(tabType) where TKind : struct, Enum
{
    public TKind Kind { get; init; }
    public IReadOnlyList<TKind> Needed { get; init; } = [];

    public sealed override Enum SpecificItemType => Kind;
    public sealed override IReadOnlyList<Enum> NeededItems => field ??= [.. Needed.Cast<Enum>()];
}

public sealed class Tab1InventoryItem() : TabInventoryItem<HatItemType>(ItemType.HatTab);

public sealed class Tab2InventoryItem() : TabInventoryItem<OutfitItemType>(ItemType.OutfitTab);

public sealed class Tab3InventoryItem() : TabInventoryItem<AccessoriesItemType>(ItemType.AccessoriesTab);

public sealed class Tab4InventoryItem() : TabInventoryItem<GlovesItemType>(ItemType.GlovesTab);

public sealed class Tab5InventoryItem() : TabInventoryItem<ShoesItemType>(ItemType.ShoesTab);

public sealed class Tab6InventoryItem() : TabInventoryItem<CharmsItemType>(ItemType.CharmsTab);
