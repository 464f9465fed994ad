namespace Hairpin.Game;

/// <summary>Shows how far the player is with a group of quests, and the quest that is on. Without one it only listens.</summary>
public sealed class QuestTracker : Component
{
    [Inject] IQuestDatabaseProvider _database = null!;
    [Inject] IQuestVisualMappingProvider _looks = null!;
    [Inject("CurrentLevelID")] GenericParameter<int> _currentLevel = null!;
    [Inject] ILevelDatabaseProvider _levels = null!;

    QuestData? _currentQuest;

    public required CanvasGroup CanvasGroup { get; init; }
    public required Text ProgressText { get; init; }

    /// <summary>Stands for what the group opens, if it opens something.</summary>
    public required Image GroupRewardIcon { get; init; }

    /// <summary>Null where all quests of the group are shown.</summary>
    public QuestView? QuestView { get; init; }

    public Image? ProgressBar { get; init; }
    public Graphic? OutlineImage { get; init; }
    public Text? NameText { get; init; }

    /// <summary>The badge of a garage's tier. What has none is shown without it.</summary>
    public Image? TierImage { get; init; }
    public Text? TierText { get; init; }

    /// <summary>Shows what finishing a group opens.</summary>
    public void ShowGroupReward(QuestGroupRewardType reward)
    {
        GroupRewardIcon.Sprite = _looks.GetRewardIcon(reward) ?? _looks.GetRewardIcon(QuestGroupRewardType.None);
        OutlineImage?.Color = _looks.GetRewardBG(reward);
        NameText?.SetTerm(_looks.GetRewardHeader(reward) ?? "");
        TierImage?.SceneObject.Active = _looks.GetRewardTier(reward) is not null;
        TierImage?.Color = _looks.GetRewardTierColor(reward);
        TierText?.Value = _looks.GetRewardTier(reward) ?? "";
    }

    protected override void Listen(Wires wires)
    {
        wires.On(ref _currentLevel.OnValueUpdated, Initialize);
        wires.On(ref EventManager.StartGame, Initialize);
        wires.On(ref EventManager.MountainSwitchEnded, Initialize);
        wires.On(ref QuestEventManager.CompleteQuest, OnQuestCompleted);
        wires.On(ref QuestEventManager.ChangeQuestTrackerState, OnTrackerStateChanged);
        wires.On(ref EventManager.QuestPanelActivityChanged, ShowOrHide);
    }

    protected override void Enabled() => Initialize();

    void OnQuestCompleted(QuestData quest) => Initialize();

    void OnTrackerStateChanged(bool isShown) => ShowOrHide();

    void Initialize()
    {
        _currentQuest = QuestEventManager.GetCurrentQuest?.Invoke();
        if (_currentQuest is not null) ShowGroup(_currentQuest);
        ShowOrHide();
    }

    void ShowGroup(QuestData quest)
    {
        QuestView?.Initialize(quest);
        var (done, all) = (QuestEventManager.CompletedQuestCount!(false), QuestEventManager.TotalQuestCount!());
        ProgressText.Value = $"{done}/{all}";
        ProgressBar?.FillAmount = (float)done / all;
        ShowGroupReward(_database.GetQuestGroupRewardType(_database.GetGroupId(quest.questID)));
    }

    void ShowOrHide() => CanvasGroup.SetVisible(
        _currentQuest is { } quest
        && EventManager.QuestPanelActivity
        && !EventManager.WeekendEventLoaded
        && quest.levelID <= _levels.TurnOf(_currentLevel.Value)
        && _database.IsGroupAndCarConnected(
            _database.GetGroupId(quest.questID), Math.Min(_levels.TurnOf(_currentLevel.Value), LevelDatabaseSO.CarsOnTheRoad)));
}
