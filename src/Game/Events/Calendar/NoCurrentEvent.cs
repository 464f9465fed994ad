namespace Hairpin.Game;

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
