namespace Hairpin.Game;

/// <summary>What cards add to a chest that is being opened, of either family.</summary>
static class ChestLuck
{
    /// <summary>It holds one thing more.</summary>
    public static bool HasExtraCard() => EventManager.GetCardEffectValue(CardUpgradeType.DropCount) >= Chance.Range(0, 100);

    /// <summary>It gives everything twice, each time drawn anew.</summary>
    public static bool IsDoubled() => EventManager.GetCardEffectValue(CardUpgradeType.DoubleChest) >= Chance.Range(0, 101);
}
