namespace Hairpin.Game.ChestSystem;

/// <summary>A chest of car parts in the queue.</summary>
/// <param name="IsRewarded">A clip has paid for it.</param>
/// <param name="Manipulated">Its first card is meant to please.</param>
/// <param name="HadItsLuck">Whether a card doubles it was decided when it was offered.</param>
public readonly record struct QueuedChest(ChestType Type, ChestDropType Drop, bool IsRewarded, bool Manipulated, bool HadItsLuck = false);

/// <summary>
/// Keeps the chests of car parts that wait to be opened, the oldest first. The queue lives in the saved game alone, so a chest leaves it in
/// the same transaction in which it gives its cards.
/// </summary>
public sealed class ChestManager
{
    const string TotalChestCountKey = "TotalChestCount";

    static readonly SavedChests<QueuedChest> OfTheRoad = new("ChestQueueStr", "ChestManipulationStr", Parse, Format);
    static readonly SavedChests<QueuedChest> OfTheWeekend = new("WeekendChestQueue", "WeekendChestManipulation", Parse, Format);

    [Inject("ChestReturnScreen")] GenericParameter<ScreenType> _chestReturnScreen = null!;
    [Inject("CustomizationChestOpenType")] GenericParameter<CustomizationChestOpenType> _openType = null!;
    [Inject("carChestCount")] GenericParameter<int> _carChestCount = null!;

    /// <summary>The length of the queue after it has changed.</summary>
    [ThreadStatic] public static Action<int>? OnChestCountChanged;

    /// <summary>
    /// Parts are for the car that is driven, and those of a weekend's cars go with them. So what waits beside the main road isn't opened on a
    /// weekend's mountain, and what is still closed there comes home.
    /// </summary>
    static SavedChests<QueuedChest> Saved
    {
        get
        {
            if (EventManager.WeekendEventLoaded) return OfTheWeekend;
            if (OfTheWeekend.IsEmpty) return OfTheRoad;
            OfTheRoad.Write([.. OfTheRoad.Read(), .. OfTheWeekend.Read()]);
            OfTheWeekend.Write([]);
            return OfTheRoad;
        }
    }

    /// <summary>How many chests came in together the last time.</summary>
    public int openedChestCount { get; private set; }

    public int toOpenCount => GetChestCount();

    /// <summary>All chests that ever joined the queue. Without those that still wait, it is how many were opened.</summary>
    public int TotalChestCount => Preferences.GetInt(TotalChestCountKey);

    public void AddChest(ChestType chestType, ChestDropType dropType, bool manipulated, bool isRewarded) =>
        AddChests([chestType], dropType, [manipulated], isRewarded);

    /// <param name="manipulationStatuses">One for each chest; what is missing counts as false.</param>
    public void AddChests(
        IReadOnlyList<ChestType> chestTypes, ChestDropType dropType, IReadOnlyList<bool> manipulationStatuses, bool isRewarded,
        bool hadTheirLuck = false)
    {
        openedChestCount = chestTypes.Count;
        Preferences.SetInt(TotalChestCountKey, TotalChestCount + chestTypes.Count);
        foreach (var (index, type) in chestTypes.Index())
        {
            Write([.. GetQueue(), new(type, dropType, isRewarded, manipulationStatuses.ElementAtOrDefault(index), hadTheirLuck)]);
            EventManager.OnChestAdded?.Invoke(type);
        }
        SaveSystem.SaveCommonParameterAssets();
    }

    /// <summary>Opens all that wait on their own screen, which then leads back.</summary>
    public void OpenChests(ScreenType returnTo, CustomizationChestOpenType how = CustomizationChestOpenType.SingleRewarded)
    {
        (_chestReturnScreen.Value, _openType.Value) = (returnTo, how);
        EventManager.ChangeScreen?.Invoke(ScreenType.Chest);
    }

    /// <summary>Removes the oldest one.</summary>
    public void RemoveChest() => Write([.. GetQueue().Skip(1)]);

    public void RemoveHighestTierChest()
    {
        var queue = GetQueue();
        if (queue.Count == 0) return;
        queue.Remove(queue.MaxBy(chest => chest.Type));
        Write(queue);
    }

    public void ClearChests()
    {
        Write([]);
        _carChestCount.Value = 0;
        SaveSystem.SaveCommonParameterAssets();
    }

    /// <summary>The oldest first.</summary>
    public List<QueuedChest> GetQueue() => Saved.Read();

    public int GetChestCount() => Saved.IsEmpty ? 0 : Saved.Read().Count;
    public int GetToOpenChestCount() => GetChestCount();
    public int GetOpenedChestCount() => openedChestCount;
    public List<ChestType> GetNextChests() => [.. GetQueue().Select(chest => chest.Type)];
    public List<ChestType> GetAllQueuedChests() => GetNextChests();
    public List<ChestType> GetNextChestsHigherToLowerTier() => [.. GetNextChests().OrderDescending()];
    public List<ChestDropType> GetNextDropTypes() => [.. GetQueue().Select(chest => chest.Drop)];
    public List<bool> GetNextRewardFlags() => [.. GetQueue().Select(chest => chest.IsRewarded)];
    public List<bool> GetNextManipulations() => [.. GetQueue().Select(chest => chest.Manipulated)];
    public ChestType GetHighestTierInQueue() => GetNextChests().Append(ChestType.COMMON).Max();
    public ChestType GetLastAddedChest() => GetNextChests().LastOrDefault(ChestType.COMMON);
    public bool IsChestTierHigher(ChestType first, ChestType second) => first > second;

    void Write(List<QueuedChest> chests)
    {
        Saved.Write(chests);
        OnChestCountChanged?.Invoke(chests.Count);
        EventManager.ChestCountChanged?.Invoke();
    }

    /// <summary>Only the kind must be there: "3" is an epic chest from an offer.</summary>
    static QueuedChest? Parse(string entry, bool manipulated)
    {
        var fields = entry.Split(':');
        if (!int.TryParse(fields[0], out var type) || !Enum.IsDefined((ChestType)type)) return null;

        _ = int.TryParse(fields.ElementAtOrDefault(1), out var drop);
        var source = Enum.IsDefined((ChestDropType)drop) ? (ChestDropType)drop : default;
        return new(
            (ChestType)type, source, IsRewarded: fields.ElementAtOrDefault(2) == "1", manipulated,
            HadItsLuck: fields.ElementAtOrDefault(3) == "1");
    }

    static (string, bool) Format(QueuedChest chest) =>
        ($"{(int)chest.Type}:{(int)chest.Drop}:{(chest.IsRewarded ? 1 : 0)}" + (chest.HadItsLuck ? ":1" : ""), chest.Manipulated);
}
