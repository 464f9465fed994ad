namespace Hairpin.Game;

/// <summary>A face of the car reel.</summary>
public sealed record CarEntry(CarType carType, Sprite sprite);

/// <summary>A face of the reel of lands. Its name is a term.</summary>
/// <param name="Weather">What falls there by day; null under a clear sky.</param>
public sealed record EnvironmentEntry(
    RollScreenEnvironmentType environmentType, Sprite sprite, string localizationKey, Sprite? Weather = null);

/// <summary>What the reels show.</summary>
public sealed class RollScreenDataSO
{
    [Inject] ILevelDatabaseProvider _levelDatabase = null!;

    /// <summary>The level whose car and land the coming roll reveals.</summary>
    public LevelData? NextLevel => RollScreenCarRevealAction.IsFirstEverRoll
        ? _levelDatabase.GetCurrentLevelData()
        : EventManager.MountainManager?.FollowingLevel ?? _levelDatabase.GetNextLevelData();

    public required IReadOnlyList<EnvironmentEntry> AllLands { get; init; }

    /// <summary>The land that comes, and the one that waits beyond it: no other can be drawn.</summary>
    public IReadOnlyList<EnvironmentEntry> environments =>
        [.. Ahead.Select(_levelDatabase.GetEffectiveRollScreenEnvironmentType).Distinct().Take(2).Select(LandOf)];

    /// <summary>
    /// Each body once. Some come a second time with other paint, so a body looks as it will when the player next gets it.
    /// </summary>
    public IReadOnlyList<CarEntry> cars =>
    [
        .. from level in Ahead.DistinctBy(level => level.CarType)
           orderby level.CarType
           select new CarEntry(level.CarType, level.FreshPicture),
    ];

    /// <summary>All levels, from the next one round to the current one.</summary>
    IEnumerable<LevelData> Ahead
    {
        get
        {
            var levels = _levelDatabase.GetMainFunnelLevelDataList();
            var next = NextLevel?.LevelID ?? 1;
            return levels.Where(level => level.LevelID >= next).Concat(levels.Where(level => level.LevelID < next));
        }
    }

    EnvironmentEntry LandOf(RollScreenEnvironmentType type) => AllLands.First(land => land.environmentType == type);
}
