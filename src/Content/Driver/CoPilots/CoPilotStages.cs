/*
 * Plays two walks through the co-pilots' screens by calling the inventory hub as the game would
 * and clicking the real buttons. Both stages start with Begin, which shows the driving screen,
 * dresses the driver and adds the panels. The hub's delegates are called without a null check, so
 * a stage fails at once where nobody answers them.
 */
using static Hairpin.Game.InventoryEventManager;

namespace Hairpin.Content;

/// <summary>The co-pilots: who could come along, one of them, and his offer to stay.</summary>
static class CoPilotStages
{
    [Stage("CoPilots")]
    static async Task CoPilots(Stage stage)
    {
        await Begin(stage);
        await stage.Step("the way to them is on the driving screen", 1);
        Scene.Find<CoPilotPanelOpeningButton>()!.Button.Clicked!();
        await stage.Step("five could come along", 1.5);
        stage.Check(GetCoPilots!().Count == 5, "there are five");
        await stage.ReadInEveryLanguage(0.2);

        InviteCoPilot!(GetCoPilots()[0].ID);
        await stage.Step("one gets in", 1.5);
        stage.Check(GetInvitedCoPilotEquipedItemsDynamicAttribute!() > 0, "he adds to the income");
        // Moves the clock on instead of waiting, so his stay has to be shorter than four minutes
        // for the next step to show what it says.
        Quillon.AddMinutes(4);
        await stage.Step("his time is over", 1.5);
        OpenCopilotInvitePanel!();
        await stage.Step("nobody may be invited now", 2);
        await stage.ReadInEveryLanguage(0.2);
    }

    [Stage("CoPilot")]
    static async Task CoPilot(Stage stage)
    {
        await Begin(stage);
        OpenCoPilotCharacterInventory!(GetCoPilots!()[1]);
        await stage.Step("before he is invited", 2);
        InviteCoPilot!(GetCoPilots()[1].ID);
        await stage.Step("he rides along", 2);
        Scene.Find<CoPilotEquipedItemDisplayOnInventory>()!.Card.Clicked!();
        await stage.Step("what one of his things does", 1);
        await stage.ReadInEveryLanguage(0.1);
        // Raised by hand, so the offer's notice goes out without his time having to run down
        // first.
        OnExtraTimeAvailableStateChanged!(true);
        await stage.Step("he would stay longer", 1);
        await stage.ReadInEveryLanguage(0.1);
    }

    static async Task Begin(Stage stage)
    {
        UiStages.ShowDriving(stage);
        // The opening button shows from car 9 on, so 13 is enough for it.
        stage.Set("ReachedMaxLevelID", 13);
        EventManager.CompleteSpesificTutorial!(TutorialType.InventoryInside);
        UnlockTab!(ItemType.HatTab);
        foreach (var kind in new Enum[] { HatItemType.Hat13, OutfitItemType.Outfit12, GlovesItemType.Gloves11, ShoesItemType.Shoes16 })
        {
            // Adding comes before equipping, because the next line takes the first instance of the
            // kind and would find none.
            AddItem!(GetBaseItemFromEnum!(kind)!.TabType, kind);
            EquipItem!(default, GetAvailableInstances!(kind)[0]);
        }
        await Wait.Frames(3);
        stage.Show(CoPilotPanels.Panels());
        // Comes after the panels are shown, so that they are there to hear it.
        RefreshCoPilots!();
    }
}
