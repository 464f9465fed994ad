namespace Hairpin.Benchmarks;

/// <summary>What a change of looks costs: the first car's steps are bought one by one, in a game that has only just started.</summary>
static class TuningBenchmark
{
    public static void Run(WindowSize size)
    {
        using var session = new Session(size);
        session.RunUntil(() => EventManager.RecentMainScreen == ScreenType.Idle);
        var shop = session.Game.Get<TuningShop>();
        EventManager.OnPanelChanged?.Invoke(PanelType.Tuning);
        var usual = session.Record(seconds: 3).Select(Work).Order().ToList();
        Console.WriteLine($"thread, ms           {usual[usual.Count / 2]:F2} in a usual frame");
        Console.WriteLine("                     purchase   before  arrival  of which compiling");

        while (shop.NextStep is { } step)
        {
            EventManager.AddSoftCurrency?.Invoke(shop.PriceOf(step));
            var started = ThreadClock.Seconds;
            shop.TryBuy(step);
            var purchase = (ThreadClock.Seconds - started) * 1000;

            // The last frame that began in flight is the one in which the part appeared; the one before it shows the same view.
            Sample before = default, arrival = default;
            for (var end = Time.Unscaled + 4; Time.Unscaled < end;)
            {
                var isInFlight = EventManager.ApplyingTuning;
                var frame = session.Frame();
                if (isInFlight) (before, arrival) = (arrival, frame);
            }
            Console.WriteLine($"{step.Type,-20}{purchase,9:F2}{Work(before),9:F2}{Work(arrival),9:F2}{arrival.Compiling * 1000,9:F2}");
        }
    }

    static double Work(Sample frame) => frame.MainThread * 1000;
}
