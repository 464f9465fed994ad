namespace Hairpin.Game.InventorySystem;

/// <summary>
/// The chests of items that the driver wears, the better ones later. The chests of car parts have the same name, hence the namespace.
/// </summary>
public enum ChestType { COMMON, RARE, EPIC, LEGEND, AMERICAN, GERMAN, DUBAI, JAPAN, PREMIUM }

/// <summary>Where such a chest came from.</summary>
public enum ChestDropType
{
    None, Shop, GermanEvent, AmericanEvent, DubaiEvent, JapanEvent, BlackMarketEvent, MilestoneEvent, ChallengeEvent, RivRace, TimeRace,
    Idle, DriverReward, SevenDayChallenge, RoadQuest,
}
