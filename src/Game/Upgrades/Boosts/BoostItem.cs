namespace Hairpin.Game;

/// <summary>A boost that the game knows. It counts while a stopwatch with its type's name runs, or always if it is infinite.</summary>
public sealed record BoostItem(BoostType Type, IBoosterValueProvider Provider, bool Infinite = false)
{
    public string BoostName { get; } = Type.ToString();

    public double GetBoostValue() => Provider.GetBoosterValue();
}
