namespace Hairpin.Content;

/// <summary>The game's own screens alone, without a road behind them.</summary>
static class UiStages
{
    /// <summary>The driving screen in the middle of a game. It stays as it is, so that its cost can be measured.</summary>
    [Stage("Driving")]
    static async Task Driving(Stage stage)
    {
        ShowDriving(stage);
        await stage.Step("as it starts", 3);
        await stage.ReadInEveryLanguage();
    }

    /// <summary>What else can stand in the place of the tuning tab, and the dots of a screen that delivers cars.</summary>
    [Stage("TuningArea")]
    static async Task TuningArea(Stage stage)
    {
        ShowDriving(stage);
        var area = Scene.Find<TuningButtonArea_B>()!;
        QVButton[] faces = [area.TuningButton, area.UnlockNextCarButton, area.UnlockNextGarageButton];
        foreach (var face in faces)
        {
            foreach (var other in faces) other.SceneObject.Active = other == face;
            await stage.Step(face.Name, 1);
            await stage.ReadInEveryLanguage(0.1);
        }

        var (tuning, delivery) = (Kit.Dot(), Kit.Dot());
        stage.Show(Kit.Layer("Delivery", Sorting.Popup, Kit.Solid(
            Box.Fill.Strip(860, 200, width: 400),
            Theme.BrightBlue,
            Theme.CardCorner,
            Theme.Lip,
            Kit.FootTab(Box.Fill.Column(0, 2, 0), "tuning", "").SceneObject.Holding(tuning),
            Kit.FootTab(Box.Fill.Column(1, 2, 0), "garage", "Hud/Garage").SceneObject.Holding(delivery))));
        var boost = OfferScreens.IncomeBoost();
        stage.Show(Kit.Layer("Boost", Sorting.Popup, Kit.Group("Place", Box.Fill.Strip(706, 108, width: 72), boost)));
        var dots = new IdleScreenController
        {
            TuningButtonNotification = tuning.SceneObject, DeliveryButtonNotification = delivery.SceneObject, IncomeBoostButton = boost,
        };
        stage.Show(new SceneObject("Dots").With(dots));
        EventManager.AddSoftCurrency?.Invoke(1e9);
        dots.Initialize();
        await stage.Step("a step can be paid", 1);
        stage.Check(tuning.SceneObject.Active && !delivery.SceneObject.Active, "tuning has the dot");

        var cars = stage.Get<ICarModificationProvider>();
        var level = stage.Get<ILevelDatabaseProvider>().GetCurrentLevelData()!;
        cars.CompleteTunings(level);
        EventManager.TuningActionCompleted?.Invoke();
        await stage.Step("all steps are done", 1);
        stage.Check(!tuning.SceneObject.Active && delivery.SceneObject.Active, "the car can be delivered");
    }

    /// <summary>The counters' way to the shop.</summary>
    [Stage("Counters")]
    static async Task Counters(Stage stage)
    {
        ShowDriving(stage);
        var place = Box.Fill.Strip(800, 92).LeftPart(322).Move(300, 0);
        var (driving, chest) = (Kit.Counter(place, "money"), Kit.Counter(place.Move(0, 120), "gold"));
        var isShopKnown = false;
        EventManager.IsTutorialCompleted = lesson => isShopKnown && lesson == TutorialType.Shop;
        stage.Show(Kit.Layer(
            "Counters",
            Sorting.Popup,
            driving.SceneObject.With(new SoftCurrencyIndicator { CurrencyText = driving.Amount, PlusButton = driving.Plus }),
            chest.SceneObject.With(new HardCurrencyIndicator
            {
                CurrencyText = chest.Amount, PlusButton = chest.Plus, CurrentScreen = ScreenType.Chest,
            })));
        await stage.Step("the player doesn't know the shop", 1);
        stage.Check(!driving.Plus.SceneObject.Active, "nothing leads there");

        isShopKnown = true;
        EventManager.OnPanelChanged?.Invoke(PanelType.Tuning);
        EventManager.OnSpesificTutorialCompleted?.Invoke(TutorialType.Shop);
        await stage.Step("the player has been shown the shop", 1);
        stage.Check(!driving.Plus.SceneObject.Active, "the way there waits for the upgrades");
        EventManager.OnPanelChanged?.Invoke(PanelType.Upgrade);
        await stage.Step("the upgrades are back", 1);
        stage.Check(driving.Plus.SceneObject.Active && !chest.Plus.SceneObject.Active, "only the driving screen's counter leads there");
    }

    [Stage("Settings")]
    static async Task Settings(Stage stage)
    {
        ShowDriving(stage);
        EventManager.ChangeScreen?.Invoke(ScreenType.Settings);
        await stage.Step("the settings", 2);
        await stage.ReadInEveryLanguage();
        Scene.Find<LanguageSelectPopup>(includeInactive: true)!.SceneObject.Active = true;
        await stage.ReadInEveryLanguage(0.2);
        EventManager.ChangeScreen?.Invoke(ScreenType.Idle);
        EventManager.ChangeScreen?.Invoke(ScreenType.Connection);
        EventManager.ShowLockedButtonInfo?.Invoke("Hud/RaceCarActive");
        await stage.ReadInEveryLanguage();
    }

    [Stage("ShopLoading")]
    static async Task ShopLoading(Stage stage)
    {
        ShowDriving(stage);
        foreach (var succeeds in (bool[])[true, false])
        {
            EventManager.ChangeScreen?.Invoke(ScreenType.ShopLoading);
            var screen = Scene.Find<ShopLoadingScreen>()!;
            stage.Check(screen.FillImage.FillAmount == 0 && screen.FillImage.Color == screen.FillerColor, "the ring starts empty");
            await stage.Step("the store is asked", 2);
            stage.Check(screen.FillImage.Color == screen.BgColor, "the second pass has the other colour");
            stage.Check(InterfaceProbe.FindButton("Settings") is null, "nothing behind it can be tapped");

            EventManager.OnPurchaseStatePublished?.Invoke(succeeds);
            await stage.Step("the store has answered", 0.5);
            stage.Check(InterfaceProbe.FindButton("Settings") is not null, "the drive is back");
        }
        EventManager.ChangeScreen?.Invoke(ScreenType.ShopLoading);
    }

    [Stage("Widgets")]
    static async Task Widgets(Stage stage)
    {
        var left = Box.Fill.Spot(0, 0.4f, 420, 120).Move(270, 0);
        var right = Box.Fill.Spot(1, 0.4f, 420, 120).Move(-270, 0);
        var button = Kit.FlatButton(Box.Sized(420, 120), "Boot/Continue", Theme.Button);
        var sides = button.SceneObject.Add(new DirectionAbUIElement
        {
            Default = DirectionAbUIElement.Placement.At(left, 0, 0.5f),
            Flip = DirectionAbUIElement.Placement.At(right, 1, 0.5f),
        });
        var opener = Kit.Button(Box.Fill.Strip(1140, 120, width: 420), "TUNING", Theme.Purple);
        opener.SceneObject.Add(new PanelOpener { PanelType = PanelType.Tuning });
        var (open, closed) = (Kit.Icon(Box.Fill.Strip(920, 160, width: 160), "tuning"), Kit.Icon(Box.Fill.Strip(920, 160, width: 160), "up2"));
        var panel = Kit.Group("Panel", Box.Fill, open, closed).With(new PanelSwitchButton
        {
            PanelType = PanelType.Tuning,
            ActiveObject = open.SceneObject,
            DeactiveObject = closed.SceneObject,
        });
        stage.Show(
            Kit.Layer("Widgets", Sorting.Screen, Kit.MenuBackground(Theme.PopupBlue), Kit.ScreenTitle("WIDGETS"), button, opener, panel));
        await stage.Step("on its usual side", 2);
        stage.Check(MathF.Round(button.RectTransform.CanvasRect.Min.X) == 60, "it keeps its distance from the left edge");

        sides.SetFlip();
        button.Interactable = false;
        await stage.Step("mirrored, and switched off", 2);
        stage.Check(MathF.Round(button.RectTransform.CanvasRect.Max.X) == 1020, "it keeps the same distance from the right edge");
        stage.Check(button.GraphicsList.All(graphic => graphic.Alpha < 0.6f), "plate and words have both faded");
        button.Interactable = true;

        EventManager.OnPanelChanged?.Invoke(PanelType.Upgrade);
        await stage.Step("another panel is open", 1);
        stage.Check(closed.SceneObject.Active && !open.SceneObject.Active, "its sign stands there");
        EventManager.OnPanelChanged?.Invoke(PanelType.Tuning);
        stage.Check(open.SceneObject.Active && !closed.SceneObject.Active, "the sign changes with the panel");

        var eye = new SceneObject("Eye") { Position = new(3, 1, 4) };
        var sign = new SceneObject("Sign").With(new BilboardCamera { Camera = eye.Transform });
        stage.Show(eye);
        stage.Show(sign);
        await stage.Step("a sign in the world looks at a camera", 0.1);
        stage.Check(Vector3.Dot(sign.Transform.Forward, Vector3.Normalize(eye.Transform.Position)) > 0.999f, "it has turned to it");

        var strip = Kit.Well(Box.Fill.Strip(1345, 110, width: 100), Kit.Label(Box.Fill, "AS WIDE AS THE VARIANT ASKS", Theme.Small));
        strip.SceneObject.Add(new LocalizationABInteractionController { SmallSize = 400, BigSize = 700 });
        stage.Show(Kit.Layer("Variant", Sorting.Screen, strip));
        await stage.Step("a width for each variant", 1);
        stage.Check(strip.RectTransform.Rect.Width == 700, "the usual variant has the big one");
    }

    public static void ShowDriving(Stage stage)
    {
        stage.Show(Kit.Layer("Picture", Sorting.Hud - 1).With(new Backdrop { Sprite = Sprite.Named("scenes/loading") }));
        EventManager.LoadParameterAssets?.Invoke();
        stage.Set("ReachedMaxLevelID", 3);
        stage.Set("Speed", 47f);
        stage.Set("Gear", 3);
        stage.Set("StaminaValue", 0.62f);
        stage.Set("CurrentDistance", 12_345f);
        EventManager.AddSoftCurrency?.Invoke(150);
        EventManager.AddHardCurrency?.Invoke(1280);
        EventManager.AddUpgradeCurrency?.Invoke(86);
        EventManager.ChangeScreen?.Invoke(ScreenType.Idle);
        stage.Set("RpmNormalization", 0.7f);

        var hill = Scene.Find<TelemetryMapUI_B>()!;
        hill.FillImage.FillAmount = 0.58f;
        hill.HillPercentText.Value = "58%";
        hill.HillText.Value = "3";
        hill.TelemetryRoadRewardPrefab().Initialize(hill.Marks, RewardType.Money, 0.22f);
        hill.TelemetryFeaturePrefab().Initialize(hill.Marks, UnlockType.Shop, 0.42f);
        hill.TelemetryFeaturePrefab().Initialize(hill.Marks, UnlockType.DriverSlot, 0.82f);
        hill.TelemetryRoadRewardPrefab().Initialize(hill.Marks, RewardType.Gold, 0.7f);
    }
}
