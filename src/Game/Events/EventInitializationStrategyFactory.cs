namespace Hairpin.Game;

/// <summary>Knows who prepares a run. An event brings its own.</summary>
public sealed class EventInitializationStrategyFactory
{
    readonly Dictionary<EventTypes, Func<IEventInitializationStrategy>> _makers = [];

    public void Add(Func<IEventInitializationStrategy> make, params ReadOnlySpan<EventTypes> types)
    {
        foreach (var type in types) _makers[type] = make;
    }

    public IEventInitializationStrategy? GetStrategy(EventTypes type) => _makers.GetValueOrDefault(type)?.Invoke();
}
