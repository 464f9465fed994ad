/*
 * Moves the distance up one mountain after another, a metre a frame, and times what the game's
 * thread does in each frame. Measure notes the key of a road piece when the frame has added one.
 * Run then charges every piece with the dearest frame of a short stretch that starts there, and
 * Report prints frames and pieces alike. The distance parameter is shared with the game: Run alone
 * advances it here, and sets it back to zero for each mountain.
 */
using System.Runtime;

namespace Hairpin.Benchmarks;

/// <summary>What a new piece of road costs the game's thread, over 20 km. It needs no window.</summary>
static class LayingBenchmark
{
    const float Metres = 20_000, MetresPerFrame = 1;
    /// <summary>
    /// Seconds. Report spells the 2 ms out in its text, so the two change together.
    /// </summary>
    const double Budget = 0.002;

    /// <summary>A piece is charged with the dearest of the frames in which it, its signs and its parked car are made.</summary>
    const int FramesOfAPiece = 5;

    readonly record struct Cost(string? AddedKey, double Seconds, double Compiling, double Collecting);

    public static void Run()
    {
        using var game = GameHost.OnStage("Mountain");
        game.RunUntil(() => Camera.Current is not null);
        ParkACar(game);
        CodeWarmUp.Run();

        var mountain = EventManager.MountainManager!;
        var distance = game.Get<IHillDistanceParameters>().Current;
        var counter = game.Get<GenericParameter<int>>("CurrentMountain");
        var frames = new List<Cost>((int)(Metres / MetresPerFrame));
        // The last clause adds the finished mountain's distance before the body sets it to zero.
        // After 1,500 m the next mountain may run for at most 18,500.
        for (var (index, flown) = (5, 0f); flown < Metres; index++, flown += distance.Value)
        {
            (counter.Value, distance.Value) = (index, 0);
            mountain.CreateNewMountain();
            game.Run(1);
            while (distance.Value < MathF.Min(mountain.GetTotalTrackLength(), Metres - flown))
            {
                distance.Value += MetresPerFrame;
                frames.Add(Measure(game, mountain));
            }
        }

        // Evaluated anew by each use below, so frames must stay unchanged from here on. Pieces
        // that follow within five frames share some of them, and one dear frame can then be
        // charged to both.
        var pieces =
            from frame in frames.Index()
            where frame.Item.AddedKey is not null
            select frames.Skip(frame.Index).Take(FramesOfAPiece).MaxBy(cost => cost.Seconds) with { AddedKey = frame.Item.AddedKey };
        Report("frames", frames);
        Report("pieces", pieces);
        foreach (var (key, seconds, compiling, collecting) in pieces.OrderByDescending(cost => cost.Seconds).Take(5))
            Console.WriteLine($"  {seconds * 1000:F2} ms for {key}; compiling {compiling * 1000:F2}, collecting {collecting * 1000:F2}");
        Console.WriteLine($"errors in the log   {game.Log.Errors.Count} {game.Log.Errors.FirstOrDefault()}");
    }

    /// <summary>Without a body in the world, the road's triangles would never enter the solver.</summary>
    static void ParkACar(GameHost game)
    {
        var car = Scene.Active.Add(CarTemplates.Player(CarType.PS_001));
        car.Require<Rigidbody>().IsKinematic = true;
        var dresser = car.Require<CarModificationLoader>();
        // Set before Initialize, which dresses the car.
        dresser.LevelData = game.Get<ILevelDatabaseProvider>().GetCurrentLevelData();
        dresser.Initialize();
    }

    static Cost Measure(GameHost game, MountainManager mountain)
    {
        // Frames that follow each other without a rest would outrun the runtime's own compiler, as no game does.
        Thread.Sleep(1);
        // The last road set tells whether the frame has added one: its index differs afterwards.
        // Needs at least one set on the road already.
        var newest = mountain.SpawnedRoadSets[^1].InfoIndex;
        var (compiling, collecting) = (JitInfo.GetCompilationTime(currentThread: true), GC.GetTotalPauseDuration());
        var start = ThreadClock.Seconds;
        // As long as one physics step, whatever time has really passed.
        game.Frame(Time.FixedDelta);
        var seconds = ThreadClock.Seconds - start;
        var index = mountain.SpawnedRoadSets[^1].InfoIndex;
        return new(
            index == newest ? null : mountain.RoadSetInfos[index].AddressableKey,
            seconds,
            (JitInfo.GetCompilationTime(currentThread: true) - compiling).TotalSeconds,
            (GC.GetTotalPauseDuration() - collecting).TotalSeconds);
    }

    /// <summary>
    /// Needs at least one cost. For p99, 20,000 values give index 19,799, which is the 19,800th in
    /// order, and 100 values give the 99th.
    /// </summary>
    static void Report(string what, IEnumerable<Cost> costs)
    {
        double[] ranked = [.. costs.Select(cost => cost.Seconds).Order()];
        Console.WriteLine($"{ranked.Length,5} {what}        median {ranked[ranked.Length / 2] * 1000:F2} ms, "
            + $"p99 {ranked[(ranked.Length * 99 - 1) / 100] * 1000:F2} ms; {ranked.Count(seconds => seconds >= Budget)} of 2 ms or more");
    }
}
