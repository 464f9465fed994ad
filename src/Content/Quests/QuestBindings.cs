using static Hairpin.Game.QuestGroupRewardType;

namespace Hairpin.Content;

/// <summary>Places what counts the player's deeds, and the groups of quests.</summary>
static class QuestBindings
{
    const int FirstCar = 4;

    /// <summary>One group a car, in their order. It has the number of its car; later cars show it too until it is finished.</summary>
    public static readonly IReadOnlyList<int> Groups = [.. Enumerable.Range(FirstCar, LevelDatabaseSO.CarsOnTheRoad - FirstCar + 1)];

    static readonly Color Bronze = Color.Hex(0xC8834A), Silver = Color.Hex(0xB9C4D8);

    static readonly QuestVisualMappingSO Looks = new()
    {
        Looks = new Dictionary<QuestGroupRewardType, QuestGroupLook>
        {
            [QuestGroupRewardType.None] = new(Sprite.Named("quest"), Color.White, "Quest/Quests"),
            [Garage_D] = Garage("D", Bronze),
            [Garage_C] = Garage("C", Silver),
            [Garage_B] = Garage("B", Theme.Yellow.Top),
            [Garage_A] = Garage("A", Theme.Purple.Top),
            [QuestGroupRewardType.Race] = new(Sprite.Named("race"), Theme.Yellow.Top, "Quest/Races"),
            [RaceRival] = new(Sprite.Named("trophy"), Theme.Red.Top, "Quest/Races"),
            [CarSlot] = new(Sprite.Named("star"), Theme.Blue.Top, "Quest/NewCar"),
            [PlayerUpgrade] = new(Sprite.Named("up2"), Theme.Blue.Top, "Quest/Training"),
            [ChestUpgrade] = new(Sprite.Named("chest_epic"), Theme.Purple.Top, "Quest/Chests"),
            [City] = new(Sprite.Named("badge_city"), Theme.Blue.Top, "Quest/City"),
            [Toolbox] = new(Sprite.Named("garage"), Theme.Yellow.Top, "Quest/Toolbox", "Quest/ToGarage"),
        },
        colorMapping = new Dictionary<string, Color>
        {
            ["Black"] = Color.Black,
            ["Yellow"] = Theme.Yellow.Top,
            ["Green"] = Theme.Green.Top,
        },
    };

    [Bindings]
    static void Bind(Container container)
    {
        container.BindAll(Looks);
        container.BindAll<SevenDayChallengeMappingSO>();
    }

    [DataAssets]
    static IEnumerable<IExcelDataSO> Database() =>
    [
        new QuestDatabaseSO
        {
            questVisualMapping = Looks,
            activeQuestGroups = Groups,
            groupRewards = new Dictionary<int, QuestGroupRewardType> { [FirstCar] = Toolbox },
            groupGoStates = new Dictionary<QuestGroupRewardType, bool> { [Toolbox] = true },
            groupCarConnections = Groups.ToDictionary(group => group, IReadOnlyList<int> (group) => [.. Groups.Where(car => car >= group)]),
        },
        new SevenDayChallengeDatabaseSO(),
    ];

    [Resident(Home.Core)]
    static SceneObject Progress() => new("Quest progress")
    {
        Components =
        {
            new QuestProgressService
            {
                LevelBasedProgressTypes = QuestKinds.All.Where(kind => kind.ForEachCar).Select(kind => kind.Type).ToHashSet(),
            },
            new QuestProgressEventRouter(),
            new QuestManager(),
        },
    };

    [Resident(Home.Core)]
    static SceneObject SevenDays()
    {
        var calendar = new TimeController();
        return new SceneObject("Seven days").With(calendar, new SevenDayChallengeManager { TimeController = calendar }, new SpeedChecker());
    }

    static QuestGroupLook Garage(string tier, Color color) =>
        new(Sprite.Named("garage"), color, "Quest/Garage", "Quest/ToGarage", tier, color);
}
