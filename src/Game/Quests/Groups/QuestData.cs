namespace Hairpin.Game;

/// <summary>One quest of a group, and how far the player is with it.</summary>
public sealed class QuestData
{
    public int questID { get; init; }

    /// <summary>The car whose progress counts, by its turn on the road: behind the last summit the quests come again.</summary>
    public int levelID { get; set; }
    public ProgressType progressType { get; init; }
    public double targetValue { get; init; }

    /// <summary>Done, and its reward claimed.</summary>
    public bool isCompleted { get; set; }

    /// <summary>The way that it then points to has been gone.</summary>
    public bool goCompleted { get; set; }
    public RewardType rewardType { get; init; } = RewardType.None;
    public double rewardAmount { get; init; }
    public double rewardAmountKeyTuningB { get; init; }
}
