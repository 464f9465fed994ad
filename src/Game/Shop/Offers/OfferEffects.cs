namespace Hairpin.Game;

/// <summary>What offers do once they were taken, for as long as the <see cref="DrivingClocks"/> with their names run.</summary>
[Order(-450)]
public sealed class OfferEffects : Component
{
    /// <summary>The formula car earns so much more than the car that it stands in for.</summary>
    public const float FormulaIncome = 1.5f;

    [Inject] IGameSettingsProvider _gameSettings = null!;
    [Inject] ILevelSettingsProvider _stats = null!;
    [Inject] F1BoostSettings _formula = null!;
    [Inject] IRewardedOfferMappingProvider _kinds = null!;
    [Inject] DrivingClocks _clocks = null!;
    [Inject("RaceActive")] GenericParameter<bool> _raceActive = null!;

    /// <summary>The whole seconds that each effect had left when it was last announced; none for one that doesn't run.</summary>
    readonly Dictionary<OfferRewardedType, int> _announced = [];

    /// <summary>Begins an effect, or lets the one that runs last longer.</summary>
    public void Extend(OfferRewardedType type, float seconds)
    {
        _clocks.Extend(_kinds.KindOf(type)!.ClockName, seconds);
        Update();
    }

    protected override void Listen(Wires wires)
    {
        wires.On(ref EventManager.RewardedCounterRequested, offer => Extend(offer.OfferType, EventManager.GetOfferDuration(offer.OfferType)));
        wires.On(ref EventManager.CarUnlockCompleted, MakeRoomForNewCar);
        wires.On(ref EventManager.GetOfferEffect, GetOfferEffect);
        wires.On(ref EventManager.GetOfferStatus, IsWorking);
        wires.On(ref EventManager.GetAnyOfferStatus, () => _announced.Count > 0);
        wires.On(ref EventManager.GetRemainingCounterTime, RemainingTime);
    }

    protected override void Frame()
    {
        if (EventManager.GameStarted && Stopwatch.IsInitialized) Update();
    }

    /// <summary>Nobody wants to see another car in the place of the one that he has just won.</summary>
    void MakeRoomForNewCar()
    {
        if (!EventManager.FormulaActive) return;
        _clocks.End(_kinds.KindOf(OfferRewardedType.F1)!.ClockName);
        Update();
    }

    TimeSpan RemainingTime(OfferRewardedType type) =>
        _kinds.KindOf(type) is { } kind ? DrivingClocks.RemainingTime(kind.ClockName) : TimeSpan.Zero;

    void Update()
    {
        // In every frame: an enumerator would leave garbage.
        for (var index = 0; index < _kinds.Kinds.Count; index++)
        {
            var kind = _kinds.Kinds[index];
            var (type, left) = (kind.Type, DrivingClocks.RemainingTime(kind.ClockName));
            var seconds = (int)Math.Ceiling(left.TotalSeconds);
            var before = _announced.GetValueOrDefault(type);
            if (seconds == before) continue;

            if (seconds > 0) _announced[type] = seconds;
            else _announced.Remove(type);
            if (before == 0) Begin(type);
            EventManager.RewardedCounterTimePublished?.Invoke(type, left);
            if (seconds == 0) End(type);
        }

        // Set anew in each frame, because a load, another road and another boost undo it.
        if (_announced.ContainsKey(OfferRewardedType.F1)) DriveFormula();
    }

    void Begin(OfferRewardedType type)
    {
        if (type == OfferRewardedType.F1) DriveFormula();
        EventManager.RewardedEffectActivated?.Invoke(type);
        AnnounceChange(type);
    }

    /// <summary>Its income follows that of the player's car, which can be asked for only while the formula car doesn't answer.</summary>
    void DriveFormula()
    {
        var before = _formula.formulaAcceleration;
        EventManager.FormulaActive = false;
        _formula.formulaAcceleration = (float)Math.Min(FormulaIncome * _stats.GetFinalIncome(), float.MaxValue);
        EventManager.FormulaActive = true;
        if (_formula.formulaAcceleration != before) EventManager.RewardedEffectStatusChanged?.Invoke();
    }

    void End(OfferRewardedType type)
    {
        if (type == OfferRewardedType.F1) EventManager.FormulaActive = false;
        EventManager.RewardedOfferCounterExpired?.Invoke(type);
        AnnounceChange(type);
    }

    void AnnounceChange(OfferRewardedType type)
    {
        var isOn = RemainingTime(type) > TimeSpan.Zero;
        if (type == OfferRewardedType.IncomeBoost) EventManager.IncomeBoostMultiplier = isOn ? _gameSettings.GetIncomeBoostData().Multiplier : 0;
        EventManager.ForceRecalculateBoosts?.Invoke();
        EventManager.RewardedEffectStatusChanged?.Invoke();
        if (type == OfferRewardedType.IncomeBoost) EventManager.IncomeBoostStatusChanged?.Invoke();
        if (type == OfferRewardedType.F1) EventManager.FreshBuildForF1?.Invoke();
    }

    /// <summary>Races are won by the car alone.</summary>
    bool IsWorking(OfferRewardedType type) => !_raceActive.Value && RemainingTime(type) > TimeSpan.Zero;

    float GetOfferEffect(OfferRewardedType type) => IsWorking(type) ? _kinds.KindOf(type)!.Factor(_gameSettings) : 1;
}
