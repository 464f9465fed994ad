using Stopwatch = System.Diagnostics.Stopwatch;

namespace Hairpin.Benchmarks;

/// <summary>What it costs to open a hundred driver chests at once, and to watch all their cards, for a driver who owns much already.</summary>
static class DriverChestBenchmark
{
    public static void Run(WindowSize size)
    {
        using var session = new Session(size);
        session.RunUntil(() => EventManager.RecentMainScreen == ScreenType.Idle);
        Game.InventorySystem.ChestContainer.IsChestOpenedForTutorial = true;
        for (var batch = 1; batch <= 4; batch++)
        {
            new IAPRewardMap(RewardType.DriverChestEpic, 100).OnPurchaseComplete();
            session.Record(1);
            var owned = InventoryEventManager.GetPlayerInventory!().Count;
            var watch = Stopwatch.StartNew();
            InventoryEventManager.ActivateAllChestOpen!(false);
            session.Frame();
            Console.WriteLine($"batch {batch}, with {owned} items before: its frame took {watch.Elapsed.TotalMilliseconds:F0} ms");
            FrameReport.Print(session.Record(batch == 4 ? 60 : 3));
            EventManager.ChangeScreen!(ScreenType.Idle);
        }
    }
}
