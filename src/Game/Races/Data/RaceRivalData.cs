namespace Hairpin.Game;

/// <summary>A race against a rival or a boss, won once in each garage. It waits for its sheet: duels stand in that of the other races.</summary>
public sealed class RaceRivalData : IRaceRewardProvider
{
    public CarTier RaceTier { get; init; }
    public int RaceFunnelId { get; init; }
    public float RaceDistance { get; init; }
    public RivalType RivalType { get; init; }
    public BossType Boss { get; init; }
    public int RaceDifficulty { get; init; }
    public RewardType RewardType { get; init; } = RewardType.None;
    public double RewardAmount { get; init; }
    public RewardType RewardType2 { get; init; } = RewardType.None;
    public double RewardAmount2 { get; init; }
    public EventTypes EventTypes { get; init; }

    public int GetFunnelID() => RaceFunnelId;
    public List<RaceRewardPack> GetRaceRewardPacks() =>
        RaceRewardPack.Filled(new(RewardType, RewardAmount), new(RewardType2, RewardAmount2));
    public bool IsCompleted(int garageId) => WonIn(garageId).Contains(RaceFunnelId);
    public void MarkAsCompleted(int garageId) => WonIn(garageId).Add(RaceFunnelId);

    CompletedRaces WonIn(int garageId) => new($"RivalFunnel_{garageId}_{RaceFunnelId}");
}
