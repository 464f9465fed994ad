namespace Hairpin.Game;

/// <summary>Picks the cargo of the loaded mode, and the variant in which cargo is played.</summary>
public sealed class RoadQuestMode(RoadQuestHelper main, RoadQuestWeekendHelper weekend, RoadQuestAb variant) : IRoadQuestTradeoffs
{
    public RoadQuestState Cargo => EventManager.WeekendEventLoaded ? weekend : main;

    /// <summary>In variant A, and in a weekend event, no cargo waits beside the road.</summary>
    public bool HasCargo => !variant.IsA && !EventManager.WeekendEventLoaded;

    /// <summary>Cargo may cost something.</summary>
    public bool HasTradeoffs => variant.IsB;

    public RoadQuestDataB? ActiveTradeoff =>
        HasTradeoffs && !EventManager.RaceModeLoaded && Cargo is { IsActive: true } carried ? carried.CurrentQuestData as RoadQuestDataB : null;

    /// <summary>The cargoes of a hill.</summary>
    public IReadOnlyList<RoadQuestData> CargoesOf(MountainSegmentSO hill) =>
        HasTradeoffs && hill.mountainEventsB.Count > 0 ? hill.mountainEventsB : hill.mountainEvents;
}
