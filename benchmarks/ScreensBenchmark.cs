namespace Hairpin.Benchmarks;

/// <summary>The longest frame while each screen opens for the first time, in a saved game that has them all.</summary>
static class ScreensBenchmark
{
    /// <summary>What is pressed one after the other, each time from the driving screen.</summary>
    static readonly string[] Ways =
    [
        "TuningTab", "QuestTab", "UpgradeTab", "Settings Language", "ProgressMap", "SevenDays", "Quest", "CoPilot Invite", "Effect", "Booster",
        "CardUpgradeScreen GotIt OpenCards ClaimCards", "Shop RareItem Buy", "Pile Open1 Claim",
        "Driver/Title ShoesTab Item Upgrade", "Driver/Title Training Train", "AmericanCountryside", "Race", "GarageTab Style",
    ];

    static readonly string[] WaysBack = ["Close", "Claim", "LeaveTraining", "DriveOff", "Back"];

    static bool IsDriving => EventManager.RecentMainScreen == ScreenType.Idle && EventManager.RecentPopupScreen == ScreenType.None;

    public static void Run(WindowSize size, string save)
    {
        using var session = new Session(size, save: save);
        session.RunUntil(() => EventManager.RecentMainScreen == ScreenType.Idle);
        Scene.Find<IdleSessionPopupOrchestrator>()!.IsEnabled = false;
        session.Record(5);
        Console.WriteLine("longest frame, ms     clock   main thread   of it compiling");
        foreach (var way in Ways)
        {
            foreach (var button in way.Split(' ')) Print(button, Press(session, button));
            while (!IsDriving)
                Press(session, WaysBack.FirstOrDefault(button => InterfaceProbe.FindButton(button) is not null) ?? WaysBack[0]);
        }
        Console.WriteLine($"memory              {FrameReport.Memory()}");
    }

    /// <summary>The frames that follow, or none if the button doesn't come within three seconds.</summary>
    static List<Sample> Press(Session session, string button)
    {
        for (var end = Time.Unscaled + 3; InterfaceProbe.FindButton(button) is null; session.Frame())
        {
            if (Time.Unscaled > end) return [];
        }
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
