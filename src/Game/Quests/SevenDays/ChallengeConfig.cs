namespace Hairpin.Game;

/// <summary>One reward of the seven-day challenge.</summary>
public sealed record RewardConfig(RewardType rewardType, double rewardAmount);

/// <summary>One quest of a day, and how far the player is with it.</summary>
/// <param name="questId">Its number within its day.</param>
/// <param name="levelId">Its day.</param>
/// <param name="xpAmount">The points that it adds to the bar.</param>
public sealed record QuestConfig(int questId, int levelId, ProgressType progressType, double targetValue, RewardConfig reward, int xpAmount)
{
    /// <summary>It was claimed.</summary>
    public bool isCompleted { get; set; }

    /// <summary>Its target has been reached.</summary>
    public bool hasNotification { get; set; }
}

public sealed record DayConfig(List<QuestConfig> quests);

/// <summary>A prize on the bar, and how far the player is with it.</summary>
public sealed record PinPointConfig(int id, IReadOnlyList<RewardConfig> rewards)
{
    /// <summary>It was claimed.</summary>
    public bool isCompleted { get; set; }

    /// <summary>It has been shown as claimable.</summary>
    public bool hasNotification { get; set; }
}
