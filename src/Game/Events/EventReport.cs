namespace Hairpin.Game;

/// <summary>Notes that the player takes part in an event, and reports how he gets on, under the event's own name.</summary>
public sealed class EventReport(
    [Inject("eventName")] GenericParameter<string> eventName, [Inject("eventQuestId")] GenericParameter<int> eventQuestId)
{
    /// <summary>The player has opened it. Told once in a run.</summary>
    public void TryRegisterAndTrackStart(EventTypes type)
    {
        if (EventDifficultiesData.TryRegister(type)) Send("eventStart", type);
    }

    /// <param name="number">That of the task or the offer, from 1.</param>
    public void TaskDone(EventTypes type, int number)
    {
        eventQuestId.Value = number;
        Send("eventQuestComp", type);
    }

    public void Complete(EventTypes type) => Send("eventComp", type);

    void Send(string message, EventTypes type)
    {
        eventName.Value = EventController.GetActiveEventName(type);
        VelloranAPI.TrackEvent(message);
    }
}
