namespace Hairpin.Game;

/// <summary>Knows who prepares a run. An event brings its own.</summary>
public sealed class EventInitializationStrategyFactory
{
    readonly Dictionary<EventTypes, Func<IEventInitializationStrategy>> _makers = [];

    public void Add(Func<IEventInitializationStrategy> make, params ReadOnlySpan<EventTypes> types)
    {
        foreach (var type in types) _makers[type] = make;
    }

    /// <summary>Null for a day without an event.</summary>
    public IEventInitializationStrategy? GetStrategy(EventTypes eventType)
    {
        if (eventType == EventTypes.None) return null;
        return _makers.TryGetValue(eventType, out var make)
            ? make()
            : throw new ArgumentOutOfRangeException(nameof(eventType), eventType, "Nobody prepares this event.");
    }
}
