using static Hairpin.Content.Kit;

namespace Hairpin.Content;

/// <summary>The screen over the drive. Between the hill bar and the speed, the view stays free for the car.</summary>
static class IdleScreen
{
    const float FootHeight = 168;

    [Screen(ScreenType.Idle)]
    static SceneObject Idle()
    {
        var (counters, flies) = Counters();
        var tuningDot = Dot();
        var foot = Foot(tuningDot);
        var lower = Group("Lower", Box.Fill, DriveControls(), UpgradePanel.Build(new(32, 1382, 1016, 334)), TuningPanel.Build(), foot);
        var hillBar = HillBar.Build(new(32, 136, 1016, 138));
        var upper = Group(
            "Upper",
            Box.Fill,
            hillBar,
            counters,
            Opener(new(956, 30, 92, 96), "settings", null, ScreenType.Settings),
            Opener(new(920, 318, 128, 132), "map", "Hud/Map", ScreenType.ProgressMap),
            UpgradePanel.Boost(new(28, 318, 250, 116)));
        upper.Add(new TelemetryAbController { TelemetryProgress = hillBar });
        return Layer("Idle", Sorting.Hud, Hint(), AtTop(upper), AtBottom(lower), MilestoneGain(), flies)
            .With(new UIScreen(), new BottomPanelController(), new IdleScreenButtonDetector(), new IdleScreenController_B
            {
                Lower = lower.RectTransform,
                Foot = foot,
                FootHeight = FootHeight,
                TuningButtonNotification = tuningDot.SceneObject,
            });
    }

    static (SceneObject Counters, SceneObject Flies) Counters()
    {
        var money = Counter(Box.Fill.LeftPart(290), "money");
        var gold = Counter(Box.Fill.LeftPart(226), "gold");
        var bolts = Counter(Box.Fill.LeftPart(200), "bolts");
        var keys = Counter(Box.Fill.LeftPart(190), "keys").Hidden();
        var row = Group(
            "Counters",
            Theme.TopBar.Move(-4, 0),
            money.SceneObject.With(new SoftCurrencyIndicator { CurrencyText = money.Amount }),
            gold.SceneObject.With(new HardCurrencyIndicator { CurrencyText = gold.Amount }),
            bolts.SceneObject.With(new UpgradeCurrencyIndicator { CurrencyText = bolts.Amount }),
            keys.SceneObject.With(new KeyCurrencyIndicator { CurrencyText = keys.Amount }));
        row.With(new HorizontalLayout { Spacing = 2 }, new CurrencyIndicatorsHolder
        {
            HardCurrencyIndicator = gold.SceneObject,
            UpgradeCurrencyIndicator = bolts.SceneObject,
            KeyCurrencyIndicator = keys.SceneObject,
        });

        static CurrencyUIContext Binding(RewardType type, CounterView counter) => new(type, counter.Icon.RectTransform, counter.Amount);
        var source = Group("Source", Box.Around(540, 860, 0, 0))
            .With(new IdleScreenCurrencyController(), new CurrencyFlyActionHandler
            {
                CurrencyType = RewardType.Money,
                ScreenType = ScreenType.Idle,
            });
        var flies = Group("Flies", Box.Fill, source).With(new UICurrencyPanel
        {
            Screen = ScreenType.Idle,
            Bindings =
            [
                Binding(RewardType.Money, money),
                Binding(RewardType.Gold, gold),
                Binding(RewardType.UpgradeCurrency, bolts),
                Binding(RewardType.TuningKey, keys),
            ],
        });
        return (row, flies);
    }

    /// <summary>Gauges and drive modes. They belong to the upgrade panel: the tuning panel needs their room.</summary>
    static SceneObject DriveControls()
    {
        var (drive, front, all) = ModeButton(
            new(776, 1152, 128, 126), "WheelDrive", new("drive_2", "Hud/FrontDrive"), new("drive_4", "Hud/AllWheelDrive"));
        var (reverse, forwards, backwards) = ModeButton(
            new(920, 1152, 128, 126), "Reverse", new("reverse", "Hud/Reverse"), new("reverse", "Hud/Reverse"));
        var nudge = Dot().Hidden();
        return Group(
            "Drive",
            Box.Fill,
            Gauges.Speed(new(24, 1150, 380, 120)),
            Gauges.Rating(new(602, 1138, 150, 56)),
            Gauges.Distance(new(456, 1206, 296, 64)),
            drive.SceneObject.With(new WheelDriveToggle { Button = drive, FrontWheelDriveObject = front, AllWheelDriveObject = all }),
            reverse.SceneObject.Holding(nudge).With(new ReverseButton
            {
                Button = reverse,
                ForwardDriveObject = forwards,
                ReverseDriveObject = backwards,
                HighlightObject = nudge.SceneObject,
            }),
            Gauges.Stamina(new(76, 1290, 972, 62)))
            .With(new CanvasGroup(), new MiniPanel { PanelType = PanelType.Upgrade });
    }

    /// <summary>A tool with two faces. It looks chosen while the second one is shown.</summary>
    static (KitButton Button, SceneObject Off, SceneObject On) ModeButton(Box box, string name, ModeFace off, ModeFace on)
    {
        var button = IconButton(box, "", Theme.Blue).Named(name);
        SceneObject Face(ModeFace face) => button.Body.Face.Add(Group(
            face.Icon,
            Box.Fill,
            Icon(Box.Fill.Down(-0.02f, 0.74f), face.Icon),
            Label(Box.Fill.BottomPart(38).Move(0, -3), face.Caption, Theme.Tiny)));

        var first = Face(off);
        var second = Face(on);
        button.Icon!.Hidden();
        button.SoundType = SoundType.None;
        button.Body.SceneObject.Add(new Restyle(() => button.State = second.Active ? ControlState.Selected : ControlState.Normal));
        return (button, first, second);
    }

    static SceneObject Foot(Text tuningDot)
    {
        static KitButton Panel(int column, string words, string icon, PanelType panel)
        {
            var button = Button(Box.Fill.Column(column, 2, 22), words, Theme.Purple, icon).Named($"{panel}Tab");
            button.SoundType = SoundType.TabClick;
            button.Label.Style = Theme.Button;
            button.SceneObject.Add(new PanelButton { ActivePanelType = panel });
            return button;
        }

        var tuning = Panel(1, "Hud/Tuning", "tuning", PanelType.Tuning);
        var count = Label(Box.Fill.Inset(12, 0), "", Theme.Tiny.Sized(30));
        var chip = Shape(Box.Fill.Spot(0.5f, 1, 112, 48).Move(0, -14), new Plate(20, Theme.Navy.Face, 5), count);
        tuning.SceneObject.Holding(chip, tuningDot).With(new TuningCountIndicator { CounterText = count });
        return Group("Foot", Theme.BottomBar.WithoutTop(6), Panel(0, "Hud/Upgrades", "up2", PanelType.Upgrade), tuning);
    }

    static SceneObject Opener(Box box, string icon, string? caption, ScreenType screen) =>
        IconButton(box, icon, Theme.Purple, caption).Named(screen.ToString()).SceneObject.With(new ScreenOpener { TargetScreen = screen });

    /// <summary>On the empty side of the road: above the car, the income rises and the milestone's own sign goes by.</summary>
    static SceneObject MilestoneGain()
    {
        var notes = Icon(Box.Fill.LeftPart(130), "money");
        var amount = Gain(Box.Fill.WithoutLeft(134), "", 96);
        amount.Align = Align.Left;
        amount.RectTransform.PivotAt(0, 0.5f);
        var group = new CanvasGroup { Alpha = 0 };
        var row = Group("MilestoneGain", new(540, 1000, 508, 130), notes, amount);
        return row.With(
            group, new MilestoneCurrencyController { IncomeCanvasGroup = group, IncomeText = amount, StartPoint = notes.RectTransform });
    }

    static SceneObject Hint()
    {
        var group = new CanvasGroup { Alpha = 0 };
        return Group("Hint", Box.Fill, Gain(Box.Around(540, 560, 960, 120), "Hud/HoldToDrive", 88, Theme.Yellow), Hand(780, 890, 230))
            .With(group, new FirstDriveHint { Hint = group });
    }

    sealed record ModeFace(string Icon, string Caption);
}
