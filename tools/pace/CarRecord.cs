namespace Hairpin.Pace;

/// <summary>What happened while one player drove one car.</summary>
public sealed class CarRecord(Temper temper, int level)
{
    public Temper Temper => temper;
    public int Level => level;
    public double Seconds { get; set; }

    /// <summary>False for a car that was given up on its hill.</summary>
    public bool Arrived { get; set; }

    /// <summary>When it was left behind, all its quests were done.</summary>
    public bool HasDoneItsQuests { get; set; }

    /// <summary>The longest time in which the money sufficed for nothing.</summary>
    public double LongestWait { get; set; }

    /// <summary>In the order of time.</summary>
    public List<Happening> Diary { get; } = [];

    public IEnumerable<Happening> this[HappeningKind kind] => Diary.Where(happening => happening.Kind == kind);

    /// <summary>How long the car of a level should last.</summary>
    public static double WantedSeconds(int level) => 60 * Math.Min(5 * Math.Pow(1.3, level - 1), 45);
}
