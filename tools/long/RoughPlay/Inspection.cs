namespace Hairpin.RoughPlay;

/// <summary>A close look at a game at rest: it must show the truth, legibly, and just as a freshly started one would.</summary>
sealed class Inspection(Diary diary, Books books, Sitting sitting)
{
    /// <summary>Until the last coin has landed and the last text has faded.</summary>
    const double RestSeconds = 8;

    /// <summary>
    /// A start puts the car at its furthest point, loads its own clips, and has not yet seen the wheels spin. No hand points at anything any
    /// more, and clocks have run on.
    /// </summary>
    static readonly string[] Passing =
    [
        "/Distance/", "/TapToStart/", "/Free", "/Caller/", "/SevenDays/", "/Event/", "/CoPilot", "/Effects/", "/Drive/Others/Reverse", "/GarageTab/Tag",
        "/News/", "/Pointer/", "/Gesture/",
    ];

    GameHost Game => sitting.Game;

    bool HasFourWheelDrive => Game.Get<GenericParameter<bool>>("IsAWD").Value;

    /// <summary>While this stays the same, nothing has been paid, opened by itself or begun with a new day.</summary>
    (int Entries, ScreenType Popup, DateTime Day) Standing => (books.Entries, EventManager.RecentPopupScreen, Quillon.GetTime().Date);

    /// <summary>Who rides along may get off meanwhile, and a boost may end.</summary>
    bool IsSomethingRunningOut
    {
        get
        {
            var boosts = Game.Get<BoostManager>();
            return InventoryEventManager.GetInvitedCoPilot!() is not null
                || boosts.IsBoostActive(BoostType.ProfitX2, out _) || boosts.IsBoostActive(BoostType.ProfitX5, out _);
        }
    }

    public void Make()
    {
        sitting.TryTap("UpgradeTab");
        if (HasFourWheelDrive) sitting.TryTap("WheelDrive");
        if (!ComesToRest()) return;

        diary.Count("inspections");
        InterfaceProbe.Faults().FindAll(fault => !Passing.Any(fault.Contains)).ForEach(diary.NoteFault);
        CheckCounter("money", Game.Get<SoftCurrencyIndicator>().CurrencyText, EventManager.GetSoftCurrency());
        if (Scene.Find<HardCurrencyIndicator>() is { } gold) CheckCounter("gold", gold.CurrencyText, EventManager.GetHardCurrency());
        CheckCar();
        if (EventManager.RecentPopupScreen == ScreenType.None) CheckButtons();

        // Neither outlasts a restart, and under a popup neither could be switched back.
        if (!diary.IsOneSitting && !IsSomethingRunningOut && !HasFourWheelDrive && EventManager.CurrentPanelType == PanelType.Upgrade) CompareWithFreshStart();
    }

    /// <summary>Everything of the interface and of the car that can be seen, a line each.</summary>
    static HashSet<string> Sights() =>
    [
        .. InterfaceProbe.Visible<Text>().Where(IsLasting).Select(text => $"{text.SceneObject.Path} says \"{text.Value}\""),
        .. InterfaceProbe.Visible<Image>().Where(IsLasting).Where(image => image.Sprite is Picture)
            .Select(image => $"{image.SceneObject.Path} shows {((Picture)image.Sprite!).Name}"),
        .. InterfaceProbe.Visible<QVButton>().Where(IsLasting).Select(button => $"{button.SceneObject.Path} is {button.State}"),
        .. DVK_GameInputProvider.CurrentCarController!.SceneObject.GetAllInChildren<MeshRenderer>()
            .Select(part => $"the car has {part.Name} {part.Mesh?.Name}"),
        $"the environment is {EventManager.SelectedRollScreenEnvironment}",
    ];

    static bool IsLasting(Component sight) => !Passing.Any(sight.SceneObject.Path.Contains);

    bool ComesToRest()
    {
        var before = Standing;
        Game.Run(RestSeconds);
        return before == Standing && !EventManager.MountainSwitchActive && !Foreground.IsHeld;
    }

    void CheckCounter(string name, Text counter, double amount)
    {
        if (counter.Value != CurrencyFormatter.FormatOwned(amount)) diary.NoteFault($"The counter shows {counter.Value} for {amount} {name}.");
    }

    void CheckCar()
    {
        if (EventManager.ApplyingTuning || Camera.Current != EventManager.MainGameCamera)
            diary.NoteFault("The camera doesn't come back from a tuning step.");

        var car = DVK_GameInputProvider.CurrentCarController!.Transform.Position;
        var point = Camera.Current!.WorldToCanvasPoint(car);
        if (!Camera.Current.IsInFront(car) || !new Rect(Vector2.Zero, Canvas.Size).Contains(point))
            diary.NoteFault($"The car is out of the picture, at {point}, {books.Furthest - car.X:0.0} m behind its furthest point.");
    }

    /// <summary>The simulated player buys without touching the screen, so he would not miss them.</summary>
    void CheckButtons()
    {
        var cards = Scene.FindAll<UpgradeButton>().Select(button => button.Card.Name);
        IEnumerable<string> buttons = ["Settings", "ProgressMap", .. cards];
        if (EventManager.IsTutorialCompleted(TutorialType.AWD)) buttons = buttons.Append("WheelDrive");
        if (EventManager.IsTutorialCompleted(TutorialType.ReverseFinish)) buttons = buttons.Append("Reverse");
        foreach (var name in buttons)
        {
            if (InterfaceProbe.FindButton(name) is null) diary.NoteFault($"The button {name} can't be reached.");
        }
    }

    void CompareWithFreshStart()
    {
        var (worn, before) = (Sights(), Standing);
        sitting.StartAgain(isKilled: true, TimeSpan.Zero);
        Game.Run(RestSeconds);

        // Until the first touch the screen says how to drive.
        Game.Finger.Tap(540, 960);
        Game.Run(RestSeconds);
        if (before != Standing) return;

        var fresh = Sights();
        if (!fresh.SetEquals(worn)) diary.NoteFault($"Only before a restart: {Few(worn, fresh)}. Only after it: {Few(fresh, worn)}.");

        static string Few(HashSet<string> sights, HashSet<string> but) => string.Join("; ", sights.Except(but).Take(4));
    }
}
