namespace Hairpin.Game;

/// <summary>How an event has ended for somebody who took part. It is kept until he has seen it.</summary>
/// <param name="EventType">None for the seven days, which are no event of the calendar.</param>
/// <param name="Rank">From 1; 0 where nobody else takes part.</param>
/// <param name="Rewards">What was earned and not yet shown. It has been paid.</param>
[SavedRecord("WeekendResult")]
public sealed record EventResult(EventTypes EventType, int Rank, int Done, int All, List<Reward> Rewards)
{
    const string SaveKey = "WeekendResult", SevenDaysKey = "SevenDaysResult";

    public static bool IsWaiting => Load() is not null;

    /// <summary>An event and the seven days may end on the same day, and are told one after the other.</summary>
    string Key => EventType == EventTypes.None ? SevenDaysKey : SaveKey;

    public static EventResult? Load() => SaveSystem.Load<EventResult>(SaveKey) ?? SaveSystem.Load<EventResult>(SevenDaysKey);

    /// <summary>It was told.</summary>
    public void Forget() => SaveSystem.Delete(Key);

    public void Save() => SaveSystem.Save(Key, this);
}

/// <summary>Tells how an event has ended: the player's place, how much he has done, and what that still pays.</summary>
public sealed class EventResultPopup : Component, IInitializable
{
    const float MostAtFullSize = 4;

    EventResult? _told;

    public required Text EventName { get; init; }

    /// <summary>His row, as it stood among the others.</summary>
    public required LeaderboardItemView Place { get; init; }

    public required IReadOnlyList<RaceRewardUIItem> Rewards { get; init; }

    /// <summary>Holds them. It shrinks for more than <see cref="MostAtFullSize"/>.</summary>
    public required Transform RewardRow { get; init; }

    /// <summary>Takes their place where there are none, and says why.</summary>
    public required Text NoRewards { get; init; }

    public required Button DoneButton { get; init; }

    /// <summary>Gives the popup the colours of an event.</summary>
    public required Action<EventTypes> Dress { get; init; }

    public void Initialize()
    {
        _told = EventResult.Load();
        if (_told is not { } result) return;
        Dress(result.EventType);
        EventName.Term = result.EventType == EventTypes.None ? "Generic/SevenDays" : $"Event/{result.EventType}";
        Place.Initialize(LeaderboardEntry.Player(default, result.Done, countryIndex: 0), result.Rank, $"{result.Done}/{result.All}");
        Place.RankText.SceneObject.Active = result.Rank > 0;
        NoRewards.SceneObject.Active = result.Rewards.Count == 0;
        NoRewards.Term = result.Done > 0 ? "Event/NothingLeft" : "Event/NothingDone";
        RewardRow.LocalScale = new(Math.Min(1, MostAtFullSize / result.Rewards.Count));
        foreach (var (index, item) in Rewards.Index())
            item.ShowOrHide(result.Rewards.ElementAtOrDefault(index) is { } reward ? new(reward.rewardType, reward.rewardAmount) : null);
    }

    protected override void Listen(Wires wires) => wires.On(ref DoneButton.Clicked, Close);

    /// <summary>Another one may have come at midnight, and waits for its turn.</summary>
    void Close()
    {
        _told?.Forget();
        EventManager.ChangeScreen?.Invoke(ScreenType.Idle);
        RewardClaimHelper.ShowIdleScreenAnimation(_told?.Rewards ?? [], isX2: false);
    }
}
