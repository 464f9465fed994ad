namespace Hairpin.Game;

/// <summary>What is saved of the player's part in a run, by the run's unique key.</summary>
public interface IEventRecords
{
    bool AllChallengeCompleted(string eventKey);

    bool IsRegistered(string eventKey);
}

/// <summary>Says in which state a display shows a timed event, given the states that the display has a look for.</summary>
public sealed class EventStateBroker(ActiveEventInstance activeEvent, IReadOnlyList<EventStateType> eventStateTypes, IEventRecords records)
{
    bool ShowsComplete => eventStateTypes.Contains(EventStateType.Complete);

    public EventStateType GetCurrentEventState()
    {
        if (activeEvent.Category is not (EventCategory.Weekend or EventCategory.InWeek)) return EventStateType.Disable;
        if (eventStateTypes.Count > 0) return activeEvent.Category == EventCategory.Weekend ? WeekendState() : InWeekState();

        Log.Error($"[EventStateBroker] {activeEvent.Category}StateLogic: No state types defined");
        return EventStateType.Disable;
    }

    EventStateType WeekendState()
    {
        var isDone = records.AllChallengeCompleted(activeEvent.UniqueKey);
        if (!isDone && !EventManager.WeekendEventLoaded) return EventStateType.Ready;
        return isDone && ShowsComplete ? EventStateType.Complete : EventStateType.InProgress;
    }

    EventStateType InWeekState()
    {
        if (activeEvent.IsActive()) return eventStateTypes[0];
        var hasResult = activeEvent.EventType != EventTypes.Milestone || records.IsRegistered(activeEvent.UniqueKey);
        return ShowsComplete && hasResult && activeEvent.HasCompleted() ? EventStateType.Complete : EventStateType.Disable;
    }
}
