namespace Hairpin.Game;

/// <summary>Multiplies the active boosts into the one factor on all that the car earns: every second, and when asked to.</summary>
public sealed class BoostManager : Component
{
    [ThreadStatic] static double? _total;
    [ThreadStatic] static double? _bVariant;

    const double LevelSettingsWaitTimeoutSeconds = 30;

    [Inject] ILevelSettingsProvider _stats = null!;
    [Inject("totalProfitBoost")] GenericParameter<float> _totalProfitBoost = null!;

    CancellationTokenSource _timer = new();

    public static double TotalMultiplier => _total ?? 1;

    /// <summary>The part of the total that only key-tuning variant B gives.</summary>
    public static double BVariantMultiplier => _bVariant ?? 1;

    public required BoostItem[] ActiveBoosts { get; init; }

    public BoostItem? GetBoostItem(BoostType type) => Array.Find(ActiveBoosts, boost => boost.Type == type);

    /// <summary>In key-tuning variant B the upgrades raise the generator's factor instead of the keys', and take the keys' row in lists.</summary>
    public BoostItem? GetShownItem(BoostType type) => GetBoostItem(
        type == BoostType.KeyBoost && KeyTuningState.ActiveVariant == KeyTuningVariant.B ? BoostType.GeneratorBoost : type);

    /// <summary>An infinite boost has the largest time span left.</summary>
    public bool IsBoostActive(BoostType type, out TimeSpan remainingTime)
    {
        remainingTime = GetBoostItem(type) is { } boost ? RemainingTime(boost) : TimeSpan.Zero;
        return remainingTime > TimeSpan.Zero;
    }

    public void Recalculate()
    {
        var before = TotalMultiplier;
        var total = 1.0;
        var bVariant = 1.0;
        foreach (var boost in ActiveBoosts)
        {
            boost.UpdateDuration(RemainingTime(boost));
            if (boost.BoostDuration == TimeSpan.Zero) continue;
            var value = boost.GetBoostValue();
            total *= value;
            if (boost.Type is BoostType.GeneratorBoost or BoostType.TuningMultiplierBoost) bVariant *= value;
        }

        _total = total;
        _bVariant = bVariant;
        if (total == before) return;
        _totalProfitBoost.Value = (float)Math.Min(total, float.MaxValue);
        EventManager.TotalBoostMultiplierChanged?.Invoke(total);
    }

    /// <summary>Announces the total once, and from then on keeps it up to date.</summary>
    public void StartTimer()
    {
        StopTimer();
        _timer = new();
        EventManager.TotalBoostMultiplierChanged?.Invoke(TotalMultiplier);
        RecalculateEverySecond(_timer.Token).Forget();
    }

    public void StopTimer() => _timer.Cancel();

    protected override void Started() => StartTimer();

    protected override void Destroyed() => StopTimer();

    protected override void Listen(Wires wires)
    {
        wires.On(ref EventManager.ForceRecalculateBoosts, Recalculate);
        wires.On(ref EventManager.StartGame, Recalculate);
    }

    async Task RecalculateEverySecond(CancellationToken token)
    {
        await Wait.Until(() => EventManager.GameStarted && Stopwatch.IsInitialized, token);
        if (!await Wait.Until(() => _stats.LevelSettings is not null, LevelSettingsWaitTimeoutSeconds, token))
        {
            Log.Error($"[BoostManager] LevelSettings still null after {LevelSettingsWaitTimeoutSeconds}s. Key boost uses fallbacks. " +
                "Enter Idle via BuilderManager or fix LevelSettingsSO.");
        }
        while (true)
        {
            Recalculate();
            await Wait.Seconds(1, token);
        }
    }

    static TimeSpan RemainingTime(BoostItem boost)
    {
        if (Stopwatch.IsInitialized && Stopwatch.TryGet(boost.BoostName, out var watch) && !watch.IsExpired()) return watch.RemainingTime();
        return boost.Infinite ? TimeSpan.MaxValue : TimeSpan.Zero;
    }
}
