namespace Hairpin.Game;

/// <summary>Tells what a thing that the merchant sells does for whoever wears it.</summary>
public sealed class DriverItemInfoScreen : Component
{
    [Inject("Mph")] GenericParameter<bool> _mph = null!;

    /// <summary>Says whether the thing can be worn at once, or is a blueprint.</summary>
    public required Text Kind { get; init; }

    public required Image Icon { get; init; }
    public required Text Title { get; init; }
    public required Text Effects { get; init; }

    /// <summary>What a new item does, a line for each effect.</summary>
    public static string EffectsOf(BaseInventoryItem item, bool isMph) =>
        ItemTexts.Effects(ItemTierUtils.GetBaseDynamicAttributeValue(item.Tier), item.StaticAttributes, [item.Tier], isMph);

    // The screen is asked for first, and then told what to show.
    protected override void Listen(Wires wires) => wires.On(ref EventManager.ShowDriverItemInfo, Show);

    void Show(BlackMarketDriverItemData stock, ShopEventItems offer)
    {
        var kind = stock.GetSpecificItemType();
        if (InventoryEventManager.GetBaseItemFromEnum?.Invoke(kind) is not { } item) return;
        Icon.Sprite = ItemVisualHolder.Instance.GetSpriteDetails(kind);
        Kind.Term = item.IsBlueprint ? "Driver/Blueprint" : "Driver/Title";
        Title.Term = ItemTexts.NameOf(item);
        Effects.Value = EffectsOf(item, _mph.Value);
    }
}
