namespace Hairpin.Pace;

/// <summary>
/// Plays the real game: holds until the car is out of breath, buys while it rests (he has one finger), claims what he reaches, and does
/// besides what his temper likes. He never steers.
/// </summary>
public sealed class SimulatedPlayer(GameHost game, Temper temper)
{
    /// <summary>Longer than any rest, so the car didn't just catch its breath.</summary>
    public const double StandSeconds = 10;

    /// <summary>Two steps of the physics: the rules are the same at any frame rate, and hours of play take half as long.</summary>
    public const double FrameSeconds = 0.04;

    /// <summary>A spinning car creeps and rocks by less than this.</summary>
    const float ProgressMetres = 2;

    /// <summary>How far four-wheel drive stays on once it has got the car going.</summary>
    const float FourWheelMetres = 25;

    /// <summary>Once the car has stood so long, he looks whether something else wants him.</summary>
    const double PuzzledSeconds = 12;

    /// <summary>What leads on where he has nothing to choose.</summary>
    static readonly string[] WaysOn =
    [
        "Claim", "Take", "Collect", "Accept", "GoOn", "GotIt", "DriveOff", "Leave", "CloseClip", "KeepDriving", "Continue", "NoThanks",
        "ClaimCards", "CloseGoldPopup", "ThatsMe", "Close", "LeaveTraining", "Back", "Upgrade", "Spin",
    ];

    readonly GenericParameter<float> _exhaustion = game.Get<GenericParameter<float>>("StaminaValue");
    readonly GenericParameter<bool> _outOfBreath = game.Get<GenericParameter<bool>>("ReleaseInputRequest");
    readonly GenericParameter<bool> _fourWheels = game.Get<GenericParameter<bool>>("IsAWD");
    readonly IHillDistanceParameters _distance = game.Get<IHillDistanceParameters>();

    readonly Hand _hand = new(game);
    readonly Errands _errands = new(game, temper);

    QuestView? _quest;
    double _lastProgressTime = Time.Now;
    float _lastProgress;
    double _nextLook;
    float _fourWheelsFrom;
    bool _hasUntriedPower;
    (Action Deed, double Due)? _intent;

    static bool IsRolling => RollScreenCameraController.IsAway;

    static bool IsOnTheRoad => EventManager.RecentMainScreen == ScreenType.Idle && !EventManager.RaceModeLoaded && !IsRolling;

    static ScreenType Popup => EventManager.RecentPopupScreen;

    /// <summary>The driving screen, or that of a race, has all of his attention.</summary>
    static bool CanDrive =>
        EventManager.RecentMainScreen is ScreenType.Idle or ScreenType.RaceScreen && Popup == ScreenType.None
        && !EventManager.IsTutorialRunning && !EventManager.IsAdPlaying && !EventManager.Transitioning && !IsRolling;

    /// <summary>His foot is on the throttle.</summary>
    public bool IsDriving { get; private set; }

    public event Action<Offer>? Bought;

    /// <summary>The car is moving again: where it had stood, and for how many seconds.</summary>
    public event Action<float, double>? GotFurther;

    /// <summary>Seconds since the car last reached new road.</summary>
    public double Standing => Time.Now - _lastProgressTime;

    /// <summary>
    /// The game at the foot of a mountain, counted from 1, for somebody who has climbed the others, done their quests and kept nothing.
    /// </summary>
    public static GameHost StartOn(int mountain, KeyTuningVariant keys = KeyTuningVariant.Def, bool learns = false, int luck = 1)
    {
        var game = GameHost.Start(luck, rebind: container =>
        {
            container.Resolve<SDKConfiguration>().BaseConfigs["keyTuningAb"] = $"KEYTUNING_{keys}".ToUpperInvariant();
            var car = (mountain - 1) * LevelDatabaseSO.CarsPerMountain + 1;
            GameHost.BeginAt(car);
            List<QuestData> done = [.. container.Resolve<IQuestDatabaseProvider>().GetQuestGroups().Values.SelectMany(group => group)];
            done.RemoveAll(quest => quest.levelID >= car);
            foreach (var quest in done) quest.isCompleted = quest.goCompleted = true;
            QuestSaveSystem.SaveQuestDatas(done);
        }, learns: learns);
        game.FrameSeconds = FrameSeconds;
        return game;
    }

    /// <summary>Plays until something is true, but no longer than some seconds, and tells whether it came true.</summary>
    public bool PlayUntil(Func<bool> condition, double limitSeconds) => game.RunUntil(() =>
    {
        if (condition()) return true;

        Step();
        return false;
    }, limitSeconds);

    /// <summary>His turn between two frames. True if he did something, false if he only watched or made up his mind.</summary>
    public bool Step()
    {
        WatchTheRoad();
        return Act();
    }

    void WatchTheRoad()
    {
        var furthest = _distance.Max.Value;
        if (Math.Abs(furthest - _lastProgress) < ProgressMetres && IsOnTheRoad && CanDrive) return;

        if (Standing >= StandSeconds && IsOnTheRoad) GotFurther?.Invoke(_lastProgress, Standing);
        (_lastProgress, _lastProgressTime) = (furthest, Time.Now);
    }

    bool Act()
    {
        if (_intent is var (deed, due))
        {
            if (Time.Now < due) return false;

            _intent = null;
            deed();
            return true;
        }

        if (Decide() is { } next)
            _intent = (next, Time.Now + (IsDriving || Popup == ScreenType.None ? temper.ReactionSeconds : temper.ReadingSeconds));
        return false;
    }

    Action? Decide()
    {
        if (IsDriving) return _outOfBreath.Value || !CanDrive ? LetGo : null;
        if (EventManager.IsAdPlaying || EventManager.Transitioning) return null;
        if (EventManager.IsTutorialRunning)
            return Scene.Find<TutorialScreenController>()?.ExpectedButton is { } button ? () => _hand.TryTap(button) : null;
        if (IsRolling) return () => _hand.TryTap("Spin", "Close");
        if (!CanDrive) return AnswerScreen;
        if (IsOnTheRoad && WayToSpend() is { } deed) return deed;
        if (_exhaustion.Value > temper.RestsTo) return null;
        return (IsOnTheRoad ? _errands.Next() ?? LookRound() : null) ?? Press;
    }

    void AnswerScreen()
    {
        if (!_errands.TryActAt(Popup == ScreenType.None ? EventManager.RecentMainScreen : Popup)) LeadOn();
    }

    void LeadOn() => _hand.TryTap(WaysOn);

    /// <summary>Something that he doesn't know may keep the car from driving.</summary>
    Action? LookRound()
    {
        if (Standing < PuzzledSeconds || Time.Now < _nextLook) return null;
        _nextLook = Time.Now + PuzzledSeconds;
        return LeadOn;
    }

    Action? WayToSpend()
    {
        if (IsQuestShown && _quest!.Step is QuestStep.Claim or QuestStep.Go) return () => _hand.TryTap("Quest");
        if (Wish() is var wish && wish.Price <= EventManager.GetSoftCurrency()) return () => Buy(wish);
        if (EventManager.IsTutorialCompleted(TutorialType.AWD) && WantsFourWheels() != _fourWheels.Value) return ToggleFourWheels;
        return null;
    }

    Offer Wish() => Offers().Where(IsOfUse).MinBy(offer => offer.Price / offer.Stat switch
    {
        CarUpgradeCondition_A.POWER when WallWatch.CallsForPower => temper.LovesPower,
        CarUpgradeCondition_A.INCOME => temper.LovesIncome,
        _ => 1,
    })!;

    /// <summary>He tries each new power on this road before he pays for more. A race is another road.</summary>
    bool IsOfUse(Offer offer) => offer.Stat != CarUpgradeCondition_A.POWER || !_hasUntriedPower;

    List<Offer> Offers()
    {
        var offers = Offer.AllIn(game);
        if (temper.Likes(Pastimes.ShiftPay) || IsAskedAt(QuestPlace.Shifts)) offers.AddRange(Offer.OfShiftPay(game));
        return offers;
    }

    bool IsQuestShown
    {
        get
        {
            // Each return to the road may bring another.
            if (temper.Likes(Pastimes.Quests) && !_quest.Lives()) _quest = Scene.Find<QuestView>();
            return _quest?.Get<CanvasGroup>() is { Alpha: > 0 };
        }
    }

    bool IsAskedAt(QuestPlace place) =>
        IsQuestShown && QuestEventManager.GetCurrentQuest!() is { } quest && QuestKinds.PlaceOf(quest.progressType) == place;

    bool WantsFourWheels()
    {
        if (IsAskedAt(QuestPlace.DriveMode)) return true;
        return _fourWheels.Value ? Math.Abs(_lastProgress - _fourWheelsFrom) < FourWheelMetres : Standing >= temper.FourWheelsAfter;
    }

    void Press()
    {
        game.Finger.Down();
        IsDriving = true;
        _hasUntriedPower &= !IsOnTheRoad;
    }

    void LetGo()
    {
        game.Finger.Up();
        IsDriving = false;
    }

    void Buy(Offer offer)
    {
        // A lesson or a popup that has come since he made up his mind leaves him no other button.
        if (!CanDrive || !offer.TryBuy()) return;

        _hasUntriedPower |= offer.Stat == CarUpgradeCondition_A.POWER;
        Bought?.Invoke(offer);
    }

    void ToggleFourWheels()
    {
        _fourWheels.Value = !_fourWheels.Value;
        _fourWheelsFrom = _lastProgress;
    }
}
