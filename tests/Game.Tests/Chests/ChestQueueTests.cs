using Hairpin.Game.ChestSystem;
using static Hairpin.Game.ChestType;

namespace Hairpin.Game.Tests;

public sealed class ChestQueueTests : IDisposable
{
    readonly GameHost _game = GameHost.Bare();

    ChestManager Queue => _game.Get<ChestManager>();

    public void Dispose() => _game.Dispose();

    [Fact]
    public void Chests_wait_in_their_order_with_where_they_came_from_and_leave_with_their_flag()
    {
        List<int> counts = [];
        ChestManager.OnChestCountChanged += counts.Add;
        Queue.AddChests([COMMON, LEGENDARY, RARE, LEGENDARY], ChestDropType.race, [false, true], isRewarded: true);
        Assert.Equal(("1:5:1,4:5:1,2:5:1,4:5:1", "0,1,0,0"), (Preferences.GetString("ChestQueueStr"), Preferences.GetString("ChestManipulationStr")));

        Queue.RemoveHighestTierChest();
        Assert.Equal([COMMON, RARE, LEGENDARY], Queue.GetNextChests());
        Assert.DoesNotContain(true, Queue.GetNextManipulations());
        Queue.RemoveChest();
        Assert.Equal((LEGENDARY, 2, 4, 4), (Queue.GetHighestTierInQueue(), Queue.GetChestCount(), Queue.openedChestCount, Queue.TotalChestCount));
        Assert.Equal([1, 2, 3, 4, 3, 2], counts);
    }

    [Fact]
    public void An_empty_queue_answers_and_has_nothing_to_lose()
    {
        Queue.RemoveHighestTierChest();
        Queue.RemoveChest();
        Assert.Equal((0, COMMON, COMMON), (Queue.GetChestCount(), Queue.GetHighestTierInQueue(), Queue.GetLastAddedChest()));
    }

    [Fact]
    public void A_damaged_entry_loses_only_itself()
    {
        Preferences.SetString("ChestQueueStr", "3:abc,x:1:1,99,2,4:5:1");
        Preferences.SetString("ChestManipulationStr", "1,0");

        Assert.Equal(
            [new(EPIC, ChestDropType.idle, false, true), new(RARE, ChestDropType.idle, false, false), new(LEGENDARY, ChestDropType.race, true, false)],
            Queue.GetQueue());
        Assert.Contains(Preferences.Keys, key => Preferences.GetString(key) == "3:abc,x:1:1,99,2,4:5:1");
    }

    [Fact]
    public void A_reward_joins_the_queue_and_survives_a_kill()
    {
        new IAPRewardMap(RewardType.ChestEpic, 2) { chestDropType = ChestDropType.race, overrideAmount = true }.OnPurchaseComplete();
        _game.Frame();
        using var next = _game.Kill();
        Assert.Equal([EPIC, EPIC], next.Get<ChestManager>().GetNextChests());
    }
}
