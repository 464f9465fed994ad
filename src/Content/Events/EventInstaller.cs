using static Hairpin.Game.EventDifficulty;
using static Hairpin.Game.EventStateType;

namespace Hairpin.Content;

/// <summary>The calendar, what each event is built from, and who prepares its runs.</summary>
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
            events = Settings().ToDictionary(settings => settings.eventType),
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

        var strategies = container.Bind(new EventInitializationStrategyFactory());
        strategies.Add(container.Create<ChallengeEventInitializationStrategy>, EventTypes.Challenge);
        strategies.Add(container.Create<RaceEventInitializationStrategy>, EventTypes.Milestone);
        strategies.Add(container.Create<BlackMarketInitializationStrategy>, EventTypes.BlackMarket);
        strategies.Add(
            container.Create<WeekendEventInitializationStrategy>,
            EventTypes.TokyoStreets, EventTypes.GermanAutobahn, EventTypes.DubaiDeserts, EventTypes.AmericanCountryside);

        var controller = container.Bind(new EventController());
        container.Bind<ICurrentEventProvider>(controller);
    }

    [Resident(Home.Core)]
    static SceneObject Controller() =>
        new SceneObject("Events").With(Container.Current.Resolve<ChallengePayer>(), Container.Current.Resolve<EventController>());

    [Resident(Home.Core)]
    static SceneObject DailyKeys() => new SceneObject("Keys of the dungeon").With(new DungeonKeys(), new DailyAwardDeliverer());

    /// <summary>Of the events beside the road only the race has a result that must be seen.</summary>
    static IEnumerable<EventSettings> Settings() =>
    [
        Event(EventTypes.Challenge, (InProgress, "")),
        Event(EventTypes.BlackMarket, (InProgress, "")),
        Event(EventTypes.Milestone, (InProgress, ""), (Complete, "End")),
        .. WeekendSettings.All,
    ];

    /// <summary>Its parts are named after it; the foot also after the state.</summary>
    static EventSettings Event(EventTypes type, params (EventStateType State, string Foot)[] states) => new(
        type,
        [.. states.Select(each => each.State)],
        states.ToDictionary(
            each => each.State,
            each => new EventTypeAssetMap($"{type}Header", $"{type}Content", $"{type}Footer{each.Foot}", $"{type}Icon")));
}
