namespace Hairpin.Game;

/// <summary>An offer of the merchant that was bought.</summary>
[SavedRecord]
public sealed record SerializableEventData(int itemId, bool completed);

/// <summary>What the merchant has in stock in one run, and what the player has bought.</summary>
[SavedRecord]
public sealed class BlackMarketSerializableData
{
    public List<SerializableEventData> eventData { get; init; } = [];
    public List<BlackMarketDriverItemData> blackMarketDriverItemData { get; init; } = [];

    public BlackMarketDriverItemData? GetBlackMarketDriverItemDataById(int itemId) =>
        blackMarketDriverItemData.Find(item => item.itemId == itemId);

    public bool IsCompleted(int itemId) => eventData.Exists(item => item.itemId == itemId && item.completed);

    /// <summary>There is one note for each offer.</summary>
    public void SetCompleted(int itemId, bool completed)
    {
        eventData.RemoveAll(item => item.itemId == itemId);
        eventData.Add(new(itemId, completed));
    }
}

/// <summary>Keeps the merchant's stock, under the key of its run.</summary>
public interface IEventDataStore
{
    /// <summary>An empty record if there is none yet.</summary>
    BlackMarketSerializableData GetEventData(ActiveEventInstance run);
    void SaveEventData(ActiveEventInstance run, BlackMarketSerializableData data);
    void ClearEventData(ActiveEventInstance run);
}

/// <inheritdoc cref="IEventDataStore"/>
public sealed class EventDataStore : IEventDataStore
{
    public BlackMarketSerializableData GetEventData(ActiveEventInstance run) => SaveSystem.Load<BlackMarketSerializableData>(run.UniqueKey) ?? new();

    public void SaveEventData(ActiveEventInstance run, BlackMarketSerializableData data) => SaveSystem.Save(run.UniqueKey, data);

    public void ClearEventData(ActiveEventInstance run) => SaveSystem.Delete(run.UniqueKey);
}
