namespace Hairpin.Game;

/// <summary>How hard a task of a challenge event is.</summary>
public enum ChallengeDifficultyType { Easy, Normal, Hard, Expert }

/// <summary>A kind of task that a challenge event can set.</summary>
public sealed class ChallengeEvent
{
    public ProgressType ChallengeType { get; init; }
    public string Description { get; init; } = "";
    public FeatureType FeatureCheck { get; init; }
    public int MaxUsing { get; init; }

    public ChallengeEvent Clone() => (ChallengeEvent)MemberwiseClone();
}

/// <summary>How much of a task a difficulty asks for.</summary>
public sealed class ChallengeEventItems
{
    public ProgressType ChallengeType { get; init; }
    public ChallengeDifficultyType Difficulty { get; init; }
    public int Count { get; init; }

    public ChallengeEventItems Clone() => (ChallengeEventItems)MemberwiseClone();
}

/// <summary>A prize for a task of a difficulty.</summary>
public sealed class ChallengeEventRewards : IRaceRewardProvider
{
    /// <summary>Tells apart the copies of a row.</summary>
    public string Id { get; private set; } = NewId();

    public ChallengeDifficultyType Difficulty { get; init; }
    public RewardType RewardType { get; init; } = RewardType.None;
    public double RewardAmount { get; init; }
    public RewardType RewardType2 { get; init; } = RewardType.None;
    public double RewardAmount2 { get; init; }
    public int ListContainsByTier { get; init; }

    public int GetFunnelID() => (int)Difficulty;

    public List<RaceRewardPack> GetRaceRewardPacks() =>
        RaceRewardPack.Filled([new(RewardType, RewardAmount), new(RewardType2, RewardAmount2)]);

    /// <summary>A copy with an id of its own.</summary>
    public ChallengeEventRewards Clone()
    {
        var copy = (ChallengeEventRewards)MemberwiseClone();
        copy.Id = NewId();
        return copy;
    }

    static string NewId() => Guid.NewGuid().ToString();
}

/// <summary>The prize for a rank.</summary>
public sealed class LeaderboardEventReward : IRaceRewardProvider
{
    public int Rank { get; init; }
    public RewardType RewardType { get; init; } = RewardType.None;
    public double RewardAmount { get; init; }
    public RewardType RewardType2 { get; init; } = RewardType.None;
    public double RewardAmount2 { get; init; }
    public RewardType RewardType3 { get; init; } = RewardType.None;
    public double RewardAmount3 { get; init; }

    public int GetFunnelID() => Rank;

    public List<RaceRewardPack> GetRaceRewardPacks() =>
        RaceRewardPack.Filled([new(RewardType, RewardAmount), new(RewardType2, RewardAmount2), new(RewardType3, RewardAmount3)]);
}

/// <summary>Something that the merchant sells.</summary>
public sealed class ShopEventItems : IRaceRewardProvider
{
    public int Id { get; init; }
    public RewardType RewardType { get; init; } = RewardType.None;
    public double RewardAmount { get; init; }
    public double Price { get; init; }

    public int GetFunnelID() => Id;

    public List<RaceRewardPack> GetRaceRewardPacks() =>
        RaceRewardPack.Filled([new(RewardType, RewardAmount)]);

    public ShopEventItems Clone() => (ShopEventItems)MemberwiseClone();
}

/// <summary>
/// One challenge of a weekend event. The event plays with copies, which remember what the player has done and are saved; the sheet's own
/// rows are shared and never change.
/// </summary>
[SavedRecord]
public sealed class WeekendEventData
{
    /// <summary>The event car that it is bound to; 0 for any.</summary>
    public int LevelId { get; init; }

    /// <summary>Tells apart the copies of a row, also in the saved game.</summary>
    public string Id { get; init; } = Guid.NewGuid().ToString();

    public ProgressType ChallengeType { get; init; }
    public double ChallengeTargetValue { get; init; }
    public RewardType RewardType { get; init; } = RewardType.None;
    public double RewardAmount { get; init; }
    public bool IsCompleted { get; set; }
    public bool PassRewardClaimed { get; set; }
    public bool FreeRewardClaimed { get; set; }
    public FeatureType FeatureCheck { get; init; }
    public double HardModeTargetValue { get; init; }
    public int Index { get; init; }

    public void MarkAsCompleted() => IsCompleted = true;

    public RaceRewardPack GetRaceRewardPack() => new(RewardType, RewardAmount);

    /// <summary>The same challenge with an id of its own, untouched.</summary>
    public WeekendEventData Clone() => CloneAt(Index);

    public WeekendEventData CloneAt(int index) => new()
    {
        LevelId = LevelId,
        ChallengeType = ChallengeType,
        ChallengeTargetValue = ChallengeTargetValue,
        RewardType = RewardType,
        RewardAmount = RewardAmount,
        FeatureCheck = FeatureCheck,
        HardModeTargetValue = HardModeTargetValue,
        Index = index,
    };
}
