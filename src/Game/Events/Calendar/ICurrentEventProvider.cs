namespace Hairpin.Game;

/// <summary>Tells the rest of the game which timed event is running.</summary>
public interface ICurrentEventProvider
{
    /// <summary>A run has been settled on; false while there is none. Whoever settles on it sets this.</summary>
    bool Initialized { get; set; }

    EventTypes GetCurrentEventType();

    EventStateType GetCurrentEventState();

    // What its screens and its icon are built from in the present state
    string? GetHeaderAssetByState() => null;
    string? GetContentAssetByState() => null;
    string? GetFooterAssetByState() => null;
    string? GetIdleIconAssetByState() => null;

    TimeSpan GetEventRemainingTime();

    TimeSpan GetPlayerElapsedTime();

    ActiveEventInstance? GetCurrentEventInstance();
}
