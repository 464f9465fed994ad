namespace Hairpin.Game;

/// <summary>The cargo of a road quest. The default value is a cargo, not None.</summary>
public enum RoadQuestType { None = -1, Logs, Tire, Supply, Pickup, Wheat, Boat, Fuel }

/// <summary>What carrying a cargo costs.</summary>
public enum RoadQuestTradeoffType { None, Stamina, Power, Income, FourWheel, Reverse }
