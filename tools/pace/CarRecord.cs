namespace Hairpin.Pace;

/// <summary>What a player has for good when he leaves a car behind.</summary>
/// <param name="Cards">Drawn so far.</param>
/// <param name="Training">The level on which the driver trains.</param>
/// <param name="Profit">What driver and co-pilot add to the income, in percent.</param>
public sealed record Keepings(double Gold, double Bolts, double Tokens, int Cards, int Training, float Profit);

/// <summary>What happened while one player drove one car.</summary>
public sealed class CarRecord(Temper temper, int level)
{
    static readonly HappeningKind[] Deeds =
        [HappeningKind.Part, HappeningKind.Race, HappeningKind.Cargo, HappeningKind.Quest, HappeningKind.Lesson];

    public Temper Temper => temper;
    public int Level => level;
    public double Seconds { get; set; }

    /// <summary>False for a car that was given up on its hill.</summary>
    public bool Arrived { get; set; }

    /// <summary>The first of its quests that wasn't done when it was left behind.</summary>
    public string? OpenQuest { get; set; }

    public Keepings? Keeps { get; set; }

    /// <summary>What came from each <see cref="MoneySource"/>, in upgrades: so money keeps its worth.</summary>
    public double[] Income { get; } = new double[Enum.GetValues<MoneySource>().Length];

    /// <summary>The longest time in which the money sufficed for nothing.</summary>
    public double LongestWait { get; set; }

    public Rhythm Rhythm { get; } = new();

    /// <summary>In the order of time.</summary>
    public List<Happening> Diary { get; } = [];

    /// <summary>The longest time in which nothing came but holding, resting and buying levels.</summary>
    public double LongestRoutine
    {
        get
        {
            List<double> deeds = [0, .. from happening in Diary where Deeds.Contains(happening.Kind) select happening.Second, Seconds];
            return deeds.Zip(deeds.Skip(1), (last, next) => next - last).Max();
        }
    }

    public IEnumerable<Happening> this[HappeningKind kind] => Diary.Where(happening => happening.Kind == kind);

    /// <summary>The share of the car's time after which the last of them came; 0 without any.</summary>
    public double EndOf(HappeningKind kind) => (this[kind].LastOrDefault()?.Second ?? 0) / Seconds;

    /// <summary>How long the car of a level should last.</summary>
    public static double WantedSeconds(int level) => 60 * Math.Min(5 * Math.Pow(1.3, level - 1), 45);
}
