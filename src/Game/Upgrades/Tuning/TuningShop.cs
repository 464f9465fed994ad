namespace Hairpin.Game;

/// <summary>Sells the tuning steps of the current car.</summary>
public sealed class TuningShop
{
    [Inject] ICarModificationProvider _carModification = null!;
    [Inject] ITuningCostHolderProvider _costs = null!;
    [Inject] IGameSettingsProvider _gameSettings = null!;
    [Inject("tuningUpgradeCount")] GenericParameter<int> _boughtCount = null!;
    [Inject("tuningUpgradeId")] GenericParameter<int> _boughtID = null!;

    /// <summary>The first step of the list that hasn't been bought.</summary>
    public TuningItem? NextStep => _carModification.GetFirstAvailableTuningItem(Level);

    /// <summary>The player has been shown where parts are sold.</summary>
    bool IsOpen => _gameSettings.IsTutorialSkipped() || EventManager.IsTutorialCompleted(TutorialType.FirstTuning);

    LevelData Level => _carModification.GetCurrentLevelData()!;

    /// <summary>In money, or in keys while key tuning is on. Infinite for a step that has no price.</summary>
    public double PriceOf(TuningItem step) => _costs.GetPrice(Level.LevelID, step.ID) ?? double.PositiveInfinity;

    public bool CanBuy(TuningItem step) =>
        _carModification.GetTuningState(Level).IsOpen(step.ID) && PriceOf(step) <= _costs.GetBalance();

    /// <summary>The cheapest step that raises a stat for less money a level. Where steps cost keys, there is nothing to compare.</summary>
    public TuningItem? FindCheaper(CarUpgradeCondition_A stat, double priceOfLevel)
    {
        if (KeyTuningState.IsActive || !IsOpen) return null;

        var tuning = _carModification.GetTuningState(Level);
        TuningItem? cheapest = null;
        foreach (var step in _carModification.GetSelectedCarTuningItems(Level).TuningItemList)
        {
            if (!tuning.IsOpen(step.ID) || _costs.GetTuningCostData(Level.LevelID, step.ID) is not { } cost) continue;
            if (cost.StatType == stat && cost.Cost / cost.StatAmount < priceOfLevel) (cheapest, priceOfLevel) = (step, cost.Cost / cost.StatAmount);
        }
        return cheapest;
    }

    /// <summary>Takes the price, and saves the step and its items in this very frame. The camera's flight only shows it.</summary>
    public bool TryBuy(TuningItem step)
    {
        if (!CanBuy(step) || !_carModification.GetSelectedCarTuningItems(Level).TuningItemList.Contains(step)) return false;

        Grant(step, PriceOf(step));
        return true;
    }

    /// <summary>All that a purchase does, for a price or for nothing.</summary>
    public void Grant(TuningItem step, double price = 0)
    {
        // Giving comes first: if it fails, nothing has been taken.
        _carModification.CompleteTuning(Level, step);
        (KeyTuningState.IsActive ? EventManager.RemoveKeyCurrency : EventManager.RemoveSoftCurrency)?.Invoke(price);

        _boughtCount.Value++;
        _boughtID.Value = step.ID;
        VelloranAPI.TrackEvent("tuningUpg");
        EventManager.ApplyTuning?.Invoke(step);
        EventManager.HideTuningButtons?.Invoke();

        // Whoever has found it by himself isn't told how to buy a part.
        if (!EventManager.IsTutorialRunning && !IsOpen) EventManager.CompleteSpesificTutorial?.Invoke(TutorialType.FirstTuning);

        const TutorialType Lesson = TutorialType.TabDependentTuning;
        if (_gameSettings.IsTutorialSkipped() || EventManager.IsTutorialCompleted(Lesson)) return;
        EventManager.CompleteSpesificTutorial?.Invoke(Lesson);
        VelloranAPI.ShowRateUsPopUp();
    }
}
