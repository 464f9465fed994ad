namespace Hairpin.Pace;

/// <summary>How a simulated player goes about it. Each buys the cheapest thing, but for what he is partial to.</summary>
/// <param name="RestsTo">He presses again when the stamina bar has drained to this.</param>
/// <param name="ReactionSeconds">From seeing something to doing it, and from one tap to the next.</param>
/// <param name="LovesIncome">He saves for income while it costs at most so many times the cheapest thing.</param>
/// <param name="LovesPower">The same for power, when his car stands.</param>
/// <param name="FourWheelsAfter">Seconds of standing until he tries four-wheel drive.</param>
/// <param name="ReadingSeconds">What he gives a popup.</param>
public sealed record Temper(
    string Name, float RestsTo, double ReactionSeconds, double LovesIncome, double LovesPower,
    double FourWheelsAfter, double ReadingSeconds)
{
    /// <summary>He does what the quests ask for, and takes what they pay.</summary>
    public bool DoesQuests { get; init; } = true;

    public bool CarriesCargo { get; init; }

    public static readonly Temper Patient = new("patient", 0, 0.4, LovesIncome: 1.3, LovesPower: 1.2, double.PositiveInfinity, 6);
    public static readonly Temper Average = new("average", 0.15f, 0.3, LovesIncome: 1, LovesPower: 1.5, double.PositiveInfinity, 4);
    public static readonly Temper Hasty = new("hasty", 0.55f, 0.2, LovesIncome: 1, LovesPower: 2, FourWheelsAfter: 30, 2);
    public static readonly IReadOnlyList<Temper> All = [Patient, Average, Hasty];
}
