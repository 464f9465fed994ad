namespace Hairpin.Benchmarks;

/// <summary>The longest frame while each screen opens for the first time, in a saved game that has them all.</summary>
static class ScreensBenchmark
{
    /// <summary>
    /// What is pressed one after the other, each time from the driving screen. Of names with a stroke between them the first that is there:
    /// goods and events change with the day.
    /// </summary>
    public static readonly string[] Ways =
    [
        "TuningTab", "QuestTab", "UpgradeTab", "Settings Language", "ProgressMap", "SevenDays", "Quest", "CoPilot Invite", "Booster",
        "CardUpgradeScreen OpenCards ClaimCards", "CardUpgradeScreen CardEffects", "Shop CommonItem|RareItem|EpicItem|LegendaryItem|MythicItem Buy",
        "Pile Open1 Claim", "Driver/Title ShoesTab Item Upgrade", "Driver/Title Training Train",
        string.Join('|', Enum.GetNames<EventTypes>()), "Race", "GarageTab Style",
    ];

    public static readonly string[] WaysBack = ["Close", "Claim", "LeaveTraining", "DriveOff", "Back", "Leave", "RaceSettingsScreen"];

    public static bool IsDriving =>
        EventManager.RecentMainScreen == ScreenType.Idle && EventManager.RecentPopupScreen == ScreenType.None && !Foreground.IsHeld;

    public static void Run(WindowSize size, string save)
    {
        using var session = new Session(size, save: save);
        session.RunUntil(() => EventManager.RecentMainScreen == ScreenType.Idle);
        Scene.Find<IdleSessionPopupOrchestrator>()!.IsEnabled = false;
        session.Record(5);
        Console.WriteLine("longest frame, ms     clock   main thread   of it compiling");
        foreach (var way in Ways)
        {
            foreach (var choice in way.Split(' '))
            {
                var button = Find(session, choice.Split('|'));
                Print(button ?? choice, button is null ? [] : Press(session, button));
            }
            while (!IsDriving)
            {
                if (Find(session, WaysBack) is { } back) Press(session, back);
            }
        }
        Console.WriteLine($"memory              {FrameReport.Memory()}");
    }

    /// <summary>The first button of these that can be pressed, or null if none comes within three seconds.</summary>
    static string? Find(Session session, string[] buttons)
    {
        for (var end = Time.Unscaled + 3; Time.Unscaled < end; session.Frame())
        {
            if (Array.Find(buttons, button => InterfaceProbe.FindButton(button) is not null) is { } found) return found;
        }
        return null;
    }

    /// <summary>The frames that follow.</summary>
    static List<Sample> Press(Session session, string button)
    {
        session.Game.Finger.Down(button);
        var frames = session.Record(0.05);
        session.Game.Finger.Up();
        return [.. frames, .. session.Record(1.2)];
    }

    static void Print(string button, List<Sample> frames)
    {
        if (frames.Count == 0)
        {
            Console.WriteLine($"{button,-20}isn't there");
            return;
        }
        var busiest = frames.MaxBy(frame => frame.MainThread);
        Console.WriteLine(
            $"{button,-20}{frames.Max(frame => frame.Cost.Total) * 1000,7:F0}{busiest.MainThread * 1000,14:F0}{busiest.Compiling * 1000,18:F0}");
    }
}
