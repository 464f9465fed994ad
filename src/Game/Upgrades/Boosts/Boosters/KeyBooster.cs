namespace Hairpin.Game;

/// <summary>The key multiplier: every few upgrade milestones add a share to all income.</summary>
public sealed class KeyBooster : IBoosterValueProvider
{
    [Inject] IFunnelEconomyContext _economy = null!;
    [Inject] ILevelSettingsProvider _stats = null!;

    public double GetBoosterValue()
    {
        if (KeyTuningState.ActiveVariant == KeyTuningVariant.B) return 1;

        var wholeSets = _economy.KeyMultiplierAmount / _stats.GetMultiplierKeyCount();
        return 1 + wholeSets * (double)_stats.GetMultiplierKeyRate();
    }
}
