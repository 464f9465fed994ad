using static Hairpin.Game.CustomDayOfWeek;
using static Hairpin.Game.EventStateType;

namespace Hairpin.Game.Tests;

/// <summary>A week with a challenge on Monday and Tuesday, and a weekend from Friday to Sunday.</summary>
public sealed class EventControllerTests
{
    static readonly DateTime Monday21 = new(2026, 12, 21, 0, 0, 0, DateTimeKind.Utc);

    readonly List<string> _entered = [];
    readonly List<string> _told = [];

    [Fact]
    public void A_run_is_entered_once_held_until_its_result_was_seen_and_then_forgotten()
    {
        using var game = GameHost.Bare(date: Monday21.AddHours(12));
        var events = Start(game);
        Assert.Equal((EventTypes.Challenge, InProgress), (events.GetCurrentEventType(), events.GetCurrentEventState()));
        var record = EventDifficultiesData.Load();
        record.AddEventType(EventTypes.Challenge);
        record.SetRegisterInfo(EventTypes.Challenge, true);
        record.Save();

        Quillon.AddDay(1);
        events.Initialize();
        Assert.Equal(["Challenge_2026-12-21"], _entered);

        Quillon.AddDay(3);
        game.Frame();
        Assert.Equal((EventTypes.Challenge, Complete), (events.GetCurrentEventType(), events.GetCurrentEventState()));
        EventManager.EventCompleted!();
        Assert.Equal(EventTypes.TokyoStreets, events.GetCurrentEventType());
        Assert.Equal(["Challenge_2026-12-21", "TokyoStreets_2026-12-25"], _entered);
        Assert.Equal(["eventComp"], _told);
        Assert.DoesNotContain(Preferences.Keys, key => key.Contains("2026-12-21"));
    }

    [Fact]
    public void A_weekend_that_is_over_waits_for_the_way_home_and_a_day_without_event_clears_once()
    {
        using var game = GameHost.Bare(date: Monday21.AddDays(6).AddHours(23));
        var events = Start(game);
        var midnights = 0;
        EventManager.UtcMidnightReached += () => midnights++;
        EventManager.Place.Road = Road.Weekend;

        Quillon.AddHour(2);
        game.Run(0.1);
        Assert.Equal((true, 1, EventTypes.TokyoStreets), (events.IsOverUnderTheCar, midnights, events.GetCurrentEventType()));

        EventManager.Place.Road = Road.Main;
        events.Initialize();
        Quillon.AddDay(1);
        game.Run(0.1);
        Assert.Equal((false, 2, EventTypes.Challenge), (events.IsOverUnderTheCar, midnights, events.GetCurrentEventType()));
    }

    [Theory, InlineData("LastPlayedEventKey"), InlineData("Challenge_2026-12-21_PlayerStartedUtc")]
    public void A_run_goes_on_and_ends_as_ever_when_one_of_its_notes_is_damaged(string key)
    {
        using var game = GameHost.Bare(date: Monday21.AddHours(12));
        var events = Start(game);
        Preferences.SetString(key, "x");
        events.Initialize();
        Assert.Equal(["Challenge_2026-12-21"], _entered);

        Quillon.AddDay(2);
        events.Initialize();
        EventManager.EventCompleted!();
        Assert.DoesNotContain(Preferences.Keys, key => key.Contains("2026-12-21") && !key.EndsWith(Preferences.BackupSuffix));
    }

    EventController Start(GameHost game)
    {
        var container = Container.Current;
        container.Bind(new EventInitializationStrategyFactory(new Dictionary<EventTypes, Func<IEventInitializationStrategy>?>
        {
            [EventTypes.Challenge] = () => new Entry(_entered), [EventTypes.TokyoStreets] = () => new Entry(_entered),
        }));
        container.Bind(new EventScheduleManager(
        [
            new(Monday, 2, EventTypes.Challenge, EventCategory.InWeek), new(Friday, 3, EventTypes.TokyoStreets, EventCategory.Weekend),
        ]));
        container.Bind<IEventRecords>(new NoRecords());
        container.Bind<IEventSettingsProvider>(new EventConfigurationSettings
        {
            events = new[] { EventTypes.Challenge, EventTypes.TokyoStreets }
                .ToDictionary(type => type, type => new EventSettings(type, [InProgress, Complete], new Dictionary<EventStateType, EventTypeAssetMap>())),
            difficultyMultipliers = new Dictionary<EventDifficulty, EventDifficultyMultipliers>(),
        });
        VelloranAPI.OnEventTrack += sent =>
        {
            if (sent.EventName == "eventComp") _told.Add(sent.EventName);
        };
        var controller = new EventController();
        Scene.Active.Add(new SceneObject("Events").With(controller));
        game.Frame();
        controller.Initialize();
        return controller;
    }

    sealed class Entry(List<string> entered) : IEventInitializationStrategy
    {
        public void Initialize(ActiveEventInstance run) => entered.Add(run.UniqueKey);
    }

    sealed class NoRecords : IEventRecords
    {
        public bool AllChallengeCompleted(string eventKey) => false;

        public bool IsRegistered(string eventKey) => false;
    }
}
