using Stopwatch = System.Diagnostics.Stopwatch;

namespace Hairpin.Benchmarks;

/// <summary>
/// What a physics step costs with two whole cars that climb, brake and now and then bump into each other. It needs no window. The
/// fingerprint is of every position on the way: two runs must print the same.
/// </summary>
static class PhysicsBenchmark
{
    const int WarmUpSteps = 20_000;
    const int Steps = 30_000;

    /// <summary>Twelve seconds of throttle, three of brakes, and back to the start.</summary>
    const int LapSteps = 750, ThrottleSteps = 600;

    public static void Run()
    {
        using var game = GameHost.Bare();
        EventManager.LoadParameterAssets?.Invoke();
        EventManager.GameStarted = true;
        var lane = TestLane.Wall with { Length = 400 };
        Scene.Active.Add(lane.Build());
        TestDriver[] drivers = [TestDriver.In(CarType.PS_002, lane), TestDriver.In(CarType.PS_013, lane)];

        var milliseconds = new double[Steps];
        var garbage = new long[Steps];
        var fingerprint = 0UL;
        for (var step = -WarmUpSteps; step < Steps; step++)
        {
            Direct(drivers, lane, (step + WarmUpSteps) % LapSteps);
            var (allocated, start) = (GC.GetAllocatedBytesForCurrentThread(), Stopwatch.GetTimestamp());
            game.Frame(Time.FixedDelta);
            if (step < 0) continue;

            milliseconds[step] = Stopwatch.GetElapsedTime(start).TotalMilliseconds;
            garbage[step] = GC.GetAllocatedBytesForCurrentThread() - allocated;
            foreach (var driver in drivers)
                fingerprint = fingerprint * 1_000_003 + BitConverter.SingleToUInt32Bits(Vector3.Sum(driver.Position));
        }

        Array.Sort(milliseconds);
        Array.Sort(garbage);
        Console.WriteLine($"two cars, {Steps} frames of one physics step each");
        Console.WriteLine($"step, ms             median {milliseconds[Steps / 2]:F3}, "
            + $"p99 {milliseconds[Steps * 99 / 100]:F3}, worst {milliseconds[^1]:F3}");

        // Clocks that have nothing to do with cars tick every half minute.
        Console.WriteLine($"garbage, bytes       median {garbage[Steps / 2]}, p99 {garbage[Steps * 99 / 100]}, in all {garbage.Sum()}");
        Console.WriteLine($"fingerprint          {fingerprint:x16}");
        Console.WriteLine($"errors in the log    {game.Log.Errors.Count} {game.Log.Errors.FirstOrDefault()}");
    }

    static void Direct(TestDriver[] drivers, TestLane lane, int stepOfLap)
    {
        for (var i = 0; i < drivers.Length; i++)
        {
            float z = i == 0 ? -2 : 2;
            if (stepOfLap == 0) lane.Place(drivers[i].CarController.Rigid, z: z);
            drivers[i].Holds = stepOfLap < ThrottleSteps;
            drivers[i].LineZ = stepOfLap is > 100 and < 250 ? 0 : z;
        }
    }
}
