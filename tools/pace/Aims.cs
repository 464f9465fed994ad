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

    /// <summary>Between walls the car drives: the largest share of the time under the finger in which it may stand.</summary>
    public const double Standing = 0.3;

    /// <summary>The largest share of bursts that win no road.</summary>
    public const double Futile = 0.1;

    /// <summary>Metres that the middle burst wins at least.</summary>
    public const float Burst = 30;

    /// <summary>Seconds without a new road piece, sign, screen or lesson.</summary>
    public const double LongestDull = 90;

    public const int FirstCarWithQuests = 4;

    /// <summary>The shares of a car's time until which a quest is open, and a part left to buy.</summary>
    public const double QuestUntil = 0.9, PartUntil = 2 / 3.0;

    /// <summary>Seconds without anything to do but hold, rest and buy levels. Whoever is new loses patience sooner.</summary>
    public static double LongestRoutine(int level) => level <= 2 * LevelDatabaseSO.CarsPerMountain ? 240 : 480;

    /// <summary>A sentence for each aim that the ordinary player missed on a mountain.</summary>
    public static IEnumerable<string> MissedBy(int mountain, MountainRhythm rhythm)
    {
        if (rhythm.Standing > Standing) yield return $"Mountain {mountain}: the car stands for {rhythm.Standing:0%} of the time under the finger.";
        if (rhythm.Futile > Futile) yield return $"Mountain {mountain}: {rhythm.Futile:0%} of the bursts win no road.";
        if (rhythm.Burst < Burst) yield return $"Mountain {mountain}: the middle burst wins {rhythm.Burst:0} m.";
        if (rhythm.LongestDull > LongestDull) yield return $"Mountain {mountain}: {rhythm.LongestDull:0} s without anything new.";
    }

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
        var isStopped = car[HappeningKind.Stand].Any() || car[HappeningKind.Wall].Any(wall => wall.PowerBought > 0);
        if (!isStopped && car.Temper != Temper.Milking) yield return "climbs its hill without ever being stopped";
        foreach (var wall in car[HappeningKind.Wall].Where(wall => wall.PowerBought > PowerForAWall))
            yield return $"the wall at {wall.Metre:0} m takes {wall.PowerBought} power purchases";
        if (car.Temper == Temper.Ordinary)
        {
            var (quest, part) = (car.EndOf(HappeningKind.Quest), car.EndOf(HappeningKind.Part));
            if (quest < QuestUntil && car.Level >= FirstCarWithQuests) yield return $"has no quest left after {quest:0%} of its time";
            if (part < PartUntil) yield return $"has no part left after {part:0%} of its time";
            if (car.LongestRoutine > LongestRoutine(car.Level))
                yield return $"{car.LongestRoutine:0} s with nothing to do but hold, rest and buy levels";
        }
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
