namespace Hairpin.Game;

/// <summary>The player's part in the events of one type.</summary>
[SavedRecord]
public sealed class EventDifficultySerializedData
{
    /// <summary>None twice.</summary>
    public List<EventDifficulty> completedDifficulties { get; init; } = [];

    /// <summary>The hardest that was ever beaten; the list above is that of the present run.</summary>
    public EventDifficulty? best { get; set; }

    /// <summary>The player takes part in the present run.</summary>
    public bool register { get; set; }

    /// <summary>The highest that was completed, or Normal.</summary>
    public EventDifficulty GetCurrentDifficulty() => completedDifficulties.Count > 0 ? completedDifficulties.Max() : EventDifficulty.Normal;

    internal EventDifficulty? NextUncompleted()
    {
        if (best is not { } beaten) return EventDifficulty.Normal;
        return Enum.IsDefined(beaten + 1) ? beaten + 1 : null;
    }
}

/// <summary>In which events the player takes part, and how hard he has beaten them. There is one record for all runs.</summary>
[SavedRecord]
public sealed class EventDifficultiesData
{
    public SerializedDictionary<EventTypes, EventDifficultySerializedData> dictionary { get; init; } = [];

    /// <summary>That of the weekend event which is being played.</summary>
    public EventDifficulty selectedEventDifficulty { get; set; } = EventDifficulty.Normal;

    /// <summary>What was completed in one type counts in all.</summary>
    public bool globalDifficultySystem { get; set; }

    /// <summary>The saved record, or that of a player who has never met an event.</summary>
    public static EventDifficultiesData Load() => SaveSystem.Load<EventDifficultiesData>(ActiveEventInstance.UniqueDifficultyDataKey) ?? new();

    /// <summary>The record for a new run of a type, in which nobody takes part yet.</summary>
    public static EventDifficultiesData Begin(EventTypes type)
    {
        var record = Load();
        record.AddEventType(type);
        record.SetRegisterInfo(type, false);
        return record;
    }

    /// <summary>The player takes part from now on. True the first time, which is reported.</summary>
    public static bool TryRegister(EventTypes type)
    {
        var record = Load();
        if (record.GetRegisterInfo(type)) return false;

        record.AddEventType(type);
        record.SetRegisterInfo(type, true);
        record.Save();
        return true;
    }

    public void Save() => SaveSystem.Save(ActiveEventInstance.UniqueDifficultyDataKey, this);

    public void AddEventType(EventTypes type) => dictionary.TryAdd(type, new());

    public void SetRegisterInfo(EventTypes type, bool isRegistered)
    {
        if (dictionary.TryGetValue(type, out var entry)) entry.register = isRegistered;
    }

    public bool GetRegisterInfo(EventTypes type) => dictionary.TryGetValue(type, out var entry) && entry.register;

    public void ResetCompletedDifficulties(EventTypes type)
    {
        if (dictionary.TryGetValue(type, out var entry)) entry.completedDifficulties.Clear();
    }

    public EventDifficulty GetCurrentDifficulty(EventTypes type) => selectedEventDifficulty;

    public void SetCurrentDifficulty(EventDifficulty difficulty) => selectedEventDifficulty = difficulty;

    public void OnEventCompleted(EventTypes type)
    {
        if (!dictionary.TryGetValue(type, out var entry)) return;
        if (!entry.completedDifficulties.Contains(selectedEventDifficulty)) entry.completedDifficulties.Add(selectedEventDifficulty);
        if (!(entry.best >= selectedEventDifficulty)) entry.best = selectedEventDifficulty;
    }

    public bool IsDifficultyCompleted(EventTypes type, EventDifficulty difficulty) =>
        EntriesFor(type).Any(entry => entry.completedDifficulties.Contains(difficulty));

    public bool HasCompletedAnyDifficulty(EventTypes type) => EntriesFor(type).Any(entry => entry.completedDifficulties.Count > 0);

    /// <summary>The present run of this type is finished, whatever counts in others.</summary>
    public bool IsFinished(EventTypes type) => dictionary.TryGetValue(type, out var entry) && entry.completedDifficulties.Count > 0;

    /// <summary>In this run or in an earlier one.</summary>
    public bool HasEverBeaten(EventTypes type, EventDifficulty difficulty) => EntriesFor(type).Any(entry => entry.best >= difficulty);

    /// <summary>The first that was never beaten; none when all were.</summary>
    public EventDifficulty? GetNextUncompletedDifficulty(EventTypes type) => EntriesFor(type).Max(entry => entry.NextUncompleted());

    IEnumerable<EventDifficultySerializedData> EntriesFor(EventTypes type) =>
        from entry in dictionary
        where globalDifficultySystem || entry.Key == type
        select entry.Value;
}
