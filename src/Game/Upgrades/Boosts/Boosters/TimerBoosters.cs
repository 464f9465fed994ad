namespace Hairpin.Game;

/// <summary>A boost that is always worth the same, for as long as its time runs.</summary>
public sealed class TimerBoosters(double value) : IBoosterValueProvider
{
    public double GetBoosterValue() => value;
}

/// <summary>The club's boost, which raises nothing yet.</summary>
public sealed class ClubBooster : IBoosterValueProvider
{
    public double GetBoosterValue() => 1;
}
