namespace Hairpin.Game;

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
