namespace Hairpin.Game;

/// <summary>The timed events; the last four are the weekend events.</summary>
public enum EventTypes
{
    None, Challenge, Milestone, BlackMarket, TokyoStreets, GermanAutobahn, DubaiDeserts, AmericanCountryside,
}

/// <summary>Whether an event has its own mountain (Weekend) or runs beside the main road.</summary>
public enum EventCategory { None, Weekend, InWeek }

/// <summary>How far the player is with an event.</summary>
public enum EventStateType { Disable, Ready, InProgress, Complete }

/// <summary>How hard a weekend event is played.</summary>
public enum EventDifficulty { Normal = 1, Hard, Extreme, Impossible }

/// <summary>The days of an event week, which starts on Monday.</summary>
public enum CustomDayOfWeek { Monday, Tuesday, Wednesday, Thursday, Friday, Saturday, Sunday }

/// <summary>Groups of <see cref="EventTypes"/>.</summary>
public static class EventTypesExtensions
{
    /// <summary>True for the four weekend events, each of which is driven in a country of its own.</summary>
    public static bool IsRegional(this EventTypes type) => type is >= EventTypes.TokyoStreets and <= EventTypes.AmericanCountryside;

    /// <summary>Where a chest comes from that is won on the day of such an event.</summary>
    public static ChestDropType ChestDrop(this EventTypes type) => type switch
    {
        EventTypes.Milestone => ChestDropType.milestoneEvent,
        EventTypes.BlackMarket => ChestDropType.blackMarketEvent,
        EventTypes.TokyoStreets => ChestDropType.tokyoEvent,
        EventTypes.GermanAutobahn => ChestDropType.germanEvent,
        EventTypes.DubaiDeserts => ChestDropType.dubaiEvent,
        EventTypes.AmericanCountryside => ChestDropType.americanEvent,
        _ => ChestDropType.driverReward,
    };
}
