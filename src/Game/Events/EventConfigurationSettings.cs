namespace Hairpin.Game;

/// <summary>What the events look like and pay, beyond their sheets.</summary>
public interface IEventSettingsProvider
{
    EventSettings? GetEventSettings(EventTypes type);

    /// <summary>How many times the usual rewards a difficulty pays.</summary>
    int GetEventRewardMultiplier(EventDifficulty difficulty);

    /// <summary>How many times the usual rewards the holder of a pass gets.</summary>
    int GetEventPassMultiplier();

    /// <summary>A difficulty that was beaten in one weekend event counts in all.</summary>
    bool GetGlobalDifficultySystem();
}

/// <inheritdoc cref="IEventSettingsProvider"/>
public sealed class EventConfigurationSettings : IEventSettingsProvider
{
    public required IReadOnlyDictionary<EventTypes, EventSettings> events { get; init; }
    public required IReadOnlyDictionary<EventDifficulty, EventDifficultyMultipliers> difficultyMultipliers { get; init; }
    public int eventPassMultiplier { get; init; } = 6;
    public bool globalDifficultySystem { get; init; }

    public EventSettings? GetEventSettings(EventTypes type)
    {
        if (events.TryGetValue(type, out var settings)) return settings;
        Log.Error($"Event settings for {type} not found.");
        return null;
    }

    public int GetEventRewardMultiplier(EventDifficulty difficulty) =>
        difficultyMultipliers.TryGetValue(difficulty, out var multipliers) ? multipliers.rewardMultiplier : 1;

    public int GetEventPassMultiplier() => eventPassMultiplier;

    public bool GetGlobalDifficultySystem() => globalDifficultySystem;
}

/// <summary>What a difficulty multiplies.</summary>
public sealed record EventDifficultyMultipliers(int rewardMultiplier, int gameMultiplier = 1);

/// <summary>The assets of an event's screens and icon in one state.</summary>
public sealed record EventTypeAssetMap(string headerUIAssetKey, string contentUIAssetKey, string footerUIAssetKey, string idleIconUIAssetKey);

/// <summary>Finds an event's assets by its state.</summary>
public sealed class EventTypeBroker(IReadOnlyDictionary<EventStateType, EventTypeAssetMap> eventTypeAssetMaps)
{
    public static implicit operator EventTypeBroker(Dictionary<EventStateType, EventTypeAssetMap> maps) => new(maps);

    /// <param name="what">Which of the assets is wanted, for the log.</param>
    public EventTypeAssetMap? Find(EventStateType state, string what)
    {
        if (eventTypeAssetMaps.TryGetValue(state, out var map)) return map;
        Log.Error($"{what} asset for state {state} not found.");
        return null;
    }
}

/// <summary>One kind of event: the states that it goes through, and its assets in each.</summary>
/// <param name="eventStateTypes">The first is that of a run beside the main road while it lasts.</param>
public sealed record EventSettings(EventTypes eventType, IReadOnlyList<EventStateType> eventStateTypes, EventTypeBroker eventTypeBroker)
{
    public string? GetHeaderAsset(EventStateType state) => eventTypeBroker.Find(state, "Header")?.headerUIAssetKey;
    public string? GetContentAsset(EventStateType state) => eventTypeBroker.Find(state, "Content")?.contentUIAssetKey;
    public string? GetFooterAsset(EventStateType state) => eventTypeBroker.Find(state, "Footer")?.footerUIAssetKey;
    public string? GetIdleIconAsset(EventStateType state) => eventTypeBroker.Find(state, "Idle icon")?.idleIconUIAssetKey;
}
