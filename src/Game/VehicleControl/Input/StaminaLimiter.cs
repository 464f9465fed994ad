namespace Hairpin.Game;

/// <summary>
/// The limit of the drive. Holding tires the car, from 0 (rested) to 1 (exhausted), in its stamina seconds; exhausted, it loses
/// the throttle until the finger is lifted. Letting go rests it. This is a rule: it runs whether or not its bar is on the screen.
/// </summary>
[Order(-60)]
public sealed class StaminaLimiter : Component
{
    /// <summary>How long the car stays as it is after an instant recovery, while the bar shows it.</summary>
    public const float RecoverySeconds = 0.5f;

    const float RecoveryShare = 0.33f;

    /// <summary>A finger that only trembles doesn't begin a rest.</summary>
    const float RestDelay = 0.03f;

    [Inject] ILevelSettingsProvider _stats = null!;
    [Inject] IGameSettingsProvider _gameSettings = null!;
    [Inject(Optional = true)] IPassiveStaticAttributeTotals? _attributes = null;
    [Inject(Optional = true)] IRoadQuestTradeoffs? _roadQuests = null;
    [Inject(Optional = true)] RacePause? _race = null;
    [Inject("CarThrottleInput")] GenericParameter<bool> _throttle = null!;
    [Inject("ReleaseInputRequest")] GenericParameter<bool> _releaseRequest = null!;
    [Inject("StaminaValue")] GenericParameter<float> _stamina = null!;
    [Inject("FreezeStamina")] GenericParameter<bool> _frozen = null!;
    [Inject("InstantStamina")] GenericParameter<bool> _instant = null!;
    [Inject("IsAWD")] GenericParameter<bool> _isAWD = null!;

    float _rested;
    double _pausedUntil;

    /// <summary>The share of its stamina that the car has for the wheels that are driven now.</summary>
    float Share => _isAWD.Value
        ? AllWheelShare(_attributes?.GetTotalPercent(StaticAttributeType.AwdBlockerDecrease) ?? 0) * (1 - AllWheelBurden)
        : 1;

    /// <summary>What a cargo takes of it, on four driven wheels only.</summary>
    float AllWheelBurden => _roadQuests?.ActiveTradeoff is { tradeoffType: RoadQuestTradeoffType.FourWheel } cargo ? (float)cargo.tradeoffAmount : 0;

    /// <summary>The share of its stamina that a car keeps while all four wheels are driven: half, or more with a perk.</summary>
    public static float AllWheelShare(float blockerDecreasePercent) => 0.5f + 0.5f * Maths.Clamp01(blockerDecreasePercent / 100);

    /// <summary>By how much faster the car tires on four driven wheels, if a cargo takes a share of its stamina there.</summary>
    public static double Surcharge(double burden) => burden / (1 - burden);

    protected override void Listen(Wires wires) => wires.On(ref _instant.OnValueChanged, Recover);

    protected override void Frame()
    {
        _rested = _throttle.Value ? 0 : _rested + Time.Delta;

        // Nobody gets his breath back in the pause of a race: his rival doesn't either.
        if (_gameSettings.DisableStamina || _frozen.Value || _race is { IsPaused: true } || Time.Now < _pausedUntil) return;
        if (_throttle.Value)
            Tire();
        else if (_rested > RestDelay && _stamina.Value > 0)
            _stamina.Value = MathF.Max(0, _stamina.Value - Time.Delta / _stats.GetStaminaReloadDeceleration());
    }

    void Tire()
    {
        _stamina.Value = MathF.Min(1, _stamina.Value + Time.Delta / (_stats.GetFinalStamina() * Share));
        if (_stamina.Value < 1 || _releaseRequest.Value) return;
        _releaseRequest.Value = true;
        EventManager.StaminaRelease?.Invoke();
    }

    void Recover(bool isRequested)
    {
        if (!isRequested) return;
        _pausedUntil = Time.Now + RecoverySeconds;
        _stamina.Value *= 1 - RecoveryShare;
        _instant.Value = false;
    }
}
