using static Hairpin.Content.Kit;

namespace Hairpin.Content;

/// <summary>The screen over the drive. Features put their widgets into its <see cref="Docks"/>.</summary>
static class IdleScreen
{
    const float StaminaFoot = 1478;

    static readonly Box StaminaPlace = Theme.Hud.Strip(StaminaFoot - 62, 62).WithoutLeft(44);

    [Screen(ScreenType.Idle)]
    static SceneObject Idle()
    {
        var docks = Docks.OfFeatures();
        var keys = KeyChip();
        var (counters, flies) = Counters(keys);
        var tuningDot = QuietDot();
        var controller = new IdleScreenController_B { TuningButtonNotification = tuningDot.SceneObject };
        var foot = Foot(docks, tuningDot, keys, () => controller.IsTuningOpen);
        var upgrades = UpgradePanel.Build(Theme.Hud.Strip(1504, 244));
        var panels = Group("Panels", Docks.PanelPart, upgrades, TuningPanel.Build());
        var purchases = Group("Purchases", Box.Fill, panels, docks.Lower()).With(new CanvasGroup(), new ClosedAtTheLine());
        var lower = Group("Lower", Box.Fill, DriveControls(), purchases, foot);
        var hillBar = HillBar.Build(Docks.Hill);
        var settings = IconButton(Theme.Hud.Strip(16, 96).RightPart(96), "settings", Theme.Purple).Named(nameof(ScreenType.Settings));
        settings.LeadsBack = true;
        var upper = Group(
            "Upper",
            Box.Fill,
            hillBar,
            counters,
            settings.SceneObject.With(new ScreenOpener { TargetScreen = ScreenType.Settings }),
            Group("Boost part", Docks.GoalPart, UpgradePanel.Boost(Docks.BelowTheHill.RightPart(244))),
            docks.Upper(),
            // Its hand points up from below, over what is docked there, but beside the quest that was asked.
            Group("Hill's mark", Docks.Hill).QuestsPointHere(QuestPlace.Hill, aside: 0.35f));
        upper.Add(new TelemetryAbController { TelemetryProgress = hillBar });
        return Layer("Idle", Sorting.Hud, DrivingLessons.OverTheRoad(), AcrossTop(upper), AcrossBottom(lower), MilestoneGain(), flies)
            .With(new UIScreen(), new BottomPanelController(), new IdleScreenButtonDetector(), controller);
    }

    static (SceneObject Counters, SceneObject Flies) Counters(AmountView keys)
    {
        var (money, gold, bolts) = (Balances.Money(leadsToShop: true), Balances.Gold(), Balances.Bolts());
        Explain(gold, () => ShopScreen.IsOpen ? "Hud/ForGold" : Localization.Format("Hud/SaveGold", Kit.WayTo(UnlockType.Shop)));
        Explain(bolts, () => "Hud/ForBolts");
        keys.SceneObject.Add(new KeyCurrencyIndicator { CurrencyText = keys.Amount });
        var row = Balances.Row(money, gold, bolts).With(new CurrencyIndicatorsHolder
        {
            HardCurrencyIndicator = gold.SceneObject,
            UpgradeCurrencyIndicator = bolts.SceneObject,
            KeyCurrencyIndicator = keys.SceneObject,
        });

        // The player has both long before he can spend them.
        static void Explain(CounterView counter, Func<string> use) =>
            counter.SceneObject.Add(new QVButton()).Clicked += () => EventManager.ShowLockedButtonInfo?.Invoke(use());

        static CurrencyUIBinding Binding(RewardType type, AmountView counter) => new(type, counter.Icon.RectTransform);
        var source = Group("Source", Box.Fill.Middle(0, 0).Move(0, -100))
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

    /// <summary>
    /// Gauges and drive modes. They belong to the upgrade panel: others need their room. On a wide page the shifts lie beside them, on a tall one
    /// the stamina moves up above the shifts: the player can still drive there. While the camera comes back from a roll, the new car is where
    /// they will be.
    /// </summary>
    static SceneObject DriveControls()
    {
        var (drive, reverse) = DriveModes(Docks.Tool(1), Docks.Tool(2));
        var figures = Box.Fill.Strip(1304, 100).WithoutLeft(378).LeftPart(286);
        DrivingLessons.Teach(drive, reverse);
        var stamina = Group("Stamina", StaminaPlace, Gauges.Stamina(Box.Fill));
        var (staminaGroup, others) = (new CanvasGroup(), new CanvasGroup());
        return Group("Drive", Docks.DrivePart, stamina.With(staminaGroup), Group(
            "Others",
            Box.Fill,
            Gauges.Speed(Box.Fill.Strip(1292, 120).LeftPart(380).Move(8, 0)),
            Gauges.Rating(figures.TopPart(48)),
            Gauges.Distance(figures.BottomPart(48)),
            drive,
            reverse,
            // Its hand lies over the stamina.
            Group("Drive's mark", Docks.Tool(1)).QuestsPointHere(QuestPlace.DriveMode)).With(others)).With(new Restyle(Arrange));

        void Arrange()
        {
            var isSeen = !RollScreenCameraController.IsAway;
            var liesByShifts = EventManager.CurrentPanelType == PanelType.Quest;
            var belongs = EventManager.CurrentPanelType == PanelType.Upgrade;
            others.SetVisible(isSeen && (belongs || (liesByShifts && Canvas.IsWide)));
            staminaGroup.SetVisible(isSeen && (belongs || liesByShifts));
            var isMoved = liesByShifts && !Canvas.IsWide;
            stamina.RectTransform.Place(isMoved ? StaminaPlace.Move(0, ShiftsPanel.Top - Theme.SmallGap - StaminaFoot) : StaminaPlace);
        }
    }

    /// <summary>The buttons for four-wheel drive and for driving backwards.</summary>
    public static (KitButton Drive, KitButton Reverse) DriveModes(Box driveBox, Box reverseBox)
    {
        var (drive, front, all) = ModeButton(driveBox, "WheelDrive", new("drive_2", "Hud/FrontDrive"), new("drive_4", "Hud/AllWheelDrive"));
        var (reverse, forwards, backwards) = ModeButton(
            reverseBox, "Reverse", new("reverse", "Hud/Reverse"), new("reverse", "Hud/Reverse"));
        var nudge = Dot().Hidden();
        var surcharge = Tag("", Theme.Red).Hidden();
        var barred = Icon(Box.Fill.Spot(1, 0, 56, 56).Move(-16, 12), "forbidden").Hidden();
        drive.SceneObject.Holding(surcharge).With(new WheelDriveToggle
        {
            Button = drive,
            FrontWheelDriveObject = front,
            AllWheelDriveObject = all,
            PenaltyText = surcharge,
        });
        reverse.SceneObject.Holding(nudge, barred).With(new ReverseButton
        {
            Button = reverse,
            ForwardDriveObject = forwards,
            ReverseDriveObject = backwards,
            HighlightObject = nudge.SceneObject,
            PenaltyObject = barred.SceneObject,
        });
        return (drive, reverse);
    }

    /// <summary>
    /// A tool with two faces. It looks chosen while the second one is shown. It lies below buttons that claim, where a double click mustn't change
    /// how the car drives.
    /// </summary>
    static (KitButton Button, SceneObject Off, SceneObject On) ModeButton(Box box, string name, ModeFace off, ModeFace on)
    {
        var button = RailButton(box, "", "", Theme.Navy).Named(name).Committing();
        SceneObject Face(ModeFace face) => button.Body.Face.Add(Group(
            face.Icon,
            Box.Fill,
            Icon(Box.Fill.Spot(0.5f, 0, 88, 88).Move(0, 20), face.Icon),
            Label(Box.Fill.BottomPart(34).Inset(4, 0), face.Caption, Theme.Tiny.Sized(26))));

        var first = Face(off);
        var second = Face(on);
        button.Icon!.Hidden();
        button.SoundType = SoundType.None;
        button.Body.SceneObject.Add(new Restyle(() => button.State = second.Active ? ControlState.Selected : ControlState.Normal));
        return (button, first, second);
    }

    static SceneObject Foot(Docks docks, Image tuningDot, AmountView keys, Func<bool> isTuningOpen)
    {
        static KitButton Panel(Box box, string icon, string caption, PanelType panel)
        {
            var tab = FootTab(box, icon, caption).Named($"{panel}Tab");
            tab.SceneObject.Add(new PanelButton { ActivePanelType = panel });
            return tab;
        }

        var tuning = Panel(Box.Fill, "tuning", "Hud/Tuning", PanelType.Tuning).LockedUntil(isTuningOpen, "Hud/OpensTuning");
        tuning.Asking(Urge.Wall, () => WallWatch.Part is not null && EventManager.CurrentPanelType == PanelType.Upgrade);
        tuning.SceneObject.QuestsPointHere(QuestPlace.Tuning);
        tuning.TaughtBy(new FirstTuningTutorial { TutorialType = TutorialType.FirstTuning });
        var done = Label(Box.Fill.Inset(7, 0), "", Theme.Tiny.Sized(26));
        var count = Shape(Box.Fill.Spot(0.78f, 0.52f, 66, 36), new WellShape(), done).SceneObject
            .With(new TuningCountIndicator { CounterText = done });
        tuning.SceneObject.Holding(count, keys, tuningDot).Add(new Restyle(() => count.Active = tuning.Look != ControlState.Locked));
        var nextCar = FootTab(Box.Fill, "question", "Hud/NewCar").Named("UnlockNextCar");
        var nextGarage = FootTab(Box.Fill, "garage", "Hud/Garage").Named("UnlockNextGarage");
        var tuningArea = Group("TuningArea", Docks.Tab(1), tuning, nextCar, nextGarage).With(new TuningButtonArea_B
        {
            TuningButton = tuning,
            UnlockNextCarButton = nextCar,
            UnlockNextGarageButton = nextGarage,
        });
        return FootBar(Docks.FootBar, Panel(Docks.Tab(0), "up2", "Hud/Upgrades", PanelType.Upgrade), tuningArea, docks.Foot());
    }

    /// <summary>Keys pay for nothing but tuning, so they are counted on its tab.</summary>
    static AmountView KeyChip()
    {
        var key = Icon(Box.Fill.Spot(0, 0.5f, 52, 52).Move(14, 0), "keys");
        var count = Label(Box.Fill.WithoutLeft(34).WithoutRight(6), "", Theme.Tiny);
        return Well(Box.Fill.TopLeft(94, 42).Move(4, -16), key, count).SceneObject.Add(new AmountView { Icon = key, Amount = count }).Named("Keys").Hidden();
    }

    /// <summary>On the empty side of the road: above the car, the income rises and the milestone's own sign goes by.</summary>
    static SceneObject MilestoneGain()
    {
        var notes = Icon(Box.Fill.LeftPart(130), "money");
        var amount = Gain(Box.Fill.WithoutLeft(134), "", 96);
        amount.Align = Align.Left;
        amount.RectTransform.PivotAt(0, 0.5f);
        var group = new CanvasGroup { Alpha = 0 };
        var row = Group("MilestoneGain", Box.Fill.Inset(Theme.Margin, 0).Strip(1000, 130).RightPart(508), notes, amount).With(group);
        row.Active = false;
        var gains = Group("Gains", Theme.OverTheRoad, row);
        return gains.With(
            new PassingWords { Place = gains },
            new MilestoneCurrencyController { IncomeCanvasGroup = group, IncomeText = amount, StartPoint = notes.RectTransform });
    }

    sealed record ModeFace(string Icon, string Caption);
}
