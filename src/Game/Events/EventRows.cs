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
