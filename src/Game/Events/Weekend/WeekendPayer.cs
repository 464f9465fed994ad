namespace Hairpin.Game;

/// <summary>What a challenge has just paid.</summary>
/// <param name="Pass">Beside the free reward, for the holder of the pass.</param>
public readonly record struct WeekendPay(double Free, double Pass);

/// <summary>
/// Pays the challenges of a weekend, each reward once: it is marked as paid and credited in the same frame. What was earned and not yet
/// shown is paid when the run ends.
/// </summary>
public sealed class WeekendPayer : Component
{
    [Inject] IEventSettingsProvider _configurationSettings = null!;
    [Inject] PaidMarks _paidMarks = null!;
    [Inject] WeekendChallengeObserver _observer = null!;
    [Inject] LeaderboardManager _leaderboards = null!;

    /// <summary>What a challenge pays on the difficulty that is played.</summary>
    public double GetFreeAmount(WeekendEventData challenge) =>
        challenge.RewardAmount * _configurationSettings.GetEventRewardMultiplier(EventDifficultiesData.Load().selectedEventDifficulty);

    /// <summary>What it pays besides, to the holder of the pass.</summary>
    public double GetPassAmount(WeekendEventData challenge) => GetFreeAmount(challenge) * _configurationSettings.GetEventPassMultiplier();

    /// <summary>Pays what the challenge owes; nothing if it isn't done or has paid.</summary>
    public WeekendPay Pay(ActiveEventInstance run, string challengeId)
    {
        var record = WeekendEventSerializedData.Load(run);
        if (record.GetAvailableRewards().Find(each => each.Id == challengeId) is not { } challenge) return default;

        var free = challenge.FreeRewardClaimed ? 0 : GetFreeAmount(challenge);
        var pass = record.IsPassActive && !challenge.PassRewardClaimed ? GetPassAmount(challenge) : 0;
        challenge.FreeRewardClaimed = true;
        challenge.PassRewardClaimed |= record.IsPassActive;
        record.Save(run);
        if (free + pass > 0) new RaceRewardPack(challenge.RewardType, free + pass).Grant(run.EventType.ChestDrop());
        return new(free, pass);
    }

    protected override void Listen(Wires wires) => wires.On(ref EventManager.EventRunEnds, PayTheRest);

    void PayTheRest(ActiveEventInstance run)
    {
        if (!run.EventType.IsRegional()) return;
        _paidMarks.EndWeekend(run);
        _observer.CatchUp(run);
        var rewards = WeekendEventSerializedData.Load(run).GetAvailableRewards()
            .Select(challenge => (challenge.RewardType, Paid: Pay(run, challenge.Id)))
            .GroupBy(each => each.RewardType, each => each.Paid.Free + each.Paid.Pass)
            .Select(kind => new Reward(kind.Key, kind.Sum())).ToList();
        var record = WeekendEventSerializedData.Load(run);

        // The calendar may have another event by now, and then it knows no category for this one.
        if (record.IsEventStartedBefore || rewards.Count > 0) NoteResult(run with { Category = EventCategory.Weekend }, record, rewards);
    }

    /// <summary>With the records of the run goes all that it could be told from later.</summary>
    void NoteResult(ActiveEventInstance run, WeekendEventSerializedData record, List<Reward> rewards)
    {
        var (done, all) = (record.CompletedChallengeCount(), record.GetTotalChallengeCount());
        _leaderboards.UpdateBotScores(run, all);
        _leaderboards.UpdatePlayerScore(run, done);
        var ranks = WeekendLeaderboardView.Ranked(WeekendEventSerializedData.Load(run).LeaderboardData.entries);
        new EventResult(run.EventType, ranks.FindIndex(entry => !entry.isBot) + 1, done, all, rewards).Save();
    }
}

/// <summary>The pass of a weekend. It counts for the run that is on.</summary>
public sealed class EventPassReward(EventTypes eventType) : IRewardProvider
{
    [Inject] ICurrentEventProvider _currentEventProvider = null!;

    /// <summary>On its mountain a run stays the current one after its end, until the player is home.</summary>
    public bool IsOfUse => Run is { } run && !run.HasCompleted() && !WeekendEventSerializedData.Load(run).IsPassActive;

    ActiveEventInstance? Run =>
        _currentEventProvider.GetCurrentEventType() == eventType ? _currentEventProvider.GetCurrentEventInstance() : null;

    /// <exception cref="ReadableException">That event isn't on.</exception>
    public void PurchaseComplete(IAPRewardMap reward)
    {
        var run = Run ?? throw new ReadableException($"The event {eventType} isn't on.");
        var record = WeekendEventSerializedData.Load(run);
        record.IsPassActive = true;
        record.Save(run);
    }
}
