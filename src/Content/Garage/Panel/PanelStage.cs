/*
 * Tries out the garage's style panel without the garage around it. Panel prepares a car's tuning
 * and chest items, builds tabs and list under a small Host, then taps its way through and checks
 * the results. Host stands in for the garage screen: a tab finds it among its parents and reports
 * a click to it, and it marks the tabs and fills the list. PartNames and AllTabs check texts
 * instead, page by page and in every language.
 */
using static Hairpin.Content.Kit;

namespace Hairpin.Content;

/// <summary>The customisation panel alone, below the car that it dresses.</summary>
static class PanelStage
{
    /// <summary>
    /// Panel picks tabs by their place here: 0 is paint, 1 the wraps and 4 the spoilers. A change
    /// of order changes what its steps show.
    /// </summary>
    static readonly CustomizationType[] Tabs =
        [CustomizationType.BodyPaint, CustomizationType.Decal, CustomizationType.Rim, CustomizationType.Hood, CustomizationType.Spoiler];

    /// <summary>
    /// The state must be ready before the tabs are initialised, as they read dots and waiting
    /// prizes at that moment. The steps then build on each other: the wrap worn in one is what a
    /// later check expects to find.
    /// </summary>
    [Stage("CustomizationPanel")]
    static async Task Panel(Stage stage)
    {
        var modifications = stage.Get<ICarModificationProvider>();
        var levels = stage.Get<ILevelDatabaseProvider>();
        levels.SetCurrentLevelData(levels.GetLevelDataByID(2), levels.GetCurrentLevelData());
        var level = levels.GetCurrentLevelData()!;
        var steps = modifications.GetSelectedCarTuningItems(level).TuningItemList;
        // The spoiler's step is left open on purpose, so that one tab stays shut for the last step
        // of the stage.
        foreach (var step in steps.Where(step => step.Type != CustomizationType.Spoiler)) modifications.CompleteTuning(level, step);
        var look = modifications.GetCustomizationState(level);
        GiveFromChest(CustomizationType.Decal, "galaxy");
        GiveFromChest(CustomizationType.BodyPaint, "gold");
        // Owned before its tab is open: this is the prize that waits behind the spoiler tab. It
        // gets no notification, unlike the gifts above.
        look.UnlockItem(ItemOf(CustomizationType.Spoiler, "fins"));
        look.Save();

        var car = new CarVisual(level.CarType);
        var figure = Figure(Box.Fill.Strip(250, 700), car.Root, metres: 3.6f, middle: new(0, 0.75f, 0), angles: new(12, -140, 0));
        var row = Group("Tabs", Box.Fill.Strip(960, 136, width: 1032));
        var tabs = Tabs.Select((type, place) => CustomizationPanelTabButton.Template(Box.Fill.Column(place, Tabs.Length, 8), type)).ToList();
        row.Holding([.. tabs.Select(tab => (Piece)tab.SceneObject)]);
        var items = CustomizationPanelItemContent.Template(Box.Fill.Inset(20, 8).WithoutRight(-10));
        // The host must be a parent of the tabs, as each looks for its ICustomizaitonScreen there
        // when it is created. That is why it sits on the group around the row.
        var host = new Host { TabButtons = tabs, ItemContent = items };
        var screen = Layer("Screen", Sorting.Screen, MenuBackground(Theme.PopupBlue), ScreenTitle("STYLE"), figure,
            Group("Panel", Box.Fill, row, Solid(Box.Fill.Strip(1082, 800, width: 1032), Theme.Navy, corner: 44, lip: 12, items)).With(host));
        stage.Show(screen);
        car.Loader.LevelData = level;
        car.Loader.Initialize();

        // A slot for which this car has no step gets null, and its tab counts as open.
        foreach (var tab in tabs) tab.Initialize(steps.FirstOrDefault(step => step.Type == tab.CustomizationType));
        host.OnButtonClicked(tabs[0]);
        await stage.Step("paints", 2);
        host.OnButtonClicked(tabs[1]);
        await stage.Step("wraps, one of them new", 2);
        Tap("galaxy");
        await stage.Step("an owned item is worn", 2);
        stage.Check(look.IsEquipped(ItemOf(CustomizationType.Decal, "galaxy")), "an owned item is worn at a tap");
        // This wrap was not given above, so the tap tries it on and brings the hint that the next
        // check looks for on the screen.
        Tap("tartan");
        await stage.Step("a locked one is tried on", 0.5);
        stage.Check(InterfaceProbe.Texts().Contains(Localization.Translate("Garage/InChests")), "who tries it on hears where it is to be had");
        host.OnButtonClicked(tabs[4]);
        // Read from the car's state, not from the screen: trying on the locked wrap must not have
        // replaced the owned one for good.
        stage.Check(look.GetEquippedItem(CustomizationType.Decal)!.Key == "galaxy", "what was tried on goes back with the next tab");
        await stage.Step("a tab that tuning hasn't opened, and what waits behind it", 2);

        // Throws unless exactly one item of the slot has the key, so a renamed part shows up here
        // at once.
        CustomizationItemBase ItemOf(CustomizationType type, string key) => look.Catalogue.GetItemsByType(type).Single(item => item.Key == key);

        // Does what a chest does for the panel: the item is owned, its card is marked as new and
        // its tab gets a dot. The caller saves the look afterwards.
        void GiveFromChest(CustomizationType type, string key)
        {
            look.UnlockItem(ItemOf(type, key));
            look.SetNotification(ItemOf(type, key), true);
            EventManager.NotifyTab(type, level.LevelID, level.CarType);
        }

        // Looks among the cards that the list holds now, so the right tab must be open and the
        // item near enough to have a card.
        void Tap(string key) => items.GetAllInChildren<CustomizationItemButton>().Single(card => card.Item.Key == key).OnButtonClick();
    }

    /// <summary>Each name on a card of its part's size.</summary>
    [Stage("PartNames")]
    static async Task PartNames(Stage stage)
    {
        // Four columns of 14 lines make 56 names a page; the last page holds the rest.
        const int columns = 4, rows = 14;
        // Cars share many parts, so the same name would come up again and again without Distinct.
        var terms = CarCatalogue.Shared.Customizations.Cars.Values.SelectMany(car => car.Customizations).SelectMany(slot => slot.Items)
            .Select(item => item.NameTerm).Distinct();
        foreach (var page in terms.Chunk(columns * rows))
        {
            var place = Theme.InTheMiddle.Inset(24);
            var cards = page.Select((term, index) => (Piece)ItemCard(
                place.Line(index / columns, rows, 4).Column(index % columns, columns, 8).LeftPart(CustomizationItemButton.Size.X - 10),
                Tier.Common, "tuning", term));
            stage.Show(Layer("Names", Sorting.Screen, [MenuBackground(Theme.PopupBlue), .. cards]));
            await stage.Step($"{page[0]} and others", 0.2);
            await stage.ReadInEveryLanguage(0.1);
        }
    }

    /// <summary>No car has all the tabs, and of its own most lie out of sight: here they pass by.</summary>
    [Stage("GarageTabs")]
    static async Task AllTabs(Stage stage)
    {
        var (view, tabs, row, items) = GarageScreens.Style();
        items.SceneObject.Active = false;
        stage.Show(Layer("Garage", Sorting.Screen, MenuBackground(Theme.PopupBlue), AtBottom(view)).With(new UIScreen()));
        foreach (var five in tabs.Chunk(5))
        {
            // Centres the middle tab of each group: index 2 of a full five, index 1 if only two or
            // three are left at the end.
            row.GetInParents<ScrollRect>()!.CenterOn(five[five.Length / 2].RectTransform);
            await stage.Step($"{five[0].CustomizationType} and others", 0.2);
            await stage.ReadInEveryLanguage(0.1);
        }
    }

    /// <summary>
    /// The smallest screen that the tabs can work with. It sets the state of all tabs, so the
    /// former one is released, and raises the tab event before the new items are filled in, so that
    /// its listeners have run by the time the cards read the car's look.
    /// </summary>
    sealed class Host : Component, ICustomizaitonScreen
    {
        public required IReadOnlyList<CustomizationPanelTabButton> TabButtons { get; init; }
        public required CustomizationPanelItemContent ItemContent { get; init; }

        public void OnButtonClicked(CustomizationPanelTabButton tabButton)
        {
            foreach (var tab in TabButtons) tab.SetSelectedState(tab == tabButton);
            EventManager.OnGarageTabButtonClicked?.Invoke(tabButton.CustomizationType);
            ItemContent.FillContent(tabButton.CustomizationType, tabButton.ConnectedTuningItem);
        }
    }
}
