namespace Hairpin.Game;

/// <summary>The key multiplier: every few upgrade milestones add a share to all income.</summary>
public sealed class KeyBooster : IBoosterValueProvider
{
    [Inject] IFunnelEconomyContext _economy = null!;
    [Inject] ILevelSettingsProvider _stats = null!;

    public double GetBoosterValue() => KeyTuningState.ActiveVariant == KeyTuningVariant.B
        ? 1
        : 1 + _economy.KeyMultiplierAmount / _stats.GetMultiplierKeyCount() * (double)_stats.GetMultiplierKeyRate();
}
