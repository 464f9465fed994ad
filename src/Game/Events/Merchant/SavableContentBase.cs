namespace Hairpin.Game;

/// <summary>Something on an event's list that can be done once in a run.</summary>
public interface IEventItem
{
    int ItemId { get; set; }

    /// <summary>It has been done, or not any more.</summary>
    event Action<int, bool>? OnStateChanged;

    void Initialize(int itemId);
    void SetStateFromData(bool completed);
    void ResetItem();
}

/// <inheritdoc cref="IEventItem"/>
public abstract class EventUIItem : Component, IEventItem
{
    public int ItemId { get; set; }

    public event Action<int, bool>? OnStateChanged;

    public virtual void Initialize(int itemId) => ItemId = itemId;

    public abstract void SetStateFromData(bool completed);

    public abstract void ResetItem();

    protected void NotifyStateChanged(bool completed) => OnStateChanged?.Invoke(ItemId, completed);
}

/// <summary>Keeps which items of a list are done, under the run's key.</summary>
public abstract class SavableContentBase : Component
{
    [Inject] protected ICurrentEventProvider _currentEventProvider = null!;
    [Inject] IEventDataStore _eventDataStore = null!;

    List<EventUIItem> _eventItems = [];
    BlackMarketSerializableData? _eventData;
    string? _loadedEventKey;

    public required SceneObject ContentRoot { get; init; }

    /// <summary>In the order in which they stand there.</summary>
    protected IReadOnlyList<IEventItem> EventItems => _eventItems;

    protected override void Created() => _eventItems = ContentRoot.GetAllInChildren<EventUIItem>(includeInactive: true);

    protected override void Enabled()
    {
        foreach (var item in _eventItems) item.OnStateChanged += OnItemStateChanged;
    }

    protected override void Disabled()
    {
        foreach (var item in _eventItems) item.OnStateChanged -= OnItemStateChanged;
    }

    protected bool EnsureEventDataLoaded(bool forceReload = false)
    {
        if (_currentEventProvider.GetCurrentEventInstance() is not { } run)
        {
            Log.Error("Current event instance is null. Cannot load event data.");
            return false;
        }
        if (forceReload || _eventData is null || _loadedEventKey != run.UniqueKey)
            (_eventData, _loadedEventKey) = (_eventDataStore.GetEventData(run), run.UniqueKey);
        return true;
    }

    protected void ResetAllItems()
    {
        foreach (var item in _eventItems) item.ResetItem();
    }

    protected void SetStatesFromData()
    {
        if (!EnsureEventDataLoaded()) return;
        foreach (var item in _eventItems) item.SetStateFromData(_eventData!.IsCompleted(item.ItemId));
    }

    void OnItemStateChanged(int itemId, bool completed)
    {
        SaveData(itemId, completed);
        SetStatesFromData();
    }

    void SaveData(int itemId, bool completed)
    {
        if (!EnsureEventDataLoaded()) return;
        _eventData!.SetCompleted(itemId, completed);
        _eventDataStore.SaveEventData(_currentEventProvider.GetCurrentEventInstance()!, _eventData);
    }
}
