/*
 * Moves the distance along the road by hand, five metres a frame, and prints a line for each
 * stretch, so that growth shows from one line to the next. When a mountain's track is used up,
 * BeginMountain builds the next one, and the stretch goes on.
 */
namespace Hairpin.Benchmarks;

/// <summary>Whether pieces, memory and frame time stay flat: a free camera flies 20 km, from the foot of the last mountain.</summary>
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

        void BeginMountain(int index)
        {
            (counter.Value, distance.Value) = (index, 0);
            mountain.CreateNewMountain();
            // These two seconds of samples are dropped, so building a mountain doesn't count in a
            // stretch.
            session.Record(2);
        }

        BeginMountain(5);
        for (var stretch = 1; stretch <= Stretches; stretch++)
        {
            List<Sample> frames = [];
            var mostPieces = 0;
            // A new mountain resets the distance but not flown, so each stretch has 4000 / 5 = 800
            // measured frames.
            for (var flown = 0f; flown < StretchMetres; flown += MetresPerFrame)
            {
                if (distance.Value >= mountain.GetTotalTrackLength()) BeginMountain(counter.Value + 1);
                distance.Value += MetresPerFrame;
                frames.Add(session.Frame());
                mostPieces = Math.Max(mostPieces, mountain.SpawnedRoadSets.Count);
            }
            // Collected first, so that leftover garbage doesn't look like growth.
            GC.Collect();
            var median = frames.Select(frame => frame.Cost.Total).Order().ElementAt(frames.Count / 2);
            Console.WriteLine($"{stretch * StretchMetres / 1000,2} km   at most {mostPieces} pieces, "
                + $"median frame {median * 1000:F2} ms, {FrameReport.Memory()}");
        }
    }
}
