namespace Hairpin.Game;

/// <summary>One of the races that a car runs against a rival, in the order of their ids.</summary>
public sealed class RaceFunnelData : IRaceRewardProvider
{
    /// <summary>The level that the race belongs to.</summary>
    public int CarId { get; init; }

    /// <summary>The place of its road among the race mountains, from 0.</summary>
    public int MountainId { get; init; }
    public int RaceFunnelId { get; init; }
    public RewardType RewardType1 { get; init; } = RewardType.None;
    public double RewardAmount1 { get; init; }
    public double RewardAmount1_KeyTuningB { get; init; }
    public RewardType RewardType2 { get; init; } = RewardType.None;
    public double RewardAmount2 { get; init; }

    /// <summary>On top of the level's base power, as is <see cref="OpponentPower"/>.</summary>
    public int RaceDifficulty { get; init; }
    public int OpponentPower { get; init; }
    public int OpponentStamina { get; init; }
    public RivalType RivalType { get; init; }

    public int GetFunnelID() => RaceFunnelId;

    public List<RaceRewardPack> GetRaceRewardPacks() =>
        RaceRewardPack.Filled(new(RewardType1, RewardAmount1, RewardAmount1_KeyTuningB), new(RewardType2, RewardAmount2));

    public bool IsCompleted(int currentLevelID) => WonOn(currentLevelID).Contains(RaceFunnelId);
    public void MarkAsCompleted(int currentLevelID) => WonOn(currentLevelID).Add(RaceFunnelId);

    static CompletedRaces WonOn(int levelID) => new($"RaceFunnel_{Container.Current.Resolve<ILevelDatabaseProvider>().TurnOf(levelID)}");
}
