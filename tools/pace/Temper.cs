namespace Hairpin.Pace;

/// <summary>What a player may care for beside driving and buying.</summary>
[Flags]
public enum Pastimes
{
    None = 0, Quests = 1, Cargo = 2, ShiftPay = 4, Races = 8, Offers = 16, Chests = 32, Cards = 64, Driver = 128, CoPilots = 256,
    SevenDays = 512, Events = 1024, Shop = 2048, Garage = 4096, All = 8191,
}

/// <summary>How a simulated player goes about it. Each buys the cheapest thing, but for what he is partial to.</summary>
/// <param name="RestsTo">He presses again when the stamina bar has drained to this.</param>
/// <param name="ReactionSeconds">From seeing something to doing it, and from one tap to the next.</param>
/// <param name="LovesIncome">He saves for income while it costs at most so many times the cheapest thing.</param>
/// <param name="LovesPower">The same for power, while the game calls for it because the car hardly gets on.</param>
/// <param name="FourWheelsAfter">Seconds of standing until he tries four-wheel drive.</param>
/// <param name="ReadingSeconds">What he gives a popup.</param>
public sealed record Temper(
    string Name, float RestsTo, double ReactionSeconds, double LovesIncome, double LovesPower,
    double FourWheelsAfter, double ReadingSeconds)
{
    public Pastimes Pastimes { get; init; } = Pastimes.Quests;

    /// <summary>The share of the races and cargoes that he takes.</summary>
    public double Zeal { get; init; } = 1;

    /// <summary>The share of the clips that he watches.</summary>
    public double Clips { get; init; }

    /// <summary>He plays 90 minutes a day, in so many sittings.</summary>
    public int Sittings { get; init; } = 1;

    public static readonly Temper Patient = new("patient", 0, 0.4, LovesIncome: 1.3, LovesPower: 1.2, double.PositiveInfinity, 6);
    public static readonly Temper Average = new("average", 0.15f, 0.3, LovesIncome: 1, LovesPower: 1.5, double.PositiveInfinity, 4);
    public static readonly Temper Hasty = new("hasty", 0.55f, 0.2, LovesIncome: 1, LovesPower: 2, FourWheelsAfter: 30, 2);

    /// <summary>They differ at the wheel.</summary>
    public static readonly IReadOnlyList<Temper> Drivers = [Patient, Average, Hasty];

    public static readonly Temper Ignoring = Average with { Name = "ignoring", Pastimes = Pastimes.None };
    public static readonly Temper Ordinary = Average with
    {
        Name = "ordinary", FourWheelsAfter = 60, Pastimes = Pastimes.All, Zeal = 0.8, Clips = 0.3,
    };

    public static readonly Temper Milking = Ordinary with { Name = "milking", Zeal = 1, Clips = 1, Sittings = 2 };

    /// <summary>They differ in what they make of all that lies beside the road.</summary>
    public static readonly IReadOnlyList<Temper> All = [Ignoring, Ordinary, Milking];

    public bool Likes(Pastimes pastime) => Pastimes.HasFlag(pastime);
}
