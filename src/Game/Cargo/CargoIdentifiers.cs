namespace Hairpin.Game;

/// <summary>The cargo of a road quest. The default value is a cargo, not None.</summary>
public enum RoadQuestType { None = -1, Logs, Tire, Supply, Pickup, Wheat, Boat, Fuel }

/// <summary>What carrying a cargo costs.</summary>
public enum RoadQuestTradeoffType { None, Stamina, Power, Income, FourWheel, Reverse }

// The sheets of cargo.
public sealed partial record CrestwayData
{
    public IReadOnlyList<RoadQuests> RoadQuests { get; init; } = [];
    public IReadOnlyList<RoadQuests_B> RoadQuests_B { get; init; } = [];
    public IReadOnlyList<RoadQuestVipPool> RoadQuestVipPool { get; init; } = [];
    public IReadOnlyList<RoadQuestText> RoadQuestTexts { get; init; } = [];
}
