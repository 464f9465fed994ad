namespace Hairpin.Game;

/// <summary>Tells the rest of the game which timed event is running.</summary>
public interface ICurrentEventProvider
{
    /// <summary>A run has been settled on; false while there is none.</summary>
    bool Initialized { get; }

    EventTypes GetCurrentEventType();

    EventStateType GetCurrentEventState();

    TimeSpan GetEventRemainingTime();

    TimeSpan GetPlayerElapsedTime();

    ActiveEventInstance? GetCurrentEventInstance();
}

/// <summary>The calendar of a game without timed events.</summary>
public sealed class NoCurrentEvent : ICurrentEventProvider
{
    public bool Initialized => false;

    public EventTypes GetCurrentEventType() => EventTypes.None;

    public EventStateType GetCurrentEventState() => EventStateType.Disable;

    public TimeSpan GetEventRemainingTime() => TimeSpan.Zero;

    public TimeSpan GetPlayerElapsedTime() => TimeSpan.Zero;

    public ActiveEventInstance? GetCurrentEventInstance() => null;
}
