/*
 * Compares frames with and without quest counting, in a game without a window. Run first brings
 * the game into the state that counts most, with Challenge standing in as the event provider, and
 * drives off. Then it switches the QuestProgressEventRouter by turns, sorts time and garbage by
 * its state, and prints both side by side through Row.
 */
using Stopwatch = System.Diagnostics.Stopwatch;

namespace Hairpin.Benchmarks;

/// <summary>
/// What it costs to count at its worst: in four-wheel drive on the challenge's last day, while an event runs, every metre counts nine
/// times. Counting is switched on and off by turns, so that both meet the same road.
/// </summary>
static class QuestBenchmark
{
    const int Turns = 60;
    const int FramesOfATurn = 60;

    public static void Run()
    {
        using var game = GameHost.Start(rebind: container => container.Bind<ICurrentEventProvider>(new Challenge()));
        game.Get<IFeatureDataProvider>().FeatureUnlocked(FeatureType.Events);
        EventManager.ChangeScreen?.Invoke(ScreenType.SevenDayChallenge);
        game.Run(0.5);
        EventManager.ChangeScreen?.Invoke(ScreenType.Idle);
        // Six days after the first comes the seventh, whose progress is read below with the key 7.
        Quillon.AddDay(6);
        game.Run(0.5);
        game.Get<GenericParameter<bool>>("IsAWD").Value = game.Get<GenericParameter<bool>>("FreezeStamina").Value = true;
        (EventManager.IsForcedPowerActive, EventManager.ForcedPower) = (true, 5);
        game.Finger.Down();
        // The finger stays down from here to the end. These five seconds of driving go into
        // neither list, so the start of the drive doesn't weigh on the first turn.
        game.Run(5);

        var router = game.Get<QuestProgressEventRouter>();
        List<double> without = [], with = [];
        long garbageWithout = 0, garbageWith = 0;
        for (var turn = 0; turn < Turns; turn++)
        {
            // Even turns run without counting and odd ones with it. As Turns is even, each side
            // gets 30 turns of 60 frames, which is 1800 frames.
            router.IsEnabled = turn % 2 == 1;
            var garbage = GC.GetAllocatedBytesForCurrentThread();
            for (var frame = 0; frame < FramesOfATurn; frame++)
            {
                var start = Stopwatch.GetTimestamp();
                game.Frame();
                (router.IsEnabled ? with : without).Add(Stopwatch.GetElapsedTime(start).TotalMilliseconds);
            }
            // Taken over the whole turn, as the router's state doesn't change within it.
            garbage = GC.GetAllocatedBytesForCurrentThread() - garbage;
            if (router.IsEnabled) garbageWith += garbage;
            else garbageWithout += garbage;
        }

        // The metres show that the counting really took place; without them a cheap result could
        // also mean that nothing was counted.
        double Metres(ProgressUseType useType, int key) => QuestEventManager.GetProgress!(useType, ProgressType.AwdDrive, key);
        Console.WriteLine($"metres counted       {Metres(ProgressUseType.Quest, 1):F0} for quests, "
            + $"{Metres(ProgressUseType.Event, QuestProgressEventRouter.ChallengeEventProgressLevelId):F0} for the event, "
            + $"{Metres(ProgressUseType.SevenDayChallenge, 7):F0} for the seventh day");
        Console.WriteLine("a frame, ms          median     mean      p99");
        Row("  without counting", without);
        Row("  counting", with);
        // A turn of 60 frames is taken as a second, and each side has half the turns, hence the
        // division by Turns and the doubling: 3,072,000 bytes are 3000 KB, and 3000 / 60 * 2 gives
        // 100 KB a second.
        Console.WriteLine($"garbage, KB a second {garbageWithout / 1024.0 / Turns * 2:F0} without, "
            + $"{garbageWith / 1024.0 / Turns * 2:F0} counting");
    }

    static void Row(string name, List<double> frames)
    {
        // Sorts the caller's list in place, which the two positions below rely on. With 1800
        // frames the median is at index 900 and p99 at 1782. An empty list would throw.
        frames.Sort();
        Console.WriteLine($"{name,-20}{frames[frames.Count / 2],8:F3} {frames.Average(),8:F3} {frames[frames.Count * 99 / 100],8:F3}");
    }

    sealed class Challenge : ICurrentEventProvider
    {
        /// <summary>
        /// The run has no bounds in time, so the days added above can't end the event.
        /// </summary>
        readonly ActiveEventInstance _run = new(EventTypes.Challenge, EventCategory.InWeek, DateTime.MinValue, DateTime.MaxValue);

        public bool Initialized { get; set; } = true;
        public EventTypes GetCurrentEventType() => _run.EventType;
        public EventStateType GetCurrentEventState() => EventStateType.InProgress;
        public TimeSpan GetEventRemainingTime() => TimeSpan.MaxValue;
        public TimeSpan GetPlayerElapsedTime() => TimeSpan.Zero;
        public ActiveEventInstance GetCurrentEventInstance() => _run;
    }
}
