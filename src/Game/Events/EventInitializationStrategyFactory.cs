namespace Hairpin.Game;

/// <summary>Knows who prepares a run.</summary>
/// <param name="preparers">All events; null for one that needs nothing.</param>
public sealed class EventInitializationStrategyFactory(IReadOnlyDictionary<EventTypes, Func<IEventInitializationStrategy>?> preparers)
{
    /// <summary>Null for a day without an event.</summary>
    public IEventInitializationStrategy? GetStrategy(EventTypes eventType)
    {
        if (eventType == EventTypes.None) return null;
        if (!preparers.TryGetValue(eventType, out var make)) throw new ArgumentOutOfRangeException(nameof(eventType), eventType, "There is no such event.");
        return make is null ? new NothingToPrepare() : Container.Current.Inject(make());
    }

    sealed class NothingToPrepare : IEventInitializationStrategy
    {
        public void Initialize(ActiveEventInstance run)
        {
        }
    }
}
