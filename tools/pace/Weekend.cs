namespace Hairpin.Pace;

/// <summary>Lets a simulated player drive the mountain of a weekend event, from its foot to the finish line.</summary>
static class Weekend
{
    /// <summary>Both days lie ahead of any date that a game in a test starts on.</summary>
    static readonly (EventTypes Event, DateTime Day)[] Days =
    [
        (EventTypes.TokyoStreets, new(2027, 1, 8, 1, 0, 0, DateTimeKind.Utc)),
        (EventTypes.AmericanCountryside, new(2027, 1, 9, 1, 0, 0, DateTimeKind.Utc)),
    ];

    /// <summary>A car that takes so many seconds is stuck for good.</summary>
    const double Patience = 3600;

    /// <summary>The line that each car's climb is worth.</summary>
    public static IEnumerable<string> Drives(Temper temper) => Days.SelectMany(day => Drive(day.Event, day.Day, temper));

    static List<string> Drive(EventTypes type, DateTime day, Temper temper)
    {
        using var game = GameHost.Start(date: day);
        game.FrameSeconds = SimulatedPlayer.FrameSeconds;
        EventManager.Place.Road = Road.Weekend;
        EventManager.WeekendEventAmerica = type == EventTypes.AmericanCountryside;
        EventManager.BuildWeekendEvent!();
        var modes = game.Get<BuilderManager>();
        game.RunUntil(() => modes.ActiveMode == GameMode.WeekendEvent && EventManager.GameStarted && EventManager.RecentMainScreen == ScreenType.Idle);

        var player = new SimulatedPlayer(game, temper with { Pastimes = Pastimes.None });
        var (levels, distance) = (game.Get<ILevelDatabaseProvider>(), game.Get<IHillDistanceParameters>());
        List<string> lines = [];
        for (var car = 1; car <= LevelDatabaseSO.CarsPerEvent; car++)
        {
            var start = Time.Now;
            var arrived = player.PlayUntil(() => levels.GetCurrentLevelID() != car || EventManager.ForceWeekendEventPopupExitOnly, Patience);
            lines.Add($"{type}, car {car}, {temper.Name}: {(Time.Now - start) / 60:0.0} minutes, "
                + $"{distance.Max.Value:0} m{(arrived ? "" : " - it never arrives")}");
            if (!arrived) break;
        }
        game.Run(5);
        var record = WeekendEventSerializedData.Load(game.Get<ICurrentEventProvider>().GetCurrentEventInstance()!);
        var open = record.WeekendEventPool!.SelectedRecords.Where(each => !each.IsCompleted).Select(each => $"{each.LevelId} {each.ChallengeType}");
        lines.Add($"{type}, {temper.Name}: {record.CompletedChallengeCount()} of {record.GetTotalChallengeCount()} challenges; "
            + $"open: {string.Join(", ", open)}");
        lines.AddRange(game.Log.Errors);
        return lines;
    }
}
