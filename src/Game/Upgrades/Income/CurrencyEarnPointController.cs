namespace Hairpin.Game;

/// <summary>Pays the car's income in ticks for as long as the throttle is held.</summary>
public sealed class CurrencyEarnPointController : Component
{
    const float IncomeIntervalMaxReductionPercent = 90;
    const float IncomeIntervalMinSeconds = 0.05f;

    [Inject] IGameSettingsProvider _gameSettings = null!;
    [Inject] IncomeFactors _factors = null!;
    [Inject(Optional = true)] IPassiveStaticAttributeTotals? _perks = null;
    [Inject(Optional = true)] IMetaAttributesValueDataProvider? _perkValues = null;
    [Inject("CarThrottleInput")] GenericParameter<bool> _throttle = null!;
    [Inject("RaceActive")] GenericParameter<bool> _raceActive = null!;

    float _timer;

    /// <summary>A tick has paid so much.</summary>
    public event Action<double>? Earned;

    /// <summary>What a tick pays, unless a perk fires for it.</summary>
    public double TickIncome => _factors.OfTick;

    /// <summary>Where a tick's amount is shown, half of it at each.</summary>
    internal List<CurrencyEarnPoint> EarnPoints { get; } = [];

    public float GetEffectiveIncomeInterval()
    {
        var interval = EventManager.FormulaActive ? _gameSettings.GetF1MoneyEarnInterval() : _gameSettings.MoneyEarnInterval();
        if (_perks is null) return interval;

        var reduction = Maths.Clamp(_perks.GetTotalPercent(StaticAttributeType.IncomeInterval), 0, IncomeIntervalMaxReductionPercent);
        return MathF.Max(interval * (1 - reduction / 100), IncomeIntervalMinSeconds);
    }

    protected override void Listen(Wires wires) => wires.On(ref EventManager.DisplayMoneyRacePoints, GainMoneyRacePoints);

    protected override void Frame()
    {
        if (_raceActive.Value) return;
        _timer = _throttle.Value ? _timer + Time.Delta : 0;
        var interval = GetEffectiveIncomeInterval();
        for (; _timer >= interval; _timer -= interval) GainCurrency();
    }

    /// <summary>What a perk makes of the tick for which it fires.</summary>
    float ResolveDriveIncomeMultiplier() =>
        _perkValues?.GetAttributeValue(StaticAttributeType.DriveIncome) is > 0 and var factor ? factor : 1;

    void GainMoneyRacePoints(float points)
    {
        if (_raceActive.Value) return;
        foreach (var point in EarnPoints) point.ShowMoneyRacePointsGain(points / 2);
    }

    void GainCurrency()
    {
        var perk = AttributesTriggerManager.TriggerAttribute(StaticAttributeType.DriveIncome, StaticAttributeTriggerCondition.MoneySpawn);
        var hasPerkFired = perk.AttributeType == StaticAttributeType.DriveIncome;
        var income = TickIncome;
        if (hasPerkFired) income *= ResolveDriveIncomeMultiplier();

        EventManager.AddSoftCurrency?.Invoke(income);
        EventManager.HapticPulse?.Invoke(HapticType.Light);
        Earned?.Invoke(income);
        foreach (var point in EarnPoints) point.ShowCurrencyGain(income / 2, hasPerkFired);
    }
}
