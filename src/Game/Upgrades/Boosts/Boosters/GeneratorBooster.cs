namespace Hairpin.Game;

/// <summary>The doublings that the three upgrades have reached in key-tuning variant B.</summary>
public sealed class GeneratorBooster : IBoosterValueProvider
{
    public double GetBoosterValue() => EventManager.GetUpgradeButtonsIncomeMultiplier();
}
