namespace Hairpin.Benchmarks;

/// <summary>What a race costs: the way from the button to the countdown, and then the frames with two cars.</summary>
static class RaceBenchmark
{
    const double RaceSeconds = 25;

    public static void Run(WindowSize size)
    {
        using var session = new Session(size);
        session.RunUntil(() => EventManager.RecentMainScreen == ScreenType.Idle);
        session.Record(3);

        var pressed = Time.Unscaled;
        EventManager.BuildRace!();
        session.RunUntil(() => EventManager.RecentMainScreen == ScreenType.RaceScreen);
        Console.WriteLine($"button to countdown  {Time.Unscaled - pressed:F2} s");

        session.RunUntil(() => EventManager.RaceLaunch);
        session.Game.Get<GenericParameter<bool>>("FreezeStamina").Value = true;
        session.Game.Finger.Down();
        FrameReport.Print(session.Record(RaceSeconds));
    }
}
