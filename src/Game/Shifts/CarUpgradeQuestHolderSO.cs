namespace Hairpin.Game;

/// <summary>The income upgrades of the current car.</summary>
public interface ICarUpgradeQuestHolderProvider
{
    IReadOnlyList<UpgradeQuest_A> GetCurrentLevelQuests();

    /// <summary>The first that isn't unlocked.</summary>
    UpgradeQuest_A? GetFirstAvailableQuest();

    /// <summary>Unlocks an upgrade, or raises it by a level, and saves that.</summary>
    bool TryBuy(UpgradeQuest_A quest, double cost);

    void SaveCurrentLevelQuestData();
    void LoadCurrentLevelQuestData();
    UpgradedValues_A GetUpgradeValues();
    bool IsAllLevelQuestsCompleted();

    /// <summary>Whether the player can pay for one now.</summary>
    bool IsAnyQuestAvailable();

    Sprite? GetQuestIcon(CarUpgradeQuestType questType);
    void DeleteQuestData(LevelData levelData, string saveKey);
}

/// <inheritdoc cref="ICarUpgradeQuestHolderProvider"/>
public sealed class CarUpgradeQuestHolderSO : ICarUpgradeQuestHolderProvider, IExcelDataSO
{
    [Inject] ILevelDatabaseProvider _levels = null!;
    [Inject] ICarModificationProvider _cars = null!;

    /// <summary>Those of the current car; none until they are first asked for.</summary>
    List<UpgradeQuest_A>? _current;

    public string SheetName => "CarUpgradeQuestHolder";

    /// <summary>What the sheet says, by level.</summary>
    public ILookup<int, CarQuestUpgradeData> Quests { get; private set; } = ByLevel([]);

    /// <summary>The same for the cars of a weekend.</summary>
    public ILookup<int, CarQuestUpgradeData> EventQuests { get; private set; } = ByLevel([]);

    public required IReadOnlyDictionary<CarUpgradeQuestType, Sprite> QuestIcons { get; init; }

    List<UpgradeQuest_A> Current
    {
        get
        {
            if (_current is null) LoadCurrentLevelQuestData();
            return _current!;
        }
    }

    public void LoadFromRawData(CrestwayData rawData)
    {
        (Quests, EventQuests) = (ByLevel(rawData.QuestUpgradeData), ByLevel(rawData.QuestEventUpgradeData));
        _current = null;
    }

    public IReadOnlyList<UpgradeQuest_A> GetCurrentLevelQuests() => Current;

    public UpgradeQuest_A? GetFirstAvailableQuest() => Current.Find(quest => !quest.IsUnlocked);

    public bool TryBuy(UpgradeQuest_A quest, double cost)
    {
        if ((quest.IsUnlocked && quest.IsMaximized()) || EventManager.GetSoftCurrency() < cost) return false;

        if (quest.IsUnlocked) quest.Level++;
        else (quest.IsUnlocked, quest.Level) = (true, 1);
        SaveCurrentLevelQuestData();
        EventManager.RemoveSoftCurrency?.Invoke(cost);
        EventManager.PublishUpgradeQuestLevel?.Invoke(quest.QuestType, quest.Level);
        return true;
    }

    public void SaveCurrentLevelQuestData()
    {
        var unlocked = from quest in Current where quest.IsUnlocked select new SerializableUpgradeQuest_A(quest.QuestID, "T", quest.Level);
        SaveSystem.Save(KeyOf(_levels.GetCurrentLevelID(), _cars.GetCurrentCarSaveKey()), unlocked.ToList());
    }

    public void LoadCurrentLevelQuestData()
    {
        var quests = EventManager.WeekendEventLoaded ? EventQuests : Quests;
        _current = [.. quests[_levels.GetRealLevelID()].Select((row, index) => new UpgradeQuest_A(index + 1, row))];
        var key = KeyOf(_levels.GetCurrentLevelID(), _cars.GetCurrentCarSaveKey());
        foreach (var saved in SaveSystem.LoadList<SerializableUpgradeQuest_A>(key))
        {
            // The sheet may have had more rows, or more levels, when the game was saved.
            if (_current.Find(quest => quest.QuestID == saved.QuestID) is not { } quest) continue;
            quest.IsUnlocked = saved.IsUnlocked == "T";
            quest.Level = Math.Clamp(saved.Level, 1, quest.MaxLevel);
        }
    }

    public UpgradedValues_A GetUpgradeValues()
    {
        var values = new UpgradedValues_A();
        foreach (var quest in Current)
        {
            if (!quest.IsUnlocked) continue;
            values = quest.QuestType switch
            {
                CarUpgradeQuestType.Shift => values with { ShiftIncome = quest.CurrentIncome() },
                CarUpgradeQuestType.Overtake => values with { OvertakeIncome = quest.CurrentIncome() },
                CarUpgradeQuestType.Drift => values with { DriveIncome = quest.CurrentIncome() },
                _ => throw new ArgumentOutOfRangeException(nameof(quest.QuestType), $"Unknown quest type: {quest.QuestType}"),
            };
        }
        return values;
    }

    public bool IsAllLevelQuestsCompleted() => Current.TrueForAll(quest => quest.IsUnlocked);

    public bool IsAnyQuestAvailable()
    {
        var money = EventManager.GetSoftCurrency();
        foreach (var quest in Current)
        {
            if (quest.IsUnlocked ? !quest.IsMaximized() && quest.UpgradeCost() <= money : quest.UnlockCost <= money) return true;
        }
        return false;
    }

    public Sprite? GetQuestIcon(CarUpgradeQuestType questType)
    {
        var icon = QuestIcons.GetValueOrDefault(questType);
        if (icon is null) Log.Error($"Icon for {questType} not found.");
        return icon;
    }

    public void DeleteQuestData(LevelData levelData, string saveKey) => SaveSystem.Delete(KeyOf(levelData.LevelID, saveKey));

    static ILookup<int, CarQuestUpgradeData> ByLevel(IReadOnlyList<CarQuestUpgradeData> rows) => rows.ToLookup(row => row.LevelID);

    static string KeyOf(int level, string carKey) => FormattableString.Invariant($"CarUpgradeQuestA_{level}{carKey}");
}
