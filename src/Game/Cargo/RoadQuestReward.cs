namespace Hairpin.Game;

/// <summary>What a delivered cargo pays, as it is saved until the player claims it.</summary>
[SavedRecord]
public sealed record RewardListWrapper(List<Reward> rewards, bool isVip)
{
    /// <inheritdoc cref="RoadQuestOffer.rewards"/>
    public List<Reward> rewards { get; init; } = rewards ?? [];
}

/// <summary>The reward of a delivered cargo. It is stored in the frame of the drop, and taken from there and paid in the frame of the claim.</summary>
public sealed class RoadQuestReward(
    RoadQuestHelper road,
    [Inject("questroadId")] GenericParameter<int> questroadId,
    [Inject("questroadName")] GenericParameter<string> questroadName)
{
    const string RewardPendingKey = "RoadQuestRewardPending";
    const string RewardPendingDataKey = "RoadQuestRewardPendingData";
    const string EventTypePendingKey = "RoadQuestEventTypePending";

    public static bool IsPending => Preferences.GetInt(RewardPendingKey) == 1;

    public static RoadQuestType EventType => (RoadQuestType)Preferences.GetInt(EventTypePendingKey, (int)RoadQuestType.None);

    /// <summary>Empty if the saved text was damaged; the claim then only closes.</summary>
    public static RewardListWrapper Load() =>
        SaveSystem.Load<RewardListWrapper>(RewardPendingDataKey) ?? new([], isVip: false);

    /// <summary>Takes the cargo off the roof and stores what it has earned.</summary>
    public static void Deliver(RoadQuestState cargo)
    {
        Preferences.SetInt(RewardPendingKey, 1);
        Preferences.SetInt(EventTypePendingKey, (int)cargo.Saved.eventType);
        SaveSystem.Save(RewardPendingDataKey, new RewardListWrapper(cargo.Saved.rewards, cargo.IsVip));
        cargo.Clear();
    }

    /// <summary>Pays once, however often it is called.</summary>
    public void Claim(bool isX2)
    {
        if (!IsPending) return;

        var rewards = Load().rewards.Where(road.IsPayable).Select(WithBonus).ToList();
        Track(EventType, "questroadComp");
        foreach (var key in (string[])[RewardPendingKey, RewardPendingDataKey, EventTypePendingKey]) Preferences.DeleteKey(key);
        RewardClaimHelper.ClaimRewards(rewards, isX2);
        RewardClaimHelper.ShowIdleScreenAnimation(rewards, isX2);
        EventManager.OnMountainEventCompleted?.Invoke(isX2);
    }

    /// <summary>Sends an event that names the cargo.</summary>
    public void Track(RoadQuestType cargo, string name)
    {
        if (!RoadQuestAnalytics.TryGetPayload((int)cargo, out var id, out var slug)) return;
        questroadId.Value = id;
        questroadName.Value = slug;
        VelloranAPI.TrackEvent(name);
    }

    /// <summary>A card adds its share to money and gold.</summary>
    public static bool IsRaised(RewardType type) => type is RewardType.Gold or RewardType.Money;

    public static Reward WithBonus(Reward reward) => IsRaised(reward.rewardType)
        ? new(reward.rewardType, reward.rewardAmount * (EventManager.GetCardEffectValue(CardUpgradeType.MoreQuestRewards) / 100.0 + 1))
        : reward;
}
