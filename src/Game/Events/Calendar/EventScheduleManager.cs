namespace Hairpin.Game;

/// <summary>A line of the weekly calendar, and a row of the sheet WeeklyEvents. Its days are days of UTC.</summary>
public sealed record WeeklyEventSchedule(CustomDayOfWeek StartDay, int DurationInDays, EventTypes EventType, EventCategory EventCategory)
{
    public WeeklyEventSchedule() : this(default, 1, default, default)
    {
    }
}

/// <summary>The calendar of a week. Developers can write another event into it.</summary>
public sealed record WeeklyEventConfiguration(List<WeeklyEventSchedule> weeklySchedules);

/// <summary>Reads off the weekly calendar which timed event runs now.</summary>
public sealed class EventScheduleManager(IReadOnlyList<WeeklyEventSchedule> weeklySchedules)
{
    const int DaysInAWeek = 7;
    const int DefaultDurationInDays = 2;

    public static CustomDayOfWeek ConvertSystemDayOfWeek(DayOfWeek day) => (CustomDayOfWeek)(((int)day + DaysInAWeek - 1) % DaysInAWeek);

    /// <summary>Of two lines that cover today, the one that starts earlier in the week holds; a gap gives a run of type None.</summary>
    public ActiveEventInstance GetCurrentEventInstance()
    {
        var now = Quillon.GetTime();
        var today = ConvertSystemDayOfWeek(now.DayOfWeek);
        foreach (var line in weeklySchedules.OrderBy(line => line.StartDay))
        {
            // Only weekdays are compared: an event of exactly one week would never be found.
            var daysRun = (today - line.StartDay + DaysInAWeek) % DaysInAWeek;
            if (daysRun >= line.DurationInDays % DaysInAWeek) continue;

            var start = now.Date.AddDays(-daysRun);
            return new(line.EventType, line.EventCategory, start, start.AddDays(line.DurationInDays));
        }
        Log.Error("[EventScheduleManager] No active event found.");
        return ActiveEventInstance.None;
    }

    public EventCategory GetCategoryFromType(EventTypes type) => Find(type)?.EventCategory ?? EventCategory.None;

    public int GetDurationForType(EventTypes type) => Find(type)?.DurationInDays ?? DefaultDurationInDays;

    WeeklyEventSchedule? Find(EventTypes type) => weeklySchedules.FirstOrDefault(line => line.EventType == type);
}
