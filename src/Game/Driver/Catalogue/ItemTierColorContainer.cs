namespace Hairpin.Game;

/// <summary>The look of a tier: its colour, and what lies behind an icon, a card, a blueprint and a popup, and a button's face.</summary>
public sealed record TierVisualData(
    ItemTierType Tier, Color Color, Sprite DefaultBG, Sprite SituationBG, Sprite BlueprintBG, Sprite PopupBG, Sprite ButtonBG);

/// <summary>The looks of all tiers.</summary>
public sealed class ItemTierColorContainer(IReadOnlyDictionary<ItemTierType, TierVisualData> tierVisuals)
{
    public static ItemTierColorContainer Instance => Container.Current.Resolve<ItemTierColorContainer>();

    public Color GetColorForTier(ItemTierType tier) => tierVisuals.TryGetValue(tier, out var visual) ? visual.Color : Color.White;

    public TierVisualData GetBGSprites(ItemTierType tier) => tierVisuals[tier];
}
