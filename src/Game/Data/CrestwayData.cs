namespace Hairpin.Game;

/// <summary>
/// The rows of all sheets: each list is read from the file of its name in content/sheets, and one that isn't required is empty without
/// its file. Shared by all games of the process, and never changed. A feature adds its lists in its own folder.
/// </summary>
public sealed partial record CrestwayData
{
    // The cars. A list that ends in _A, _B or _C takes the place of the plain one in that variant.
    public required IReadOnlyList<LevelData> LevelData { get; init; }
    public IReadOnlyList<LevelData> LevelData_A { get; init; } = [];
    public IReadOnlyList<LevelData> LevelData_B { get; init; } = [];
    public IReadOnlyList<LevelData> LevelData_C { get; init; } = [];
    public required IReadOnlyList<LevelSettings> LevelSettings { get; init; }
    public IReadOnlyList<LevelSettings> LevelSettings_A { get; init; } = [];
    public IReadOnlyList<LevelSettings> LevelSettings_B { get; init; } = [];
    public IReadOnlyList<LevelSettings> LevelSettings_TuningKeyB { get; init; } = [];
    public required IReadOnlyList<UpgradeData> LevelUpgradeData { get; init; }

    public required IReadOnlyList<TuningCostData> TuningCostData { get; init; }
    public IReadOnlyList<TuningCostData> TuningCostData_A { get; init; } = [];
    public IReadOnlyList<TuningCostData> TuningCostData_B { get; init; } = [];
    public IReadOnlyList<TuningCostData> TuningKeyCostData_A { get; init; } = [];
    public IReadOnlyList<TuningCostData> TuningKeyCostData_B { get; init; } = [];

    // The road.
    public required IReadOnlyList<HillRoadSet> HillRoadSets { get; init; }
    public required IReadOnlyList<DifficultyNodeRow> DifficultyNodes { get; init; }
    public required IReadOnlyList<MountainMilestones> MountainMilestones { get; init; }
    public required IReadOnlyList<RoadRewards> RoadRewards { get; init; }
    public required IReadOnlyList<HillCompleteReward> HillCompleteRewards { get; init; }
    public required IReadOnlyList<MountainCompleteReward> MountainCompleteRewards { get; init; }
    public IReadOnlyList<UnlockData> UnlockPoints { get; init; } = [];
}
