/*
 * Builds what the player sees of the chests queued in ChestManager: a docked button, notices of
 * arrivals, a count badge, the popup for opening them and the layer on which claimed cards fly.
 * The methods lay out the pieces and hand them to components, which fill, show and hide them.
 * Count and OpenButtons are public, so that other screens can use the same pieces. PlaceOf finds
 * the docked tabs that the cards fly to, and Page lets a developer add chests and open the popup.
 */
using Hairpin.Game.ChestSystem;
using static Hairpin.Content.Kit;

namespace Hairpin.Content;

/// <summary>The chests that wait: their button on the driving screen, its popup, and the notices of those that come in.</summary>
static class WaitingChests
{
    [Docked(Dock.CarChests)]
    static SceneObject OpenButton()
    {
        var pile = Pile(Box.Fill, "chests/Customization_COMMON", "").Named("CarChests");
        var group = new CanvasGroup();
        var controller = new CustomizationChestOpenButton
        {
            button = pile.SceneObject.Require<QVButton>(),
            chestIcon = pile.Icon,
            chestCountText = pile.Amount,
            canvasGroup = group,
        };
        // Asks for a turn just while the button is visible, so that a hidden pile doesn't claim
        // attention.
        var attention = new Attention { Urge = Urge.Chest, Asks = () => controller.IsVisible };
        var wobble = new Restyle(() =>
        {
            // Without a turn the swing is 0, which sets the icon back to scale 1 and upright. A
            // swing of 1 gives a scale of 1.05 and a turn of 5; at -1 the scale is 1.05 again,
            // through Abs, but the turn goes the other way.
            var swing = attention.HasTurn ? Motion.Wave(0.6f) : 0;
            pile.Icon.Transform.LocalScale = new(1 + 0.05f * Math.Abs(swing));
            pile.Icon.Turned(5 * swing);
        });
        pile.SceneObject.With(group, controller, attention, wobble);
        // The layer lies above the HUD, and the kinds of customization chest are bound to this
        // icon, so those that fly in land on the pile.
        return Group("CarChestPlace", Box.Fill, pile, Layer("Flies", Sorting.Hud + 1).With(new UICurrencyPanel
        {
            Screen = ScreenType.Idle,
            Bindings = [.. CustomizationChestReward.Kinds.Select(type => new CurrencyUIBinding(type, pile.Icon.RectTransform))],
        }));
    }

    [Docked(Dock.News)]
    static SceneObject Arrivals()
    {
        // Notices start in this group, 260 below the dock, and end in the other, which is also the
        // place of the words.
        var from = Group("From", Box.Fill.Move(0, 260));
        var end = Group("End", Box.Fill);
        var words = new PassingWords { Place = end };
        return Group("Arrivals", Box.Fill, from, end)
            .With(words, new ChestDeliveryInfoSystem { animationInitialParent = from.RectTransform, animationEndParent = end, Words = words });
    }

    /// <summary>
    /// The pool and its object both carry the constant that ChestDeliveryInfoSystem owns, so the
    /// name can't drift apart between them.
    /// </summary>
    [Pool(ChestDeliveryInfoSystem.deliveryInfoPrefabName, 8)]
    static SceneObject ChestDeliveryInfo()
    {
        var picture = Icon(Box.Fill.LeftPart(150).Inset(0, -24), "chests/Customization_COMMON");
        var name = Label(Box.Fill.WithoutLeft(160), "", Theme.Title.Sized(56), Align.Left).InCapitals();
        // A passing notice mustn't take taps from what lies beneath it.
        var group = new CanvasGroup { BlocksRaycasts = false };
        return Group(ChestDeliveryInfoSystem.deliveryInfoPrefabName, Box.Fill, picture, name)
            .With(group, new ChestDeliveryInfoItem { chestImage = picture, chestNameLabel = name, canvasGroup = group });
    }

    /// <summary>The number of those that are still to be opened. 92 high.</summary>
    public static SceneObject Count(Box box)
    {
        const string chest = "chests/Customization_COMMON";
        // Two counters lie in one place, one for the exact number and one with a fixed text such
        // as "99+". Both start invisible, and ChestCountIndicator gets their groups to choose
        // between them.
        var (number, tooMany) = (Counter(Box.Fill, chest), Counter(Box.Fill, chest, $"{ChestCountIndicator.Max}+"));
        var (numberGroup, tooManyGroup) = (new CanvasGroup { Alpha = 0 }, new CanvasGroup { Alpha = 0 });
        return Group("Waiting", box, number.SceneObject.With(numberGroup), tooMany.SceneObject.With(tooManyGroup)).With(new ChestCountIndicator
        {
            chestCountLabel = number.Amount,
            chestIcons = [number.Icon, tooMany.Icon],
            chestCountIndicator = numberGroup,
            maxLabelIndicator = tooManyGroup,
        });
    }

    /// <summary>At the foot of a popup that shows waiting chests, the driver's or the car's.</summary>
    public static (KitButton One, KitButton All) OpenButtons() =>
    (
        Button(Box.Fill.BottomPart(310).TopPart(120).Inset(180, 0), "Shop/Open1", Theme.Blue),
        Button(Box.Fill.BottomPart(172).Inset(70, 0), "ChestScreen/OpenAll", Theme.Yellow)
    );

    [Screen(ScreenType.CustomizationChestPreOpen, IsPopup = true)]
    static SceneObject BeforeOpening()
    {
        var popup = Popup(940, 1130, "ChestScreen/Title");
        var sky = Shape(
            Box.Fill.TopPart(590), new Plate(44, Theme.Navy.Face, Theme.Edge), Shape(Box.Fill.Inset(Theme.Edge), new RaysShape(0.7f, 38)));
        var chest = Icon(Box.Fill.Inset(20).WithoutBottom(34), "chests/Customization_COMMON");
        var name = Label(Box.Fill.Inset(16, 0).WithoutBottom(8), "", Theme.Number.Sized(46)).InCapitals();
        var sign = Shape(Box.Fill.Spot(0.5f, 1, 340, 88).Move(0, -12), new SolidShape(Theme.Navy, Corner: 34, Lip: 8), name);
        var count = Label(Box.Fill.Spot(0, 1, 240, 130).Move(130, -90), "", Theme.Huge).Turned(6);
        var info = IconButton(Box.Fill.Spot(1, 0, 96, 96).Move(-68, 68), "info", Theme.Blue);
        // Set by the function given to Bubble, which calls it while it builds, so it is no longer
        // null when the popup's panel takes it below.
        CustomizationChestContentInfo odds = null!;
        var bubble = ChestOdds.Bubble(Box.Fill.Strip(148, 336).RightPart(450).Move(-18, 0), (group, lines) =>
            odds = new() { canvasGroup = group, infos = lines });
        sky.SceneObject.Holding(chest, sign, count, info, bubble);
        // The upper button spans 310 to 190 above the foot and the lower one the last 172, so 18
        // stay free between them.
        var (one, all) = OpenButtons();
        popup.Room.Holding(sky, one, all);
        return Kit.Screen("CarChests", Sorting.Popup, popup).With(new ScreenOpenSound(SoundType.PopupOpen), new CustomizationChestPreOpenPanel
        {
            openX1Button = one,
            openAllButton = all,
            openAllText = all.Label,
            infoButton = info,
            closeButton = popup.Close,
            chestIcon = chest,
            chestNameText = name,
            chestCountText = count,
            chestContentInfoPanel = odds,
            tierDisplayImages = [sky],
            nameImage = sign,
        });
    }

    /// <summary>Claimed cards fly over all screens, since their own closes meanwhile.</summary>
    [Resident(Home.Climb)]
    static SceneObject FlyingCards()
    {
        var layer = Layer("Flying cards", Sorting.Toast);
        // The targets are functions, so the docks needn't exist yet when this is built, and a tab
        // is looked up when a target is asked for.
        return layer.With(new ChestItemAnimationController
        {
            defaultCommonParent = layer,
            customizationTarget = () => PlaceOf(Dock.GarageTab),
            driverTarget = () => PlaceOf(Dock.DriverTab),
        });
    }

    [DevPage("Chests")]
    static IEnumerable<DevRow> Page()
    {
        // The row's count is a function too, so it reads the queue afresh whenever it is called.
        var queue = Container.Current.Resolve<ChestManager>();
        return
        [
            new("Waiting car chests", () => queue.GetChestCount(), [.. Enum.GetValues<ChestType>().Select(type =>
                new DevAction($"{type}", () => queue.AddChest(type, ChestDropType.debugger, manipulated: false, isRewarded: false)))]),
            new("Open them", null, new DevAction("Popup", () => EventManager.ChangeScreen?.Invoke(ScreenType.CustomizationChestPreOpen))),
        ];
    }

    /// <summary>
    /// Matches by name: the place must be called like the Dock member and sit directly under an
    /// object called "Docks", so one of the same name elsewhere is passed over. Renaming either
    /// breaks the match, and the result is null when nothing fits.
    /// </summary>
    static RectTransform? PlaceOf(Dock dock) =>
        Scene.FindAll<RectTransform>().Find(place => place.Name == $"{dock}" && place.SceneObject.Parent?.Name == "Docks");
}
