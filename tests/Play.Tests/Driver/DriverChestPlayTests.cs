using static Hairpin.Game.InventoryEventManager;
using ChestContainer = Hairpin.Game.InventorySystem.ChestContainer;
using DriverChest = Hairpin.Game.InventorySystem.ChestType;
using DriverChestDrop = Hairpin.Game.InventorySystem.ChestDropType;

namespace Hairpin.Play.Tests;

public sealed class DriverChestPlayTests
{
    const int Chests = 3;

    [Theory, InlineData(1), InlineData(Chests)]
    public void What_is_bought_in_the_shop_opens_there_one_after_another_and_leaves_the_others_closed(int bought)
    {
        using var game = OnTheRoad.Start(level: 8).Undisturbed();
        ChestContainer.IsChestOpenedForTutorial = true;
        AddChestToQueue!(DriverChest.COMMON, DriverChestDrop.RoadQuest, false);
        EventManager.ChangeScreen!(ScreenType.Shop);
        game.Run(0.5);
        new IAPRewardMap(RewardType.DriverChestEpic, bought) { chestDropType = ChestDropType.shop }.OnPurchaseComplete();

        for (var claim = 1; claim <= bought; claim++)
        {
            Assert.Equal(ScreenType.DriverChestOpen, EventManager.RecentPopupScreen);
            game.Run(2.5);
            game.Finger.Tap("Claim");
            game.Run(0.2);
        }
        game.Run(2);

        Assert.Equal((ScreenType.Shop, ScreenType.None), (EventManager.RecentMainScreen, EventManager.RecentPopupScreen));
        Assert.Equal((1, true), (GetQueuedChestCount!(), GetPlayerInventory!().Count >= 3 * bought));
        Assert.Empty(game.Log.Errors);
    }

    [Theory, InlineData(false), InlineData(true)]
    public void Chests_that_open_together_and_count_twice_give_twice_as_much_even_if_the_game_is_killed_before_it_shows(bool isKilled)
    {
        var game = OnTheRoad.Start(level: 8).Undisturbed();
        try
        {
            ChestContainer.IsChestOpenedForTutorial = true;
            EventManager.GetCardEffectValue = card => card == CardUpgradeType.DoubleChest ? 100 : 0;
            new IAPRewardMap(RewardType.DriverChestRare, Chests).OnPurchaseComplete();
            ActivateAllChestOpen!(false);
            game.Frame();
            var once = GetPlayerInventory!().Count;
            if (isKilled)
            {
                game = game.Kill();
                game.Run(1);
                Assert.Equal(Chests, GetQueuedChestCount!());
                return;
            }

            for (var claim = 0; claim < 2; claim++)
            {
                game.Run(3);
                game.Finger.Tap("Claim");
            }
            game.Run(2);

            Assert.Equal((2 * once, 0), (GetPlayerInventory().Count, GetQueuedChestCount!()));
            Assert.Equal(ScreenType.None, EventManager.RecentPopupScreen);
            Assert.Empty(game.Log.Errors);
        }
        finally
        {
            game.Dispose();
        }
    }

    [Theory, InlineData(1, "Generic/Premium"), InlineData(2, "Driver/Chests")]
    public void Chests_that_open_together_show_the_best_of_them_whatever_they_hold(int chests, string title)
    {
        using var game = OnTheRoad.Start(level: 8).Undisturbed();
        ChestContainer.IsChestOpenedForTutorial = true;
        foreach (var type in ((DriverChest[])[DriverChest.PREMIUM, DriverChest.COMMON])[..chests]) AddChestToQueue!(type, DriverChestDrop.Idle, false);
        EventManager.ChangeScreen!(ScreenType.DriverChestPreOpen);
        game.Run(0.5);
        Scene.Find<ChestPreOpenPanel>()!.OpenAllButton.Clicked!();
        game.Run(1);

        var panel = Scene.Find<ChestOpeningPanel>()!;
        Assert.Equal((Sprite.Named("chests/Driver_PREMIUM_open"), title), (panel.ChestIcon.Sprite, panel.Title.Term));
    }
}
