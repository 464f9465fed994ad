namespace Hairpin.Game;

/// <summary>
/// What offers do once they were taken, and for how long. Each effect is a stopwatch with the name of its offer. It counts down only while
/// the drive is on the screen, and what is left of it outlives the session.
/// </summary>
[Order(-450)]
public sealed class OfferEffects : Component
{
    const float LongestSeconds = 24 * 60 * 60;

    /// <summary>The formula car earns so much more than the car that it stands in for.</summary>
    const float FormulaIncome = 1.5f;

    static readonly OfferRewardedType[] Lasting =
        [OfferRewardedType.IncomeBoost, OfferRewardedType.PerformanceBoost, OfferRewardedType.DoubleStamina, OfferRewardedType.F1];

    static readonly PreconditionConfig WhileDriving = new(new Precondition(IsDriveOnScreen));

    [Inject] IGameSettingsProvider _gameSettings = null!;
    [Inject] ILevelSettingsProvider _stats = null!;
    [Inject] F1BoostSettings _formula = null!;
    [Inject("RaceActive")] GenericParameter<bool> _raceActive = null!;

    /// <summary>The whole seconds that each effect had left when it was last announced; none for one that doesn't run.</summary>
    readonly Dictionary<OfferRewardedType, int> _announced = [];

    bool _isRestored;

    /// <summary>Begins an effect, or lets the one that runs last longer.</summary>
    public void Extend(OfferRewardedType type, float seconds)
    {
        Start(type, (float)RemainingTime(type).TotalSeconds + seconds);
        Update();
    }

    protected override void Listen(Wires wires)
    {
        wires.On(ref EventManager.RewardedCounterRequested, offer => Extend(offer.OfferType, EventManager.GetOfferDuration(offer.OfferType)));
        wires.On(ref EventManager.GetOfferEffect, GetOfferEffect);
        wires.On(ref EventManager.GetOfferStatus, IsWorking);
        wires.On(ref EventManager.GetAnyOfferStatus, () => _announced.Count > 0);
        wires.On(ref EventManager.GetRemainingCounterTime, RemainingTime);
    }

    protected override void Frame()
    {
        if (!EventManager.GameStarted || !Stopwatch.IsInitialized) return;
        if (!_isRestored) Restore();
        Update();
    }

    static string NameOf(OfferRewardedType type) => type switch
    {
        OfferRewardedType.IncomeBoost => nameof(OfferRewardedType.IncomeBoost),
        OfferRewardedType.PerformanceBoost => nameof(OfferRewardedType.PerformanceBoost),
        OfferRewardedType.DoubleStamina => nameof(OfferRewardedType.DoubleStamina),
        OfferRewardedType.F1 => nameof(OfferRewardedType.F1),
        _ => "",
    };

    static TimeSpan RemainingTime(OfferRewardedType type) =>
        Stopwatch.TryGet(NameOf(type), out var watch) ? watch.RemainingTime() : TimeSpan.Zero;

    static string SaveKeyOf(OfferRewardedType type) => $"SecondsOf{type}";

    static bool IsDriveOnScreen() =>
        EventManager.RecentMainScreen == ScreenType.Idle && EventManager.RecentPopupScreen == ScreenType.None
        && !EventManager.IsAdPlaying && !EventManager.Transitioning && !EventManager.RaceModeLoaded && !Application.IsPaused;

    static void Start(OfferRewardedType type, float seconds)
    {
        Stopwatch.Create(NameOf(type), TimeSpan.FromSeconds(seconds), WhileDriving);
        Preferences.SetFloat(SaveKeyOf(type), seconds);
    }

    /// <summary>A stopwatch alone would have gone on while the game was closed.</summary>
    void Restore()
    {
        _isRestored = true;
        foreach (var type in Lasting)
        {
            if (Preferences.GetFloat(SaveKeyOf(type)) is > 0 and var seconds) Start(type, MathF.Min(seconds, LongestSeconds));
        }
    }

    void Update()
    {
        foreach (var type in Lasting)
        {
            var left = RemainingTime(type);
            var seconds = (int)Math.Ceiling(left.TotalSeconds);
            var before = _announced.GetValueOrDefault(type);
            if (seconds == before) continue;

            Preferences.SetFloat(SaveKeyOf(type), (float)left.TotalSeconds);
            if (seconds > 0) _announced[type] = seconds;
            else _announced.Remove(type);
            if (before == 0) Begin(type);
            EventManager.RewardedCounterTimePublished?.Invoke(type, left);
            if (seconds == 0) End(type);
        }

        // A load in between forgets it.
        EventManager.FormulaActive = _announced.ContainsKey(OfferRewardedType.F1);
    }

    void Begin(OfferRewardedType type)
    {
        if (type == OfferRewardedType.F1)
        {
            EventManager.FormulaActive = false;
            _formula.formulaAcceleration = (float)Math.Min(FormulaIncome * _stats.GetFinalIncome(), float.MaxValue);
            EventManager.FormulaActive = true;
        }
        EventManager.RewardedEffectActivated?.Invoke(type);
        AnnounceChange(type);
    }

    void End(OfferRewardedType type)
    {
        if (type == OfferRewardedType.F1) EventManager.FormulaActive = false;
        Preferences.DeleteKey(SaveKeyOf(type));
        Stopwatch.TryDelete(NameOf(type));
        EventManager.RewardedOfferCounterExpired?.Invoke(type);
        AnnounceChange(type);
    }

    static void AnnounceChange(OfferRewardedType type)
    {
        EventManager.ForceRecalculateBoosts?.Invoke();
        EventManager.RewardedEffectStatusChanged?.Invoke();
        if (type == OfferRewardedType.IncomeBoost) EventManager.IncomeBoostStatusChanged?.Invoke();
    }

    /// <summary>Races are won by the car alone.</summary>
    bool IsWorking(OfferRewardedType type) => !_raceActive.Value && RemainingTime(type) > TimeSpan.Zero;

    float GetOfferEffect(OfferRewardedType type) => !IsWorking(type) ? 1 : type switch
    {
        OfferRewardedType.IncomeBoost => _gameSettings.GetIncomeBoostData().Multiplier,
        OfferRewardedType.PerformanceBoost => _gameSettings.GetPerformanceBoostMultiplier(),
        OfferRewardedType.DoubleStamina => _gameSettings.GetStaminaBoostMultiplier(),
        _ => 1,
    };
}
