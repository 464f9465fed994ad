/*
 * Splits the drawing of a frame into its passes and prints the pixels and processor time of each.
 * Run drives up a hill on every mountain, then halts the game and has Measure draw the same view
 * repeatedly, by day and by night. Measure hooks into the renderer and the window, and closes one
 * measurement and opens the next whenever a pass is done. All results gather by pass name in one
 * dictionary, from which the table is printed at the end.
 */
using Hairpin.Pace;

namespace Hairpin.Benchmarks;

/// <summary>
/// What each part of the picture costs, on a drive up the first hill of every mountain, by day and by night. The parts are drawn one after
/// the other, so together they take longer than a frame.
/// </summary>
static unsafe class PassBenchmark
{
    const double SecondsDriven = 12;
    const int Mountains = 6, SettlingFrames = 70, Frames = 30;
    const int FragmentShaderInvocations = 0x82F4;

    /// <summary>
    /// Seconds, and how often a fragment shader ran, which counts a pixel again each time it is
    /// drawn over.
    /// </summary>
    readonly record struct Cost(double AllThreads, double MainThread, double Pixels);

    /// <param name="pictures">A folder for photographs of what is measured.</param>
    public static void Run(WindowSize size, string? pictures)
    {
        if (pictures is not null) Directory.CreateDirectory(pictures);
        Dictionary<string, List<Cost>> costs = [];
        for (var mountain = 1; mountain <= Mountains; mountain++)
        {
            using var game = SimulatedPlayer.StartOn(mountain);
            QualityController.SetUserTierOverride(Session.Quality ?? QualityLevel.High, persist: false);
            Scene.Find<IdleSessionPopupOrchestrator>()!.IsEnabled = false;
            // The condition is never met, so the time alone ends the drive.
            new SimulatedPlayer(game, Temper.Average).PlayUntil(() => false, SecondsDriven);
            // The window only draws, and the game stands still while passes are compared. Declared
            // after the game, it is disposed before it.
            using var window = new GameWindow(game, size) { TakesInput = false, PlaysGame = false };
            foreach (var isNight in (bool[])[false, true])
            {
                EventManager.IsRollScreenNight = isNight;
                EventManager.MountainManager!.ApplyRollScreenEnvironmentToAllInstances();
                // The window does not play the game, so the new light gets its frame here.
                game.Frame();
                for (var frame = 0; frame < SettlingFrames; frame++) window.Frame();
                if (pictures is not null) window.Photograph(Path.Combine(pictures, $"{mountain}-{(isNight ? "night" : "day")}.png"));
                Measure(window, costs);
            }
        }

        Console.WriteLine($"{"",-24}  pixels   all threads   main thread");
        foreach (var (pass, frames) in costs)
            Print(pass, frames.Average(cost => cost.Pixels), Median(frames, cost => cost.AllThreads), Median(frames, cost => cost.MainThread));
        Print("together",
            costs.Values.Sum(frames => frames.Average(cost => cost.Pixels)),
            costs.Values.Sum(frames => Median(frames, cost => cost.AllThreads)),
            costs.Values.Sum(frames => Median(frames, cost => cost.MainThread)));

        // Pixels are printed as a multiple of the window: 4,147,200 in a window of 1920 by 1080
        // show as 2.00.
        void Print(string pass, double pixels, double allThreads, double mainThread) => Console.WriteLine(
            $"{pass,-24}{pixels / size.Width / size.Height,8:F2}{allThreads * 1000,11:F2} ms{mainThread * 1000,11:F2} ms");
    }

    static void Measure(GameWindow window, Dictionary<string, List<Cost>> costs)
    {
        var query = NewQuery();
        double allThreads = 0, mainThread = 0;
        void Begin()
        {
            Gl.BeginQuery(FragmentShaderInvocations, query);
            (allThreads, mainThread) = (Environment.CpuUsage.TotalTime.TotalSeconds, ThreadClock.Seconds);
        }
        void End(string pass)
        {
            // Read before waiting for the graphics, so the main thread's figure leaves the wait
            // out. The figure for all threads is read after it and includes the work finished
            // meanwhile.
            var ran = ThreadClock.Seconds - mainThread;
            Gl.EndQuery(FragmentShaderInvocations);
            Gl.Finish();
            uint pixels;
            Gl.GetQueryObject(query, Gl.QueryResult, &pixels);
            if (!costs.TryGetValue(pass, out var frames)) costs[pass] = frames = [];
            frames.Add(new(Environment.CpuUsage.TotalTime.TotalSeconds - allThreads, ran, pixels));
        }
        void Next(string pass)
        {
            // The name belongs to what was drawn since the last cut. The query must end before it
            // begins again, as only one of its kind can be active.
            End(pass);
            Begin();
        }
        void DrawInterface() => Next("interface");

        window.Renderer.PassDrawn = Next;
        window.Drawn += DrawInterface;
        for (var frame = 0; frame < Frames; frame++)
        {
            Begin();
            window.Frame();
            // What is left after the last cut, once the interface has been drawn.
            End("into the window");
        }
        // Taken off again because the same window is measured by day and by night; a handler left
        // behind would cut the second run's frames too.
        window.Drawn -= DrawInterface;
        window.Renderer.PassDrawn = null;
    }

    static uint NewQuery()
    {
        uint id;
        Gl.GenQueries(1, &id);
        return id;
    }

    /// <summary>
    /// Of an even count, the upper of the two middle values: index 180 of 360.
    /// </summary>
    static double Median(List<Cost> frames, Func<Cost, double> measure) => frames.Select(measure).Order().ElementAt(frames.Count / 2);
}
