using Hairpin.Game.InventorySystem;
using static Hairpin.Game.InventoryEventManager;

namespace Hairpin.Play.Tests;

public sealed class DriverChestPlayTests
{
    const int Chests = 3;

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
}
