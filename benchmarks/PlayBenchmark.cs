namespace Hairpin.Benchmarks;

/// <summary>What playing costs: a scripted finger holds, rests, buys what it can and goes on to the next car.</summary>
static class PlayBenchmark
{
    const double SettlingSeconds = 10, HoldSeconds = 4.5, RestSeconds = 1.5;

    public static void Run(double minutes, WindowSize size)
    {
        using var session = new Session(size);
        Console.WriteLine($"launch to window     {Session.SecondsSinceLaunch:F2} s");
        session.RunUntil(() => EventManager.GameStarted);
        Console.WriteLine($"launch to StartGame  {Session.SecondsSinceLaunch:F2} s");
        session.Game.Finger.Down();
        session.RunUntil(() => session.Game.Get<GenericParameter<float>>("Speed").Value > 1);
        Console.WriteLine($"launch to driving    {Session.SecondsSinceLaunch:F2} s");

        var script = Script(session.Game);
        session.Record(SettlingSeconds, script);
        var memoryBefore = FrameReport.Memory();
        var frames = session.Record(minutes * 60 - SettlingSeconds, script);
        var memoryAfter = FrameReport.Memory();

        Console.WriteLine($"driven               {session.Game.Get<IHillDistanceParameters>().Max.Value:F0} m");
        FrameReport.Print(frames);
        Console.WriteLine($"memory               {memoryBefore} after {SettlingSeconds} s; {memoryAfter} at the end");
    }

    static Action Script(GameHost game)
    {
        var shop = game.Get<UpgradeShop>();
        var wasHolding = true;
        return () =>
        {
            var holds = Time.Unscaled % (HoldSeconds + RestSeconds) < HoldSeconds;
            if (holds == wasHolding)
                return;

            wasHolding = holds;
            if (holds)
            {
                game.Finger.Down();
                return;
            }

            game.Finger.Up();
            foreach (var upgrade in shop.All)
                upgrade.TryBuy();
            if (EventManager.RecentPopupScreen == ScreenType.CarSwitchPopup)
                EventManager.OnCarSwitchNeeded?.Invoke();
            else if (EventManager.RecentPopupScreen == ScreenType.MountainCompletePopup)
                EventManager.OnMountainSwitchNeeded?.Invoke();
        };
    }
}
