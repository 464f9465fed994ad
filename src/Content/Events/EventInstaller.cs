using static Hairpin.Game.EventDifficulty;

namespace Hairpin.Content;

/// <summary>The calendar, the ranks, and who settles on the event of the day.</summary>
static class EventInstaller
{
    [DataAssets]
    static IEnumerable<IExcelDataSO> Sheets() =>
    [
        new ChallengeEventSO(), new MerchantEventSO(), new LeaderboardEventRewardSO(),
        new JapanEventSO(), new GermanEventSO(), new DubaiEventSO(), new AmericanEventSO(),
    ];

    [Bindings]
    static void Bind(Container container)
    {
        var calendar = container.Bind(new WeeklyEventConfiguration([.. GameSheets.Data.WeeklyEvents]));
        container.Bind(new EventScheduleManager(calendar.weeklySchedules));
        container.BindAll(new EventConfigurationSettings
        {
            events = EventKinds.All.ToDictionary(kind => kind.Type, kind => kind.Settings),
            difficultyMultipliers = new Dictionary<EventDifficulty, EventDifficultyMultipliers>
            {
                [Normal] = new(1), [Hard] = new(2), [Extreme] = new(3), [Impossible] = new(4),
            },
            eventPassMultiplier = 2,
        });
        container.BindAll<EventRecords>();
        container.BindAll<EventDataStore>();

        container.BindAll<EventReport>();
        container.Bind(new ChallengePayer());

        container.Bind(new BotNamesContainer(RivalNames.All));
        container.BindAll<BotLeaderboardGenerator>();
        container.BindAll<RaceEventLeaderboardService>();
        container.BindAll<WeekendEventLeaderboardService>();
        container.BindAll<LeaderboardServiceFactory>();
        container.BindAll<LeaderboardManager>();

        container.Bind(new EventInitializationStrategyFactory(EventKinds.All.ToDictionary(kind => kind.Type, kind => kind.Preparer)));

        var controller = container.Bind(new EventController());
        container.Bind<ICurrentEventProvider>(controller);
    }

    [Resident(Home.Core)]
    static SceneObject Controller() =>
        new SceneObject("Events").With(Container.Current.Resolve<ChallengePayer>(), Container.Current.Resolve<EventController>());

    [Resident(Home.Core)]
    static SceneObject DailyKeys() => new SceneObject("Keys of the dungeon").With(new DungeonKeys(), new DailyAwardDeliverer());
}
