namespace Hairpin.Game;

/// <summary>How cards look, and what they are called.</summary>
public interface ICardUpgradeMappingProvider
{
    Sprite? GetCardUpgradeIcon(CardUpgradeType type);

    /// <summary>Behind a card in the list.</summary>
    Sprite? GetCardUpgradeTierSprite(CardTierType tier);

    /// <summary>Behind the tier's name on a card that was just drawn.</summary>
    Sprite? GetCardUnlockedTierSprite(CardTierType tier);

    /// <summary>The name, in capitals of the player's language.</summary>
    string GetCardUpgradeHeader(CardUpgradeType type);

    string GetCardUpgradeDescription(CardUpgradeType type);
    Color GetCardTierColor(CardTierType tier);
}

/// <inheritdoc cref="ICardUpgradeMappingProvider"/>
public sealed class CardUpgradeMappingSO : ICardUpgradeMappingProvider
{
    public IReadOnlyDictionary<CardUpgradeType, Sprite> CardUpgradeIcons { get; init; } = new Dictionary<CardUpgradeType, Sprite>();
    public IReadOnlyDictionary<CardTierType, Sprite> CardUpgradeTierSprites { get; init; } = new Dictionary<CardTierType, Sprite>();
    public IReadOnlyDictionary<CardTierType, Sprite> CardUnlockedTierSprites { get; init; } = new Dictionary<CardTierType, Sprite>();
    public IReadOnlyDictionary<CardTierType, Color> CardTierColors { get; init; } = new Dictionary<CardTierType, Color>();

    public Sprite? GetCardUpgradeIcon(CardUpgradeType type) => CardUpgradeIcons.GetValueOrDefault(type);
    public Sprite? GetCardUpgradeTierSprite(CardTierType tier) => CardUpgradeTierSprites.GetValueOrDefault(tier);
    public Sprite? GetCardUnlockedTierSprite(CardTierType tier) => CardUnlockedTierSprites.GetValueOrDefault(tier);
    public string GetCardUpgradeHeader(CardUpgradeType type) => Localization.ToUpper(Localization.Translate($"BoostStation/{type}_Name"));
    public string GetCardUpgradeDescription(CardUpgradeType type) => Localization.Translate($"BoostStation/{type}_Desc");
    public Color GetCardTierColor(CardTierType tier) => CardTierColors.GetValueOrDefault(tier, Color.White);
}
