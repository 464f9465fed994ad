namespace Hairpin.Game;

/// <summary>Pays the car's income in ticks for as long as the throttle is held.</summary>
public sealed class CurrencyEarnPointController : Component
{
    const float IncomeIntervalMaxReductionPercent = 90;
    const float IncomeIntervalMinSeconds = 0.05f;

    [Inject] ILevelSettingsProvider _stats = null!;
    [Inject] IGameSettingsProvider _gameSettings = null!;
    [Inject(Optional = true)] IPassiveStaticAttributeTotals? _perks = null;
    [Inject("CarThrottleInput")] GenericParameter<bool> _throttle = null!;
    [Inject("RaceActive")] GenericParameter<bool> _raceActive = null!;

    float _timer;

    /// <summary>A tick has paid so much.</summary>
    public event Action<double>? Earned;

    public float GetEffectiveIncomeInterval()
    {
        var interval = EventManager.FormulaActive ? _gameSettings.GetF1MoneyEarnInterval() : _gameSettings.MoneyEarnInterval();
        var reduction = Maths.Clamp(_perks?.GetTotalPercent(StaticAttributeType.IncomeInterval) ?? 0, 0, IncomeIntervalMaxReductionPercent);
        return MathF.Max(interval * (1 - reduction / 100), IncomeIntervalMinSeconds);
    }

    protected override void Frame()
    {
        if (_raceActive.Value) return;
        _timer = _throttle.Value ? _timer + Time.Delta : 0;
        if (_timer < GetEffectiveIncomeInterval()) return;
        _timer = 0;
        GainCurrency();
    }

    void GainCurrency()
    {
        var income = _stats.GetFinalIncome();
        if (EventManager.IsCardUnlocked(CardUpgradeType.OverallIncome))
            income += income * Math.Max(EventManager.GetCardEffectValue(CardUpgradeType.OverallIncome), 0) / 100;

        EventManager.AddSoftCurrency?.Invoke(income);
        EventManager.HapticPulse?.Invoke(HapticType.Light);
        Earned?.Invoke(income);
    }
}
