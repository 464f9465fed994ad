using Hub = Hairpin.Game.SevenDayChallenge.EventManager;
using Saves = Hairpin.Game.SevenDayChallenge.SaveSystem;

namespace Hairpin.Game;

/// <summary>Keeps the player's place in the seven-day challenge: what he has claimed and could claim, his points, and the runs.</summary>
public sealed class SevenDayChallengeManager : Component
{
    const string ChallengeIDKey = "SevenDayChallengeID";
    const string ChallengeStartedKey = "SevenDayChallengeStarted";

    [Inject] ISevenDayChallengeDatabaseProvider _database = null!;
    [Inject] IGameSettingsProvider _gameSettings = null!;
    [Inject] IFeatureDataProvider _features = null!;
    [Inject] ICardUpgradeDatabaseProvider _cards = null!;
    [Inject("sDayLoopId")] GenericParameter<int> _sDayLoopId = null!;
    [Inject("sDayScore")] GenericParameter<int> _sDayScore = null!;
    [Inject("sDayId")] GenericParameter<int> _sDayId = null!;

    SerializedDictionary<int, PinPointConfig> _pinPoints = [];
    SerializedDictionary<int, DayConfig> _days = [];
    ILookup<ProgressType, QuestConfig> _groupedQuests = Array.Empty<QuestConfig>().ToLookup(quest => quest.progressType);
    bool _isLoaded;
    int _collectedXp;

    public required TimeController TimeController { get; init; }

    /// <summary>How many runs there have been.</summary>
    int ChallengeID
    {
        get => Preferences.GetInt(ChallengeIDKey);
        set
        {
            Preferences.SetInt(ChallengeIDKey, value);
            _sDayLoopId.Value = value;
        }
    }

    bool ChallengeStarted
    {
        get => Preferences.GetInt(ChallengeStartedKey) == 1;
        set => Preferences.SetInt(ChallengeStartedKey, value ? 1 : 0);
    }

    protected override void Listen(Wires wires)
    {
        wires.On(ref EventManager.PreStartGame, OnGamePreStart);
        wires.On(ref Hub.QuestCompleted, CompleteQuest);
        wires.On(ref Hub.PinPointCompleted, CompletePinPoint);
        wires.On(ref Hub.PinPointNotifStateChanged, PinPointNotifStateUpdated);
        wires.On(ref Hub.ChallengeScreenOpened, ChallengeScreenOpened);
        wires.On(ref Hub.ChallengeExpired, ResetChallenge);
        wires.On(ref Hub.DebugAddXp, DebugAddXp);
        wires.On(ref QuestEventManager.SevenDayChallengeProgressUpdated, ProgressUpdated);
        wires.On(ref Hub.GetCollectedXp, GetCollectedXp);
        wires.On(ref Hub.GetQuestsByDay, GetQuestsByDay);
        wires.On(ref Hub.GetPinPoints, GetPinPoints);
        wires.On(ref Hub.IsDayCompleted, IsDayCompleted);
        wires.On(ref Hub.IsChallengeStarted, IsChallengeStarted);
        wires.On(ref Hub.HasDayNotification, HasDayNotification);
        wires.On(ref Hub.HasButtonNotification, HasButtonNotification);
        wires.On(ref Hub.GetChallengeID, GetChallengeID);
    }

    int GetCollectedXp() => _collectedXp;

    int GetChallengeID() => ChallengeID;

    bool IsChallengeStarted() => ChallengeStarted;

    SerializedDictionary<int, PinPointConfig> GetPinPoints() => _pinPoints;

    List<QuestConfig>? GetQuestsByDay(int day) => _days.GetValueOrDefault(day)?.quests;

    bool IsDayCompleted(int day) => GetQuestsByDay(day)?.TrueForAll(quest => quest.isCompleted) == true;

    bool HasDayNotification(int day) =>
        Hub.IsDayTabOpen?.Invoke(day) == true &&
        GetQuestsByDay(day)?.Exists(quest => quest is { hasNotification: true, isCompleted: false }) == true;

    bool HasButtonNotification() =>
        _days.Keys.Any(HasDayNotification) || _pinPoints.Values.Any(pin => pin is { hasNotification: true, isCompleted: false });

    void OnGamePreStart()
    {
        if (_gameSettings.DisableMetaFeatures) return;
        if (!_isLoaded) Load();
        TimeController.StartTimer();
    }

    void Load()
    {
        TakeConfiguration();
        foreach (var saved in Saves.LoadPinPointDatas())
        {
            if (PinPoint(saved.ID) is { } pin) (pin.isCompleted, pin.hasNotification) = (saved.IsCompleted, saved.HasNotification);
        }
        foreach (var saved in Saves.LoadQuestDatas())
        {
            // The sheet, or its other variant, may have had other quests when the game was saved.
            if (Quest(saved.Day, saved.ID) is not { } quest) continue;
            (quest.isCompleted, quest.hasNotification) = (saved.IsCompleted, saved.HasNotification);
        }
        SettleOnQuests();
        Hub.DataLoaded?.Invoke();
    }

    void TakeConfiguration()
    {
        _isLoaded = true;
        (_pinPoints, _days) = (_database.GetPinPoints(), _database.GetDays());
    }

    /// <summary>Leaves out what can't be done any more, and shares its points out among the other quests of the day.</summary>
    void SettleOnQuests()
    {
        foreach (var (day, config) in _days.ToList())
        {
            var quests = config.quests;
            var possible = quests.FindAll(quest => quest.isCompleted || CanBeDone(quest));
            if (possible.Count == 0 || possible.Count == quests.Count) continue;
            var points = (int)Math.Ceiling((double)quests.Sum(quest => quest.xpAmount) / possible.Count);
            _days[day] = new([.. possible.Select(quest => quest with { xpAmount = points })]);
        }
        var all = _days.Values.SelectMany(day => day.quests).ToList();
        _groupedQuests = all.ToLookup(quest => quest.progressType);
        SetXp(all.Where(quest => quest.isCompleted).Sum(quest => quest.xpAmount));
    }

    bool CanBeDone(QuestConfig quest) => quest.progressType switch
    {
        ProgressType.SpendBolt => Bolts.CanSpend(Missing(quest)),
        ProgressType.CardUpgrade => CardLevelsLeft() >= Missing(quest),
        _ => true,
    };

    int CardLevelsLeft() =>
        _cards.GetUpgrades().Values.Sum(levels => levels[^1].level) - EventManager.GetCardUpgrades().Values.Sum(card => card.level);

    static bool IsDone(QuestConfig quest) => Missing(quest) <= 0;

    static double Missing(QuestConfig quest) =>
        quest.targetValue - (QuestEventManager.GetProgress?.Invoke(ProgressUseType.SevenDayChallenge, quest.progressType, quest.levelId) ?? 0);

    PinPointConfig? PinPoint(int id) => _pinPoints.Values.FirstOrDefault(pin => pin.id == id);

    QuestConfig? Quest(int day, int id) => GetQuestsByDay(day)?.Find(quest => quest.questId == id);

    void SetXp(int xp) => _collectedXp = _sDayScore.Value = xp;

    void IncreaseXp(int xp) => SetXp(_collectedXp + xp);

    void ChallengeScreenOpened()
    {
        if (ChallengeStarted) return;
        ChallengeStarted = true;
        ChallengeID++;
        TimeController.StartChallenge(forceRestart: false);
    }

    void ProgressUpdated(ProgressType progressType)
    {
        var hasNews = false;
        foreach (var quest in _groupedQuests[progressType])
        {
            if (quest.hasNotification || Hub.IsDayTabOpen?.Invoke(quest.levelId) != true) continue;
            hasNews |= quest.hasNotification = IsDone(quest);
        }
        if (!hasNews) return;
        Saves.SaveQuestDatas(_days);
        Hub.NotificationStateChanged?.Invoke();
    }

    /// <summary>The screen grants its rewards in the same frame.</summary>
    void CompleteQuest(int day, int questId)
    {
        if (Quest(day, questId) is not { isCompleted: false } quest) return;
        quest.isCompleted = true;
        IncreaseXp(quest.xpAmount);
        (_sDayId.Value, _sDayLoopId.Value) = (questId, ChallengeID);
        VelloranAPI.TrackEvent("sDayComp");
        Saves.SaveQuestDatas(_days);
        Hub.NotificationStateChanged?.Invoke();
    }

    void CompletePinPoint(int id)
    {
        if (PinPoint(id) is not { } pin) return;
        pin.isCompleted = true;
        Saves.SavePinPointDatas(_pinPoints.Values);
        Hub.NotificationStateChanged?.Invoke();
    }

    void PinPointNotifStateUpdated(int id)
    {
        if (PinPoint(id) is not { } pin) return;
        pin.hasNotification = true;
        Saves.SavePinPointDatas(_pinPoints.Values);
    }

    void DebugAddXp(int xp)
    {
        IncreaseXp(xp);
        Hub.XpFlyCompleted?.Invoke();
    }

    /// <summary>What was done and not claimed is paid when the run ends, and the player is told.</summary>
    void PayTheRest()
    {
        List<RewardConfig> owed = [];
        foreach (var quest in _days.Values.SelectMany(day => day.quests).Where(quest => !quest.isCompleted && IsDone(quest)))
        {
            quest.isCompleted = true;
            IncreaseXp(quest.xpAmount);
            owed.Add(quest.reward);
        }
        foreach (var (points, pin) in _pinPoints)
        {
            if (!pin.isCompleted && points <= _collectedXp) owed.AddRange(pin.rewards);
        }
        var rewards = owed.GroupBy(reward => RewardController.KnownTo(_features, reward.rewardType), reward => reward.rewardAmount)
            .Select(kind => new Reward(kind.Key, kind.Sum())).ToList();
        if (rewards.Count == 0) return;

        foreach (var reward in rewards)
        {
            RewardController.Grant(reward.rewardType, reward.rewardAmount);
            EventManager.EventRewardPaid?.Invoke(reward.rewardType, reward.rewardAmount);
        }
        var quests = _days.Values.SelectMany(day => day.quests).ToList();
        new EventResult(EventTypes.None, Rank: 0, quests.Count(quest => quest.isCompleted), quests.Count, rewards).Save();
    }

    void ResetChallenge()
    {
        if (ChallengeStarted) PayTheRest();
        ChallengeStarted = false;
        TakeConfiguration();
        Saves.ResetData();
        TimeController.ResetChallenge();
        Preferences.DeleteKey(SevenDayChallengeScreenController.LastSelectedDayKey);
        foreach (var day in _days.Keys) Preferences.DeleteKey(DayTab.UnlockedKey(day));
        foreach (var pin in _pinPoints.Values) Preferences.DeleteKey(ProgressReward.AnimatedKey(pin.id));
        Hub.ResetChallenge?.Invoke();
        SettleOnQuests();
        Hub.NotificationStateChanged?.Invoke();
    }
}
