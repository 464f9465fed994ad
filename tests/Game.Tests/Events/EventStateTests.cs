using static Hairpin.Game.EventCategory;
using static Hairpin.Game.EventStateType;

namespace Hairpin.Game.Tests;

public sealed class EventStateTests
{
    // The run lasts two days. "Took part" is all challenges done, or being registered.
    [Theory]
    [InlineData(Weekend, EventTypes.TokyoStreets, 1, false, false, Ready, Ready)]
    [InlineData(Weekend, EventTypes.TokyoStreets, 1, true, false, InProgress, InProgress)]
    [InlineData(Weekend, EventTypes.TokyoStreets, 1, false, true, Complete, InProgress)]
    [InlineData(InWeek, EventTypes.Challenge, -1, false, false, Disable, Disable)]
    [InlineData(InWeek, EventTypes.Challenge, 1, false, false, InProgress, InProgress)]
    [InlineData(InWeek, EventTypes.Challenge, 3, false, false, Complete, Disable)]
    [InlineData(InWeek, EventTypes.Milestone, 3, false, false, Disable, Disable)]
    [InlineData(InWeek, EventTypes.Milestone, 3, false, true, Complete, Disable)]
    [InlineData(None, EventTypes.None, 1, true, true, Disable, Disable)]
    public void An_event_is_complete_only_for_a_display_that_can_show_it(
        EventCategory category, EventTypes type, int day, bool isEntered, bool tookPart, EventStateType with, EventStateType without)
    {
        var start = new DateTime(2026, 12, 19, 0, 0, 0, DateTimeKind.Utc);
        using var game = GameHost.Bare(date: start.AddDays(day));
        EventManager.Place.Road = isEntered ? Road.Weekend : Road.Main;

        EventStateType StateAmong(params EventStateType[] states) =>
            new EventStateBroker(new(type, category, start, start.AddDays(2)), states, new Records(tookPart)).GetCurrentEventState();

        Assert.Equal((with, without, Disable), (StateAmong(InProgress, Complete), StateAmong(InProgress), StateAmong()));
        Assert.Equal(category == None ? 0 : 1, game.Log.Errors.Count);
    }

    [Fact]
    public void No_weekend_that_is_called_harder_asks_for_less()
    {
        using var game = GameHost.Bare();
        var sheets = game.Get<CrestwayData>();
        foreach (var challenge in sheets.JapanEventData.Concat(sheets.AmericanEventData))
        {
            var targets = Enum.GetValues<EventDifficulty>().Select(challenge.GetTarget).ToList();
            Assert.Equal(targets.Order(), targets);
        }
    }

    [Theory, InlineData(false), InlineData(true)]
    public void A_mountain_that_was_finished_closes_no_other(bool countsInAll)
    {
        using var game = GameHost.Bare();
        var difficulties = new EventDifficultiesData { globalDifficultySystem = countsInAll };
        difficulties.AddEventType(EventTypes.TokyoStreets);
        difficulties.OnEventCompleted(EventTypes.TokyoStreets);
        difficulties.Save();
        var button = new LoadWeekendEventButton { Button = new QVButton(), EventType = EventTypes.DubaiDeserts };
        Container.Current.Inject(button).RefreshInteractable();

        Assert.True(button.Button.Interactable);
    }

    sealed class Records(bool tookPart) : IEventRecords
    {
        public bool AllChallengeCompleted(string eventKey) => tookPart;

        public bool IsRegistered(string eventKey) => tookPart;
    }
}
