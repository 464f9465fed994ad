/*
 * Assembles the screen on which chests open: Landing makes the closed chest with its skip area,
 * sparks and flash, Rewards the scrolling grid of cards, and Screen puts both together with the
 * bolt counter, the car's sign and two announcements. Landing and Rewards return their controllers
 * beside their panels, because ChestScreenController needs both. OwnerSign looks up the current
 * car when it is enabled, and ReadsModels loads the chest's model ahead of time.
 */
using Hairpin.Game.ChestSystem;
using static Hairpin.Content.Kit;

namespace Hairpin.Content;

/// <summary>The screen on which chests of car parts burst open.</summary>
static class ChestScreen
{
    const float ChestMetres = 1.5f;

    /// <summary>The closed chest lands in the middle; open it stands above the cards.</summary>
    static readonly Box ClosedPlace = Box.Fill.Middle(900, 900).Move(0, -60).OnWide(Theme.Folded.Middle(900, 900).Move(0, 228));

    static readonly Box Shine = Box.Fill.Middle(1500, 1500).Move(0, -520).OnWide(Theme.Folded.Middle(1500, 1500).Move(0, -160));

    static readonly (Vector2, float) OpenPlace = (new(0, 388), 0.54f);

    [Screen(ScreenType.Chest, IsPopup = true)]
    static SceneObject Screen()
    {
        // Must exist before Rewards runs, which hands this very backdrop to its controller as
        // bgStrokeImage.
        var light = MenuBackground(Theme.PopupPurple);
        var (landing, animation) = Landing();
        var (cards, rewards) = Rewards(light);
        var bolts = Counter(Theme.TopBar.LeftPart(264), "bolts");
        bolts.Plus.Hidden();
        var source = Group("Source", Box.Fill.Middle(0, 0));
        var fly = new CurrencyFlyActionHandler { CurrencyType = RewardType.UpgradeCurrency, ScreenType = ScreenType.Idle };
        // The two announcements differ in words, duration and the method called at their end; with
        // the callbacks swapped, the wrong animation would be reported as done.
        var twice = Announcement("ChestScreen/Double", 1.3f, end => end.TriggerAnimationCompleted());
        var again = Announcement("ChestScreen/Again", 0.7f, end => end.StateChangeAnimationCompleted());
        return Kit.Screen(
            "Chest", Sorting.OverPopup, light, Rays(Shine, 0.5f), landing, cards, bolts,
            Owner(Theme.TopBar.Middle(430, 92)), WaitingChests.Count(Theme.TopBar.RightPart(208)), source.With(fly), twice, again)
            .With(new ChestScreenController
            {
                rewardPanel = rewards,
                animationPanel = animation,
                totalWrench = bolts.SceneObject.Add(new ChestScreenTotalWrenchIndicator
                {
                    totalWrenchLabel = bolts.Amount,
                    counter = bolts.SceneObject,
                }),
                currencyFlyActionHandler = fly,
                doubleChestTriggeredObject = twice,
                doubleChestStateObject = again,
            });
    }

    /// <summary>Reads the chests' models beside the frames, long before the first one opens.</summary>
    [Resident(Home.Climb)]
    static SceneObject Models() => new SceneObject("Chest models").With(new ReadsModels());

    static (SceneObject Panel, ChestAnimationPanelController Controller) Landing()
    {
        var figure = new ChestFigure();
        var chest = Figure(
            Box.Fill, new SceneObject("Chest").With(figure), ChestMetres, middle: new(0, 0.42f, 0), angles: new(12, 205, 0));
        // A group without size at the centre of the closed chest's place, so that the burst starts
        // where the chest landed; the controller plays it through OnAnimationComplete.
        var sparks = Group("Sparks", ClosedPlace.Middle(0, 0));
        var burst = new SparkBurst();
        var skip = new Button();
        // The flash covers the whole panel and comes last in it, so it must not catch the taps
        // meant for the skip button beneath.
        var flash = Group("Flash", Box.Fill).Add(new Backdrop { RaycastTarget = false });
        var group = new CanvasGroup();
        var controller = new ChestAnimationPanelController
        {
            canvasGroup = group,
            chest = chest.RectTransform,
            figure = figure,
            flash = flash,
            openPlace = OpenPlace,
            skipButton = skip,
            OnAnimationComplete = () => burst.Play(),
        };
        // A button needs a graphic that can be hit. This image is invisible at alpha 0 but still a
        // raycast target, so a tap anywhere on the panel can skip.
        var anywhere = Group("Skip", Box.Fill).With(new Image { Alpha = 0, RaycastTarget = true }, skip);
        var panel = Group("Landing", Box.Fill, anywhere, Group("Place", ClosedPlace, chest), sparks.With(burst), flash);
        return (panel.With(group, controller), controller);
    }

    static (SceneObject Panel, ChestRewardPanelController Controller) Rewards(Backdrop light)
    {
        var ribbon = Box.Fill.Spot(0.5f, 0, 400, 118);
        var title = Ribbon(ribbon.Move(0, 196).OnWide(ribbon.Move(0, 940)), "ChestScreen/Title", Theme.Navy, widest: 820);
        // Three cells of 312 take 936 across, before any spacing. The window below is 1036 high,
        // which is two rows of 440 and part of a third, so with more than six cards the list has
        // to scroll.
        var grid = new GridLayout { CellSize = new(312, 440), Columns = 3, CentersRows = true, Widens = true };
        var content = Group("Content", Box.Fill.TopPart(0)).With(grid);
        // The content begins with a height of 0; with its pivot at the top edge it grows
        // downwards, and the first row stays put.
        content.RectTransform.PivotAt(0.5f, 1);
        var list = new ScrollRect { Content = content.RectTransform, Vertical = true, CentersOnWide = true };
        var mask = new Mask();
        var window = Group("Cards", Box.Fill.Strip(686, 1036).OnWide(Theme.Rest(0).Inset(0, 170)), content).With(mask, list);
        var collect = Button(Theme.BottomBar.Inset(140, -8), "Generic/Collect", Theme.Yellow).LeadingBothWays();
        var group = new CanvasGroup();
        var controller = new ChestRewardPanelController
        {
            canvasGroup = group,
            claimButton = collect,
            buttonLabel = collect.Label,
            headerText = title.Title,
            bgStrokeImage = light,
            scrollRect = list,
            mask = mask,
            rewardLayoutGroup = grid,
        };
        return (Group("Rewards", Box.Fill, AtTop(title), window, collect).With(group, controller), controller);
    }

    /// <summary>The car that gets the parts.</summary>
    static SceneObject Owner(Box box)
    {
        var picture = Icon(Box.Fill.LeftPart(150).Move(10, -2), "garage");
        var name = Label(Box.Fill.WithoutLeft(160).WithoutRight(20), "", Theme.Number.Sized(40));
        return Well(box, picture, name).SceneObject.With(new OwnerSign { Picture = picture, CarName = name });
    }

    static SceneObject Announcement(string term, float seconds, Action<DoubleChestTriggerController> ended) =>
        Group("Announcement", Box.Fill, Label(Box.Fill.Middle(1000, 220), term, Theme.Huge.Sized(130).In(Theme.Yellow.Top, Theme.Yellow.Bottom)).InCapitals())
            .With(new DoubleChestTriggerController { Seconds = seconds, Ended = ended });

    sealed class OwnerSign : Component
    {
        [Inject] ICarModificationProvider _cars = null!;

        public required Image Picture { get; init; }
        public required Text CarName { get; init; }

        protected override void Enabled()
        {
            // Read anew whenever the sign is enabled, so a change of car is picked up. With no
            // picture of the car the present one stays, at first the garage icon; with no level
            // data the name is empty.
            Picture.Sprite = _cars.GetOwnSidePicture() ?? Picture.Sprite;
            CarName.Value = _cars.GetCurrentLevelData()?.CarName ?? "";
        }
    }

    sealed class ReadsModels : Component
    {
        /// <summary>
        /// Forget leaves the task unawaited, so the start isn't held up while the model is read,
        /// and the result isn't kept here.
        /// </summary>
        protected override void Started() => Wait.Background(() => Model.Load(ChestFigure.Path), Lifetime).Forget();
    }
}
