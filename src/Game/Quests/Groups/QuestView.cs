namespace Hairpin.Game;

/// <summary>What a tap on a quest does.</summary>
public enum QuestStep
{
    /// <summary>Shows where it is done.</summary>
    Help,

    Claim,

    /// <summary>Goes to what the group has opened.</summary>
    Go,

    /// <summary>Nothing: it is over.</summary>
    Done,
}

/// <summary>One quest with its progress and its reward, all of it one button.</summary>
public sealed class QuestView : Component
{
    const int MostIcons = 20;

    [Inject] IQuestDatabaseProvider _database = null!;
    [Inject] IQuestVisualMappingProvider _looks = null!;
    [Inject] GameLoopSettingsSO _gameLoop = null!;
    [Inject("questId")] GenericParameter<int> _questId = null!;
    [Inject("CurrentLevelID")] GenericParameter<int> _currentLevel = null!;
    [Inject("Mph")] GenericParameter<bool> _mph = null!;
    [Inject] ILevelDatabaseProvider _levels = null!;

    QuestData? _quest;
    (double Value, double Target) _shown;

    public required QVButton Button { get; init; }
    public required Text QuestTitle { get; init; }

    /// <summary>Stands for what is to be done.</summary>
    public Image? KindImage { get; init; }
    public required Image ProgressBar { get; init; }
    public required Text ProgressText { get; init; }
    public required Image RewardImage { get; init; }
    public required Text RewardText { get; init; }

    /// <summary>What a tap does instead of helping.</summary>
    public required Text Call { get; init; }

    /// <summary>From it the reward flies.</summary>
    public required CurrencyFlyActionHandler CurrencyFlyActionHandler { get; init; }

    public QuestStep Step => _quest switch
    {
        null or { goCompleted: true } => QuestStep.Done,
        { isCompleted: true } => QuestStep.Go,
        _ => Progress >= _quest.targetValue ? QuestStep.Claim : QuestStep.Help,
    };

    /// <summary>A quest is left behind with its car, which can't do it any more. So the cars after it go on with it.</summary>
    double Progress
    {
        get
        {
            if (QuestEventManager.GetProgress is not { } get || _quest is null) return 0;
            var addsUp = QuestKinds.AddingUp.Contains(_quest.progressType);
            var progress = get(ProgressUseType.Quest, _quest.progressType, _quest.levelID);
            var last = _levels.TurnOf(_currentLevel.Value);
            for (var car = _quest.levelID + 1; car <= last; car++)
            {
                var more = get(ProgressUseType.Quest, _quest.progressType, car);
                progress = addsUp ? progress + more : Math.Max(progress, more);
            }
            return progress;
        }
    }

    double RewardAmount => RoadQuestReward.WithBonus(new(_quest!.rewardType, _quest.rewardAmount)).rewardAmount;

    static QuestGroupRewardType RewardOfGroup => QuestEventManager.GetGroupReward?.Invoke(TargetQuestOrder.Current) ?? default;

    public void Initialize(QuestData quest)
    {
        _quest = quest;
        var own = $"Quest/Quest_{quest.questID}";
        QuestTitle.SetTerm(
            Localization.HasTerm(own) ? own : $"Quest/{quest.progressType}",
            CurrencyFormatter.Format(Shown(quest.targetValue)),
            QuestUnits.NameFor(quest.progressType, _mph.Value));
        KindImage?.Sprite = UISpriteMappingSO.Instance.GetChallengeIconSprite(quest.progressType) ?? KindImage.Sprite;
        RewardImage.Sprite = UISpriteMappingSO.Instance.GetSpriteByRewardType(quest.rewardType) ?? RewardImage.Sprite;
        RewardText.Value = $"x{CurrencyFormatter.FormatReward(RewardAmount)}";
        ShowProgress();
    }

    protected override void Listen(Wires wires)
    {
        wires.On(ref QuestEventManager.ProgressUpdated, OnProgressUpdated);
        wires.On(ref EventManager.OnGarageButtonClicked, CompleteGoStep);
        wires.On(ref Button.Clicked, Press);
    }

    double Shown(double value) => QuestUnits.Shown(_quest!.progressType, value, _mph.Value);

    void OnProgressUpdated(ProgressType type)
    {
        if (type == _quest?.progressType) ShowProgress();
    }

    void ShowProgress()
    {
        var step = Step;
        // Of a race against a rival it only matters whether it is won.
        var now = _quest!.progressType == ProgressType.RivalRaceWin
            ? (step == QuestStep.Help ? 0 : 1, 1)
            : (Math.Round(Shown(Progress), MidpointRounding.AwayFromZero), Shown(_quest.targetValue));
        if (now != _shown) ProgressText.Value = FormattableString.Invariant($"{now.Item1:F0}/{now.Item2:F0}");
        _shown = now;
        ProgressBar.FillAmount = (float)(_quest.progressType == ProgressType.RivalRaceWin ? now.Item1 : Progress / _quest.targetValue);
        Button.State = step switch
        {
            QuestStep.Claim or QuestStep.Go when Button.Interactable => ControlState.Claimable,
            QuestStep.Done => ControlState.Claimed,
            _ => ControlState.Normal,
        };
        RewardImage.Alpha = RewardText.Alpha = step == QuestStep.Go ? 0 : 1;     // it has been paid
        Call.SetTerm(step == QuestStep.Go ? _looks.GetRewardDefinitions(RewardOfGroup) ?? "Quest/Go" : "Kit/Collect");
    }

    void Press()
    {
        switch (Step)
        {
            case QuestStep.Help: Help(); break;
            case QuestStep.Claim: Claim(); break;
            case QuestStep.Go: Go(); break;
        }
    }

    /// <summary>Stays on the panel where the quest is done. All else that is marked stands among the upgrades or beside them.</summary>
    void Help()
    {
        var type = _quest!.progressType;
        var isDoneHere = (EventManager.CurrentPanelType, QuestKinds.PlaceOf(type))
            is (PanelType.Upgrade, _) or (PanelType.Tuning, QuestPlace.Tuning) or (PanelType.Quest, QuestPlace.Shifts);
        if (!isDoneHere) EventManager.OnPanelChanged?.Invoke(PanelType.Upgrade);
        QuestEventManager.HighlightCurrentQuest?.Invoke(type, true);
    }

    /// <summary>The quest is saved as done in the frame that pays it.</summary>
    void Claim()
    {
        var (quest, amount) = (_quest!, RewardAmount);
        quest.isCompleted = true;
        var isLast = QuestEventManager.IsLastQuest?.Invoke(quest) == true;
        quest.goCompleted = !isLast || !_database.GroupHasGoState(RewardOfGroup);
        _questId.Value = quest.questID;
        VelloranAPI.TrackEvent("questComp");
        CurrencyFlyActionHandler.SetCurrencyType(quest.rewardType);
        CurrencyFlyActionHandler.ChangeCurrencyAmount((int)Math.Min(amount, MostIcons));
        CurrencyFlyActionHandler.HandleCurrencyFly(amount, add: true);
        QuestEventManager.CompleteQuest?.Invoke(quest);
        if (isLast && _currentLevel.Value == quest.levelID && quest.levelID < LevelDatabaseSO.CarsOnTheRoad)
            EventManager.ShowLockedButtonInfo?.Invoke("Quest/AllDone");
    }

    /// <summary>The garage's own button knows when it may open, and says why not.</summary>
    static void Go() => Scene.FindAll<GarageOpenButton>().Find(door => door.OpenGarage)?.Button.Clicked?.Invoke();

    /// <summary>The garage opens, whichever button led there.</summary>
    void CompleteGoStep()
    {
        if (Step != QuestStep.Go) return;
        _quest!.goCompleted = true;
        QuestEventManager.CompleteQuest?.Invoke(_quest);
        if (!_gameLoop.ArcadeGarageOpenedBefore) EventManager.CheckGarageWelcomeReward?.Invoke();
    }
}
