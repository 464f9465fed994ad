/*
 * Plays the driver's chest screens as staged scenes and checks what comes out of them. Each stage
 * starts from the driving view, fills the queue through Give, and then raises the same events and
 * button clicks a player would cause. The waits in stage.Step give the animations time before the
 * next click or check.
 */
using static Hairpin.Game.InventoryEventManager;
using DriverChest = Hairpin.Game.InventorySystem.ChestType;
using ChestContainer = Hairpin.Game.InventorySystem.ChestContainer;

namespace Hairpin.Content;

/// <summary>The driver's chests, from their pile beside the road to the last card.</summary>
static class DriverChestStages
{
    [Stage("DriverChests")]
    static async Task DriverChests(Stage stage)
    {
        UiStages.ShowDriving(stage);
        Give(DriverChest.RARE, 130);
        await stage.Step("they wait beside the road", 1);
        EventManager.ChangeScreen!(ScreenType.DriverChestPreOpen);
        await stage.Step("before they are opened", 1);
        await stage.ReadInEveryLanguage(0.2);

        // Raises the click directly, so the path runs through the panel's own Open, with its
        // closing and its one-frame wait.
        Scene.Find<ChestPreOpenPanel>()!.OpenAllButton.Clicked!();
        await stage.Step("a hundred are open", 4);
        // Of the 130 given, one tap on the button for all should take 100 and leave 30.
        stage.Check(GetQueuedChestCount!() == 30, "the others still wait");
        // A lower bound: two items for each of the hundred chests.
        stage.Check(GetPlayerInventory!().Count >= 200, "what they held is the driver's");
    }

    [Stage("DriverChestOdds")]
    static async Task Odds(Stage stage)
    {
        UiStages.ShowDriving(stage);
        foreach (var type in Enum.GetValues<DriverChest>())
        {
            // Earlier chests stay queued while the info button asks for the best, so each type
            // comes up in turn only if the enum runs from low to high.
            Give(type, 1);
            EventManager.ChangeScreen!(ScreenType.DriverChestPreOpen);
            Scene.Find<ChestPreOpenPanel>()!.InfoButton.Clicked!();
            await stage.Step($"{type}", 0.5);
        }
        await stage.ReadInEveryLanguage(0.1);
    }

    [Stage("DriverChestOpen")]
    static async Task Opened(Stage stage)
    {
        UiStages.ShowDriving(stage);
        Give(DriverChest.PREMIUM, 1);
        Give(DriverChest.EPIC, 1);
        // Goes straight to the opening, without the panel that comes before it.
        ActivateChestQueue!();
        await stage.Step("one after another", 2.4);
        await stage.ReadInEveryLanguage(0.2);
        Scene.Find<ChestOpeningPanel>()!.ClaimButton.Clicked!();
        await stage.Step("the next one", 2);
        stage.Check(GetPlayerInventory!().Count >= 8, "the driver has what both held");
    }

    static void Give(DriverChest type, int count)
    {
        ChestContainer.IsChestOpenedForTutorial = true;
        EventManager.CompleteSpesificTutorial!(TutorialType.InventoryInside);
        for (var i = 0; i < count; i++) AddChestToQueue!(type, Game.InventorySystem.ChestDropType.None, false);
    }
}
