namespace Hairpin.Game;

/// <summary>What a boost is worth right now.</summary>
public interface IBoosterValueProvider
{
    double GetBoosterValue();
}

/// <summary>The key multiplier: every few upgrade milestones add a share to all income.</summary>
public sealed class KeyBooster : IBoosterValueProvider
{
    [Inject] IFunnelEconomyContext _economy = null!;
    [Inject] ILevelSettingsProvider _stats = null!;

    public double GetBoosterValue()
    {
        if (KeyTuningState.ActiveVariant == KeyTuningVariant.B) return 1;

        return FactorOf(_economy.KeyMultiplierAmount, _stats.GetMultiplierKeyCount(), _stats.GetMultiplierKeyRate());
    }

    /// <summary>Only whole sets of keys count.</summary>
    public static double FactorOf(int keys, int keysOfASet, float rate) => 1 + keys / keysOfASet * (double)rate;
}

/// <summary>What completed tuning steps add to all income in key-tuning variant B.</summary>
public sealed class TuningMultiplierBooster : IBoosterValueProvider
{
    [Inject] ICarModificationProvider _carModification = null!;
    [Inject] ITuningCostHolderProvider _costs = null!;

    public double GetBoosterValue() =>
        KeyTuningState.ActiveVariant == KeyTuningVariant.B && _carModification.GetCurrentLevelData() is { } level
            ? 1 + _costs.GetCompletedTuningMultiplier(level)
            : 1;
}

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

/// <summary>The boost that a watched clip gives, as strong as its offer says.</summary>
public sealed class AdBooster : IBoosterValueProvider
{
    public double GetBoosterValue() => EventManager.GetOfferEffect(OfferRewardedType.IncomeBoost);
}

/// <summary>The doublings that the three upgrades have reached in key-tuning variant B.</summary>
public sealed class GeneratorBooster : IBoosterValueProvider
{
    public double GetBoosterValue() => EventManager.GetUpgradeButtonsIncomeMultiplier();
}
