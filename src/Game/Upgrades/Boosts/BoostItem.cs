namespace Hairpin.Game;

/// <summary>A boost that the game knows. It counts while a stopwatch with its type's name runs, or always if it is infinite.</summary>
public sealed class BoostItem(BoostType type, bool infinite = false)
{
    IBoosterValueProvider? _boosterValueProvider;

    public BoostType Type => type;
    public string BoostName { get; } = type.ToString();
    public bool Infinite => infinite;

    /// <summary>What was left of it when the boosts were last multiplied.</summary>
    public TimeSpan BoostDuration { get; private set; }

    public double GetBoostValue() => (_boosterValueProvider ??= BoosterFactory.GetBooster(type)).GetBoosterValue();

    public void UpdateDuration(TimeSpan remainingTime) => BoostDuration = remainingTime;
}
