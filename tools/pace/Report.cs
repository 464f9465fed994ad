using System.Text;

namespace Hairpin.Pace;

/// <summary>Writes the records of a run: as tables for people, and in full for tools.</summary>
sealed class Report(List<CarRecord> cars)
{
    readonly StringBuilder _text = new();

    public List<string> Misses { get; } =
    [
        .. cars.SelectMany(Aims.MissedBy),
        .. MountainsOf(cars.FindAll(car => car.Temper == Temper.Ordinary && car.Arrived))
            .SelectMany(mountain => Aims.MissedBy(mountain.Key, RhythmOf(mountain))),
    ];

    public string Tables()
    {
        _text.Clear();
        _text.AppendLine($"Every cell holds the players {Each(cars.DistinctBy(car => car.Temper), car => car.Temper.Name)}.");
        Opening();
        Mountains();
        Cars();
        Deeds();
        Walls();
        Rhythms();
        Income();
        Keepings();
        _text.AppendLine().AppendLine(Misses.Count == 0 ? "No aim is missed." : "Aims that are missed:\n");
        foreach (var miss in Misses) _text.AppendLine($"- {miss}");
        return _text.ToString();
    }

    public void WriteFiles(string folder)
    {
        Directory.CreateDirectory(folder);
        File.WriteAllLines(Path.Combine(folder, "cars.csv"),
            cars.Where(car => car.Arrived).Select(car => $"{car.Level},{car.Temper.Name},{car.Seconds:0}").Prepend("level,player,seconds"));
        File.WriteAllLines(Path.Combine(folder, "diary.csv"), (
            from car in cars
            from line in car.Diary
            select $"{car.Level},{car.Temper.Name},{line.Second:0.0},{line.Metre:0},"
                + $"{line.Kind},{line.What},{line.Lasted:0},{line.PowerBought}"
        ).Prepend("level,player,second,metre,kind,what,lasted,power bought"));
    }

    void Opening()
    {
        var first = cars.FindAll(car => car.Level == 1);
        if (first.Count == 0) return;

        void Line(string name, HappeningKind kind, double aim) =>
            Row(name, aim, Each(first, car => $"{car[kind].FirstOrDefault()?.Second:0.0}"));

        Head("from an empty save", "aim (s)", "seconds");
        Line("first income", HappeningKind.FirstIncome, Aims.FirstIncome);
        Line("first purchase", HappeningKind.Purchase, Aims.FirstPurchase);
        Line("first milestone", HappeningKind.Milestone, Aims.FirstMilestone);
        Line("top of the first wall", HappeningKind.Wall, Aims.FirstWall);
    }

    void Mountains()
    {
        void Line(object name, IEnumerable<CarRecord> records) => Row(name,
            $"{records.DistinctBy(car => car.Level).Sum(car => CarRecord.WantedSeconds(car.Level)) / 3600:0.00}",
            Each(records.GroupBy(car => car.Temper), player => $"{player.Sum(car => car.Seconds) / 3600:0.00}"));

        Head("mountain", "aim (h)", "hours");
        foreach (var mountain in ByMountain()) Line(mountain.Key, mountain);
        Line("all", cars);
    }

    void Cars()
    {
        Head(
            "car", "aim (min)", "minutes", "speed at first and at last (km/h)", "purchases", "longest wait (s)", "stands", "longest stand (s)",
            "power bought on each wall");
        foreach (var level in cars.GroupBy(car => car.Level))
        {
            Row(level.Key, $"{CarRecord.WantedSeconds(level.Key) / 60:0.0}",
                Each(level, car => $"{car.Seconds / 60:0.0}"),
                Each(level, car => SpeedsOf(car.Rhythm)),
                Each(level, car => car[HappeningKind.Purchase].Count() + car[HappeningKind.Part].Count()),
                Each(level, car => $"{car.LongestWait:0}"),
                Each(level, car => car[HappeningKind.Stand].Count()),
                Each(level, car => $"{car[HappeningKind.Stand].Max(stand => (double?)stand.Lasted) ?? 0:0}"),
                Each(level, car => string.Concat(car[HappeningKind.Wall].Select(wall => wall.PowerBought))));
        }
    }

    /// <summary>What one burst in four reaches, in the car's first quarter and in its last: so walls don't count.</summary>
    static string SpeedsOf(Rhythm rhythm)
    {
        var count = rhythm.Speeds.Count / 4;
        if (count == 0) return "-";
        float OnOpenRoad(IEnumerable<float> speeds) => speeds.Order().ElementAt(count * 3 / 4);
        return $"{OnOpenRoad(rhythm.Speeds.Take(count)):0}–{OnOpenRoad(rhythm.Speeds.TakeLast(count)):0}";
    }

    void Deeds()
    {
        Head(
            "car", "last quest collected after (% of its time)", "last part bought after (%)", "aim (s)",
            "longest time with nothing to do but hold, rest and buy levels (s)");
        foreach (var level in cars.GroupBy(car => car.Level))
        {
            string End(HappeningKind kind) => Each(level, car => $"{100 * car.EndOf(kind):0}");
            Row(
                level.Key, End(HappeningKind.Quest), End(HappeningKind.Part), Aims.LongestRoutine(level.Key),
                Each(level, car => $"{car.LongestRoutine:0}"));
        }
    }

    void Walls()
    {
        var players = cars.GroupBy(car => car.Temper, car => car[HappeningKind.Wall])
            .Select(walls => walls.SelectMany(wall => wall)).ToList();
        Head("power purchases on a wall", "walls");
        foreach (var count in players.SelectMany(walls => walls).Select(wall => wall.PowerBought).Distinct().Order())
            Row(count, Each(players, walls => walls.Count(wall => wall.PowerBought == count)));
    }

    void Rhythms()
    {
        Head(
            "mountain", "finger down, car below 5 km/h (%)", $"bursts below {Rhythm.LeastMetres} m (%)", "median burst (m)",
            "longest time without anything new (s)");
        foreach (var mountain in ByMountain())
        {
            string For(Func<MountainRhythm, double> what) =>
                Each(mountain.GroupBy(car => car.Temper), cars => $"{what(RhythmOf(cars)):0}");

            Row(
                mountain.Key, For(rhythm => 100 * rhythm.Standing), For(rhythm => 100 * rhythm.Futile), For(rhythm => rhythm.Burst),
                For(rhythm => rhythm.LongestDull));
        }
    }

    static MountainRhythm RhythmOf(IEnumerable<CarRecord> cars) => MountainRhythm.Of([.. cars.Select(car => car.Rhythm)]);

    /// <summary>In percent of all that a player earned on a mountain.</summary>
    void Income()
    {
        Head(["mountain", .. Enum.GetNames<MoneySource>().Select(source => $"{source} (%)")]);
        foreach (var mountain in ByMountain())
        {
            Row([mountain.Key, .. Enum.GetValues<MoneySource>().Select(source => Each(mountain.GroupBy(car => car.Temper), player =>
                $"{100 * player.Sum(car => car.Income[(int)source]) / player.Sum(car => car.Income.Sum()):0}"))]);
        }
    }

    void Keepings()
    {
        Head("at the end of mountain", "gold", "bolts", "tokens", "cards drawn", "level of training", "all profit (%)");
        foreach (var mountain in ByMountain())
        {
            string Last(Func<Keepings, double> what) =>
                Each(mountain.GroupBy(car => car.Temper), player => $"{what(player.Last().Keeps!):0}");

            Row(
                mountain.Key, Last(has => has.Gold), Last(has => has.Bolts), Last(has => has.Tokens), Last(has => has.Cards),
                Last(has => has.Training), Last(has => has.Profit));
        }
    }

    IEnumerable<IGrouping<int, CarRecord>> ByMountain() => MountainsOf(cars);

    static IEnumerable<IGrouping<int, CarRecord>> MountainsOf(List<CarRecord> cars) =>
        cars.GroupBy(car => (car.Level - 1) / LevelDatabaseSO.CarsPerMountain + 1);

    static string Each<T>(IEnumerable<T> players, Func<T, object> cell) => string.Join(" / ", players.Select(cell));

    void Head(params object[] titles)
    {
        _text.AppendLine();
        Row(titles);
        _text.AppendLine($"|{string.Concat(titles.Select(_ => "---|"))}");
    }

    void Row(params object[] cells) => _text.AppendLine($"| {string.Join(" | ", cells)} |");
}
