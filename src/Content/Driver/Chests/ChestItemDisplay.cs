using static Hairpin.Content.Kit;

namespace Hairpin.Content;

/// <summary>The card of an item that has come out of a driver's chest.</summary>
sealed class ChestItemDisplay : Component
{
    const float PopSeconds = 0.1f, SmallScale = 0.8f;

    public required ItemCardView Card { get; init; }

    /// <summary>The chest held one item more than usual, and this is it.</summary>
    public required SceneObject ExtraItemEffect { get; init; }

    public required CanvasGroup CanvasGroup { get; init; }
    public BaseInventoryItem BaseItem { get; private set; } = null!;

    public static ChestItemDisplay Template(Box box)
    {
        var card = ItemCard(Box.Fill, Tier.Common, "hat");
        card.Interactable = false;
        var extra = Tag("+1").Hidden();
        card.SceneObject.Holding(extra);
        var group = new CanvasGroup { Alpha = 0 };
        return Group("ChestItem", box, card).With(group)
            .Add(new ChestItemDisplay { Card = card, ExtraItemEffect = extra.SceneObject, CanvasGroup = group });
    }

    public void Initialize(BaseInventoryItem item)
    {
        BaseItem = item;
        SetVisibility(true);
        UpdateVisuals();
    }

    public void SetExtraItemEffect(bool isActive) => ExtraItemEffect.Active = isActive;

    public void SetVisibility(bool isVisible) =>
        CanvasUtilities.SetPanelVisibility(CanvasGroup, isVisible, duration: PopSeconds, startScaleFactor: SmallScale);

    void UpdateVisuals()
    {
        Card.Show(BaseItem, BaseItem.IsBlueprint);
        if (!BaseItem.IsBlueprint) Card.Level.SetTerm("Kit/Level", 1);
        SetExtraItemEffect(false);
    }
}
