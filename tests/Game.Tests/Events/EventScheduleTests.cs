using static Hairpin.Game.CustomDayOfWeek;
using static Hairpin.Game.EventTypes;

namespace Hairpin.Game.Tests;

public sealed class EventScheduleTests
{
    static readonly EventScheduleManager Calendar = new(
    [
        new(Saturday, 3, TokyoStreets, EventCategory.Weekend),
        new(Wednesday, 2, BlackMarket, EventCategory.InWeek),
        new(Tuesday, 2, Challenge, EventCategory.InWeek),
        new(Monday, 7, EventTypes.Milestone, EventCategory.InWeek),
    ]);

    // 19 December 2026 is a Saturday.
    [Theory]
    [InlineData(19, "TokyoStreets_2026-12-19", 49)]
    [InlineData(21, "TokyoStreets_2026-12-19", 1)]
    [InlineData(23, "Challenge_2026-12-22", 1)]
    [InlineData(24, "BlackMarket_2026-12-23", 1)]
    [InlineData(25, "None_2026-12-25", 0)]
    public void A_day_belongs_to_the_earliest_run_that_covers_it_even_over_the_weeks_end(int day, string key, int hoursLeft)
    {
        using var game = GameHost.Bare(date: new DateTime(2026, 12, day, 23, 0, 0, DateTimeKind.Utc));

        var run = Calendar.GetCurrentEventInstance();

        Assert.Equal((key, TimeSpan.FromHours(hoursLeft)), (run.UniqueKey, run.GetRemainingTime()));
        Assert.Equal(run.EventType == None ? 1 : 0, game.Log.Errors.Count);
    }

    [Fact]
    public void An_events_key_holds_its_gregorian_date_and_reads_back()
    {
        var start = new DateTime(2026, 12, 19, 0, 0, 0, DateTimeKind.Utc);
        var run = new ActiveEventInstance(TokyoStreets, EventCategory.Weekend, start, start.AddDays(2));

        Assert.Equal("TokyoStreets_2026-12-19", run.UniqueKey);
        Assert.True(ActiveEventInstanceParser.TryParseUniqueKey(run.UniqueKey, out var type, out var date));
        Assert.Equal((run.EventType, start), (type, date));
        Assert.False(ActiveEventInstanceParser.TryParseUniqueKey("Challenge_x_2026-12-19", out _, out _));
    }
}
