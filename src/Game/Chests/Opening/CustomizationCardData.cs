namespace Hairpin.Game;

/// <summary>What a card from a chest holds: bolts, a car part, or an item for the driver.</summary>
public enum ChestCardType { Currency, Customization, Driver }

/// <summary>One card that a chest of car parts has given.</summary>
/// <param name="Item">The part, unless the card holds bolts.</param>
/// <param name="isDuplicate">The car had the part already.</param>
/// <param name="amount">The bolts: those of the card, or what a part is worth that the car had.</param>
public sealed record CustomizationCardData(ChestCardType CardType, CustomizationItemBase? Item = null, bool isDuplicate = false, double amount = 0)
{
    /// <summary>It stands for the one that luck has added.</summary>
    public bool isExtraItem { get; init; }
}
