namespace Hairpin.Game;

/// <summary>Keeps the dots on a driving screen's buttons, and hands the money settings on whenever the screen is shown.</summary>
public class IdleScreenController : Component, IInitializable
{
    [Inject] ILevelDatabaseProvider _levels = null!;
    [Inject] ICarModificationProvider _cars = null!;
    [Inject] IGameSettingsProvider _gameSettings = null!;
    [Inject] ILevelMoneySettingsProvider _money = null!;

    /// <summary>Seen while a tuning step can be paid.</summary>
    public required SceneObject TuningButtonNotification { get; init; }

    /// <summary>Seen when the car's tuning is complete, on a screen that delivers cars.</summary>
    public SceneObject? DeliveryButtonNotification { get; init; }

    /// <summary>On a screen that has one of its own.</summary>
    public IncomeBoostButton? IncomeBoostButton { get; init; }

    public virtual void Initialize()
    {
        Refresh();
        IncomeBoostButton?.Initialize();
        _money.Initialize(_gameSettings.GetShopMoneyMultiplier(), _gameSettings.GetInvestorMoneyMultiplier());
    }

    protected override void Listen(Wires wires)
    {
        wires.On(ref EventManager.OnSoftCurrencyChanged, Refresh);
        wires.On(ref EventManager.OnKeyCurrencyChanged, Refresh);
        wires.On(ref EventManager.OnWrenchCountChanged, Refresh);
        wires.On(ref EventManager.OnPanelChanged, Refresh);
        wires.On(ref EventManager.OnTuningApplied, Refresh);
        wires.On(ref EventManager.TuningActionCompleted, Refresh);
    }

    protected virtual void Refresh()
    {
        TuningButtonNotification.Active = _cars.IsAnyTuningAvailable();
        DeliveryButtonNotification?.Active = _levels.GetCurrentLevelData() is { } level && _cars.IsAllTuningCompleted(level);
    }

    void Refresh<T>(T whatChanged) => Refresh();
}
