namespace Hairpin.Pace;

/// <summary>
/// Plays the real game: holds until the car is out of breath, buys while it rests (he has one finger), and claims what he reaches.
/// He does what the quests ask for. He watches no clips, carries no cargo and never steers.
/// </summary>
public sealed class SimulatedPlayer(GameHost game, Temper temper)
{
    /// <summary>Longer than any rest, so the car didn't just catch its breath.</summary>
    public const double StandSeconds = 10;

    /// <summary>A spinning car creeps and rocks by less than this.</summary>
    const float ProgressMetres = 2;

    /// <summary>How far four-wheel drive stays on once it has got the car going.</summary>
    const float FourWheelMetres = 25;

    readonly GenericParameter<float> _exhaustion = game.Get<GenericParameter<float>>("StaminaValue");
    readonly GenericParameter<bool> _outOfBreath = game.Get<GenericParameter<bool>>("ReleaseInputRequest");
    readonly GenericParameter<bool> _fourWheels = game.Get<GenericParameter<bool>>("IsAWD");
    readonly IHillDistanceParameters _distance = game.Get<IHillDistanceParameters>();

    readonly ICarUpgradeQuestHolderProvider _shifts = game.Get<ICarUpgradeQuestHolderProvider>();

    QuestView? _quest;
    bool _isHolding;
    double _lastProgressTime = Time.Now;
    float _lastProgress;
    float _fourWheelsFrom;
    (Action Deed, double Due)? _intent;

    static bool IsRolling => RollScreenCameraController.IsAway;

    public event Action<Offer>? Bought;

    /// <summary>The car is moving again: where it had stood, and for how many seconds.</summary>
    public event Action<float, double>? GotFurther;

    /// <summary>Seconds since the car last reached new road.</summary>
    public double Standing => Time.Now - _lastProgressTime;

    /// <summary>The game at the foot of a mountain, counted from 1, as a player who has climbed the others finds it.</summary>
    public static GameHost StartOn(int mountain, KeyTuningVariant keys = KeyTuningVariant.Def)
    {
        var game = GameHost.Start(rebind: container =>
        {
            container.Resolve<SDKConfiguration>().BaseConfigs["keyTuningAb"] = $"KEYTUNING_{keys}".ToUpperInvariant();
            int level = (mountain - 1) * LevelDatabaseSO.CarsPerMountain + 1;
            foreach (var name in (string[])["CurrentLevelID", "ReachedMaxLevelID", "LastSelectedActiveCarID", "carID", "carUnlockCount"])
                Save(container, name, level);
            Save(container, "CurrentMountain", mountain - 1);
        });
        game.FrameSeconds = Time.FixedDelta;
        return game;
    }

    /// <summary>Plays until something is true, but no longer than some seconds, and tells whether it came true.</summary>
    public bool PlayUntil(Func<bool> condition, double limitSeconds) => game.RunUntil(() =>
    {
        if (condition())
            return true;

        Step();
        return false;
    }, limitSeconds);

    /// <summary>His turn between two frames. True if he did something, false if he only watched or made up his mind.</summary>
    public bool Step()
    {
        WatchTheRoad();
        return Act();
    }

    static void Save(Container container, string name, int value)
    {
        var parameter = container.Resolve<GenericParameter<int>>(name);
        parameter.Value = value;
        SaveSystem.SaveParameterAsset(name, parameter);
    }

    void WatchTheRoad()
    {
        float furthest = _distance.Max.Value;
        bool isInPopup = Claim() is not null || IsRolling;
        if (Math.Abs(furthest - _lastProgress) < ProgressMetres && !isInPopup)
            return;

        if (Standing >= StandSeconds)
            GotFurther?.Invoke(_lastProgress, Standing);
        (_lastProgress, _lastProgressTime) = (furthest, Time.Now);
    }

    bool Act()
    {
        if (_intent is var (deed, due))
        {
            if (Time.Now < due)
                return false;

            _intent = null;
            deed();
            return true;
        }

        if (Decide() is { } next)
            _intent = (next, Time.Now + (_isHolding || Claim() is null ? temper.ReactionSeconds : temper.ReadingSeconds));
        return false;
    }

    Action? Decide()
    {
        if (_isHolding)
            return _outOfBreath.Value || Claim() is not null || EventManager.IsTutorialRunning || IsRolling ? LetGo : null;
        if (Claim() is { } claim)
            return claim;
        if (EventManager.IsTutorialRunning)
            return Scene.Find<TutorialScreenController>()?.ExpectedButton is { } button ? () => game.Finger.Tap(button.Name) : null;
        if (IsRolling)
            return InterfaceProbe.FindButton("Spin") is null ? null : () => TryTap("Spin");
        if (IsQuestShown && _quest!.Step is QuestStep.Claim) return () => TryTap("Quest");
        if (IsQuestShown && _quest!.Step is QuestStep.Go) return () => EventManager.OnGarageButtonClicked?.Invoke();
        if (ShiftForQuest() is { } shift) return () => _shifts.TryBuy(shift, PriceOf(shift));
        if (Wish() is var wish && wish.Price <= EventManager.GetSoftCurrency())
            return () => Buy(wish);
        if (EventManager.IsTutorialCompleted(TutorialType.AWD) && WantsFourWheels() != _fourWheels.Value)
            return ToggleFourWheels;
        return _exhaustion.Value <= temper.RestsTo ? Press : null;
    }

    /// <summary>What he does about the popup that is open.</summary>
    Action? Claim() => EventManager.RecentPopupScreen switch
    {
        ScreenType.CarSwitchPopup or ScreenType.MountainCompletePopup => () => TryTap("Claim"),
        ScreenType.RoadQuestOfferPopup or ScreenType.RoadQuestOfferPopup_B => () => TryTap(temper.CarriesCargo ? "Accept" : "Decline"),
        ScreenType.RoadQuestContinuePopup_B or ScreenType.RoadQuestAreYouSurePopup_B => () => TryTap("KeepDriving"),
        ScreenType.RoadQuestCompletePopup or ScreenType.LevelRewards => () => TryTap("Claim"),
        ScreenType.ChestOfferPopup or ScreenType.MoneyOfferPopup => () => TryTap("Take"),
        ScreenType.Chest => () => TryTap("Collect"),
        _ => null,
    };

    /// <summary>The popup may have gone while he made up his mind.</summary>
    void TryTap(string button)
    {
        if (InterfaceProbe.FindButton(button) is not null) game.Finger.Tap(button);
    }

    Offer Wish() => Offer.AllIn(game).MinBy(offer => offer.Price / offer.Stat switch
    {
        CarUpgradeCondition_A.POWER when Standing >= StandSeconds => temper.LovesPower,
        CarUpgradeCondition_A.INCOME => temper.LovesIncome,
        _ => 1,
    })!;

    bool IsQuestShown => temper.DoesQuests && (_quest ??= Scene.Find<QuestView>())?.Get<CanvasGroup>() is { Alpha: > 0 };

    bool IsAskedFor(ProgressType type) => IsQuestShown && QuestEventManager.GetCurrentQuest!()?.progressType == type;

    /// <summary>He has no other use for shifts that pay.</summary>
    UpgradeQuest_A? ShiftForQuest() => !IsAskedFor(ProgressType.GeneratorShift)
        ? null
        : _shifts.GetCurrentLevelQuests().FirstOrDefault(shift => !shift.IsMaximized() && PriceOf(shift) <= EventManager.GetSoftCurrency());

    static double PriceOf(UpgradeQuest_A shift) => shift.IsUnlocked ? shift.UpgradeCost() : shift.UnlockCost;

    bool WantsFourWheels()
    {
        if (IsAskedFor(ProgressType.AwdDrive)) return true;
        return _fourWheels.Value ? Math.Abs(_lastProgress - _fourWheelsFrom) < FourWheelMetres : Standing >= temper.FourWheelsAfter;
    }

    void Press()
    {
        game.Finger.Down();
        _isHolding = true;
    }

    void LetGo()
    {
        game.Finger.Up();
        _isHolding = false;
    }

    void Buy(Offer offer)
    {
        if (offer.TryBuy())
            Bought?.Invoke(offer);
    }

    void ToggleFourWheels()
    {
        _fourWheels.Value = !_fourWheels.Value;
        _fourWheelsFrom = _lastProgress;
    }
}
