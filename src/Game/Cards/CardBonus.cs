namespace Hairpin.Game;

/// <summary>Tells beside an amount what a card has added to it, while the player has the card.</summary>
public sealed class CardBonus : Component
{
    public required CardUpgradeType Card { get; init; }

    /// <summary>Below this object, which is always awake.</summary>
    public required Text Tag { get; init; }

    protected override void Enabled()
    {
        Tag.SceneObject.Active = EventManager.IsCardUnlocked(Card);
        var plus = Card.Sign() == "%" ? "+" : "";
        Tag.Value = $"<icon=cards>{plus}" + CardStatsController.WithSign(EventManager.GetCardExactEffectValue(Card), "0.##", Card.Sign());
    }
}
