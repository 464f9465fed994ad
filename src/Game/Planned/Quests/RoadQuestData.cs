namespace Hairpin.Game;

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
