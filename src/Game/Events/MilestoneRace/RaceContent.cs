namespace Hairpin.Game;

/// <summary>The prizes that stand in one row of the leaderboard.</summary>
public sealed record MilestoneRewardUIItems(IReadOnlyList<RaceRewardUIItem> raceRewardUIItems);

/// <summary>The leaderboard of the race for metres, with what each place pays. Whoever has seen it takes part.</summary>
public sealed class RaceContent : Component
{
    /// <summary>What an even rival of full strength drives in the whole event, in metres.</summary>
    public const double MileStoneBaseScore = 6000;

    [Inject("RaceEventDistanceTravelled")] GenericParameter<double> _raceEventDistanceTravelled = null!;
    [Inject] LeaderboardEventRewardSO _rewardSO = null!;
    [Inject] ICurrentEventProvider _currentEventProvider = null!;
    [Inject] EventReport _report = null!;

    List<MilestoneRewardUIItems> _milestoneRewardItems = [];

    public required LeaderboardView LeaderboardView { get; init; }

    public void EventPopupReady()
    {
        if (_currentEventProvider.GetCurrentEventType() != EventTypes.Milestone) return;
        InitializeRewards();
        LeaderboardView.Initialize(_raceEventDistanceTravelled.Value, MileStoneBaseScore);
        RegisterUserToEvent(_currentEventProvider.GetCurrentEventInstance()!);
    }

    /// <summary>Finds the places for prizes in the list.</summary>
    public void RebuildMilestoneRewardItems() => _milestoneRewardItems =
        [.. LeaderboardView.ContentParent.Children.Select(row => new MilestoneRewardUIItems(row.GetAllInChildren<RaceRewardUIItem>(includeInactive: true)))];

    protected override void Created() => RebuildMilestoneRewardItems();

    protected override void Listen(Wires wires) => wires.On(ref EventManager.EventPopupInitialized, EventPopupReady);

    void InitializeRewards()
    {
        foreach (var (row, items) in _milestoneRewardItems.Index())
        {
            var packs = _rewardSO.GetRewardPackByRank(row + 1) ?? [];
            foreach (var (place, item) in items.raceRewardUIItems.Index()) item.ShowOrHide(packs.ElementAtOrDefault(place));
        }
    }

    void RegisterUserToEvent(ActiveEventInstance run)
    {
        var record = RaceEventSerializedDataStorage.Load(run.UniqueKey);
        if (record.Register) return;

        record.Register = true;
        SaveSystem.Save(RaceEventSerializedDataStorage.GetDedicatedSaveKey(run.UniqueKey), record);
        _report.TryRegisterAndTrackStart(run.EventType);
    }
}

/// <summary>The foot of a race that is over: the player's prize, and the way on to the next event.</summary>
public sealed class RaceFooterEnd : Component
{
    [Inject] LeaderboardManager _leaderboardManager = null!;
    [Inject] ICurrentEventProvider _currentEventProvider = null!;
    [Inject] LeaderboardEventRewardSO _rewardSO = null!;
    [Inject] EventReport _report = null!;

    List<RaceRewardPack> _rewardPackList = [];

    public required Button ClaimButton { get; init; }
    public required Button FinishButton { get; init; }
    public required SceneObject RewardArea { get; init; }
    public required IReadOnlyList<RaceRewardUIItem> Rewards { get; init; }

    public void OnEventPopupReady()
    {
        if (_currentEventProvider.GetCurrentEventState() != EventStateType.Complete) return;
        var rank = _leaderboardManager.GetPlayerRank(_currentEventProvider.GetCurrentEventInstance()!);
        _rewardPackList = [.. (_rewardSO.GetRewardPackByRank(rank) ?? []).Where(pack => pack.RewardAmount > 0)];
        foreach (var (place, item) in Rewards.Index()) item.ShowOrHide(_rewardPackList.ElementAtOrDefault(place));
        RewardArea.Active = ClaimButton.SceneObject.Active = _rewardPackList.Count > 0;
        FinishButton.SceneObject.Active = _rewardPackList.Count == 0;
    }

    public void OnClaimButtonClicked()
    {
        Log.Info("[RaceFooterEnd] Claim button clicked.");
        Finish();
    }

    public void OnFinishButtonClicked()
    {
        Log.Info("[RaceFooterEnd] Finish button clicked.");
        Finish();
    }

    protected override void Listen(Wires wires)
    {
        wires.On(ref EventManager.EventPopupInitialized, OnEventPopupReady);
        wires.On(ref ClaimButton.Clicked, OnClaimButtonClicked);
        wires.On(ref FinishButton.Clicked, OnFinishButtonClicked);
    }

    /// <summary>The prize is paid with the frame in which the run is forgotten.</summary>
    void Finish()
    {
        if (_currentEventProvider.GetCurrentEventState() != EventStateType.Complete) return;
        var rewards = _rewardPackList;
        _rewardPackList = [];
        foreach (var reward in rewards) reward.Grant(ChestDropType.milestoneEvent);
        _report.Complete(EventTypes.Milestone);
        EventManager.EventCompleted?.Invoke();
        EventManager.ChangeScreen?.Invoke(ScreenType.Idle);
        RewardClaimHelper.ShowIdleScreenAnimation(rewards.Select(reward => new Reward(reward.RewardType, reward.RewardAmount)), isX2: false);
    }
}
