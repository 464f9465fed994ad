namespace Hairpin.Game;

/// <summary>The player's part in a race for metres.</summary>
[SavedRecord]
public sealed class RaceEventSerializedData
{
    /// <summary>Empty: the leaderboard has a key of its own.</summary>
    public LeaderboardData LeaderboardData { get; set; } = new();

    /// <summary>The player has looked at the race, and will want to see how it ends.</summary>
    public bool Register { get; set; }
}

public static class RaceEventSerializedDataPrefs
{
    public const string KeySuffix = "_MilestoneRaceEvent";
}

/// <summary>Finds the record of a race, also where it was first written: under the bare key of its run.</summary>
public static class RaceEventSerializedDataStorage
{
    public static string GetDedicatedSaveKey(string eventUniqueKey) => eventUniqueKey + RaceEventSerializedDataPrefs.KeySuffix;

    /// <summary>An empty record if there is none.</summary>
    public static RaceEventSerializedData Load(string eventUniqueKey)
    {
        var key = GetDedicatedSaveKey(eventUniqueKey);
        if (SaveSystem.Load<RaceEventSerializedData>(key) is { } record) return record;
        if (SaveSystem.Load<RaceEventSerializedData>(eventUniqueKey) is not { } first) return new();

        SaveSystem.Save(key, first);
        return first;
    }
}
