namespace Hairpin.Game;

/// <summary>
/// Keeps the player's place in the groups of quests. One group is on at a time, the first that isn't finished; so its quests, and so the
/// groups. Rewards are paid by the <see cref="QuestView"/>.
/// </summary>
public sealed class QuestManager : Component
{
    const int NoGroup = -1;

    [Inject] IQuestDatabaseProvider _database = null!;
    [Inject] ILevelDatabaseProvider _levels = null!;
    [Inject("CurrentLevelID")] GenericParameter<int> _currentLevel = null!;

    SerializedDictionary<int, List<QuestData>> _groups = [];
    int _group = NoGroup;
    bool _isLoaded;

    List<QuestData> Quests => _groups.GetValueOrDefault(_group, []);

    protected override void Listen(Wires wires)
    {
        wires.On(ref EventManager.PreStartGame, Load);
        wires.On(ref EventManager.CarUnlockCompleted, BeginAnewIfDone);
        wires.On(ref QuestEventManager.CompleteQuest, QuestCompleted);
        wires.On(ref QuestEventManager.GetCurrentQuest, GetCurrentQuest);
        wires.On(ref QuestEventManager.CompletedQuestCount, GetCompletedQuestCount);
        wires.On(ref QuestEventManager.TotalQuestCount, GetTotalQuestCount);
        wires.On(ref QuestEventManager.IsAnyQuestAvailable, IsAnyQuestAvailable);
        wires.On(ref QuestEventManager.IsLastQuest, IsLastQuest);
        wires.On(ref QuestEventManager.GetGroupReward, GetGroupRewardType);
        wires.On(ref QuestEventManager.GetCurrentGroupCarID, GetCurrentGroupsCarId);
        wires.On(ref QuestEventManager.IsAnyQuestAvailableForCar, IsAnyQuestAvailableForCar);
    }

    public QuestData? GetCurrentQuest() => Quests.Find(IsOpen);

    /// <param name="includeGoCompleted">Counts only those whose way has been gone.</param>
    public int GetCompletedQuestCount(bool includeGoCompleted) =>
        Quests.Count(quest => quest.isCompleted && (quest.goCompleted || !includeGoCompleted));

    public int GetTotalQuestCount() => Quests.Count;

    public bool IsAnyQuestAvailable() => GetCurrentQuest() is not null;

    /// <summary>No other of the group is open. A game that was saved with another order of the sheet ends with any of them.</summary>
    public bool IsLastQuest(QuestData quest) => Quests.FindAll(IsOpen) is [var last] && last.questID == quest.questID;

    public QuestGroupRewardType GetGroupRewardType(TargetQuestOrder order) => _database.GetQuestGroupRewardType(order switch
    {
        TargetQuestOrder.Previous => GetLastCompletedGroupId(),
        TargetQuestOrder.Next => GetLastCompletedGroupId() + 1,
        _ => _group,
    });

    public int GetCurrentGroupsCarId() => _database.GetCarIdByGroupId(_group);

    public bool IsAnyQuestAvailableForCar() =>
        _database.GetCarsGroupsByCarId(_currentLevel.Value).Exists(id => _groups.GetValueOrDefault(id, []).Exists(IsOpen));

    /// <summary>The last group of an unbroken row whose rewards have all been claimed.</summary>
    public int GetLastCompletedGroupId()
    {
        foreach (var (id, quests) in _groups)
        {
            if (quests.Count > 0 && IsClaimed(quests) && !(_groups.TryGetValue(id + 1, out var next) && IsClaimed(next))) return id;
        }
        return NoGroup;
    }

    static bool IsOpen(QuestData quest) => !quest.goCompleted;

    static bool IsClaimed(List<QuestData> quests) => quests.TrueForAll(quest => quest.isCompleted);

    /// <summary>Once a session, as soon as the saved variant of the keys is known: the rewards depend on it.</summary>
    void Load()
    {
        if (_isLoaded) return;
        _isLoaded = true;
        EventManager.QuestPanelActivity = true;
        _groups = _database.GetQuestGroups();
        var quests = _groups.Values.SelectMany(group => group).DistinctBy(quest => quest.questID).ToDictionary(quest => quest.questID);
        foreach (var saved in QuestSaveSystem.LoadQuestDatas())
        {
            // The sheet may have had other quests when the game was saved.
            if (quests.GetValueOrDefault(saved.ID) is not { } quest) continue;
            (quest.isCompleted, quest.goCompleted) = (saved.IsCompleted, saved.GoCompleted);
            if (saved.Turn > 0) quest.levelID = saved.Turn;
        }
        NewQuestGroup();
        BeginAnewIfDone();
    }

    /// <summary>After the last summit earlier cars come again. Whoever has done all quests gets theirs again, from his car on.</summary>
    void BeginAnewIfDone()
    {
        if (EventManager.WeekendEventLoaded || _group != NoGroup) return;
        var (car, turn) = (_currentLevel.Value, _levels.TurnOf(_currentLevel.Value));
        if (turn <= LevelDatabaseSO.CarsOnTheRoad) return;

        // New ones: somebody may still be paying the last of the old.
        foreach (var (id, quests) in _database.GetQuestGroups())
        {
            if (quests[0].levelID < car || _groups[id][0].levelID >= turn) continue;
            foreach (var quest in quests) quest.levelID += turn - car;
            _groups[id] = quests;
        }
        QuestSaveSystem.SaveQuestDatas(_groups.Values.SelectMany(group => group));
        NewQuestGroup();
    }

    void QuestCompleted(QuestData? quest)
    {
        if (quest is null) return;
        QuestSaveSystem.SaveQuestDatas(_groups.Values.SelectMany(group => group));
        if (GetCompletedQuestCount(includeGoCompleted: true) == GetTotalQuestCount()) GroupCompleted(quest);
    }

    void GroupCompleted(QuestData quest)
    {
        var group = _database.GetGroupId(quest.questID);
        QuestEventManager.GiveQuestGroupReward?.Invoke(_database.GetQuestGroupRewardType(group));
        QuestEventManager.QuestGroupCompleted?.Invoke(group);
        NewQuestGroup();
        BeginAnewIfDone();
    }

    void NewQuestGroup()
    {
        _group = NoGroup;
        foreach (var (id, quests) in _groups)
        {
            if (!quests.Exists(IsOpen)) continue;
            _group = id;
            return;
        }
    }
}
