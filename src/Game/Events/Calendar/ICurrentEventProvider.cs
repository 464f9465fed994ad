namespace Hairpin.Game;

/// <summary>Tells the rest of the game which timed event is running.</summary>
public interface ICurrentEventProvider
{
    /// <summary>A run has been settled on; false while there is none. Whoever settles on it sets this.</summary>
    bool Initialized { get; set; }

    EventTypes GetCurrentEventType();

    EventStateType GetCurrentEventState();

    /// <summary>An event of the working week is over, and the next one waits until the player has seen how it ended.</summary>
    bool IsResultWaiting =>
        GetCurrentEventInstance() is { Category: EventCategory.InWeek } && GetCurrentEventState() == EventStateType.Complete;

    // What its screens and its icon are built from in the present state
    string? GetHeaderAssetByState() => null;
    string? GetContentAssetByState() => null;
    string? GetFooterAssetByState() => null;
    string? GetIdleIconAssetByState() => null;

    TimeSpan GetEventRemainingTime();

    TimeSpan GetPlayerElapsedTime();

    ActiveEventInstance? GetCurrentEventInstance();
}
