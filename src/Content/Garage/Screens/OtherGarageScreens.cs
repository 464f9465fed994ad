using static Hairpin.Content.Kit;

namespace Hairpin.Content;

/// <summary>The garage's screens that no road leads to: that of the customers, the list of garages, and the welcome.</summary>
static class OtherGarageScreens
{
    /// <summary>Tabs and items over the garage, and nothing else.</summary>
    public static SceneObject Plain()
    {
        var (view, tabs, row, items) = GarageScreens.Style();
        return Layer("PlainGarage", Sorting.Hud, AtBottom(view))
            .With(new UIScreen(), new GarageScreenController { TabButtons = tabs, TabButtonsContent = row, ItemContent = items });
    }

    /// <summary>A customer's car with its rating. It may be driven as soon as it is unlocked.</summary>
    public static SceneObject Customer()
    {
        var title = ScreenTitle("Garage/Customers", y: 130);
        var (tier, tierPlate) = GarageScreens.TierSign(GarageScreens.Signs.LeftPart(250));
        var rating = Counter(GarageScreens.Signs.WithoutLeft(280).LeftPart(230), "star");
        var tuning = Counter(GarageScreens.Signs.WithoutLeft(536).LeftPart(230), "tuning");
        var (locked, lockedText) = GarageScreens.LockedInfo(Box.Fill.Strip(14, 324));
        var stats = GarageScreens.Stats(
            Box.Fill.Strip(14, 324),
            ("power", "Garage/Acceleration", Theme.Income),
            ("boost", "Garage/TopSpeed", Theme.Power),
            ("stamina", "Generic/Stamina", Theme.Stamina));
        var panel = BottomPanel(Theme.Hud.Strip(1316, 400), "Generic/Car", "garage");
        panel.Room.Holding(stats.Rows, locked);
        var (view, tabs, row, items) = GarageScreens.Style();
        var (ways, views) = GarageScreens.Views(panel.SceneObject, view, tabs, locked);

        var drive = Button(Theme.BottomBar.WithoutLeft(172), "Garage/Drive", Theme.Yellow, "flag_end").Named("DriveOff").LeadingBothWays();
        var unlock = Button(Theme.BottomBar, "Garage/Unlock", Theme.Yellow, "lock").Named("Unlock").Hidden();
        var action = new GarageDriveButton_B { Button = drive };
        var controller = new GarageScreenController_Customer
        {
            TabButtons = tabs,
            TabButtonsContent = row,
            ItemContent = items,
            CarTierText = tier,
            TierImages = [tierPlate],
            CarRatingText = rating.Amount,
            TuningProgressText = tuning.Amount,
            Acceleration = stats.First,
            TopSpeed = stats.Second,
            Stamina = stats.Third,
            LockedCarInfo = locked,
            LockedCarInfoText = lockedText,
            UnlockedCarInfo = stats.Rows,
            DriveButton = drive,
            UnlockButton = unlock,
            DriveButtonAction = action,
            GarageUIStateApplier = GarageScreens.UnlockView(unlock, drive, ways),
        };
        return Layer("CustomerGarage", Sorting.Hud, AtTop(title, tierPlate, rating, tuning), AtBottom(panel, view, drive, unlock, ways))
            .With(new UIScreen(), controller.GarageUIStateApplier, action, views, controller);
    }

    /// <summary>The button that opens the list of garages, with the list above it.</summary>
    public static (SceneObject Both, GaragesButton Button) GarageList(Box box)
    {
        var place = Group("Garages", Box.Fill.BottomPart(520).Move(0, -150)).With(new VerticalLayout { Spacing = 12 });
        var list = new GarageChangeButtonsController
        {
            ButtonsParent = place,
            CustomerGarageJoinButton = () =>
            {
                var (button, face, group) = ListButton("Garage/Customers");
                return button.SceneObject.With(group).Add(new CustomerGarageJoinButton
                {
                    Button = button,
                    Face = face,
                    CanvasGroup = group,
                    ActiveSprite = Open,
                    InactiveSprite = Here,
                });
            },
            GarageChangeButton = () =>
            {
                var (button, face, group) = ListButton("");
                return button.SceneObject.With(group).Add(new GarageChangeButton
                {
                    Button = button,
                    Face = face,
                    CanvasGroup = group,
                    ActiveSprite = Open,
                    InactiveSprite = Here,
                    LabelText = face.GetInChildren<Text>()!,
                });
            },
        };
        var toggle = Button(Box.Fill.BottomPart(132), "Garage/Garages", Theme.Purple, "garage").Named("Garages");
        var arrow = Icon(Box.Fill.Spot(1, 0, 60, 60).Move(-2, 2), "up2").Hidden();
        toggle.SceneObject.Holding(arrow);
        var visible = new CanvasGroup();
        var garages = new GaragesButton { Button = toggle, GarageChangeButtonsController = list, CanvasGroup = visible, OpenArrow = arrow.SceneObject };
        var both = Group("GarageList", box, place, toggle.SceneObject.With(visible)).With(list, garages);
        LetDragsThrough(both);
        return (both, garages);
    }

    /// <summary>A quest that leads to the garage for the first time has it greet the player, as soon as he is there.</summary>
    [Resident(Home.Managers)]
    static SceneObject Greeter() => new SceneObject("Greeter").With(new GarageGreeter { Build = Welcome });

    /// <summary>Shown once, with the first garage.</summary>
    public static SceneObject Welcome()
    {
        var popup = Popup(Box.Fill.Middle(960, 860), "Garage/WelcomeTitle", pays: true);
        popup.Close.Hidden();
        var claim = GotIt(Box.Fill.BottomPart(164).Inset(60, 0)).Named("Claim");
        popup.Room.Holding(
            Icon(Box.Fill.TopPart(260), "garage"), Paragraph(Box.Fill.WithoutTop(280).WithoutBottom(190), "Garage/Welcome", Theme.Price), claim);
        return Screen(new GarageWelcomeScreenController { ClaimButton = claim }, "GarageWelcome", Sorting.Popup, popup);
    }

    static readonly Plate Open = new(Theme.Round, Theme.BrightBlue.Face, Theme.Edge);
    static readonly Plate Here = new(Theme.Round, Theme.Grey.Face, Theme.Edge);

    static (QVButton Button, Image Face, CanvasGroup Group) ListButton(string words)
    {
        var label = Label(Box.Fill.Inset(24, 0), words, Theme.Price);
        var face = Shape(Box.Fill.TopPart(104), Open, label);
        face.RaycastTarget = true;
        var button = face.SceneObject.Add(new QVButton());
        LetDragsThrough(face.SceneObject);
        return (button, face, new CanvasGroup());
    }

    static void LetDragsThrough(SceneObject part)
    {
        foreach (var member in part.Tree()) member.Layer = GarageInputManager.OpenLayer;
    }
}
