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
            var mostPieces = 0;
            for (var flown = 0f; flown < StretchMetres; flown += MetresPerFrame)
            {
                if (distance.Value >= mountain.GetTotalTrackLength()) BeginMountain(counter.Value + 1);
                var newest = mountain.SpawnedRoadSets[^1];
                distance.Value += MetresPerFrame;
                frames.Add(session.Frame());
                if (mountain.SpawnedRoadSets[^1] != newest) additions.Add(frames[^1]);
                mostPieces = Math.Max(mostPieces, mountain.SpawnedRoadSets.Count);
            }
            GC.Collect();
            Console.WriteLine($"{stretch * StretchMetres / 1000,2} km   at most {mostPieces} pieces, "
                + $"median frame {Milliseconds(frames, frame => frame.Cost.Total, 0.5)}, {FrameReport.Memory()}");
        }

        Console.WriteLine($"{additions.Count} frames added a piece; the game's part of them: "
            + $"median {Milliseconds(additions, frame => frame.Cost.Game, 0.5)}, p99 {Milliseconds(additions, frame => frame.Cost.Game, 0.99)}");
    }

    static string Milliseconds(List<Sample> frames, Func<Sample, double> seconds, double share) =>
        $"{frames.Select(seconds).Order().ElementAt((int)((frames.Count - 1) * share)) * 1000:F2} ms";
}
