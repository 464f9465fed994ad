/*
 * Turns a list of recorded frames into a printed table, so that the benchmarks that use it report
 * alike. Print writes the rate, then one row of percentiles for each measure, then the worst
 * frames by total cost and again by the main thread's time. Its local functions Row and Worst sort
 * the same list anew for each measure, so the columns of different rows need not come from the
 * same frame. CauseOf explains a single frame, and Memory stands apart for callers that want the
 * process's size.
 */
namespace Hairpin.Benchmarks;

/// <summary>Prints what a run of frames cost.</summary>
static class FrameReport
{
    /// <summary>
    /// The list must hold at least one frame, as the rows read from a sorted array without asking
    /// whether it is empty.
    /// </summary>
    public static void Print(List<Sample> frames)
    {
        // Intervals are seconds: 360 frames of a sixtieth make 6 s or 0.1 minutes, and 360 / 0.1 /
        // 60 gives back 60 a second.
        var minutes = frames.Sum(frame => frame.Interval) / 60;
        var quick = frames.Count(frame => frame.Interval < 0.033);
        Console.WriteLine($"frames               {frames.Count}, {frames.Count / minutes / 60:F1} a second, "
            + $"{100.0 * quick / frames.Count:F3} % under 33 ms ({frames.Count - quick} not)");
        Console.WriteLine("                      median      p99    p99.9    worst");
        Row("frame, ms", frame => frame.Cost.Total * 1000);
        Row("  game", frame => frame.Cost.Game * 1000);
        Row("  scene", frame => frame.Cost.Scene * 1000);
        Row("  interface", frame => frame.Cost.Interface * 1000);
        Row("  pixels and swap", frame => frame.Cost.Present * 1000);
        Row("processor time, ms", frame => frame.AllThreads * 1000);
        Row("  main thread", frame => frame.MainThread * 1000);
        Row("triangles / 1000", frame => frame.Triangles / 1000.0);
        Row("draw calls", frame => frame.Calls);
        Row("garbage, KB", frame => frame.Garbage / 1024.0);
        Console.WriteLine($"garbage              {frames.Sum(frame => frame.Garbage) / minutes / 1024:F0} KB a minute; "
            + $"{100.0 * frames.Count(frame => frame.Garbage == 0) / frames.Count:F1} % of the frames allocate nothing");
        Worst("the five worst frames", frame => frame.Cost.Total);
        Worst("the five in which the main thread ran longest, which a busy machine spoils less", frame => frame.MainThread);

        void Worst(string title, Func<Sample, double> measure)
        {
            Console.WriteLine(title);
            foreach (var frame in frames.OrderByDescending(measure).Take(5))
                Console.WriteLine($"  {frame.Cost.Total * 1000,6:F1} ms at {frame.Time,5:F1} s: {CauseOf(frame)}");
        }

        void Row(string name, Func<Sample, double> measure)
        {
            var sorted = frames.Select(measure).Order().ToArray();
            // The index is cut down to a whole number. Of 360 frames the columns show numbers 179,
            // 355, 358 and 359, counted from zero, so a share of 1 is the very last.
            var figures = ((double[])[0.5, 0.99, 0.999, 1]).Select(share => $"{sorted[(int)((sorted.Length - 1) * share)],9:F2}");
            Console.WriteLine($"{name,-19}{string.Concat(figures)}");
        }
    }

    /// <summary>
    /// Shifting by 20 turns bytes into MB. No collection is forced, so garbage not yet collected
    /// counts as managed; collect first to compare what stays.
    /// </summary>
    public static string Memory() =>
        $"{Environment.WorkingSet >> 20} MB, of which {GC.GetTotalMemory(forceFullCollection: false) >> 20} MB managed";

    static string CauseOf(Sample frame)
    {
        (string Name, double Seconds)[] parts =
        [
            ("game", frame.Cost.Game), ("scene", frame.Cost.Scene),
            ("interface", frame.Cost.Interface), ("pixels and swap", frame.Cost.Present),
        ];
        var longest = parts.MaxBy(part => part.Seconds);
        // Collecting and compiling are named only above a millisecond, and the event only if the
        // frame has one.
        return $"{longest.Name} {longest.Seconds * 1000:F1} ms, the main thread ran {frame.MainThread * 1000:F1} ms"
            + (frame.Collecting > 0.001 ? $", collecting garbage {frame.Collecting * 1000:F1} ms" : "")
            + (frame.Compiling > 0.001 ? $", compiling {frame.Compiling * 1000:F1} ms" : "")
            + (frame.Event is null ? "" : $", \"{frame.Event}\"");
    }
}
