/*
 * Binds the hub's members to balances kept in two ways: soft currency lives in the economy context
 * and goes through ChangeSoftCurrency, while the other five are Accounts around injected
 * parameters. Either way a new sum is sanitized, stored and saved before the hub's change signal
 * goes out, so listeners read the new balance. Created has to run before Listen, which binds
 * methods of the accounts. StartGame credits keys left pending, and the end of a hill or of
 * variant B takes currency back.
 */
namespace Hairpin.Game;

/// <summary>
/// The only writer of the six currencies. It answers the hub's add, remove and get members, keeps every amount finite, and saves each
/// change. A listener that fails is named in the log, and stops no purchase, no list of rewards and no other listener.
/// </summary>
[Order(-600)]
public sealed class CurrencyManager : Component
{
    const string PendingKeyCountKey = "PendingTuningKeyCount";

    [Inject] IFunnelEconomyContext _economy = null!;
    [Inject] ICarModificationProvider _carModification = null!;
    [Inject] ILevelUpgradeSettingsProvider _levelUpgrades = null!;
    [Inject("HardCurrency")] GenericParameter<double> _hardCurrency = null!;
    [Inject("UpgradeCurrency")] GenericParameter<double> _upgradeCurrency = null!;
    [Inject("KeyCurrency")] GenericParameter<double> _keyCurrency = null!;
    [Inject("MerchantCurrency")] GenericParameter<double> _merchantCurrency = null!;
    [Inject("RaceEventCurrency")] GenericParameter<double> _raceEventCurrency = null!;

    Account _hard = null!, _upgrade = null!, _keys = null!, _merchant = null!, _raceEvent = null!;

    /// <summary>Notes a key that is shown on its way to the counter; if the game ends first, the next start credits it.</summary>
    public static void MarkKeyPending() => Preferences.SetInt(PendingKeyCountKey, Preferences.GetInt(PendingKeyCountKey) + 1);

    /// <summary>
    /// The floor of 0 matters: a count of -1 would swallow the next key that is marked.
    /// </summary>
    public static void ClearPendingKey() => Preferences.SetInt(PendingKeyCountKey, Math.Max(0, Preferences.GetInt(PendingKeyCountKey) - 1));

    public static int ConsumePendingKeys()
    {
        var count = Preferences.GetInt(PendingKeyCountKey);
        if (count < 1) return 0;
        // Zeroed as it is read, so a second start of the game can't credit the same keys again.
        Preferences.SetInt(PendingKeyCountKey, 0);
        return count;
    }

    /// <summary>The candidate if it is finite; otherwise the nearest sensible amount, and an error in the log.</summary>
    public static double Sanitize(double previous, double candidate, string currencyName)
    {
        // A sum can overflow: 1.7e308 + 1.7e308 is infinite, and the previous 1.7e308 is kept.
        // Only if the previous amount isn't finite either does the limit decide: 0 when one of the
        // two is negative infinity, otherwise double.MaxValue.
        if (double.IsFinite(candidate)) return candidate;

        var isFalling = double.IsNegativeInfinity(previous) || double.IsNegativeInfinity(candidate);
        var limit = isFalling ? 0 : double.MaxValue;
        var kept = double.IsFinite(previous) ? previous : limit;
        Log.Error(FormattableString.Invariant($"[CurrencyManager] {currencyName} would become {candidate} — keeping {kept}."));
        return kept;
    }

    /// <summary>What the car's tuning costs in keys beyond those that its upgrades can still earn.</summary>
    public double GetWrenchCap()
    {
        var total = Math.Max(0, _carModification.GetAvailableTuningItemsTotalCost());
        // Tuning for 40 with 15 still to be earned gives 25; tuning for 10 gives 0, not -5. A
        // negative remainder counts as 0 and can't raise the cap.
        return Math.Max(0, total - Math.Max(0, _levelUpgrades.GetRemainingWrenchAmountFromUpgrades()));
    }

    /// <summary>Tuning keys don't carry over from one hill to the next.</summary>
    public void ResetKeyCurrency()
    {
        // An empty balance causes no save and no signal, and a negative one is left as it is.
        if (_keys.Get() > 0) _keys.Remove(_keys.Get());
    }

    protected override void Created()
    {
        _hard = new("HardCurrency", _hardCurrency, () => EventManager.OnHardCurrencyChanged);
        // The signals are read through a lambda at each change, so listeners that join after
        // Created are reached. This account tells the listeners of both signals, as both names
        // stand for one balance.
        _upgrade = new("UpgradeCurrency", _upgradeCurrency, () => EventManager.OnUpgradeCurrencyChanged + EventManager.OnWrenchCountChanged);
        _keys = new("KeyCurrency", _keyCurrency, () => EventManager.OnKeyCurrencyChanged);
        // The merchant and race event accounts have no hub signal. The name given here appears
        // only in the error log.
        _merchant = new("PitStopCurrency", _merchantCurrency);
        _raceEvent = new("RaceEventCurrency", _raceEventCurrency);
    }

    protected override void Listen(Wires wires)
    {
        wires.On(ref EventManager.AddSoftCurrency, AddSoftCurrency);
        wires.On(ref EventManager.RemoveSoftCurrency, RemoveSoftCurrency);
        wires.On(ref EventManager.GetSoftCurrency, GetSoftCurrency);
        wires.On(ref EventManager.AddHardCurrency, _hard.Add);
        wires.On(ref EventManager.RemoveHardCurrency, _hard.Remove);
        wires.On(ref EventManager.GetHardCurrency, _hard.Get);
        wires.On(ref EventManager.AddUpgradeCurrency, _upgrade.Add);
        wires.On(ref EventManager.RemoveUpgradeCurrency, _upgrade.Remove);
        wires.On(ref EventManager.GetUpgradeCurrency, _upgrade.Get);
        // The wrench members move the same balance as the upgrade members above, so a reward paid
        // through both would count twice.
        wires.On(ref EventManager.AddWrench, _upgrade.Add);
        wires.On(ref EventManager.RemoveWrench, _upgrade.Remove);
        wires.On(ref EventManager.GetWrenchCount, _upgrade.Get);
        wires.On(ref EventManager.AddKeyCurrency, _keys.Add);
        // Keys don't use the account's own Remove, which would let the balance fall below 0.
        wires.On(ref EventManager.RemoveKeyCurrency, RemoveKeyCurrency);
        wires.On(ref EventManager.GetKeyCurrency, _keys.Get);
        wires.On(ref EventManager.AddPitStopCurrency, _merchant.Add);
        wires.On(ref EventManager.RemovePitStopCurrency, _merchant.Remove);
        wires.On(ref EventManager.GetPitStopCurrency, _merchant.Get);
        wires.On(ref EventManager.AddRaceEventCurrency, _raceEvent.Add);
        wires.On(ref EventManager.RemoveRaceEventCurrency, _raceEvent.Remove);
        wires.On(ref EventManager.GetRaceEventCurrency, _raceEvent.Get);
        wires.On(ref EventManager.OnWrenchAnimCompleted, IncreaseKeyMultiplierAmount);
        wires.On(ref EventManager.HillCompleted, OnHillCompleted);
        wires.On(ref EventManager.StartGame, Initialize);
        wires.On(ref KeyTuningState.ExitedBVariant, OnExitedBVariant);
    }

    void Initialize()
    {
        KeyTuningState.EnsureInitialized();
        // Credited before the signals below, so the counters show the sum that includes these
        // keys.
        if (ConsumePendingKeys() is > 0 and var pending) _keys.Add(pending);

        EventManager.OnSoftCurrencyChanged?.Invoke();
        EventManager.OnHardCurrencyChanged?.Invoke();
        EventManager.OnWrenchCountChanged?.Invoke();
        EventManager.OnUpgradeCurrencyChanged?.Invoke();
        EventManager.OnKeyCurrencyChanged?.Invoke();
    }

    double GetSoftCurrency() => _economy.SoftCurrency;

    /// <summary>
    /// With a multiplier of 4, 100 earned notes 75, since 25 would have come without it. An amount
    /// that isn't finite is not noted, as it would spoil the noted total.
    /// </summary>
    void AddSoftCurrency(double value)
    {
        // The share that only variant B's multiplier has earned is noted, to be taken back when the variant ends.
        if (KeyTuningState.ActiveVariant == KeyTuningVariant.B && BoostManager.BVariantMultiplier > 1 && double.IsFinite(value))
            KeyTuningState.AddBVariantExcess((1 - 1 / BoostManager.BVariantMultiplier) * value);
        ChangeSoftCurrency(value);
    }

    /// <summary>
    /// Takes no more than there is: 50 from a balance of 30 leaves 0.
    /// </summary>
    void RemoveSoftCurrency(double value) => ChangeSoftCurrency(-Math.Min(_economy.SoftCurrency, value));

    void ChangeSoftCurrency(double change)
    {
        _economy.SoftCurrency = Sanitize(_economy.SoftCurrency, _economy.SoftCurrency + change, "SoftCurrency");
        _economy.SaveActiveEconomyParameters();
        Announce(EventManager.OnSoftCurrencyChanged);
    }

    static void Announce(Action? signal)
    {
        // Calls listeners one at a time, because a plain Invoke would end at the first exception.
        // With no listeners the loop has nothing to do.
        foreach (var listener in Delegate.EnumerateInvocationList(signal))
        {
            try
            {
                listener();
            }
            catch (Exception error)
            {
                Log.Error("[CurrencyManager] A listener", error);
            }
        }
    }

    void RemoveKeyCurrency(double value)
    {
        if (value > _keys.Get())
        {
            Log.Warning("[CurrencyManager] Attempting to remove more key currency than available. "
                + FormattableString.Invariant($"Current: {_keys.Get()}, Attempted Remove: {value}"));
        }
        // Asking for 5 with 3 left logs the warning and takes 3.
        _keys.Remove(Math.Min(value, _keys.Get()));
    }

    void IncreaseKeyMultiplierAmount()
    {
        _economy.KeyMultiplierAmount++;
        _economy.SaveActiveEconomyParameters();
    }

    void OnHillCompleted(int hillIndex)
    {
        // A hill finished in a weekend event costs no keys and leaves the tuning variant alone.
        if (EventManager.WeekendEventLoaded) return;
        KeyTuningState.RefreshForNewHill();
        ResetKeyCurrency();
    }

    void OnExitedBVariant()
    {
        // Consuming the excess keeps it from being taken twice. If part of it is already spent,
        // the removal stops at 0: 75 owed with 40 left takes 40.
        if (KeyTuningState.ConsumeBVariantExcess() is > 0 and var excess) RemoveSoftCurrency(excess);
    }

    /// <summary>A currency that is one common parameter. It can go negative: whoever takes from it checks the balance.</summary>
    sealed class Account(string name, GenericParameter<double> amount, Func<Action?>? signal = null)
    {
        public double Get() => amount.Value;

        public void Add(double value)
        {
            var sum = Sanitize(amount.Value, amount.Value + value, name);
            // Setting the parameter wakes its own listeners, so it runs inside Announce: if one of
            // them throws, the save and the hub's signal still follow.
            Announce(() => amount.Value = sum);
            SaveSystem.SaveCommonParameterAssets();
            Announce(signal?.Invoke());
        }

        /// <summary>
        /// There is no floor here: 25 taken from 10 leaves -15.
        /// </summary>
        public void Remove(double value) => Add(-value);
    }
}
