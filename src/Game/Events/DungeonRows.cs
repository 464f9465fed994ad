namespace Hairpin.Game;

/// <summary>How many items a level of the dungeon gives, and the share of a roll that each rarity has.</summary>
public sealed class DungeonLevelRewardData
{
    public int LevelID { get; init; }
    public int ItemAmount { get; init; }
    public float CommonMin { get; init; }
    public float CommonMax { get; init; }
    public float RareMin { get; init; }
    public float RareMax { get; init; }
    public float EpicMin { get; init; }
    public float EpicMax { get; init; }
    public float LegendMin { get; init; }
    public float LegendMax { get; init; }
    public float MythicMin { get; init; }
    public float MythicMax { get; init; }
}

/// <summary>How long a level of the dungeon lasts.</summary>
public sealed class DungeonFunnelData
{
    public int LevelID { get; init; }
    public float LevelDuration { get; init; }
}
