namespace Hairpin.Game;

/// <summary>The races that have been won, in a saved list.</summary>
readonly struct CompletedRaces(string saveKey)
{
    public bool Contains(int raceId) => Load().Contains(new(raceId, IsCompleted: true));

    public void Add(int raceId)
    {
        var races = Load();
        races.RemoveAll(race => race.FunnelId == raceId);
        races.Add(new(raceId, IsCompleted: true));
        SaveSystem.Save(saveKey, races);
    }

    List<SerializableFunnelData> Load() => SaveSystem.LoadList<SerializableFunnelData>(saveKey);
}

/// <summary>A race in such a list.</summary>
[SavedRecord]
public sealed record SerializableFunnelData(int FunnelId, bool IsCompleted);
