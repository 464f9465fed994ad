using Hairpin.Game.InventorySystem;
using static Hairpin.Game.InventoryEventManager;
using DriverChest = Hairpin.Game.InventorySystem.ChestType;
using Drop = Hairpin.Game.InventorySystem.ChestDropType;

namespace Hairpin.Game.Tests;

public sealed class DriverChestTests : IDisposable
{
    readonly GameHost _game = GameHost.Bare();

    public DriverChestTests() => _game.Frame();

    public void Dispose() => _game.Dispose();

    [Fact]
    public void The_first_chest_gives_the_two_items_of_the_lesson_and_is_gone_with_them()
    {
        new IAPRewardMap(RewardType.DriverChestRare, 2).OnPurchaseComplete();
        ActivateChestQueue!();
        ActivateChestQueue();
        _game.Frame();

        using var next = _game.Kill();
        Assert.Equal<Enum>([OutfitItemType.Outfit12, ShoesItemType.Shoes16], GetPlayerInventory!().Select(item => item.BaseItemType));
        Assert.Equal(1, GetQueuedChestCount!());
    }

    [Fact]
    public void The_best_chest_is_next_and_a_scripted_one_stays_scripted()
    {
        ChestContainer.IsChestOpenedForTutorial = true;
        AddChestToQueue!(DriverChest.COMMON, Drop.Shop, false);
        AddChestToQueue(DriverChest.PREMIUM, Drop.RoadQuest, true);
        AddChestToQueue(DriverChest.EPIC, Drop.None, false);

        Assert.Equal(("8:14,2:0,0:1", "1,0,0"), (Preferences.GetString("InventoryChestQueue"), Preferences.GetString("InventoryManipulationQueue")));
        List<BaseInventoryItem> given = [];
        OnChestOpened += (items, _, _, _) => given = items;
        ActivateChestQueue!();
        Assert.Equal(ItemTierType.LEGEND, given[0].Tier);
        Assert.Equal((DriverChest.EPIC, true), (GetCurrentTierInQueue!(), IsTierHigher!(DriverChest.LEGEND, DriverChest.PREMIUM)));
    }

    [Fact]
    public void Chests_that_the_road_pays_are_noted_as_the_roads()
    {
        RewardClaimHelper.ClaimRewards([new(RewardType.DriverChestEpic, 1), new(RewardType.DriverChestRare, 1.5)], isX2: true);

        Assert.Equal("2:14,2:14,1:14,1:14,1:14", Preferences.GetString("InventoryChestQueue"));
    }

    [Fact]
    public void A_hundred_chests_open_at_once_and_the_others_wait()
    {
        ChestContainer.IsChestOpenedForTutorial = true;
        new IAPRewardMap(RewardType.DriverChestRare, 130).OnPurchaseComplete();
        List<int> counts = [];
        OnAllChestsOpened += (_, each, _) => counts = each;
        ActivateAllChestOpen!(false);

        Assert.Equal((30, 100, counts.Sum()), (GetQueuedChestCount!(), counts.Count, GetPlayerInventory!().Count));
    }

    [Fact]
    public void An_entry_that_makes_no_sense_is_kept_aside_and_the_others_stay()
    {
        Preferences.SetString("InventoryChestQueue", "2:1,nonsense,1:99,0:1");
        Preferences.SetString("InventoryManipulationQueue", "0,0,0,1");

        Assert.Equal(2, GetQueuedChestCount!());
        Assert.Equal(("2:1,0:1", "0,1"), (Preferences.GetString("InventoryChestQueue"), Preferences.GetString("InventoryManipulationQueue")));
        Assert.Contains(Preferences.Keys, key => Preferences.GetString(key) == "2:1,nonsense,1:99,0:1");
    }

    [Theory, InlineData(DriverChest.COMMON), InlineData(DriverChest.LEGEND), InlineData(DriverChest.DUBAI)]
    public void Ten_thousand_draws_match_the_rates_that_are_shown(DriverChest kind)
    {
        ChestContainer.IsChestOpenedForTutorial = true;
        AddItems = null;
        var tiers = new Dictionary<ItemTierType, double>();
        double draws = 0;
        for (; draws < 10_000; draws++)
        {
            foreach (var item in ChestContainer.Instance.OpenChest(kind, manipulationStatus: false, out _).Take(1))
                tiers[item.Tier] = tiers.GetValueOrDefault(item.Tier) + 1;
        }
        Assert.All(Enum.GetValues<ItemTierType>(), tier =>
            Assert.Equal(ChestContainer.Instance.GetDropRateByTier(kind, tier), tiers.GetValueOrDefault(tier) / draws * 100, tolerance: 2));
    }

    [Fact]
    public void A_draw_ends_even_if_no_open_tab_has_what_it_asks_for()
    {
        ChestContainer.IsChestOpenedForTutorial = true;
        GetRandomItemByTier = (_, _, _) => null;
        GetAvailableTabs = () => [ItemType.AccessoriesTab];

        Assert.Equal(2, ChestContainer.Instance.OpenChest(DriverChest.RARE, manipulationStatus: true, out _).Count);
    }

    [Fact]
    public void A_reward_can_be_an_item_of_a_tier_or_a_certain_one()
    {
        new IAPRewardMap(RewardType.EpicItem, 1).OnPurchaseComplete();
        new DriverItemRewardMap(RewardType.RareItem, 2, ItemType.CharmsTab, CharmsItemType.Charm19).OnPurchaseComplete();

        var items = GetPlayerInventory!();
        Assert.Equal(ItemTierType.EPIC, GetBaseItem!(items[0])!.Tier);
        Assert.Equal<Enum>([CharmsItemType.Charm19, CharmsItemType.Charm19], items.Skip(1).Select(item => item.BaseItemType));
    }
}
