/*
 * Puts the chest screens into a known state and steps through them, so that they can be looked at
 * and checked. A stage fills the ChestManager's queue or sets up an offer, brings up the screen
 * and then waits in named steps. All but the garage stage start from the driving screen and end by
 * being read in every language.
 */
using Hairpin.Game.ChestSystem;

namespace Hairpin.Content;

/// <summary>The screens of chests with car parts.</summary>
static class ChestStages
{
    [Stage("ChestOpened")]
    static async Task Opened(Stage stage)
    {
        UiStages.ShowDriving(stage);
        stage.Get<IFeatureDataProvider>().FeatureUnlocked(FeatureType.CardUpgrade);
        // The queue is filled before the screen changes, so that the chests are waiting when it
        // opens.
        stage.Get<ChestManager>().AddChests([ChestType.MYTHICAL, ChestType.RARE], ChestDropType.race, [true], isRewarded: false);
        EventManager.ChangeScreen!(ScreenType.Chest);
        // The steps are awaited in turn, so their times add up: 0.4, then 1.1, then 2.0 at the
        // burst, and 7.0 once the cards have turned.
        await stage.Step("it lands", 0.4);
        await stage.Step("shakes", 0.7);
        await stage.Step("and bursts", 0.9);
        await stage.Step("the cards turn", 5);
        await stage.ReadInEveryLanguage();
    }

    /// <summary>More cards than there is room for: those that were turned go up, and away below the chest.</summary>
    [Stage("ChestsAtOnce")]
    static async Task AtOnce(Stage stage)
    {
        UiStages.ShowDriving(stage);
        var queue = stage.Get<ChestManager>();
        queue.AddChests([.. Enumerable.Repeat(ChestType.EPIC, 5)], ChestDropType.race, [], isRewarded: false);
        queue.OpenChests(ScreenType.Idle, CustomizationChestOpenType.AllAtOnce);
        await stage.Step("five opened at once", 9);
        await stage.ReadInEveryLanguage();
    }

    [Stage("ChestOffer")]
    static async Task Offer(Stage stage)
    {
        UiStages.ShowDriving(stage);
        // A timer is made, injected and bound by hand before the popup opens, so that it can be
        // found in the container.
        Container.Current.BindAll(Container.Current.Inject(new ChestRewardIdleTimer()));
        stage.Get<IFeatureDataProvider>().FeatureUnlocked(FeatureType.CardUpgrade);
        EventManager.ChangeScreen!(ScreenType.ChestOfferPopup);
        await stage.Step("a chest for nothing, or a better one", 1);
        await stage.ReadInEveryLanguage();
    }

    [Stage("MoneyOffer")]
    static async Task MoneyOffer(Stage stage)
    {
        UiStages.ShowDriving(stage);
        // Cost, boost and recalculation come before the change of screen, so that the popup has an
        // amount and a multiplier to show when it opens.
        stage.Get<ILevelMoneySettingsProvider>().UpdateButtonCost(0, 1250, isMaximized: false);
        new IAPRewardMap(RewardType.X2Timer, 5).OnPurchaseComplete();
        EventManager.ForceRecalculateBoosts?.Invoke();
        EventManager.ChangeScreen!(ScreenType.MoneyOfferPopup);
        await stage.Step("money for nothing, or more of it", 1);
        await stage.ReadInEveryLanguage();
    }

    /// <summary>Chests that wait, as they come in, and as they are looked at.</summary>
    [Stage("ChestStack")]
    static async Task Stack(Stage stage)
    {
        UiStages.ShowDriving(stage);
        var queue = stage.Get<ChestManager>();
        queue.AddChests([ChestType.COMMON, ChestType.EPIC], ChestDropType.race, [], isRewarded: false);
        await stage.Step("two come in", 4);
        queue.AddChest(ChestType.RARE, ChestDropType.race, manipulated: false, isRewarded: false);
        EventManager.ChangeScreen!(ScreenType.CustomizationChestPreOpen);
        await stage.Step("their popup", 1);
        // A tap at the button's place on the canvas goes the way of a finger, which invoking
        // Clicked would not. The step before gives the popup time to appear, and Find relies on
        // that.
        await StageFinger.Tap(Scene.Find<CustomizationChestPreOpenPanel>()!.infoButton.RectTransform.CanvasPosition);
        await stage.Step("and their chances", 1);
        stage.Check(Scene.Find<CustomizationChestContentInfo>()!.IsShown, "the tap that opens the chances doesn't close them");
        await stage.ReadInEveryLanguage();
    }

    /// <summary>What wasn't opened stands in the garage.</summary>
    [Stage("GarageChests")]
    static async Task InTheGarage(Stage stage)
    {
        // One chest of each type and a second COMMON are queued; the check below wants exactly
        // five standing in the garage.
        stage.Get<ChestManager>().AddChests([.. Enum.GetValues<ChestType>(), ChestType.COMMON], ChestDropType.race, [], isRewarded: false);
        GaragePlaceStages.Open(stage, GarageScreens.Garage(), GarageScene.Garage(), car: 2);
        await stage.Step("for as many as there is room", 2);
        stage.Check(Scene.FindAll<ChestObject>().Count == 5, "the first five are there");
    }
}
