using System.Diagnostics;
using System.Runtime;

namespace Hairpin.Benchmarks;

/// <summary>One frame as it was measured.</summary>
/// <param name="Interval">Seconds since the frame before it was shown: what the player sees.</param>
/// <param name="Garbage">Bytes allocated by the main thread.</param>
/// <param name="Event">The last line that the game logged in it.</param>
readonly record struct Sample(
    double Time, double Interval, FrameCost Cost, int Triangles, int Calls, long Garbage,
    double Collecting, double Compiling, string? Event);

/// <summary>The real game in the real window, from an empty save, with every frame measured.</summary>
sealed class Session : IDisposable
{
    readonly DirectoryInfo _folder = Directory.CreateTempSubdirectory("hairpin-benchmark-");
    readonly GameWindow _window;
    List<Sample> _samples = [];
    long _shown = TimeProvider.System.GetTimestamp();
    string? _logged;

    public Session(WindowSize size, string? stage = null)
    {
        Game = GameHost.Launch(new LoopSettings { DataFolder = _folder.FullName, Seed = 1 }, stage);
        Game.Log.Written += (_, line) => _logged = line;
        _window = new GameWindow(Game, size) { TakesInput = false };
        Console.WriteLine($"{size}, {Environment.ProcessorCount} cores, {Gl.Device}");
    }

    public static double SecondsSinceLaunch => (DateTime.Now - Process.GetCurrentProcess().StartTime).TotalSeconds;

    public GameHost Game { get; }

    public void RunUntil(Func<bool> condition)
    {
        for (var deadline = Time.Unscaled + 60; !condition(); Frame())
        {
            if (Time.Unscaled > deadline)
                throw new ReadableException($"The game doesn't get going. {Game.Log.Errors.FirstOrDefault()}");
        }
    }

    /// <summary>Runs for some seconds, calling the script before each frame.</summary>
    public List<Sample> Record(double seconds, Action? script = null)
    {
        _samples = new((int)(seconds * 62));
        for (var end = Time.Unscaled + seconds; Time.Unscaled < end && _window.IsOpen; _samples.Add(Frame()))
            script?.Invoke();
        return _samples;
    }

    public void Dispose()
    {
        var edges = _window.Renderer.MaySmooth ? "smooth" : "plain";
        Console.WriteLine($"quality at the end   {QualityController.CurrentTier}, edges {edges}");
        Console.WriteLine($"errors in the log    {Game.Log.Errors.Count} {Game.Log.Errors.FirstOrDefault()}");
        _window.Dispose();
        Game.Dispose();
        _folder.Delete(recursive: true);
    }

    public Sample Frame()
    {
        _logged = null;
        var (allocated, collecting) = (GC.GetAllocatedBytesForCurrentThread(), GC.GetTotalPauseDuration());
        var compiling = JitInfo.GetCompilationTime(currentThread: true);
        var cost = _window.Frame();
        var interval = TimeProvider.System.GetElapsedTime(_shown);
        _shown = TimeProvider.System.GetTimestamp();
        return new Sample(
            Time.Unscaled,
            interval.TotalSeconds,
            cost,
            _window.Renderer.Store.Triangles,
            _window.Renderer.Store.DrawCalls,
            GC.GetAllocatedBytesForCurrentThread() - allocated,
            (GC.GetTotalPauseDuration() - collecting).TotalSeconds,
            (JitInfo.GetCompilationTime(currentThread: true) - compiling).TotalSeconds,
            _logged);
    }
}
