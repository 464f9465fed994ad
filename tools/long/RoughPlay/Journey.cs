namespace Hairpin.RoughPlay;

/// <summary>
/// The simulated player's way up from an empty save, in rounds: he plays a while, some mishaps strike, he finds his way back to the
/// road with his finger alone, and the books are audited. A seed always gives the same journey.
/// </summary>
public sealed class Journey
{
    const double LongestWaitForALandmark = 45;

    /// <summary>Most can go wrong at a hill's end, so there the mishaps come thick.</summary>
    const double MeanCalmSecondsAtAnEnd = 4;

    /// <summary>Undisturbed, no car stands for a quarter of this.</summary>
    const double LongestStand = 20 * 60;

    static readonly string[] WaysBack =
    [
        "DriveOff", "Leave", "LeaveTraining", "CloseClip", "GotIt", "CloseGoldPopup", "ClaimCards", "ThatsMe", "Close", "Back", "Decline",
        "KeepDriving", "NoThanks", "Claim", "Take", "Collect", "Spin", "GoOn",
    ];

    readonly Diary _diary;
    readonly Books _books;
    readonly Sitting _sitting;
    readonly int _cars;
    readonly Random _dice;
    readonly Mishaps _mishaps;
    readonly Inspection _inspection;

    (float Metre, double Second) _lastProgress;

    Journey(Diary diary, Books books, Sitting sitting, int cars)
    {
        (_diary, _books, _sitting, _cars) = (diary, books, sitting, cars);
        _dice = new(diary.Seed);
        _mishaps = new(sitting, diary, _dice);
        _inspection = new(diary, books, sitting);
    }

    GameHost Game => _sitting.Game;

    static bool IsClaimOpen => EventManager.RecentPopupScreen is ScreenType.CarSwitchPopup or ScreenType.MountainCompletePopup;

    /// <summary>Plays until so many cars have reached the end of their hills, or until there is no way on.</summary>
    public static void Make(Diary diary, int cars)
    {
        var books = new Books(diary);
        using var sitting = new Sitting(diary, books);
        var journey = new Journey(diary, books, sitting, cars);
        try
        {
            while (diary.CarsArrived < cars) journey.PlayRound();
        }
        catch (DeadEndException deadEnd)
        {
            diary.NoteFault($"{deadEnd.Message} At {books.Furthest:0} m the screen says: {string.Join(" | ", InterfaceProbe.Texts())}");
        }
    }

    bool IsOn(string parameter) => Game.Get<GenericParameter<bool>>(parameter).Value;

    void PlayRound()
    {
        PlayCalmly();

        // Claims are made here, by the finger, so that mishaps strike both before and after them.
        if (IsClaimOpen && _dice.Next(3) == 0 && _sitting.TryTap("Claim")) _diary.Count("taps on a claim");
        for (var mishaps = _dice.Next(1, 5); mishaps > 0; mishaps--) _mishaps.Strike();
        ReturnToTheRoad();
        _books.Audit();
        CheckTheDrive();

        var isNewCar = _diary.Censuses.Count <= _diary.CarsArrived;
        if (isNewCar || _dice.Next(5) == 0) _inspection.Make();
        if (!isNewCar || _diary.CarsArrived >= _cars) return;
        _diary.Censuses.Add(Census.Take(_books.Mountain));
        _diary.Progress.WriteLine(FormattableString.Invariant($"Car {_diary.CarsArrived + 1} after {_diary.Seconds / 3600:0.00} h: {_diary.Censuses[^1]}"));
    }

    /// <summary>Until a random moment; every other time on to the very frame in which something is paid, bought or reached.</summary>
    void PlayCalmly()
    {
        var isNearEnd = _books.IsNearAnEnd;
        var seconds = -Math.Log(1 - _dice.NextDouble()) * (isNearEnd ? MeanCalmSecondsAtAnEnd : _diary.CalmSeconds);
        var player = new SimulatedPlayer(Game, Temper.Drivers[_dice.Next(Temper.Drivers.Count)]);
        if (PlayUntil(() => _books.IsNearAnEnd != isNearEnd, seconds) || _dice.Next(2) == 0) return;

        var before = Landmarks();
        PlayUntil(() => Landmarks() != before, LongestWaitForALandmark);

        bool PlayUntil(Func<bool> condition, double limit)
        {
            if (player.PlayUntil(() => IsClaimOpen || condition(), limit)) return true;

            // He acts between frames, a finger within one: what he has just bought is saved with the next.
            Game.Frame();
            return false;
        }

        (int, bool, ScreenType, bool) Landmarks() =>
            (_books.Entries, InputBlock.IsHeld, EventManager.RecentPopupScreen, EventManager.MountainSwitchActive);
    }

    /// <summary>Closes whatever is open, and ends with a car that answers the finger or a reward that can be claimed.</summary>
    void ReturnToTheRoad()
    {
        Game.Finger.Up();
        // A roll alone takes a quarter of a minute.
        for (var attempt = 0; attempt < 100; attempt++)
        {
            if (IsClaimOpen ? InterfaceProbe.FindButton("Claim") is not null : AnswersTheFinger()) return;
            if (Scene.Find<TutorialScreenController>()?.ExpectedButton is { } taught) _sitting.TryTap(taught.Name);
            if (EventManager.IsCustomTutorialActive) BackUp();
            else if (IsOn("IsReverse")) _sitting.TryTap("Reverse", "UpgradeTab");
            if (!_sitting.TryTap(WaysBack) && EventManager.RecentMainScreen == ScreenType.DriverScreen) _sitting.TryTap("Wear", "Item");
            if (EventManager.WeekendEventLoaded) _sitting.TryTap("Home");
            if (EventManager.RaceModeLoaded) _sitting.TryTap("ExitRace", "NoThanks", "Upgrade", nameof(ScreenType.RaceSettingsScreen));
            Game.Run(0.4);
        }
        throw new DeadEndException("There is no way back to the road.");
    }

    /// <summary>Between the two lessons about reversing there is no other way: the button is locked.</summary>
    void BackUp()
    {
        Game.Finger.Down();
        Game.Run(1);
        Game.Finger.Up();
    }

    bool AnswersTheFinger()
    {
        if ((EventManager.RecentMainScreen, EventManager.RecentPopupScreen) != (ScreenType.Idle, ScreenType.None)) return false;
        if (Foreground.IsHeld) return false;
        if (EventManager.WeekendEventLoaded || EventManager.IsAdPlaying || EventManager.MountainSwitchActive || IsOn("IsReverse")) return false;

        Game.Finger.Down();
        var answers = Game.RunUntil(() => Pointer.IsDown && IsOn("CarThrottleInput"), 0.3);
        Game.Finger.Up();
        Game.Frame();
        return answers;
    }

    void CheckTheDrive()
    {
        var cars = Scene.FindAll<DVK_CarControllerV4>().Count(car => car.Get<DVK_DummyCar>() is null);
        if (cars != 1) _diary.NoteFault($"There are {cars} cars.");
        if (!InputBlock.IsHeld && Game.Get<TelemetryMapUI_B>().HillText.Value is var hill && hill != $"{_books.Hill}")
            _diary.NoteFault($"The bar shows hill {hill} on hill {_books.Hill}.");
        if (Time.Scale != 1) _diary.NoteFault($"Time runs at {Time.Scale}.");

        if (MathF.Abs(_books.Furthest - _lastProgress.Metre) > 10) _lastProgress = (_books.Furthest, _diary.Seconds);
        if (_diary.Seconds - _lastProgress.Second > LongestStand) throw new DeadEndException("The car gets no further.");
    }
}
