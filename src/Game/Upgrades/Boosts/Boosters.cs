namespace Hairpin.Game;

/// <summary>A boost that is always worth the same.</summary>
public sealed class FixedBooster(double value) : IBoosterValueProvider
{
    public double GetBoosterValue() => value;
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

/// <summary>The key multiplier: every few upgrade milestones add a share to all income.</summary>
public sealed class KeyBooster : IBoosterValueProvider
{
    [Inject] IFunnelEconomyContext _economy = null!;
    [Inject] ILevelSettingsProvider _stats = null!;

    public double GetBoosterValue() => KeyTuningState.ActiveVariant == KeyTuningVariant.B
        ? 1
        : 1 + _economy.KeyMultiplierAmount / _stats.GetMultiplierKeyCount() * (double)_stats.GetMultiplierKeyRate();
}
