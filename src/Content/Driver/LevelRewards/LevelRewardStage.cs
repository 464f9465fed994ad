/*
 * Steps through the rewards screen for three cars, claims the last one's chests twice, and then
 * shows the form with the customers' garage.
 */
namespace Hairpin.Content;

/// <summary>What a finished car earns: alone, with something new, and with the garage for customers' cars.</summary>
static class LevelRewardStage
{
    [Stage("LevelRewards")]
    static async Task Rewards(Stage stage)
    {
        UiStages.ShowDriving(stage);
        foreach (var (car, step) in new[] { (7, "chests"), (13, "a new tab"), (21, "duels") })
        {
            stage.Set("CurrentLevelID", car);
            EventManager.ChangeScreen!(ScreenType.LevelRewards);
            await stage.Step(step, 2.2);
            await stage.ReadInEveryLanguage(0.1);
        }
        var before = InventoryEventManager.GetQueuedChestCount!();
        var claim = Scene.Find<LevelRewardsScreenController>()!.ClaimButton;
        claim.Clicked!();
        // No frame passes between the clicks, so only the IsRewardWaiting check in ClaimRewards
        // can stop the second payment.
        claim.Clicked();
        stage.Check(InventoryEventManager.GetQueuedChestCount() == before + 1, "the chest is there at once, and only once");
        await stage.Step("it flies to its button", 2.5);

        // Built by hand, because the registered template passes false for the garage.
        var screen = stage.Show(LevelRewardsScreenController.Build(isCustomerGarageFeatureUnlocked: true));
        screen.Require<LevelRewardsScreenController>().Initialize();
        await stage.Step("with the garage for customers' cars", 2);
    }
}
