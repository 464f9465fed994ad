/*
 * Follows a session from launch to a rolling car and prints a line for each phase. Launch runs the
 * game up to one condition after the other, in the order in which the start meets them, and takes
 * a Reading at each. A line shows the clock since launch and how much each figure has grown since
 * the previous Reading.
 */
using System.Runtime;

namespace Hairpin.Benchmarks;

/// <summary>What the start costs, from the program's first moment until the car rolls, for a new player or from a saved game.</summary>
static class LaunchBenchmark
{
    /// <param name="save">The folder of a saved game.</param>
    public static void Run(WindowSize size, string? save)
    {
        using var session = new Session(size, save: save);
        Launch(session);
        session.Record(1);
        Console.WriteLine($"memory               {FrameReport.Memory()}");
    }

    public static void Launch(Session session)
    {
        // All zeros, so the first line is charged with everything since the program began.
        var last = default(Reading);
        Console.WriteLine("seconds               in all    phase   main thread   compiling   all threads");
        // True from the outset, as the work of this phase was done when the session was made.
        Print("window, content", () => true);
        Print("first frame", () => Time.FrameCount > 0);
        Print("loading", () => EventManager.StartupProgress == 1);
        Print("the bar fills", () => EventManager.GameStarted);
        Print("launch to drivable", () => EventManager.RecentMainScreen == ScreenType.Idle);
        session.Game.Finger.Down();
        Print("launch to rolling", () => session.Game.Get<GenericParameter<float>>("Speed").Value > 1);
        session.Game.Finger.Up();

        void Print(string phase, Func<bool> end)
        {
            session.RunUntil(end);
            var now = Reading.Now;
            Console.WriteLine($"{phase,-18}{now.Clock,10:F2}{now.Clock - last.Clock,9:F2}{now.MainThread - last.MainThread,14:F2}"
                + $"{now.Compiling - last.Compiling,12:F2}{now.AllThreads - last.AllThreads,14:F2}");
            // Phases adjoin without a gap: readings of 1.2 and then 1.5 s print 1.50 in all and
            // 0.30 for the phase.
            last = now;
        }
    }

    /// <summary>Seconds since the program's start.</summary>
    readonly record struct Reading(double Clock, double MainThread, double Compiling, double AllThreads)
    {
        /// <summary>
        /// Compiling counts the calling thread alone, but the last figure is the processor time of
        /// the whole process and can exceed the clock.
        /// </summary>
        public static Reading Now => new(
            Session.SecondsSinceLaunch,
            ThreadClock.Seconds,
            JitInfo.GetCompilationTime(currentThread: true).TotalSeconds,
            Environment.CpuUsage.TotalTime.TotalSeconds);
    }
}
