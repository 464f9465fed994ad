namespace Hairpin.Game;

/// <summary>What a card from a chest holds: bolts, a car part, or an item for the driver.</summary>
public enum ChestCardType { Currency, Customization, Driver }

/// <summary>One card that a chest of car parts has given.</summary>
/// <param name="Item">The part, unless the card holds bolts.</param>
/// <param name="isDuplicate">The car had the part already.</param>
/// <param name="amount">The bolts.</param>
public sealed record CustomizationCardData(ChestCardType CardType, CustomizationItemBase? Item = null, bool isDuplicate = false, double amount = 0);
