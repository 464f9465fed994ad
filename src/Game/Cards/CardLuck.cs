namespace Hairpin.Game;

/// <summary>Rolls for the cards whose effect is a chance.</summary>
static class CardLuck
{
    /// <summary>Never for a card that the player doesn't have.</summary>
    public static bool Wins(CardUpgradeType card) => Chance.Range(0f, 100f) < EventManager.GetCardEffectValue(card);

    /// <summary>Whether a chest that is being opened gives everything twice.</summary>
    public static bool CheckDoubleChestChance() => Wins(CardUpgradeType.DoubleChest);
}
