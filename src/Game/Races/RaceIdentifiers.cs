namespace Hairpin.Game;

/// <summary>What a race is run against.</summary>
public enum RaceMode { None, TimeAgainst, Rivalry }

public sealed class RaceModeTypeParameter(RaceMode defaultValue = default) : EnumParameter<RaceMode>(defaultValue);

/// <summary>The rival cars of races.</summary>
public enum RivalType
{
    OPP_001, OPP_002, OPP_003, OPP_004, OPP_005, OPP_006, OPP_007, OPP_008, OPP_009, OPP_011 = 10, OPP_012, OPP_013,
    OPP_014,
}

/// <summary>Who drives the rival car in a boss race.</summary>
public enum BossType { None, Razor, Kira, Izzy, Wes }

// The sheets of races.
public sealed partial record CrestwayData
{
    public IReadOnlyList<RaceRoadDatas> RaceRoadDatas { get; init; } = [];
    public IReadOnlyList<RaceFunnelData> RaceFunnelDatas { get; init; } = [];
}
