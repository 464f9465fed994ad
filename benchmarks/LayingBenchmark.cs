using System.Runtime;

namespace Hairpin.Benchmarks;

/// <summary>
/// What a new piece of road costs the game's thread, over 20 km and without a window. Its work is spread over several frames, so each
/// piece is charged with the dearest frame until the next one comes.
/// </summary>
static class LayingBenchmark
{
    const float Metres = 20_000, MetresPerFrame = 1;

    readonly record struct Addition(string Key, double Seconds, double Compiling, double Collecting);

    public static void Run()
    {
        using var game = GameHost.OnStage("Mountain");
        game.RunUntil(() => Camera.Current is not null);
        var mountain = EventManager.MountainManager!;
        var distance = game.Get<IHillDistanceParameters>().Current;
        var counter = game.Get<GenericParameter<int>>("CurrentMountain");

        // Without a body in the world, the road's triangles would never enter the solver.
        Scene.Active.Add(new SceneObject("Body").With(new Rigidbody { IsKinematic = true }));

        List<Addition> additions = [];
        var allocated = GC.GetAllocatedBytesForCurrentThread();
        for (var (index, flown) = (5, 0f); flown < Metres; index++, flown += distance.Value)
        {
            (counter.Value, distance.Value) = (index, 0);
            mountain.CreateNewMountain();
            game.Run(1);
            var first = additions.Count;
            while (distance.Value < MathF.Min(mountain.GetTotalTrackLength(), Metres - flown))
            {
                var newest = mountain.SpawnedRoadSets[^1];
                distance.Value += MetresPerFrame;
                var frame = Measure(game, mountain);
                if (mountain.SpawnedRoadSets[^1] != newest) additions.Add(frame);
                else if (additions.Count > first && frame.Seconds > additions[^1].Seconds) additions[^1] = frame;
            }
        }

        var ranked = additions.OrderBy(addition => addition.Seconds).ToList();
        Console.WriteLine($"{ranked.Count} pieces added    median {ranked[ranked.Count / 2].Seconds * 1000:F2} ms, "
            + $"p99 {ranked[(ranked.Count * 99 - 1) / 100].Seconds * 1000:F2} ms, {ranked.Count(each => each.Seconds >= 0.002)} of 2 ms or more");
        Console.WriteLine($"garbage             {(GC.GetAllocatedBytesForCurrentThread() - allocated) / ranked.Count / 1024} KB a piece");
        foreach (var (key, seconds, compiling, collecting) in ranked.TakeLast(16).Reverse())
            Console.WriteLine($"  {seconds * 1000:F2} ms after {key}; compiling {compiling * 1000:F2}, collecting {collecting * 1000:F2}");
        Console.WriteLine($"errors in the log   {game.Log.Errors.Count} {game.Log.Errors.FirstOrDefault()}");
    }

    static Addition Measure(GameHost game, MountainManager mountain)
    {
        var (compiling, collecting) = (JitInfo.GetCompilationTime(currentThread: true), GC.GetTotalPauseDuration());
        var start = ThreadClock.Seconds;
        game.Frame(Time.FixedDelta);
        var seconds = ThreadClock.Seconds - start;
        return new(
            mountain.RoadSetInfos[mountain.SpawnedRoadSets[^1].InfoIndex].AddressableKey,
            seconds,
            (JitInfo.GetCompilationTime(currentThread: true) - compiling).TotalSeconds,
            (GC.GetTotalPauseDuration() - collecting).TotalSeconds);
    }
}
