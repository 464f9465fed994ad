namespace Hairpin.Game;

/// <summary>A face of the car reel.</summary>
public sealed record CarEntry(CarType carType, Sprite sprite);

/// <summary>A face of the reel of lands. Its name is a term.</summary>
public sealed record EnvironmentEntry(RollScreenEnvironmentType environmentType, Sprite sprite, string localizationKey);

/// <summary>What the reels show.</summary>
public sealed class RollScreenDataSO
{
    [Inject] ILevelDatabaseProvider _levelDatabase = null!;

    /// <summary>The level whose car and land the coming roll reveals.</summary>
    public LevelData? NextLevel => RollScreenCarRevealAction.IsFirstEverRoll
        ? _levelDatabase.GetCurrentLevelData()
        : EventManager.MountainManager?.FollowingLevel ?? _levelDatabase.GetNextLevelData();

    /// <summary>
    /// Each body once. Some come a second time with other paint, so a body looks as it will when the player next gets it.
    /// </summary>
    public IReadOnlyList<CarEntry> cars
    {
        get
        {
            var levels = _levelDatabase.GetMainFunnelLevelDataList();
            var next = NextLevel?.LevelID ?? 1;
            var ahead = levels.Where(level => level.LevelID >= next).Concat(levels.Where(level => level.LevelID < next));
            return
            [
                .. from level in ahead.DistinctBy(level => level.CarType)
                   orderby level.CarType
                   select new CarEntry(level.CarType, level.FreshPicture),
            ];
        }
    }

    public required IReadOnlyList<EnvironmentEntry> environments { get; init; }
}
