/*
 * Scripted scenes for the driver's screen: each stage fills the inventory, opens the screen or a
 * panel, and checks what is then in the scene. Most steps call the delegates of
 * InventoryEventManager directly, while some send a finger to a button's place on the canvas, so
 * that the tap itself is tried too. Items must be given before they are sought, because Find takes
 * the first instance that it gets and Wear and the stages build on that. LongList needs no
 * inventory: it builds its own layer of numbers to try the scrolling list alone.
 */
using static Hairpin.Game.InventoryEventManager;

namespace Hairpin.Content;

/// <summary>The driver's screen with a full wardrobe.</summary>
static class DriverStages
{
    /// <summary>
    /// Serves as the number of added hats, as the length of the number list and as a scroll target,
    /// so the checks on recycled views lean on it being far more than fits on a page.
    /// </summary>
    const int Many = 1000;

    [Stage("Driver")]
    static async Task Driver(Stage stage)
    {
        EventManager.CompleteSpesificTutorial!(TutorialType.InventoryInside);
        // Tabs are opened before anything is worn, because a place round the driver shows its item
        // only while its tab is unlocked.
        foreach (var tab in Enum.GetValues<ItemType>()) UnlockTab!(tab);
        Wear(HatItemType.Hat13, OutfitItemType.Outfit12, GlovesItemType.Gloves11, ShoesItemType.Shoes16, CharmsItemType.Charm5);
        // The remainder runs from 0 to 23, so 1000 hats are 41 full rounds and 16 more: the values
        // 0 to 15 come 42 times, 16 to 23 come 41 times.
        for (var i = 0; i < Many; i++) AddItem!(ItemType.HatTab, (HatItemType)(i % 24));
        EventManager.ChangeScreen!(ScreenType.DriverScreen);
        ActivateTab!(ItemType.HatTab);
        await stage.Look();

        stage.Check(Scene.FindAll<InventoryItemDisplay>().Count < 60, $"of {Many} items only those in sight have a card");
        await stage.Step("in other clothes", 0);
        // No charm is named this time, so Wear makes no call for one, while an accessory is put on
        // for the first time.
        Wear(HatItemType.Hat21, OutfitItemType.Outfit26, AccessoriesItemType.Accessory24, GlovesItemType.Gloves21, ShoesItemType.Shoes26);
        await Wait.Unscaled(1.5);

        await stage.Step("and what they do together", 0);
        Scene.Find<EquipedItemsManager>()!.InfoPanelButton.Clicked!();
        await stage.Look();
        Scene.Find<EquipedItemsAttributesInfoPanel>()!.Popup.Close.Clicked!();

        await stage.Step("an item", 0);
        // Hat16 is not among the clothes that Wear puts on, so Find relies on the loop above
        // having added it.
        OnInventoryItemSelected!(Find(HatItemType.Hat16), GetBaseItemFromEnum!(HatItemType.Hat16)!);
        await stage.Look();
        await stage.Step("made better", 0);
        OnUpgradeAreaOpened!(Find(HatItemType.Hat16), GetBaseItemFromEnum!(HatItemType.Hat16)!);
        await stage.Look();
        stage.Check(Scene.FindAll<InventoryItemDisplay>().Count(card => card.Card.Icon!.Alpha < 1) == 1, "the hat that he wears is pale");
        var upgrade = Scene.Find<ItemUpgradePanel>()!;
        // Moves far down the list first, so that the quick button is judged by cards that the list
        // has had to fill again.
        upgrade.GetInChildren<RecyclingScrollRect>()!.CenterOn(Many);
        upgrade.QuickButtons[0].SelectionButton.Clicked!();
        // TrueForAll is true for an empty list, so the count must be above zero for the check to
        // mean anything. Only the cards that exist now are looked at, not all the items behind
        // them.
        stage.Check(
            upgrade.GetAllInChildren<InventoryItemDisplay>() is { Count: > 0 } commons && commons.TrueForAll(card => card.SelectedToSalvage),
            "one tap picks all common hats");
        await stage.ReadInEveryLanguage();
        await stage.Step("how a perk works", 0);
        var perks = SpesificStaticAttributesInfoPanel.Template();
        // This panel is made by hand and put into the scene before it is activated, so the stage
        // also has to destroy it, or it would lie over the steps that follow.
        Scene.Active.Add(Kit.Layer("Perks", Sorting.Popup, perks));
        perks.Require<SpesificStaticAttributesInfoPanel>().Activate(StaticAttributeType.InstantGrip);
        await stage.Look();
        perks.Destroy();
        // All tabs were opened at the start, so one must be closed again before there is anything
        // to explain.
        LockTab!(ItemType.AccessoriesTab);
        OpenLockedTabInfoPanel!(ItemType.AccessoriesTab);
        await stage.Step("what opens a closed tab", 1);
        await stage.ReadInEveryLanguage(0.2);
    }

    /// <summary>There is nothing yet with which it could be made better.</summary>
    [Stage("OnlyHat")]
    static async Task OnlyHat(Stage stage)
    {
        Give(HatItemType.Hat7);
        EventManager.ChangeScreen!(ScreenType.DriverScreen);
        OnUpgradeAreaOpened!(Find(HatItemType.Hat7), GetBaseItemFromEnum!(HatItemType.Hat7)!);
        await stage.Look();
    }

    [Stage("Forge")]
    static async Task Forge(Stage stage)
    {
        foreach (var kind in new[] { HatItemType.Hat14, HatItemType.Hat7, HatItemType.Hat2 }) Give(kind);
        EquipItem!(ItemType.HatTab, Find(HatItemType.Hat7));
        EventManager.ChangeScreen!(ScreenType.DriverScreen);
        OnBlueprintItemSelected!(Find(HatItemType.Hat14), GetBaseItemFromEnum!(HatItemType.Hat14)!);
        await stage.Look();
        // Only a need with no chosen item is pale. Hat6 has not been given yet, while the worn
        // Hat7 still counts as found and keeps its full colour.
        stage.Check(Scene.FindAll<NeededItemDisplay>().Count(needed => needed.Card.Icon!.Alpha < 1) == 1, "the hat that is missing is pale");

        await stage.Step("with everything that it needs", 0);
        Give(HatItemType.Hat6);
        Give(HatItemType.Hat7);
        // ForgePanel reads the ingredients only when a blueprint is selected, so it is selected
        // again to take in the two new hats.
        OnBlueprintItemSelected(Find(HatItemType.Hat14), GetBaseItemFromEnum!(HatItemType.Hat14)!);
        await stage.Look();

        await stage.Step("forged", 0);
        await StageFinger.Tap(Scene.Find<ForgePanel>()!.ForgeButton.RectTransform.CanvasPosition);
        // The claim button comes after a delay of 1 second and a tween of 0.75, so 2.2 seconds see
        // the whole 1.75 through.
        await Wait.Unscaled(2.2);
        await stage.Look();
        // Five items were given and one is made; two remaining means that four are used up: the
        // blueprint, Hat2, Hat6 and the spare Hat7.
        stage.Check(GetPlayerInventory!().Count == 2, "the forge has left the helmet that is worn, and the new one");
    }

    /// <summary>The first visit, with what the first chest holds.</summary>
    [Stage("FirstClothes")]
    static async Task FirstClothes(Stage stage)
    {
        Give(OutfitItemType.Outfit12);
        Give(ShoesItemType.Shoes16);
        EventManager.ChangeScreen!(ScreenType.DriverScreen);
        OpenInventory!();
        await stage.Step("an item is pointed at", 1.5);
        await StageFinger.Tap(Scene.Find<InventoryItemDisplay>()!.RectTransform.CanvasPosition);
        await stage.Step("and then the button", 1.5);
        await StageFinger.Tap(Scene.Find<InventoryItemSelectedPanel>()!.WearButton.RectTransform.CanvasPosition);
        await stage.Look();
        stage.Check(GetEquipedItem!(ItemType.OutfitTab).Instance is not null, "he wears it");
        stage.Check(EventManager.IsTutorialCompleted(TutorialType.InventoryInside), "the lesson is over");
    }

    /// <summary>A list of numbers, flung, pulled beyond its ends, and searched.</summary>
    [Stage("LongList")]
    static async Task LongList(Stage stage)
    {
        var content = new ScrollContent { ReferenceItem = Number, ItemSize = new(200, 120), Spacing = new(16, 16), FillContent = true };
        var place = Kit.Group("Content", Box.Fill).With(content);
        var list = new RecyclingScrollRect { Content = place.RectTransform, FocusSettings = new() { FocusOffset = 20 } };
        var window = Kit.Group("List", Box.Fill, place).With(new Mask(), list);
        stage.Show(Kit.Layer("Numbers", Sorting.Screen, Kit.MenuBackground(Theme.PopupBlue), Kit.Tray(Box.Fill.Strip(300, 1300, width: 900), window)));
        content.RefreshContent([.. Enumerable.Range(0, Many).Select(index => new ScrollItemData(index))]);
        await stage.Step("as it opens", 0.5);
        // Counts hidden views as well, as the measure for the later check that scrolling reuses
        // views and does not keep making new ones.
        var views = Scene.FindAll<ScrollItem>(includeInactive: true).Count;

        await stage.Step("pulled beyond its start", 0);
        await StageFinger.Drag(new(540, 900), new(540, 500));
        await Wait.Unscaled(0.5);
        // The comparison is exact, so the list has to settle on zero itself within the half
        // second, not merely near it.
        stage.Check(place.RectTransform.AnchoredPosition.Y == 0, "it runs back");

        await stage.Step("found in the middle", 0);
        list.StartFocus(Many / 2);
        await Wait.Unscaled(0.5);
        stage.Check(Scene.FindAll<ScrollItem>().Exists(item => item.Index == Many / 2), "what was looked for is in sight");
        stage.Check(Scene.FindAll<ScrollItem>(includeInactive: true).Count < 2 * views, "the views are used again");

        await stage.Step("flung to its end", 0);
        list.StartFocus(Many - 1);
        await Wait.Unscaled(0.5);
        // The push comes after the focus has had time to reach the last number, so all of it goes
        // against the end of the list.
        list.Velocity = new(0, 6000);
        await Wait.Unscaled(1.5);
        stage.Check(Scene.FindAll<ScrollItem>().Exists(item => item.Index == Many - 1), "the last one is still there");
    }

    /// <summary>
    /// Makes one view for the list, which calls this whenever it needs another. The label starts
    /// empty because a view has no number of its own and shows whichever index it is given.
    /// </summary>
    static ScrollItem Number()
    {
        var label = Kit.Label(Box.Fill, "", Theme.Number);
        return Kit.Solid(Box.Fill, Theme.Blue, corner: 30, lip: 8, label).SceneObject.Add(new ScrollItemDefault { Text = label });
    }

    /// <summary>
    /// Taking Enum lets one call mix kinds from several tabs. Each kind is given just before it is
    /// sought, so Find has an instance to return.
    /// </summary>
    static void Wear(params Enum[] kinds)
    {
        foreach (var kind in kinds)
        {
            Give(kind);
            EquipItem!(default, Find(kind));
        }
    }

    /// <summary>
    /// The tab comes from the kind's own definition, so callers name only the kind.
    /// </summary>
    static void Give(Enum kind) => AddItem!(GetBaseItemFromEnum!(kind)!.TabType, kind);

    /// <summary>
    /// Throws when there is no available instance of the kind, so call Give first.
    /// </summary>
    static BaseInventoryInstanceItem Find(Enum kind) => GetAvailableInstances!(kind)[0];
}
