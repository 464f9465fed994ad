namespace Hairpin.Game;

/// <summary>Something that the road, a hill or a quest pays. The type None marks an empty slot.</summary>
[SavedRecord]
public sealed record Reward(RewardType rewardType, double rewardAmountBase, double rewardAmountKeyTuningB = 0)
{
    public double rewardAmount => GameSettingsSO.ForVariant(rewardAmountBase, rewardAmountKeyTuningB);
}

/// <summary>A pick-up of a hill. Its distance counts from the hill's start, before it is snapped to a reward point.</summary>
public sealed record RoadRewardData(double distance, List<Reward> rewards);

/// <summary>A race that waits at the roadside.</summary>
public sealed record RaceRoadData(double distance, List<RaceRewardPack> rewards, int mountainId, int raceId);

/// <summary>A load to carry along a hill; also the saved form of the quest that is running.</summary>
[SavedRecord]
public class RoadQuestData
{
    public double startDistance { get; set; }
    public double endDistance { get; set; }
    public RoadQuestType eventType { get; set; } = RoadQuestType.None;
    public List<Reward> rewards { get; init; } = [];

    public void Reset()
    {
        startDistance = 0;
        endDistance = 0;
        eventType = RoadQuestType.None;
        rewards.Clear();
    }
}

/// <summary>A road quest that takes something from the car while it runs.</summary>
[SavedRecord]
public sealed class RoadQuestDataB : RoadQuestData
{
    public RoadQuestTradeoffType tradeoffType { get; init; }

    /// <summary>Horsepower for the power trade-off, else a share of 0 to 1.</summary>
    public double tradeoffAmount { get; init; }
}

/// <summary>A kind of ground.</summary>
public enum RoadSetType { Mud = 0, Dirt = 10, Grass = 100, Snow = 200, WaterBlock = 300, MudBlock = 301, SnowBlock = 302, WoodBlock = 303 }

/// <summary>The ground of one road piece: on the path and beside it.</summary>
public sealed record RoadSetProperties(RoadSetType roadPathType = RoadSetType.Mud, RoadSetType roadVegetationType = RoadSetType.Mud);
