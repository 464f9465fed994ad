namespace Hairpin.Game;

/// <summary>Knows what one kind of thing that the player does moves, for whom, and by how much.</summary>
public interface IProgressStrategy
{
    ProgressActionType ActionType { get; }

    /// <summary>Counts what was there before quests were counted.</summary>
    void Initialize();

    /// <summary>An event begins.</summary>
    void EventInitialize();

    /// <summary>The player has done it. A payload of another kind than the strategy's own is ignored.</summary>
    void UpdateProgress(object payload);

    /// <summary>An event's tasks start from nothing.</summary>
    void ResetProgress();

    /// <summary>Names the signals that tell of it. They are heard while the <see cref="QuestProgressEventRouter"/> runs.</summary>
    void Listen(Wires wires);
}

/// <inheritdoc cref="IProgressStrategy"/>
/// <typeparam name="T">What it is told of each thing done.</typeparam>
public abstract class ProgressStrategy<T>(ProgressActionType actionType) : IProgressStrategy
{
    [Inject] ICurrentEventProvider _events = null!;
    [Inject("CurrentLevelID")] GenericParameter<int> _currentLevel = null!;
    [Inject("CurrentEventCarId")] GenericParameter<int> _currentEventCar = null!;
    [Inject] ILevelDatabaseProvider _database = null!;

    public ProgressActionType ActionType => actionType;

    /// <summary>The turn of the car that is driven on the main road.</summary>
    protected int Level => _database.TurnOf(_currentLevel.Value);

    /// <summary>Under what an event counts: one of the working week has no cars of its own.</summary>
    protected int EventKey => Counting.KeyOf(_events, _currentEventCar.Value);

    public virtual void Initialize() { }

    public virtual void EventInitialize() { }

    public void UpdateProgress(object payload)
    {
        if (payload is T action) Count(action);
    }

    public virtual void ResetProgress() { }

    public virtual void Listen(Wires wires) { }

    protected abstract void Count(T action);
}
