namespace Hairpin.Game;

/// <summary>A load to carry from one place of a hill to another.</summary>
public class RoadQuests : RewardRow
{
    public int Mountain { get; init; }
    public int Segment { get; init; }
    public double StartDistance { get; init; }
    public double EndDistance { get; init; }
    public RoadQuestType EventType { get; init; }
    public EventTypes EventTypes { get; init; }
}

/// <summary>A road quest that costs the car something while it runs.</summary>
public sealed class RoadQuests_B : RoadQuests
{
    public RoadQuestTradeoffType TradeoffType { get; init; }
    public double TradeoffAmount { get; init; }
}

/// <summary>One of the rewards that a VIP road quest draws from.</summary>
public sealed class RoadQuestVipPool
{
    public RewardType RewardType { get; init; } = RewardType.None;
    public double RewardAmount { get; init; }
}

/// <summary>What a kind of cargo is called.</summary>
public sealed class RoadQuestText
{
    public RoadQuestType QuestType { get; init; }
    public string Name { get; init; } = "";
    public string Description { get; init; } = "";
}
