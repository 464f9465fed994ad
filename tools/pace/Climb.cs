namespace Hairpin.Pace;

/// <summary>Lets a simulated player climb one mountain and keeps the record of each car.</summary>
public sealed class Climb
{
    /// <summary>A car that takes so many times what it should is stuck for good.</summary>
    const double Patience = 2;

    readonly GameHost _game;
    readonly Temper _temper;
    readonly SimulatedPlayer _player;
    readonly ILevelDatabaseProvider _levels;
    readonly IHillDistanceParameters _distance;
    readonly List<(HillRoadSet Row, RoadSetInfo Place)> _road;
    readonly Queue<(HillRoadSet Row, RoadSetInfo Place)> _wallsAhead;
    readonly List<double> _powerPurchases = [];

    CarRecord _car = null!;
    double _carStart;
    double _cheapest;
    double _lastAffordable;
    double? _wallStart;

    Climb(GameHost game, Temper temper, int mountain)
    {
        (_game, _temper) = (game, temper);
        _player = new(game, temper);
        _levels = game.Get<ILevelDatabaseProvider>();
        _distance = game.Get<IHillDistanceParameters>();
        _road = [.. game.Get<CrestwayData>().HillRoadSets.Where(row => row.Mountain == mountain)
            .Zip(EventManager.MountainManager!.RoadSetInfos)];
        _wallsAhead = new(_road.Where(piece => piece.Row.Role == RoadRole.Wall));

        _player.Bought += NotePurchase;
        _player.GotFurther += NoteStand;
        EventManager.OnMilestoneReached += () => Note(HappeningKind.Milestone);
        EventManager.AddSoftCurrency += _ =>
        {
            if (_car.Diary.Count == 0)
                Note(HappeningKind.FirstIncome);
        };
    }

    float Furthest => _distance.Max.Value;

    /// <summary>
    /// The records of a mountain's cars, up to the first that didn't arrive. An error in the game's log ends it with that error.
    /// </summary>
    public static List<CarRecord> Of(
        int mountain, Temper temper, int cars = LevelDatabaseSO.CarsPerMountain, KeyTuningVariant keys = KeyTuningVariant.Def)
    {
        using var game = SimulatedPlayer.StartOn(mountain, keys);
        var climb = new Climb(game, temper, mountain);
        List<CarRecord> records = [];
        while (records.Count < cars && records.TrueForAll(car => car.Arrived))
        {
            records.Add(climb.DriveCar());
            if (game.Log.Errors is [var error, ..])
                throw new InvalidOperationException($"The game failed on mountain {mountain}: {error}");
        }
        return records;
    }

    CarRecord DriveCar()
    {
        _car = new(_temper, _levels.GetRealLevelID());
        _carStart = _lastAffordable = Time.Now;
        _cheapest = Offer.AllIn(_game).Min(offer => offer.Price);
        _car.Arrived = _player.PlayUntil(() =>
        {
            WatchTheMoney();
            WatchTheWalls();
            return _levels.GetRealLevelID() != _car.Level;
        }, Patience * CarRecord.WantedSeconds(_car.Level));

        _car.Seconds = Time.Now - _carStart;
        _car.HasDoneItsQuests = !(QuestEventManager.GetCurrentQuest!()?.levelID <= _car.Level);
        if (_car.Arrived)
            Note(HappeningKind.HillEnd);
        else
            NoteStand(Furthest, _player.Standing);
        return _car;
    }

    void WatchTheMoney()
    {
        if (EventManager.GetSoftCurrency() >= _cheapest || EventManager.RecentPopupScreen != ScreenType.None)
            _lastAffordable = Time.Now;
        _car.LongestWait = Math.Max(_car.LongestWait, Time.Now - _lastAffordable);
    }

    void WatchTheWalls()
    {
        if (!_wallsAhead.TryPeek(out var wall) || Furthest < wall.Place.CumulativeStart)
            return;

        _wallStart ??= Time.Now;
        if (Furthest < wall.Place.CumulativeEnd)
            return;

        NoteStruggle(HappeningKind.Wall, wall.Place.CumulativeStart, Time.Now - _wallStart.Value);
        _wallsAhead.Dequeue();
        _wallStart = null;
    }

    void NotePurchase(Offer offer)
    {
        _cheapest = Offer.AllIn(_game).Min(next => next.Price);
        if (offer.Stat == CarUpgradeCondition_A.POWER)
            _powerPurchases.Add(Time.Now);
        Note(HappeningKind.Purchase, offer.IsPart ? $"{offer.Stat} part" : $"{offer.Stat}");
    }

    void NoteStand(float metre, double seconds) => NoteStruggle(HappeningKind.Stand, metre, seconds);

    void NoteStruggle(HappeningKind kind, float metre, double seconds)
    {
        var piece = _road.Last(piece => piece.Place.CumulativeStart <= Math.Max(metre, 0)).Row;
        int powerBought = _powerPurchases.Count(time => time >= Time.Now - seconds);
        _car.Diary.Add(new(kind, Time.Now - _carStart, metre, $"{piece.Role} {piece.RoadSet}", seconds, powerBought));
    }

    void Note(HappeningKind kind, string what = "") => _car.Diary.Add(new(kind, Time.Now - _carStart, Furthest, what));
}
