namespace Hairpin.Game;

/// <summary>What a boost is worth right now.</summary>
public interface IBoosterValueProvider
{
    double GetBoosterValue();
}
