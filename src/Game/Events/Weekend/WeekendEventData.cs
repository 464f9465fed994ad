using System.ComponentModel.DataAnnotations;

namespace Hairpin.Game;

/// <summary>
/// One challenge of a weekend event. The event plays with copies, which remember what the player has done and are saved; the sheet's own
/// rows are shared and never change.
/// </summary>
[SavedRecord]
public sealed class WeekendEventData
{
    /// <summary>Stands in place of a car's level for progress that belongs to no car.</summary>
    public const int GlobalEventProgressLevelId = -1;

    /// <summary>The event car that it is bound to; 0 or less for any.</summary>
    public int LevelId { get; init; }

    /// <summary>Tells apart the copies of a row, also in the saved game.</summary>
    public string Id { get; init; } = Guid.NewGuid().ToString();

    public ProgressType ChallengeType { get; init; }

    [Range(0, double.MaxValue)]
    public double ChallengeTargetValue { get; init; }

    public RewardType RewardType { get; init; } = RewardType.None;
    public double RewardAmount { get; init; }
    public bool IsCompleted { get; set; }
    public bool PassRewardClaimed { get; set; }
    public bool FreeRewardClaimed { get; set; }
    public FeatureType FeatureCheck { get; init; }

    /// <summary>Takes the other target's place from Hard on, unless it is 0.</summary>
    [Range(0, double.MaxValue)]
    public double HardModeTargetValue { get; init; }

    /// <summary>Its place in the sheet, from 1, by which its words are found.</summary>
    public int Index { get; set; }

    /// <summary>The level under which its progress is counted.</summary>
    public int EventProgressLevelId => ChallengeType == ProgressType.WatchAd ? GlobalEventProgressLevelId : LevelId;

    /// <summary>It only counts while its car is driven.</summary>
    public bool IsBoundToCar => EventProgressLevelId > 0 && ChallengeType != ProgressType.CarCompleted;

    /// <summary>It is open, and its car is behind the one that is driven now: nobody comes back to it.</summary>
    public bool IsLost(int currentCar) => !IsCompleted && IsBoundToCar && LevelId < currentCar;

    public double GetTarget(EventDifficulty difficulty) =>
        difficulty >= EventDifficulty.Hard && HardModeTargetValue > 0 ? HardModeTargetValue : ChallengeTargetValue;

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
