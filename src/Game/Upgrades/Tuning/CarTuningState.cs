namespace Hairpin.Game;

/// <summary>One step in the saved list; "T" says that it is completed.</summary>
[SavedRecord]
public sealed record SerializableTuningItem(int ID, string IsCompleted);

/// <summary>Which steps the car of one level has completed.</summary>
public sealed class CarTuningState(TuningItems steps, string saveKey)
{
    const string Completed = "T";

    readonly HashSet<int> _completed = [];
    readonly HashSet<int> _known = [.. steps.TuningItemList.Select(step => step.ID)];

    string Key => saveKey + "_Tuning";

    public bool IsCompleted(int tuningID) => _completed.Contains(tuningID);

    /// <summary>It is one of this car's steps, and has not been bought.</summary>
    public bool IsOpen(int tuningID) => _known.Contains(tuningID) && !IsCompleted(tuningID);

    public (int Total, int Completed) GetTuningCounts() => (_known.Count, _completed.Count);
    public List<TuningItem> GetCompletedTuningItems() => [.. steps.TuningItemList.Where(step => IsCompleted(step.ID))];
    public TuningItem? GetFirstAvailableTuningItem() => steps.TuningItemList.FirstOrDefault(step => !IsCompleted(step.ID));

    public void Complete(TuningItem step) => _completed.Add(step.ID);

    public void SaveCurrentLevelData() =>
        SaveSystem.Save(Key, GetCompletedTuningItems().ConvertAll(step => new SerializableTuningItem(step.ID, Completed)));

    public void LoadCurrentLevelData()
    {
        var records = SaveSystem.LoadList<SerializableTuningItem>(Key);
        _completed.Clear();
        _completed.UnionWith(_known.Where(id => records.Find(record => record.ID == id)?.IsCompleted == Completed));
    }

    /// <summary>Removes the list from the saved game.</summary>
    public void Delete() => SaveSystem.Delete(Key);
}
