/*
 * Builds the driver's screen, the foot tab that opens it, its info popup and the lessons that lead
 * there. The tab stays locked until its lesson is reached or the feature is unlocked, and the same
 * test rules its red dot and the early reading of the figure's models. On the screen, slots, item
 * list and panels are made first and then both placed and handed to the components that steer
 * them, so these work on the very objects that are shown. Clothes reach the figure through the
 * inventory hub, not through the screen.
 */
using static Hairpin.Content.Kit;
using static Hairpin.Game.TutorialActionType;

namespace Hairpin.Content;

/// <summary>The screen on which the driver is dressed, and the tab that leads there.</summary>
static class DriverScreen
{
    /// <summary>The screen teaches it by itself: see <see cref="TutorialOverlay"/>.</summary>
    [Lesson]
    static TutorialDataSO FirstClothes() => Lessons.Lesson(TutorialType.InventoryInside);

    [Lesson]
    static TutorialDataSO FirstChest() => Lessons.Lesson(TutorialType.InventoryChestOpenButton, ("DriverChest1", HighlightWithGuide));

    [Lesson]
    static TutorialDataSO WayToTheDriver() => Lessons.Lesson(TutorialType.InventoryButtonForce, ("Driver1", HighlightWithGuide));

    [Lesson]
    static TutorialDataSO Hats() => Lessons.Lesson(TutorialType.HatButtonForce, ("Hats1", HighlightWithGuide)) with { PassedByCar = 9 };

    [Docked(Dock.DriverTab)]
    static SceneObject OpenButton()
    {
        var dot = QuietDot();
        var features = Container.Current.Resolve<IFeatureDataProvider>();
        var lesson = new DriverButtonTutorial { TutorialType = TutorialType.InventoryButtonForce };
        // The lesson counts too, so that the tab is open when the player is taught to press it,
        // even before the feature says so. It must be the same lesson object that teaches the tab
        // below.
        bool IsOpen() => lesson.IsReached || features.IsFeatureUnlocked(FeatureType.DriverButton);
        var tab = FootTab(Box.Fill, "faces/Driver", "Driver/Title").LockedUntil(IsOpen, UnlockType.Driver);
        tab.TaughtBy(lesson).TaughtBy(new HatButtonTutorial { TutorialType = TutorialType.HatButtonForce });
        tab.SceneObject.Holding(dot);

        // A locked tab has no red dot.
        dot.SceneObject.Add(new Restyle(() => dot.IsEnabled = IsOpen()));
        // Gets the function and not its present value, because the tab may open much later than it
        // is built.
        return tab.SceneObject.With(
            new InventoryOpenButton { OpenButton = tab, NotifObject = dot.SceneObject }, new ReadsModelsAhead(IsOpen));
    }

    [Screen(ScreenType.DriverScreen)]
    static SceneObject Screen()
    {
        var back = BackButton();
        var name = Field(Theme.BottomBar.WithoutLeft(190).Inset(0, 14), "Driver/YourName", maxLength: 16);
        var (figure, sides) = (Theme.Folded.Strip(250, 720, width: 640), Theme.Folded.Strip(280, 780).Inset(36, 0));
        Box PlaceOf(ItemType tab) => ((int)tab < 3 ? sides.LeftPart(200) : sides.RightPart(200)).Line((int)tab % 3, 3, 24);
        // Made into an array at once, because it is read twice: for the manager and for the
        // screen's children. A lazy query would build a second set, and the manager would steer
        // slots that nobody sees.
        SceneObject[] slots = [.. Enum.GetValues<ItemType>().Select(tab => EquipedItemDisplay.Template(PlaceOf(tab), tab))];
        var profit = Label(Box.Fill.WithoutRight(112).WithoutLeft(14), "", Theme.Number.Sized(38)).AfterIcon("income", scale: 1.7f);
        var info = IconButton(Box.Fill.Spot(1, 0.5f, 84, 84).Move(-50, 0), "info", Theme.Purple);
        var worn = Well(Theme.Folded.Strip(964, 96, width: 556), profit, info).SceneObject.With(new EquipedItemsManager
        {
            EquipedItemDisplays = [.. slots.Select(slot => slot.Require<EquipedItemDisplay>())],
            Profit = profit,
            InfoPanelButton = info,
        });
        var items = InventoryPanel.Template(Box.Fill.Strip(1084, 630).Inset(24, 0).OnWide(Theme.Rest(0)));
        // Kept in a variable because the tutorial overlay needs the component of the panel that is
        // on the screen.
        var selected = InventoryItemSelectedPanel.Template();
        return Kit.Screen(
            "Driver", Sorting.Screen,
            [
                MenuBackground(Theme.PopupPurple), Rays(figure.Middle(980, 980), 0.5f),
                ScreenTitle("Driver/Title", y: 104, Theme.Blue),
                DressedDriver(figure), .. slots, worn,
                items,
                back, name.SceneObject.With(new PlayerNameManager { NameInputField = name }),
                DriverUpgradeScreenController.Template(Theme.Folded.Strip(92, 140).RightPart(188).Move(-24, 0)),
                selected, ForgePanel.Template(), ForgeItemInfoPanel.Template(), ItemUpgradePanel.Template(),
                EquipedItemsAttributesInfoPanel.Template(), ForgedItemHighlightPanel.Template(), CharacterNameChangePanel.Template(),
                LockedTabInfoPanel.Template(),
                TutorialOverlay.Template(items, selected.Require<InventoryItemSelectedPanel>()),
            ])
            .With(new InventoryScreenController { CloseButton = back });
    }

    /// <summary>What the driver's things are good for.</summary>
    [Screen(ScreenType.DriverMetaInfo, IsPopup = true)]
    static SceneObject Info() => Explanation(
        "DriverInfo", "Driver/Title", Theme.PopupPurple,
        ("income", "Driver/PaysMore"), ("power", "Driver/DrivesFaster"), ("sparkles", "Driver/PerksFire"));

    /// <summary>The driver in what he wears; a finger turns him, and he cheers about new clothes.</summary>
    static SceneObject DressedDriver(Box box)
    {
        // Motion and equipment work on the same joints, so the clothes move with the body.
        var joints = new FigureJoints("Driver");
        var motion = new FigureMotion(joints);
        joints.SceneObject.With(motion, new CharacterEquipmentManager(joints));
        // A finger turns this outer object, which leaves the joints inside to the figure's own
        // motion.
        var turned = new SceneObject("Turned");
        turned.Add(joints.SceneObject);
        var figure = Figure(box, turned, metres: 2.25f, middle: new(0, 0.93f, 0), angles: new(5, 180, 0));
        return figure.SceneObject.With(new CharacterRotator { Character = turned.Transform }, new CheersAboutClothes(motion));
    }

    /// <summary>So that the screen opens at once when the player may go there.</summary>
    sealed class ReadsModelsAhead(Func<bool> isOpen) : Component
    {
        protected override void Started() => Read().Forget();

        async Task Read()
        {
            // Reading waits for the tab to open, so a player who can't go there yet doesn't pay
            // for the models. Both waits get the component's lifetime, so they end with it.
            await Wait.Until(isOpen, Lifetime);
            await FigureJoints.ReadAhead(Lifetime);
        }
    }

    sealed class CheersAboutClothes(FigureMotion figure) : Component
    {
        /// <summary>
        /// He cheers at each update of the worn items, whichever tab it is about; the arguments are
        /// there only to fit the event.
        /// </summary>
        protected override void Listen(Wires wires) => wires.On(ref InventoryEventManager.UpdateEquipedItemsAreaDisplay, OnDressed);

        void OnDressed(ItemType tab, BaseInventoryInstanceItem item, BaseInventoryItem definition) => figure.Cheer();
    }
}
