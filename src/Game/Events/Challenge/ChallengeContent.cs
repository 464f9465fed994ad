namespace Hairpin.Game;

/// <summary>The list of a challenge's tasks.</summary>
public sealed class ChallengeContent : Component
{
    [Inject] ICurrentEventProvider _currentEventProvider = null!;
    [Inject] ChallengeEventSO _challengeEventSO = null!;
    [Inject] EventReport _report = null!;

    public required IReadOnlyList<ChallengeItem> ActiveItems { get; init; }

    public void EventPopupReady()
    {
        if (_currentEventProvider.GetCurrentEventType() != EventTypes.Challenge) return;
        _report.TryRegisterAndTrackStart(EventTypes.Challenge);
        LoadAndDisplayChallenges(_currentEventProvider.GetCurrentEventInstance()!);
    }

    protected override void Listen(Wires wires) => wires.On(ref EventManager.EventPopupInitialized, EventPopupReady);

    void LoadAndDisplayChallenges(ActiveEventInstance run)
    {
        if (ChallengeEventPool.Load(run) is not { SelectedRecords.Count: > 0 } pool)
        {
            Log.Warning("No challenge data found to display.");
            return;
        }
        var tasks = pool.SelectedRecords.FindAll(record => _challengeEventSO.IsPlayed(record.ChallengeType));
        if (tasks.Count != ActiveItems.Count) Log.Warning($"Mismatch: {ActiveItems.Count} UI items vs {tasks.Count} records.");
        foreach (var (index, item) in ActiveItems.Index())
        {
            item.SceneObject.Active = index < tasks.Count;
            if (index < tasks.Count) item.Initialize(run, tasks[index]);
        }
        var due = tasks.FindIndex(task => task is { CanBeClaimed: true, IsCompleted: false });
        if (due >= 0 && due < ActiveItems.Count) ShowItem(ActiveItems[due]).Forget();
    }

    /// <summary>The dot on the way here has promised something to collect. The list has its length only after a frame.</summary>
    async Task ShowItem(ChallengeItem item)
    {
        await Wait.Frame(WhileEnabled);
        item.GetInParents<ScrollRect>()?.CenterOn(item.RectTransform);
    }
}

/// <summary>One task, with its progress and what it pays.</summary>
public sealed class ChallengeItem : Component
{
    [Inject] ChallengeEventSO _challengeEventSO = null!;
    [Inject] ChallengePayer _payer = null!;
    [Inject("Mph")] GenericParameter<bool> _mph = null!;

    ActiveEventInstance? _eventInstance;
    ChallengeEventRecord? _record;

    public required Text TitleText { get; init; }
    public required Text CountText { get; init; }
    public required Image FillerImage { get; init; }
    public required Image ChallengeIcon { get; init; }
    public required Button ClaimRewardButton { get; init; }
    public required IReadOnlyList<RaceRewardUIItem> RaceRewardUIItems { get; init; }
    public required CurrencyFlyActionHandler CurrencyFlyActionHandler { get; init; }

    /// <summary>Its look says whether the task is open, can be claimed or was.</summary>
    public required IStateful Row { get; init; }

    public void Initialize(ActiveEventInstance eventInstance, ChallengeEventRecord record)
    {
        (_eventInstance, _record) = (eventInstance, record);
        TitleText.SetTerm(
            $"ChallengeEvent/{record.ChallengeType}", Math.Round(Shown(record.ChallengeCount)), QuestUnits.NameFor(record.ChallengeType, _mph.Value));
        ChallengeIcon.Sprite = UISpriteMappingSO.Instance.GetChallengeIconSprite(record.ChallengeType);
        var packs = _challengeEventSO.GetRewardPackByDifficulty(record.Difficulty) ?? [];
        foreach (var (index, item) in RaceRewardUIItems.Index()) item.ShowOrHide(packs.ElementAtOrDefault(index));
        ShowProgress();
    }

    protected override void Listen(Wires wires)
    {
        wires.On(ref ClaimRewardButton.Clicked, Claim);
        wires.On(ref QuestEventManager.EventProgressUpdated, OnProgressUpdated);
    }

    double Shown(int count) => QuestUnits.Shown(_record!.ChallengeType, count, _mph.Value);

    void OnProgressUpdated(ProgressType type)
    {
        if (type == _record?.ChallengeType) ShowProgress();
    }

    void ShowProgress()
    {
        var (done, all) = (Math.Clamp((int)_record!.Progress, 0, _record.ChallengeCount), _record.ChallengeCount);
        CountText.Value = $"{Shown(done):F0}/{Shown(all):F0}";
        FillerImage.FillAmount = (float)done / all;
        Row.State = _record.IsCompleted ? ControlState.Claimed : _record.CanBeClaimed ? ControlState.Claimable : ControlState.Normal;
    }

    void Claim()
    {
        if (_record is null)
        {
            Log.Warning("No challenge record assigned to this item.");
            return;
        }
        if (_record.IsCompleted) Log.Info("Challenge already completed.");
        if (!_payer.TryClaim(_eventInstance!, _record)) return;

        _record.MarkAsCompleted();
        Log.Info($"Challenge '{_record.ChallengeType}' marked as completed and saved.");
        foreach (var pack in _challengeEventSO.GetRewardPackByDifficulty(_record.Difficulty) ?? [])
            CurrencyFlyActionHandler.Fly(pack.RewardType, pack.RewardAmount);
        ShowProgress();
    }
}

/// <summary>Says on the way to the challenge when something can be claimed there.</summary>
public sealed class ChallengeButtonNotifier : Component
{
    [Inject] ICurrentEventProvider _currentEventProvider = null!;

    /// <summary>Kept, because driving reports progress many times a second.</summary>
    ChallengeEventPool? _pool;

    public required SceneObject NotifierObject { get; init; }

    public void CheckNotifier()
    {
        if (_currentEventProvider.GetCurrentEventType() != EventTypes.Challenge) return;
        _pool ??= ChallengeEventPool.Load(_currentEventProvider.GetCurrentEventInstance()!);
        if (_pool is null) Log.Warning("No challenge data found to display.");
        else NotifierObject.Active = _pool.AnyCompletedChallenges();
    }

    protected override void Listen(Wires wires)
    {
        wires.On(ref QuestEventManager.EventProgressUpdated, _ => CheckNotifier());
        wires.On(ref EventManager.OnScreenChanged, _ => LookAgain());
        wires.On(ref EventManager.EventInitialized, LookAgain);
    }

    protected override void Enabled() => LookAgain();

    void LookAgain()
    {
        _pool = null;
        CheckNotifier();
    }
}
