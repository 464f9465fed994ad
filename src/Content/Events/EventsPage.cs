namespace Hairpin.Content;

/// <summary>The console's page of timed events.</summary>
static class EventsPage
{
    [DevPage("Events")]
    static IEnumerable<DevRow> Page()
    {
        var events = Container.Current.Resolve<EventController>();
        return
        [
            new("Event", () => $"{events.GetCurrentEventType()}, {events.GetCurrentEventState()}"),
            new("Time left", () => GameUtilities.FormatTime(events.GetEventRemainingTime()),
                new("1 hour on", () => Quillon.AddHour(1)), new("1 day on", () => Quillon.AddDay(1))),
            new("The weekend's mountain", null,
                new("drive there", EnterWeekend), new("drive home", () => EventManager.ExitWeekendEvent?.Invoke())),
            new("Keys of the dungeon", () => Container.Current.Resolve<GenericParameter<double>>("DungeonKeys").Value),
            new("Tasks", null, new DevAction("do them all", DoAllTasks)),
            .. EventKinds.All.Select(kind => new DevRow($"{kind.Type}", null, new DevAction("hold today", () => HoldToday(kind.Type)))),
        ];
    }

    /// <summary>Fills the calendar of this game with one event, which begins anew every other day.</summary>
    public static void HoldToday(EventTypes type)
    {
        const int days = 7, duration = 2;
        var today = (int)EventScheduleManager.ConvertSystemDayOfWeek(Quillon.GetTime().DayOfWeek);
        var category = type.IsRegional() ? EventCategory.Weekend : EventCategory.InWeek;
        var calendar = Container.Current.Resolve<WeeklyEventConfiguration>().weeklySchedules;
        calendar.Clear();
        for (var day = 0; day < days; day += duration)
            calendar.Add(new((CustomDayOfWeek)((today + day) % days), Math.Min(duration, days - day), type, category));
        Preferences.DeleteKey(EventController.PlayedRunsKey);
        Container.Current.Resolve<EventController>().Initialize();
    }

    static void EnterWeekend()
    {
        if (Container.Current.Resolve<ICurrentEventProvider>().GetCurrentEventType().IsRegional()) Container.Current.Resolve<WeekendGate>().Enter();
    }

    static void DoAllTasks()
    {
        var events = Container.Current.Resolve<ICurrentEventProvider>();
        if (events.GetCurrentEventType() != EventTypes.Challenge || ChallengeEventPool.Load(events.GetCurrentEventInstance()!) is not { } pool) return;
        foreach (var type in pool.SelectedRecords.GroupBy(task => task.ChallengeType))
        {
            QuestEventManager.UpdateProgress?.Invoke(
                ProgressUseType.Event, type.Key, type.Max(task => task.ChallengeCount), true, QuestProgressEventRouter.ChallengeEventProgressLevelId);
        }
    }
}
