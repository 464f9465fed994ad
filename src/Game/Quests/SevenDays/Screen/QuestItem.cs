/*
 * Shows the quests of the chosen day and lets the player claim them. On ChangeDayTab,
 * QuestAreaController fetches that day's list from the hub and spreads it over a fixed set of
 * items, which are used again for each day. An item keeps no copy of the progress but asks
 * QuestEventManager whenever it draws itself or checks a claim.
 */
using Hub = Hairpin.Game.SevenDayChallenge.EventManager;

namespace Hairpin.Game;

/// <summary>One quest of the challenge, with its points and its reward.</summary>
public sealed class QuestItem : Component
{
    [Inject] ISevenDayChallengeMappingProvider _icons = null!;
    [Inject("Mph")] GenericParameter<bool> _mph = null!;

    QuestConfig? _config;
    int _day;

    public required Text HeaderText { get; init; }
    public required Image ProgressBar { get; init; }
    public required Text ProgressText { get; init; }
    public required ChallengeReward XpReward { get; init; }
    public required ChallengeReward OtherReward { get; init; }

    /// <summary>Its look says whether the quest is open, can be claimed or was.</summary>
    public required IStateful Row { get; init; }
    public required Button ClaimButton { get; init; }

    /// <summary>
    /// Compares the raw values, not the shown ones, so the choice of units has no say in whether a
    /// quest can be claimed.
    /// </summary>
    bool IsClaimable => _config is { isCompleted: false } && Progress >= _config.targetValue;

    /// <summary>
    /// Asked by kind and day, so two quests of one kind on the same day read the same number.
    /// Without an answer it is 0.
    /// </summary>
    double Progress => QuestEventManager.GetProgress?.Invoke(ProgressUseType.SevenDayChallenge, _config!.progressType, _config.levelId) ?? 0;

    public void Initialize(int day, QuestConfig config)
    {
        (_day, _config) = (day, config);
        // A text of the quest's own, such as SevenDay/Day2_Id3, goes first; without one, the
        // general text for its kind of progress is used.
        var own = $"SevenDay/Day{config.levelId}_Id{config.questId}";
        HeaderText.SetTerm(
            Localization.HasTerm(own) ? own : $"Quest/{config.progressType}",
            $"{Shown(config.targetValue):F0}",
            QuestUnits.NameFor(config.progressType, _mph.Value));
        HeaderText.Icon = _icons.GetQuestIcon(config.progressType);
        XpReward.Initialize(new(RewardType.ChallengeXp, config.xpAmount));
        OtherReward.Initialize(config.reward);
        SetCurrentProgress();
    }

    public void SetCurrentProgress()
    {
        // Progress beyond the target is cut off: 130 of 100 gives a full bar, not 1.3.
        var (progress, target) = (Math.Min(Progress, _config!.targetValue), _config.targetValue);
        ProgressText.Value = $"{Shown(progress):F0}/{Shown(target):F0}";
        ProgressBar.FillAmount = (float)(progress / target);
        SetClaimState();
    }

    /// <summary>Developer: does what the quest asks for.</summary>
    public void DebugClaimState() => QuestEventManager.UpdateProgress?.Invoke(
        ProgressUseType.SevenDayChallenge, _config!.progressType, _config.targetValue, true, _config.levelId);

    protected override void Listen(Wires wires)
    {
        wires.On(ref ClaimButton.Clicked, Claim);
        wires.On(ref QuestEventManager.SevenDayChallengeProgressUpdated, OnProgressUpdated);
    }

    double Shown(double value) => QuestUnits.Shown(_config!.progressType, value, _mph.Value);

    /// <summary>On the last day nothing counts any more.</summary>
    void SetClaimState() => Row.State = _config!.isCompleted ? ControlState.Claimed
        : IsClaimable ? ControlState.Claimable
        : Hub.CanCountProgress?.Invoke() == false ? ControlState.Locked
        : ControlState.Normal;

    void OnProgressUpdated(ProgressType type)
    {
        // The event names no day, so an item of the same kind redraws whichever day the progress
        // was for.
        if (type == _config?.progressType) SetCurrentProgress();
    }

    /// <summary>The claim is saved in the frame that pays it.</summary>
    void Claim()
    {
        // Checked at the click itself, so once the quest is marked as completed, further taps pay
        // nothing.
        if (!IsClaimable) return;
        // Must come before the grants: the flight of the points takes the collected total as
        // already including them. A listener has to set isCompleted here, since SetCurrentProgress
        // below draws the claimed look from it.
        Hub.QuestCompleted?.Invoke(_day, _config!.questId);
        Hub.GiveReward?.Invoke(XpReward);
        Hub.GiveReward?.Invoke(OtherReward);
        SetCurrentProgress();
    }
}

/// <summary>The quests of the chosen day.</summary>
public sealed class QuestAreaController : Component
{
    public required IReadOnlyList<QuestItem> QuestItems { get; init; }

    protected override void Listen(Wires wires) => wires.On(ref Hub.ChangeDayTab, ChangeDayTab);

    void ChangeDayTab(int day)
    {
        if (Hub.GetQuestsByDay is not { } getQuests)
        {
            Log.Error($"[QuestAreaController] GetQuestsByDay is null for day {day}.");
            return;
        }
        // On this way out the items stay as they were, still showing what was there before.
        if (getQuests(day) is not { } quests)
        {
            Log.Error($"[QuestAreaController] Quest list is null for day {day}.");
            return;
        }
        // With 5 items and 4 quests the fifth item is hidden; with 6 quests the sixth isn't shown.
        // Both cases only log a warning.
        foreach (var (index, item) in QuestItems.Index())
        {
            item.SceneObject.Active = index < quests.Count;
            if (index < quests.Count) item.Initialize(day, quests[index]);
        }
        if (quests.Count != QuestItems.Count)
            Log.Warning($"[QuestAreaController] Quest item count mismatch on day {day}. UI items: {QuestItems.Count}, quests: {quests.Count}.");
    }
}
