namespace Hairpin.Game;

/// <summary>The roads. Each has metres of its own.</summary>
public enum Road
{
    Main,

    /// <summary>The mountain of a weekend event, with its own cars and money.</summary>
    Weekend,

    /// <summary>A short one that is driven for itself: a race, or the dungeon.</summary>
    Race,
}

/// <summary>How the player stands to the garage.</summary>
public enum GarageVisit
{
    None,

    /// <summary>The transition stays closed until the garage is open.</summary>
    Entering,

    /// <summary>From the press that opens the door to the one that closes it.</summary>
    Inside,

    /// <summary>The transition stays closed until another car stands on the road.</summary>
    Leaving,
}

/// <summary>The road that the player is on, and whether he has left it for the garage.</summary>
public record struct PlayerPlace
{
    public Road Road;
    public GarageVisit Garage;

    /// <summary>Back to the main road, unless the player is on his way to another one already.</summary>
    public void EndRace()
    {
        if (Road == Road.Race) Road = Road.Main;
    }

    /// <summary>The garage or the road behind the transition is ready.</summary>
    public void Arrive() => Garage = Garage switch
    {
        GarageVisit.Entering => GarageVisit.Inside,
        GarageVisit.Leaving => GarageVisit.None,
        var there => there,
    };
}

// Where the player is.
public static partial class EventManager
{
    /// <summary>
    /// The one value behind all flags that tell where the player is. Only what brings him elsewhere writes it: builders of modes, gates
    /// and doors.
    /// </summary>
    [ThreadStatic, Transient] public static PlayerPlace Place;

    /// <summary>The weekend event is being played, with its own cars, money and distances.</summary>
    public static bool WeekendEventLoaded => Place.Road == Road.Weekend;

    /// <summary>The American weekend event is being played.</summary>
    public static bool WeekendEventAmericaLoaded => WeekendEventAmerica && WeekendEventLoaded;

    /// <summary>A race is being played.</summary>
    public static bool RaceModeLoaded => Place.Road == Road.Race;

    /// <summary>The garage is shown.</summary>
    public static bool IsGarageOpened => Place.Garage is GarageVisit.Entering or GarageVisit.Inside;

    /// <summary>The garage and the road hand over to each other behind the closed transition.</summary>
    public static bool GarageToIdleTransitionActive => Place.Garage is GarageVisit.Entering or GarageVisit.Leaving;
}
