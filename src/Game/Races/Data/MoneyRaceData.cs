using System.ComponentModel.DataAnnotations;

namespace Hairpin.Game;

/// <summary>A race for points against the clock. Each of its four scores pays once, when the player's best first reaches it.</summary>
public sealed class MoneyRaceData : IRaceRewardProvider
{
    public const int TotalMilestones = 4;

    public int LevelId { get; init; }
    public float RaceTime { get; init; }
    public float MilestoneScore1 { get; init; }
    public float MilestoneScore2 { get; init; }
    public float MilestoneScore3 { get; init; }
    public float MilestoneScore4 { get; init; }
    public RewardType RewardType { get; init; } = RewardType.None;
    public double RewardAmount { get; init; }
    public RewardType RewardType2 { get; init; } = RewardType.None;
    public double RewardAmount2 { get; init; }
    public RewardType RewardType3 { get; init; } = RewardType.None;
    public double RewardAmount3 { get; init; }
    public RewardType RewardType4 { get; init; } = RewardType.None;
    public double RewardAmount4 { get; init; }

    float[] Scores => [MilestoneScore1, MilestoneScore2, MilestoneScore3, MilestoneScore4];

    RaceRewardPack[] Prizes =>
        [new(RewardType, RewardAmount), new(RewardType2, RewardAmount2), new(RewardType3, RewardAmount3), new(RewardType4, RewardAmount4)];

    MoneyRaceSerializedFunnelData Progress
    {
        get => SaveSystem.Load<MoneyRaceSerializedFunnelData>($"MoneyRaceFunnel_{LevelId}") ?? new(0, 0);
        set => SaveSystem.Save($"MoneyRaceFunnel_{LevelId}", value);
    }

    public int GetFunnelID() => LevelId;
    public List<RaceRewardPack> GetRaceRewardPacks() => RaceRewardPack.Filled(Prizes);
    public RaceRewardPack? GetRaceRewardPackById(int id) => Prizes.ElementAtOrDefault(id);
    public float GetPlayerHighScore() => Progress.HighScore;
    public bool IsCompleted(int milestoneIndex) => Progress.CompletedMilestonesCount >= milestoneIndex;
    public void MarkAsCompleted() => Progress = Progress with { CompletedMilestonesCount = Progress.CompletedMilestonesCount + 1 };

    public void UpdateHighScore(float newScore)
    {
        if (newScore > Progress.HighScore) Progress = Progress with { HighScore = newScore };
    }

    /// <summary>The prizes of the scores above the old best that the new score reaches.</summary>
    public List<RaceRewardPack> GetGrantedRaceRewardPacks(float newScore, bool dataSave)
    {
        var (best, completed) = Progress;
        List<RaceRewardPack> granted = [.. Prizes.Where((_, slot) => best < Scores[slot] && Scores[slot] <= newScore)];
        if (dataSave && newScore > best) Progress = new(newScore, completed + granted.Count);
        return granted;
    }
}

/// <summary>A prize of a money race by itself. It waits for a road that leads to such a race.</summary>
public sealed record MoneyRaceRewardPack(RewardType RewardType, double RewardAmount) : IRaceRewardProvider
{
    public int GetFunnelID() => 1;
    public List<RaceRewardPack> GetRaceRewardPacks() => RaceRewardPack.Filled(new RaceRewardPack(RewardType, RewardAmount));
}

/// <summary>What is saved of a money race.</summary>
[SavedRecord]
public sealed record MoneyRaceSerializedFunnelData(
    [property: Range(0, double.MaxValue)] float HighScore, [property: Range(0, int.MaxValue)] int CompletedMilestonesCount);
