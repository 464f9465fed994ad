using static Hairpin.Content.Kit;

namespace Hairpin.Content;

/// <summary>The screens over the garage. The main one has two views: the cars, and the parts of the one on show.</summary>
static class GarageScreens
{
    const float PanelTop = 1070;

    /// <summary>How far the arrows make room for the car beside a tall page.</summary>
    const float BesideTheCar = 200;

    static readonly Box Panel = Theme.Hud.Strip(PanelTop, 646);
    static readonly Box Foot = Theme.BottomBar;

    /// <summary>The car's tier and counters, below its name.</summary>
    public static readonly Box Signs = Box.Fill.Inset(60, 0).Strip(258, 84);

    /// <summary>
    /// The slots that the tuning of any car opens, in the order in which players meet them; but paint comes first, because the garage opens
    /// with the first tab, and paint shows the whole car from its best side.
    /// </summary>
    static readonly Lazy<IReadOnlyList<CustomizationType>> Slots = new(() =>
    [
        .. CarModel.Types.SelectMany(type => CarCatalogue.Shared.Tunings.GetCarTuning(type)?.Tunings ?? [])
            .SelectMany(variant => variant.TuningItemList).Where(step => !step.SingleModify).Select(step => step.Type).Distinct()
            .OrderBy(type => type != CustomizationType.BodyPaint),
    ]);

    [Screen(ScreenType.Garage)]
    public static SceneObject Garage() => Build();

    /// <summary>No road leads to a garage that must be unlocked; its buttons belong to whoever offers them.</summary>
    public static SceneObject Build(QVButton? nextGarage = null, QVButton? customerGarage = null)
    {
        var title = ScreenTitle("", y: 130);
        var (tier, tierPlate) = TierSign(Signs.LeftPart(210));
        var keys = Counter(Signs.WithoutLeft(240).LeftPart(230), "keys");
        var tuning = Counter(Signs.WithoutLeft(496).LeftPart(230), "tuning");
        var hill = Counter(Signs.WithoutLeft(752).LeftPart(230), "flag_end");
        var tick = Tick(Box.Fill.Middle(64, 64));
        hill.Icon.SceneObject.Holding(tick);
        var sides = Box.Fill.Inset(28, 0).Strip(640, 140);
        var previous = IconButton(sides.LeftPart(116), "left", Theme.Blue).Named("Previous");
        var next = IconButton(sides.RightPart(116), "right", Theme.Blue).Named("Next");

        var lockPanel = LockPanel();
        var (locked, lockedText) = LockedInfo(Box.Fill.TopPart(324));
        var stats = Stats(
            Box.Fill.TopPart(324),
            ("stamina", "Generic/Stamina", Theme.Stamina),
            ("power", "Generic/Power", Theme.Power),
            ("income", "Generic/Income", Theme.Income));
        CarTierPart[] cars = [.. Enumerable.Range(0, LevelDatabaseSO.CarsOnTheRoad).Select(_ => CarTierPart.Template(Box.Fill.LeftPart(232)))];
        var row = List(Box.Fill.BottomPart(262).Inset(-14, 0), horizontal: true, 14, [.. cars.Select(car => (Piece)car)]);
        var panel = BottomPanel(Panel, "", "mountain");
        panel.Room.Holding(stats.Rows, locked, row);
        var carsView = Group("Cars", Box.Fill, panel);

        var (styleView, tabs, tabRow, items) = Style();
        var (ways, views) = Views(carsView, styleView, tabs, lockPanel);
        var drive = Button(Foot.WithoutLeft(172), "Garage/Drive", Theme.Yellow, "flag_end").Named("DriveOff").LeadingBothWays();
        var unlock = Button(Foot, "Garage/Unlock", Theme.Yellow, "lock").Named("Unlock").Hidden();
        var action = new GarageDriveButton_B { Button = drive };

        var controller = new GarageScreenController_B
        {
            TabButtons = tabs,
            TabButtonsContent = tabRow,
            ItemContent = items,
            GarageNameText = panel.Title,
            CarNameText = title.Title,
            CarTierText = tier,
            TierImages = [tierPlate],
            KeyCountText = keys.Amount,
            TuningProgressText = tuning.Amount,
            HillText = hill.Amount,
            HillSign = hill.SceneObject,
            HillFlag = hill.Icon,
            HillTick = tick,
            Stamina = stats.First,
            TopSpeed = stats.Second,
            Income = stats.Third,
            LockPanel = lockPanel,
            LockedCarInfo = locked,
            LockedCarInfoText = lockedText,
            UnlockedCarInfo = stats.Rows,
            CarTierParts = cars,
            CarRow = row,
            NextCarButton = next,
            PreviousCarButton = previous,
            DriveButton = drive,
            DriveText = drive.Label,
            UnlockButton = unlock,
            GarageUnlockButton = nextGarage,
            CustomerGarageUnlockButton = customerGarage,
            DriveButtonAction = action,
            GarageUIStateApplier = UnlockView(unlock, drive, ways, previous, next),
        };
        return Layer(
            "Garage",
            Sorting.Hud,
            AtTop(Balances.Row(Balances.Money(), Balances.Gold()), title, tierPlate, keys, tuning, hill),
            Group(
                "Beside the panel",
                Box.Fill.OnWide(Box.Fill.WithoutRight(Canvas.TallPage.X)),
                Side(-BesideTheCar, previous),
                Side(BesideTheCar, next),
                lockPanel),
            AtBottom(carsView, styleView, drive, unlock, ways))
            .With(new UIScreen(), controller.GarageUIStateApplier, action, views, controller);
    }

    /// <summary>The button at the foot that leads to the parts, and back to the cars.</summary>
    public static (SceneObject Ways, GarageViews Views) Views(
        SceneObject cars, SceneObject parts, IReadOnlyList<CustomizationPanelTabButton> tabs, SceneObject lockPanel)
    {
        var toParts = IconButton(Box.Fill, "tuning", Theme.Purple, "Garage/Style").Named("Style");
        var news = Dot();
        toParts.SceneObject.Holding(news);
        var toCars = IconButton(Box.Fill, "garage", Theme.Purple, "Garage/Cars").Named("Cars");
        toCars.LeadsBack = true;
        return (Group("Ways", Foot.LeftPart(152), toParts, toCars), new()
        {
            Cars = cars.Add(new CanvasGroup()),
            Parts = parts.Add(new CanvasGroup()),
            ToCars = toCars,
            ToParts = toParts,
            LockPanel = lockPanel,
            Tabs = tabs,
            News = news.SceneObject,
        });
    }

    /// <summary>Hangs on the cover of a locked car.</summary>
    public static SceneObject LockPanel() => Group("LockPanel", Box.Fill.Middle(190, 190).Move(0, -200), Icon(Box.Fill, "lock"));

    /// <summary>A plate in the colour of the car's tier.</summary>
    public static (Text Words, Image Plate) TierSign(Box box)
    {
        var words = Label(Box.Fill.Inset(14, 0), "", Theme.Price);
        var plate = Shape(box.Inset(0, 4), new Plate(Theme.Round, Color.White, Theme.Edge), words).Named("Tier");
        return (words, plate);
    }

    public static (SceneObject Info, Text Words) LockedInfo(Box box)
    {
        var words = Paragraph(Box.Fill.Inset(60, 20), "", Theme.Button);
        return (Group("LockedCarInfo", box, Well(Box.Fill.Inset(0, 24), words)), words);
    }

    public static (SceneObject Rows, StatRow First, StatRow Second, StatRow Third) Stats(
        Box box, params ReadOnlySpan<(string Icon, string Name, Paint Paint)> kinds)
    {
        var rows = Group("UnlockedCarInfo", box);
        List<StatRow> stats = [];
        foreach (var (icon, name, paint) in kinds)
        {
            var line = StatLine(Box.Fill.TopPart(100).Move(0, 108 * stats.Count), icon, name, paint);
            var progress = Label(Box.Fill.WithoutLeft(92).Down(0, 0.5f).Across(0.38f, 0.62f), "", Theme.Small.In(Theme.Light.Lip));
            rows.Holding(line.SceneObject.Holding(progress));
            stats.Add(new(line.Label, progress, line.Fill));
        }
        return (rows, stats[0], stats[1], stats[2]);
    }

    /// <summary>Tabs, and below them the items of the chosen one.</summary>
    public static (SceneObject View, CustomizationPanelTabButton[] Tabs, RectTransform TabRow, CustomizationPanelItemContent Items) Style()
    {
        CustomizationPanelTabButton[] tabs = [.. Slots.Value.Select(type => CustomizationPanelTabButton.Template(Box.Fill.LeftPart(0), type))];
        foreach (var tab in tabs) tab.SceneObject.Add(new TextFitter { Text = tab.Button.Label, Padding = 32, Min = 168 });
        var row = List(Box.Fill.Inset(24, 0).Strip(PanelTop - 126, 136), horizontal: true, 6, [.. tabs.Select(tab => (Piece)tab)]);
        var items = CustomizationPanelItemContent.Template(Box.Fill.Inset(20, 16).WithoutBottom(6));
        var view = Group("Style", Box.Fill, Solid(Panel, Theme.Navy, corner: 48, lip: 12, items), row);
        return (view, tabs, row.Content, items);
    }

    /// <summary>A car that is to be unlocked leaves no other choice.</summary>
    public static GarageUIStateApplier UnlockView(KitButton unlock, params ReadOnlySpan<Piece> others)
    {
        List<SceneObject> hidden = [];
        foreach (var other in others) hidden.Add(other.SceneObject!);
        return new()
        {
            NoneView = new(hidden, [unlock.SceneObject]),
            Patches = [new(GarageUIStateKeys.NextLevel, new([unlock.SceneObject], hidden))],
        };
    }
}
