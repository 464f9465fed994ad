using static Hairpin.Game.InventoryEventManager;

namespace Hairpin.Benchmarks;

/// <summary>
/// What it costs to scroll through a thousand of the driver's hats and his hundred levels of training, to wear another hat, and to use up all
/// that one button picks.
/// </summary>
static class WardrobeBenchmark
{
    const int Owned = 1000;

    public static void Run(WindowSize size)
    {
        using var session = new Session(size);
        session.RunUntil(() => EventManager.RecentMainScreen == ScreenType.Idle);
        AddItems!([.. Enumerable.Range(0, Owned).Select(index => GetBaseItemFromEnum!((HatItemType)(index % 24))!)]);
        UnlockTab!(ItemType.HatTab);
        session.Game.Get<GenericParameter<int>>("ReachedMaxLevelID").Value = 10;
        EventManager.ChangeScreen!(ScreenType.DriverScreen);
        ActivateTab!(ItemType.HatTab);
        session.Record(3);

        Console.WriteLine($"{Owned} hats at rest");
        FrameReport.Print(session.Record(5));
        Fling(Owned);

        var hat = GetAvailableInstances!(HatItemType.Hat7)[0];
        Measure("put on", () => EquipItem!(ItemType.HatTab, hat));
        var others = GetPlayerInventory!().Where(item => item != hat && GetBaseItem!(item)!.Tier == ItemTierType.COMMON).ToList();
        Measure($"{others.Count} used up", () => session.Game.Get<ItemWorkshop>().Salvage(hat, GetBaseItem!(hat)!, others));

        Scene.FindAll<QVButton>().Find(button => button.Name == "Training")!.Clicked!();
        session.Record(1);
        Fling(100);

        void Fling(int entries)
        {
            var list = Scene.FindAll<RecyclingScrollRect>().Find(each => each.GetInChildren<ScrollContent>()!.Datum.Count == entries)!;
            var turn = 0;
            Console.WriteLine($"a list of {entries}, flung up and down");
            FrameReport.Print(session.Record(20, () =>
            {
                if (turn++ % 120 == 0) list.Velocity = new(0, turn / 120 % 4 == 3 ? -9000 : 6000);
                return false;
            }));
        }

        void Measure(string what, Action action)
        {
            var frame = session.Frame(() =>
            {
                action();
                return true;
            });
            Console.WriteLine($"{what}: its frame took {frame.Cost.Total * 1000:F0} ms, "
                + $"the main thread ran {frame.MainThread * 1000:F0} ms, compiling {frame.Compiling * 1000:F0} ms");
            session.Record(1);
        }
    }
}
