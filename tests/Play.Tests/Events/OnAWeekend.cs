namespace Hairpin.Play.Tests;

/// <summary>A game on a Friday, with a short mountain of three cars for Tokyo and America.</summary>
static class OnAWeekend
{
    public static readonly DateTime Friday = new(2027, 1, 8, 12, 0, 0, DateTimeKind.Utc);

    public static CrestwayData Sheets => GameSheets.Data with
    {
        WeekendHillRoadSets = [.. Road(1, EventTypes.TokyoStreets), .. Road(2, EventTypes.AmericanCountryside)],
        WeekendDifficultyNodes = [],
        WeekendEventMountainMilestones =
        [
            .. from type in Regions from hill in (int[])[1, 2, 3, 4]
               select new MountainMilestones { EventTypes = type, Mountain = hill, Distance = 20, Income = 100, BaseDifficulty = 1 },
        ],
        WeekendEventLevelData = [.. from type in Regions from car in GameSheets.Data.LevelData.Skip(1).Take(3) select Car(car, type)],
        WeekendEventLevelSettings = [.. from type in Regions from row in Enumerable.Range(1, 3) select Stats(row, type)],
        JapanEventData = Challenges, AmericanEventData = Challenges,
        EventTuningCostData = [],
    };

    static readonly EventTypes[] Regions = [EventTypes.TokyoStreets, EventTypes.AmericanCountryside];

    static IReadOnlyList<WeekendEventData> Challenges =>
    [
        new() { LevelId = 1, ChallengeType = ProgressType.UpgradeStamina, ChallengeTargetValue = 2, HardModeTargetValue = 3, RewardType = RewardType.Gold, RewardAmount = 2 },
        new() { LevelId = 2, ChallengeType = ProgressType.CarCompleted, ChallengeTargetValue = 1, RewardType = RewardType.UpgradeCurrency, RewardAmount = 10 },
        new() { LevelId = 3, ChallengeType = ProgressType.WatchAd, ChallengeTargetValue = 1, RewardType = RewardType.Gold, RewardAmount = 2 },
    ];

    public static GameHost Start(int level = 5, Func<float>? distance = null, DateTime? date = null) =>
        OnTheRoad.Start(level, distance ?? (() => 300), date: date ?? Friday, always: container => container.Resolve<ExcelDataLoaderSO>().LoadData(Sheets));

    public static void Settle(GameHost game, GameMode mode)
    {
        Assert.True(game.RunUntil(() => game.Get<BuilderManager>().ActiveMode == mode && EventManager.GameStarted && EventManager.RecentMainScreen == ScreenType.Idle));
        game.Run(1);
    }

    public static void Enter(GameHost game)
    {
        EventManager.WeekendEventLoaded = true;
        EventManager.BuildWeekendEvent!();
        Settle(game, GameMode.WeekendEvent);
    }

    public static void Leave(GameHost game)
    {
        EventManager.ExitWeekendEvent!();
        Settle(game, GameMode.Idle);
    }

    static IEnumerable<HillRoadSet> Road(int mountain, EventTypes type) =>
        from hill in new (int Segment, string[] Pieces)[]
        {
            (1, ["RP_03"]), (2, ["RP_03", "RP.HillEnd"]), (3, ["RP_03", "RP.HillEnd"]), (4, ["RP_03", "RP_07"]),
        }
        from piece in hill.Pieces
        select new HillRoadSet { Mountain = mountain, Segment = hill.Segment, RoadSet = piece, EventTypes = type };

    static LevelData Car(LevelData car, EventTypes type) => new()
    {
        LevelID = car.LevelID - 1, CarType = car.CarType, CarVariantType = car.CarVariantType, BaseCarRating = car.BaseCarRating,
        CarTier = car.CarTier, EventTypes = type,
    };

    static LevelSettings Stats(int level, EventTypes type) => new()
    {
        LevelID = level, EventTypes = type, IdleSpeed = 40,
        StaminaBaseCost = 10, StaminaCostMultiplier = 1.1f, StaminaBase = 5, StaminaIncreaseRate = 0.2f,
        TopSpeedBaseCost = 10, TopSpeedCostMultiplier = 1.1f, TopSpeedBase = 100, TopSpeedIncreaseRate = 10,
        IncomeBaseCost = 10, IncomeCostMultiplier = 1.1f, IncomeBase = 20, IncomeIncreaseRate = 3,
        MultiplierOnUpgradeMilestone = 1,
    };
}
