namespace Hairpin.Benchmarks;

/// <summary>What streaming costs: a free camera flies 20 km, over the last mountain and into the one that follows it.</summary>
static class RoadBenchmark
{
    const float MetresPerFrame = 5, StretchMetres = 4000;
    const int Stretches = 5;

    public static void Run(WindowSize size)
    {
        using var session = new Session(size, "Mountain");
        session.RunUntil(() => Camera.Current is not null);
        var mountain = EventManager.MountainManager!;
        var distance = session.Game.Get<IHillDistanceParameters>().Current;
        var counter = session.Game.Get<GenericParameter<int>>("CurrentMountain");
        List<Sample> additions = [];

        void BeginMountain(int index)
        {
            (counter.Value, distance.Value) = (index, 0);
            mountain.CreateNewMountain();
            session.Record(2);
        }

        BeginMountain(5);
        for (var stretch = 1; stretch <= Stretches; stretch++)
        {
            List<Sample> frames = [];
            var (mostPieces, hasJustAdded) = (0, false);
            for (var flown = 0f; flown < StretchMetres; flown += MetresPerFrame)
            {
                if (distance.Value >= mountain.GetTotalTrackLength()) BeginMountain(counter.Value + 1);
                var newest = mountain.SpawnedRoadSets[^1];
                distance.Value += MetresPerFrame;
                frames.Add(session.Frame());

                // A new piece's collider enters the physics in the step after it, so the dearer of the two frames counts.
                if (hasJustAdded) additions.Add(frames[^2..].MaxBy(frame => frame.Cost.Game));
                hasJustAdded = mountain.SpawnedRoadSets[^1] != newest;
                mostPieces = Math.Max(mostPieces, mountain.SpawnedRoadSets.Count);
            }
            GC.Collect();
            Console.WriteLine($"{stretch * StretchMetres / 1000,2} km   at most {mostPieces} pieces, "
                + $"median frame {Milliseconds(frames, frame => frame.Cost.Total, 0.5)}, {FrameReport.Memory()}");
        }

        Console.WriteLine($"{additions.Count} pieces added; the game's part of their frames: "
            + $"median {Milliseconds(additions, frame => frame.Cost.Game, 0.5)}, "
            + $"p99 {Milliseconds(additions, frame => frame.Cost.Game, 0.99)}");
        foreach (var frame in additions.OrderByDescending(frame => frame.Cost.Game).Take(5))
        {
            Console.WriteLine($"  {frame.Cost.Game * 1000:F2} ms at {frame.Time:F0} s; in that frame compiling took "
                + $"{frame.Compiling * 1000:F2} ms, collecting garbage {frame.Collecting * 1000:F2} ms");
        }
    }

    static string Milliseconds(List<Sample> frames, Func<Sample, double> seconds, double share) =>
        $"{frames.Select(seconds).Order().ElementAt((int)((frames.Count - 1) * share)) * 1000:F2} ms";
}
