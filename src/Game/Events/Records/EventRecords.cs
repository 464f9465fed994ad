namespace Hairpin.Game;

/// <inheritdoc cref="IEventRecords"/>
public sealed class EventRecords : IEventRecords
{
    public bool AllChallengeCompleted(string eventKey) => SaveSystem.Load<WeekendEventSerializedData>(eventKey)?.AllChallengeCompleted == true;

    public bool IsRegistered(string eventKey) => RaceEventSerializedDataStorage.Load(eventKey).Register;
}
