namespace Hairpin.Game;

/// <summary>The driving screen as a whole. It knows when tuning opens: with the first step that can be paid, and then for good.</summary>
public sealed class IdleScreenController_B : Component, IInitializable
{
    // The whole foot used to come with tuning.
    const string TuningOpenKey = "IdleFootOpen";

    /// <summary>The driving screen, if there is one.</summary>
    [ThreadStatic] public static IdleScreenController_B? instance;

    [Inject] ICarModificationProvider _cars = null!;
    [Inject] IGameSettingsProvider _gameSettings = null!;
    [Inject] ILevelMoneySettingsProvider _money = null!;
    [Inject("ReachedMaxLevelID")] GenericParameter<int> _reachedMaxLevelID = null!;

    public bool IsTuningOpen { get; private set; }

    public required SceneObject TuningButtonNotification { get; init; }

    bool HasMetTuning => TuningButtonNotification.Active || _reachedMaxLevelID.Value > 1 || EventManager.GetKeyCurrency() >= 1;

    public void Initialize()
    {
        IsTuningOpen = Preferences.HasKey(TuningOpenKey);
        Refresh();
        _money.Initialize(_gameSettings.GetShopMoneyMultiplier(), _gameSettings.GetInvestorMoneyMultiplier());
    }

    protected override void Created() => instance = this;

    protected override void Listen(Wires wires)
    {
        wires.On(ref EventManager.OnSoftCurrencyChanged, Refresh);
        wires.On(ref EventManager.OnKeyCurrencyChanged, Refresh);
        wires.On(ref EventManager.OnPanelChanged, Refresh);
        wires.On(ref EventManager.OnTuningApplied, Refresh);
    }

    protected override void Destroyed()
    {
        if (instance == this)
            instance = null;
    }

    void Refresh<T>(T whatChanged) => Refresh();

    void Refresh()
    {
        TuningButtonNotification.Active = _cars.IsAnyTuningAvailable();
        if (IsTuningOpen || !HasMetTuning)
            return;
        IsTuningOpen = true;
        Preferences.SetInt(TuningOpenKey, 1);
    }
}
