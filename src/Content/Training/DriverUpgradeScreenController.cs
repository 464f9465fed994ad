using static Hairpin.Content.Kit;

namespace Hairpin.Content;

/// <summary>The driver's training: a way of a hundred levels, and the button that walks it. It opens over the driver's screen.</summary>
sealed class DriverUpgradeScreenController : Component
{
    /// <summary>The car with which the training begins.</summary>
    const int FirstCar = 10;

    [Inject("ReachedMaxLevelID")] GenericParameter<int> _reachedMaxLevelID = null!;

    public required KitButton Door { get; init; }

    /// <summary>Seen while a press can be paid.</summary>
    public required Image Dot { get; init; }

    public required SceneObject Screen { get; init; }
    public required DriverUpgradeScrollView DriverScrollView { get; init; }
    public required KitButton UpgradeButton { get; init; }
    public required KitButton InfoButton { get; init; }
    public required KitButton BackButton { get; init; }
    public required PopupView InfoPanel { get; init; }

    /// <summary>The button that leads here, and all that it opens.</summary>
    public static SceneObject Template(Box doorBox)
    {
        var door = IconButton(doorBox, "up2", Theme.Blue, "Training/Door").Named("Training");
        var dot = QuietDot();
        door.SceneObject.Holding(dot);
        var list = DriverUpgradeScrollView.Template(Box.Fill.Inset(8));
        var bolts = Balances.Row(Balances.Bolts(Box.Fill.LeftPart(250)));
        var info = IconButton(Theme.Page.Strip(126, 104).RightPart(104), "info", Theme.Blue);
        var back = Kit.BackButton().Named("LeaveTraining");
        var upgrade = BuyBig(Theme.BottomBar.WithoutLeft(172), "Generic/Upgrade", "bolts", "", Theme.Yellow).Named("Train");
        var infoPanel = DriverUpgradeInfoItem.Panel();
        var screen = Group(
            "Training", Box.Fill,
            MenuBackground(Theme.PopupPurple),
            Shape(Theme.Rest(268), new WellShape(Theme.RowCorner), list),
            Emblem("faces/Driver", from: 420, size: 620),
            bolts,
            ScreenTitle("Training/Title", y: 122, Theme.Blue),
            info,
            back,
            upgrade,
            infoPanel);
        screen.Active = false;
        var layer = Layer("Over the driver", Sorting.Screen + 1, screen);
        return Group("Training", Box.Fill, door, layer).With(new DriverUpgradeScreenController
        {
            Door = door,
            Dot = dot,
            Screen = screen,
            DriverScrollView = list,
            UpgradeButton = upgrade,
            InfoButton = info,
            BackButton = back,
            InfoPanel = infoPanel,
        });
    }

    protected override void Created() => UpgradeButton.SceneObject.Add(new TrainingHandler(this) { Button = UpgradeButton });

    protected override void Enabled()
    {
        Door.SceneObject.Active = _reachedMaxLevelID.Value >= FirstCar;
        CloseScreen();
        UpdateButton();
    }

    protected override void Listen(Wires wires)
    {
        wires.On(ref Door.Clicked, Open);
        wires.On(ref BackButton.Clicked, CloseScreen);
        wires.On(ref InfoButton.Clicked, OpenInfoPanel);
        wires.On(ref InfoPanel.Close.Clicked, CloseInfoPanel);
        wires.On(ref EventManager.DriverUpgradeProcessCompleted, OnUpgraded);
        wires.On(ref EventManager.OnUpgradeCurrencyChanged, UpdateButton);
    }

    void Open()
    {
        Screen.Active = true;
        CloseInfoPanel();
        DriverScrollView.ScrollToLevel(EventManager.GetCurrentDriverUpgrade()?.levelId ?? DriverUpgradeManager.LastLevel);
        UpdateButton();
    }

    void CloseScreen() => Screen.Active = false;

    void OpenInfoPanel() => InfoPanel.SceneObject.Active = true;

    void CloseInfoPanel() => InfoPanel.SceneObject.Active = false;

    void Upgrade()
    {
        if (!UpgradeButton.Interactable) return;
        if (EventManager.GetCurrentDriverUpgrade() is { } level && !DriverScrollView.IsLevelVisible(level.levelId))
            DriverScrollView.ScrollToLevel(level.levelId);
        EventManager.DriverUpgradeProcessStarted?.Invoke();
    }

    /// <summary>The list goes on by a level when one is done.</summary>
    void OnUpgraded(DriverUpgrade level)
    {
        if (level.completed && Screen.Active)
        {
            SoundManager.PlaySound(SoundType.PowerUp);
            DriverScrollView.ScrollToLevel(level.levelId + 1);
        }
        UpdateButton();
    }

    void UpdateButton()
    {
        var isAvailable = EventManager.IsDriverUpgradeAvailable();
        var cost = EventManager.GetCurrentDriverUpgrade()?.cost ?? 0;
        if (isAvailable) UpgradeButton.Label.Value = $"{cost:0}";
        else UpgradeButton.Label.SetTerm("Generic/Max");
        UpgradeButton.Label.Icon = isAvailable ? Sprite.Named("bolts") : null;
        UpgradeButton.Interactable = Dot.IsEnabled = isAvailable && EventManager.GetUpgradeCurrency() >= cost;
    }

    sealed class TrainingHandler(DriverUpgradeScreenController screen) : HeldButtonHandler
    {
        protected override void Buy(bool isFirst) => screen.Upgrade();
    }
}
