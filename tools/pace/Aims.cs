namespace Hairpin.Pace;

/// <summary>The pace that the game should have. Times are seconds; the first ones count from an empty save.</summary>
public static class Aims
{
    public const double FirstIncome = 2;
    public const double FirstPurchase = 15;
    public const double FirstMilestone = 20;
    public const double FirstWall = 60;
    public const double LongestWait = 30;

    /// <summary>The share by which a car may last longer or shorter than it should.</summary>
    public const double Tolerance = 0.25;

    /// <summary>
    /// Whoever ignores all that lies beside the road takes at most so many times as long; whoever milks it is at most so many times as fast.
    /// </summary>
    public const double Spread = 1.5;

    /// <summary>The most power purchases that one wall may take.</summary>
    public const int PowerForAWall = 2;

    /// <summary>A sentence for each aim that a car has missed.</summary>
    public static IEnumerable<string> MissedBy(CarRecord car) => Misses(car).Select(miss => $"Car {car.Level}, {car.Temper.Name}: {miss}.");

    static IEnumerable<string> Misses(CarRecord car)
    {
        if (!car.Arrived)
        {
            yield return $"stuck at {car.Diary[^1].Metre:0} m ({car.Diary[^1].What})";
            yield break;
        }

        double wanted = CarRecord.WantedSeconds(car.Level), spread = car.Temper == Temper.Ordinary ? 1 : Spread;
        if (car.Seconds > wanted * spread * (1 + Tolerance) || car.Seconds < wanted / spread * (1 - Tolerance))
            yield return $"lasts {car.Seconds / 60:0.0} minutes, not {wanted / 60:0.0}";
        if (car.LongestWait > LongestWait * spread) yield return $"{car.LongestWait:0.0} s with nothing to buy";
        if (car.OpenQuest is not null && car.Temper.Likes(Pastimes.Quests)) yield return $"leaves the quest {car.OpenQuest} undone";
        if (!car[HappeningKind.Stand].Any()) yield return "climbs its hill without ever standing";
        foreach (var wall in car[HappeningKind.Wall].Where(wall => wall.PowerBought > PowerForAWall))
            yield return $"the wall at {wall.Metre:0} m takes {wall.PowerBought} power purchases";
        if (car.Level > 1) yield break;

        (HappeningKind, double)[] firsts =
        [
            (HappeningKind.FirstIncome, FirstIncome), (HappeningKind.Purchase, FirstPurchase),
            (HappeningKind.Milestone, FirstMilestone), (HappeningKind.Wall, FirstWall),
        ];
        foreach (var (kind, limit) in firsts)
        {
            if (car[kind].First().Second is var second && second > limit)
                yield return $"the first {kind} takes {second:0.0} s, not {limit}";
        }
    }
}
