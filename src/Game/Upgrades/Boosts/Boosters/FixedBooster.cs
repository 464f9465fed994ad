namespace Hairpin.Game;

/// <summary>A boost that is always worth the same.</summary>
public sealed class FixedBooster(double value) : IBoosterValueProvider
{
    public double GetBoosterValue() => value;
}
