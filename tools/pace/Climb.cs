namespace Hairpin.Pace;

/// <summary>Lets a simulated player climb, and keeps the record of each car.</summary>
public sealed class Climb
{
    /// <summary>A car that takes so many times what it should is stuck for good.</summary>
    const double Patience = 2;

    readonly GameHost _game;
    readonly Temper _temper;
    readonly SimulatedPlayer _player;
    readonly ILevelDatabaseProvider _levels;
    readonly IHillDistanceParameters _distance;
    readonly DueRace _race;
    readonly List<double> _powerPurchases = [];

    List<(HillRoadSet Row, RoadSetInfo Place)> _road = [];
    Queue<(HillRoadSet Row, RoadSetInfo Place)> _wallsAhead = [];
    int _mountain;
    (int Level, int Id) _openRace;

    CarRecord _car = null!;
    double _carStart;
    double _cheapest;
    double _lastAffordable;
    double? _wallStart;
    (int Piece, ScreenType Main, ScreenType Popup, bool IsLesson) _seen;

    Climb(GameHost game, Temper temper)
    {
        (_game, _temper) = (game, temper);
        _player = new(game, temper);
        _levels = game.Get<ILevelDatabaseProvider>();
        _distance = game.Get<IHillDistanceParameters>();
        _race = game.Get<DueRace>();
        ReadTheRoad();
        EventManager.MountainSwitchEnded += ReadTheRoad;
        EventManager.RewardedOfferClaimed += offer => Note(HappeningKind.Boost, $"{offer.OfferType}");
        _player.Bought += NotePurchase;
        _player.GotFurther += NoteStand;
        EventManager.OnMilestoneReached += () =>
        {
            Note(HappeningKind.Milestone);
            _car.Rhythm.News(Time.Now);
        };
        QuestEventManager.CompleteQuest += quest => Note(HappeningKind.Quest, $"{quest.progressType}");
        EventManager.OnUpgraded += ReadThePrices;
        EventManager.OnTuningApplied += _ => ReadThePrices();
        EventManager.AddSoftCurrency += amount => NoteIncome(SourceOf(WhereHeIs), amount);

        // What the road pays has just been noted as such.
        game.Get<CurrencyEarnPointController>().Earned += amount => MoveIncome(MoneySource.Driving, amount);
        EventManager.IncomeUpgradePaid += amount => MoveIncome(MoneySource.ShiftPay, amount);
    }

    static ScreenType WhereHeIs =>
        EventManager.RecentPopupScreen == ScreenType.None ? EventManager.RecentMainScreen : EventManager.RecentPopupScreen;

    float Furthest => _distance.Max.Value;

    /// <summary>
    /// The records of so many cars from the foot of a mountain on, up to the first that didn't arrive. An error in the game's log ends it
    /// with that error.
    /// </summary>
    public static IEnumerable<CarRecord> Of(
        int mountain, Temper temper, int cars = LevelDatabaseSO.CarsPerMountain, KeyTuningVariant keys = KeyTuningVariant.Def, int luck = 1)
    {
        using var game = SimulatedPlayer.StartOn(mountain, keys, learns: mountain == 1 && temper.Pastimes > Pastimes.Quests, luck);
        var climb = new Climb(game, temper);
        climb._player.PlayUntil(() => climb._player.IsDriving, limitSeconds: 60);
        for (var hasArrived = true; cars > 0 && hasArrived; cars--)
        {
            var car = climb.DriveCar();
            if (game.Log.Errors is [var error, ..]) throw new InvalidOperationException($"The game failed with car {car.Level}: {error}");
            hasArrived = car.Arrived;
            yield return car;
        }
    }

    /// <summary>The road is also laid anew after a race.</summary>
    void ReadTheRoad()
    {
        var mountain = _game.Get<GenericParameter<int>>("CurrentMountain").Value + 1;
        if (mountain == _mountain) return;
        _mountain = mountain;
        var rows = _game.Get<CrestwayData>().HillRoadSets.Where(row => row.Mountain == mountain);
        _road = [.. rows.Zip(EventManager.MountainManager!.RoadSetInfos)];
        _wallsAhead = new(_road.Where(piece => piece.Row.Role == RoadRole.Wall));
        _wallStart = null;
    }

    void ReadThePrices() => _cheapest = Offer.AllIn(_game).Min(offer => offer.Price);

    CarRecord DriveCar()
    {
        _car = new(_temper, _levels.GetRealLevelID());
        _carStart = _lastAffordable = Time.Now;
        ReadThePrices();
        _car.Arrived = _player.PlayUntil(() =>
        {
            // The clock stands while the guide explains something.
            if (EventManager.IsTutorialRunning) _carStart += _game.FrameSeconds;
            WatchTheMoney();
            WatchTheWalls();
            WatchTheRhythm();
            return _levels.GetRealLevelID() != _car.Level;
        }, Patience * CarRecord.WantedSeconds(_car.Level));

        _car.Seconds = Time.Now - _carStart;
        _car.Keeps = new(
            EventManager.GetHardCurrency(), EventManager.GetUpgradeCurrency(),
            _game.Get<GenericParameter<double>>("MerchantCurrency").Value, EventManager.GetTotalUnlockedCardCount(),
            EventManager.GetCurrentDriverUpgrade()?.levelId ?? 0,
            InventoryEventManager.GetOverallDynamicAttribute!());
        if (QuestEventManager.GetCurrentQuest!() is { } quest && quest.levelID <= _car.Level)
            _car.OpenQuest = $"{quest.progressType} {quest.targetValue:0}";
        if (_car.Arrived) Note(HappeningKind.HillEnd);
        else Note(HappeningKind.Stand, $"the screen says: {string.Join(" | ", InterfaceProbe.Texts())}");
        return _car;
    }

    void WatchTheMoney()
    {
        if (EventManager.GetSoftCurrency() >= _cheapest || !IdleSessionPopupOrchestrator.IsFree) _lastAffordable = Time.Now;
        _car.LongestWait = Math.Max(_car.LongestWait, Time.Now - _lastAffordable);
    }

    void WatchTheWalls()
    {
        if (EventManager.MountainSwitchActive || !_wallsAhead.TryPeek(out var wall) || Furthest < wall.Place.CumulativeStart) return;

        _wallStart ??= Time.Now;
        if (Furthest < wall.Place.CumulativeEnd) return;

        NoteStruggle(HappeningKind.Wall, wall.Place.CumulativeStart, Time.Now - _wallStart.Value);
        _wallsAhead.Dequeue();
        _wallStart = null;
    }

    void WatchTheRhythm()
    {
        if (!EventManager.RaceModeLoaded && DVK_GameInputProvider.CurrentCarController is { } car)
            _car.Rhythm.Watch(_player.IsDriving, Furthest, car.speed, _game.FrameSeconds);
        var piece = _road.FindLastIndex(piece => piece.Place.CumulativeStart <= Math.Max(Furthest, 0));
        var seen = (piece, EventManager.RecentMainScreen, EventManager.RecentPopupScreen, EventManager.IsTutorialRunning);
        if (seen == _seen) return;

        var isElsewhere = (seen.RecentMainScreen, seen.RecentPopupScreen) != (_seen.Main, _seen.Popup);
        if (isElsewhere && DeedAt(WhereHeIs) is { } deed) Note(deed);
        _seen = seen;
        _car.Rhythm.News(Time.Now);
    }

    /// <summary>What a screen gives him to do. A race and a cargo have a screen where they begin, and one where they end.</summary>
    static HappeningKind? DeedAt(ScreenType screen) => screen switch
    {
        ScreenType.RaceScreen or ScreenType.RaceWinScreen or ScreenType.RaceFailScreen => HappeningKind.Race,
        ScreenType.RoadQuestOfferPopup or ScreenType.RoadQuestOfferPopup_B or ScreenType.RoadQuestCompletePopup => HappeningKind.Cargo,
        ScreenType.TutorialScreen => HappeningKind.Lesson,
        _ => null,
    };

    void NotePurchase(Offer offer)
    {
        if (offer.Stat == CarUpgradeCondition_A.POWER) _powerPurchases.Add(Time.Now);
        Note(offer.IsPart ? HappeningKind.Part : HappeningKind.Purchase, $"{offer.Stat}");
        NoteOpenRace();
    }

    /// <summary>It is something to do, even if he lets it pass.</summary>
    void NoteOpenRace()
    {
        if (!_race.IsOpen || _race.AsksForMorePower || _openRace == (_race.Level, _race.Id)) return;
        _openRace = (_race.Level, _race.Id);
        Note(HappeningKind.Race, "open");
    }

    static MoneySource SourceOf(ScreenType screen) => screen switch
    {
        ScreenType.Idle => MoneySource.Road,
        ScreenType.RaceWinScreen => MoneySource.Races,
        ScreenType.RoadQuestCompletePopup => MoneySource.Cargo,
        ScreenType.RewardedOffer or ScreenType.Investor => MoneySource.Offers,
        ScreenType.OfflineEarning => MoneySource.TimeAway,
        _ => MoneySource.Rest,
    };

    void NoteIncome(MoneySource source, double amount)
    {
        if (!_car[HappeningKind.FirstIncome].Any()) Note(HappeningKind.FirstIncome);
        _car.Income[(int)source] += amount / _game.Get<ILevelMoneySettingsProvider>().GetUpgradeMoney();
    }

    void MoveIncome(MoneySource source, double amount)
    {
        NoteIncome(SourceOf(WhereHeIs), -amount);
        NoteIncome(source, amount);
    }

    void NoteStand(float metre, double seconds) => NoteStruggle(HappeningKind.Stand, metre, seconds);

    void NoteStruggle(HappeningKind kind, float metre, double seconds)
    {
        var piece = _road.Last(piece => piece.Place.CumulativeStart <= Math.Max(metre, 0)).Row;
        var powerBought = _powerPurchases.Count(time => time >= Time.Now - seconds);
        _car.Diary.Add(new(kind, Time.Now - _carStart, metre, $"{piece.Role} {piece.RoadSet}", seconds, powerBought));
    }

    void Note(HappeningKind kind, string what = "") => _car.Diary.Add(new(kind, Time.Now - _carStart, Furthest, what));
}
