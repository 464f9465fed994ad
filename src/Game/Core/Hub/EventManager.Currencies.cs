using System.Diagnostics.CodeAnalysis;

namespace Hairpin.Game;

// Currencies, income multipliers and how they are shown.
public static partial class EventManager
{
    /// <summary>Pays money.</summary>
    [ThreadStatic] public static Action<double>? AddSoftCurrency;

    /// <summary>Takes money, at most what there is.</summary>
    [ThreadStatic] public static Action<double>? RemoveSoftCurrency;

    /// <summary>The money in the active purse.</summary>
    [ThreadStatic, AllowNull] public static Func<double> GetSoftCurrency;

    /// <summary>The money has changed.</summary>
    [ThreadStatic] public static Action? OnSoftCurrencyChanged;

    /// <summary>Pays gold.</summary>
    [ThreadStatic] public static Action<double>? AddHardCurrency;

    /// <summary>Takes gold. The caller checks the balance.</summary>
    [ThreadStatic] public static Action<double>? RemoveHardCurrency;

    /// <summary>The gold that the player has.</summary>
    [ThreadStatic, AllowNull] public static Func<double> GetHardCurrency;

    /// <summary>The gold has changed.</summary>
    [ThreadStatic] public static Action? OnHardCurrencyChanged;

    /// <summary>Pays wrenches, which are bolts.</summary>
    [ThreadStatic] public static Action<double>? AddWrench;

    /// <summary>Takes wrenches.</summary>
    [ThreadStatic] public static Action<double>? RemoveWrench;

    /// <summary>The wrenches that the player has: his bolts.</summary>
    [ThreadStatic, AllowNull] public static Func<double> GetWrenchCount;

    /// <summary>Wrench counters should refresh.</summary>
    [ThreadStatic] public static Action? OnWrenchCountChanged;

    /// <summary>An upgrade milestone has earned a step of the key multiplier.</summary>
    [ThreadStatic] public static Action? OnWrenchAnimCompleted;

    /// <summary>A gained multiplier has set off for its indicator.</summary>
    [ThreadStatic] public static Action? MultiplierFlyStarted;

    /// <summary>A gained multiplier has reached its indicator.</summary>
    [ThreadStatic] public static Action? MultiplierFlyLanded;

    /// <summary>Pays bolts.</summary>
    [ThreadStatic] public static Action<double>? AddUpgradeCurrency;

    /// <summary>Takes bolts. The caller checks the balance.</summary>
    [ThreadStatic] public static Action<double>? RemoveUpgradeCurrency;

    /// <summary>The bolts that the player has.</summary>
    [ThreadStatic, AllowNull] public static Func<double> GetUpgradeCurrency;

    /// <summary>The bolts have changed.</summary>
    [ThreadStatic] public static Action? OnUpgradeCurrencyChanged;

    /// <summary>Pays tuning keys.</summary>
    [ThreadStatic] public static Action<double>? AddKeyCurrency;

    /// <summary>Takes tuning keys, at most what there is.</summary>
    [ThreadStatic] public static Action<double>? RemoveKeyCurrency;

    /// <summary>The tuning keys that the player has.</summary>
    [ThreadStatic, AllowNull] public static Func<double> GetKeyCurrency;

    /// <summary>The tuning keys have changed.</summary>
    [ThreadStatic] public static Action? OnKeyCurrencyChanged;

    /// <summary>Pays merchant tokens.</summary>
    [ThreadStatic] public static Action<double>? AddPitStopCurrency;

    /// <summary>Takes merchant tokens. The caller checks the balance.</summary>
    [ThreadStatic] public static Action<double>? RemovePitStopCurrency;

    /// <summary>The merchant tokens that the player has.</summary>
    [ThreadStatic, AllowNull] public static Func<double> GetPitStopCurrency;

    /// <summary>Pays race-event tokens.</summary>
    [ThreadStatic] public static Action<double>? AddRaceEventCurrency;

    /// <summary>Takes race-event tokens. The caller checks the balance.</summary>
    [ThreadStatic] public static Action<double>? RemoveRaceEventCurrency;

    /// <summary>The race-event tokens that the player has.</summary>
    [ThreadStatic, AllowNull] public static Func<double> GetRaceEventCurrency;

    /// <summary>Holds the money counter (true) until the flying coins arrive.</summary>
    [ThreadStatic] public static Action<bool>? BlockSoftCurrencyDisplay;

    /// <summary>Holds the gold counter (true) or lets it go.</summary>
    [ThreadStatic] public static Action<bool>? BlockHardCurrencyDisplay;

    /// <summary>Holds the wrench counter (true) or lets it go.</summary>
    [ThreadStatic] public static Action<bool>? BlockWrenchCurrencyDisplay;

    /// <summary>Holds the bolt counter (true) or lets it go.</summary>
    [ThreadStatic] public static Action<bool>? BlockUpgradeCurrencyDisplay;

    /// <summary>Holds the merchant token counter (true) or lets it go.</summary>
    [ThreadStatic] public static Action<bool>? BlockBlackMarketCurrencyDisplay;

    /// <summary>The product of all income boosts, after it has changed.</summary>
    [ThreadStatic] public static Action<double>? TotalBoostMultiplierChanged;

    /// <summary>Asks for the income boosts to be multiplied up again.</summary>
    [ThreadStatic] public static Action? ForceRecalculateBoosts;

    /// <summary>A timed income boost has started or ended.</summary>
    [ThreadStatic] public static Action? IncomeBoostStatusChanged;

    /// <summary>The factor of the timed income boost that is running.</summary>
    [ThreadStatic] public static float IncomeBoostMultiplier;

    /// <summary>Floats a gain: its text, where it starts, its parent, whether it is boosted.</summary>
    [ThreadStatic] public static Action<string, Transform, Transform, bool>? ShowCurrencyGain;

    /// <summary>Floats the drive's income: its text, where it starts, its parent and two style flags.</summary>
    [ThreadStatic] public static Action<string, Transform, Transform, bool, bool>? ShowIncomeCurrencyGain;

    /// <summary>The stamina button's share of the income multiplier; 0 until it is set.</summary>
    [ThreadStatic] public static double StaminaUpgradeIncomeMultiplier;

    /// <summary>The power button's share of the income multiplier; 0 until it is set.</summary>
    [ThreadStatic] public static double TopSpeedUpgradeIncomeMultiplier;

    /// <summary>The income button's share of the income multiplier; 0 until it is set.</summary>
    [ThreadStatic] public static double IncomeUpgradeIncomeMultiplier;

    /// <summary>A reward of that kind and amount is about to fly to its counter.</summary>
    [ThreadStatic] public static Action<RewardType, double>? CurrencyFlyRequested;

    /// <summary>A flying reward has landed.</summary>
    [ThreadStatic] public static Action<RewardType>? CurrencyFlyCompleted;

    /// <summary>Asks for money that was paid beside the road to be said, and shown flying to the counter.</summary>
    [ThreadStatic] public static Action<double>? OnMilestoneCurrencyAnimation;

    /// <summary>Asks for a reward to be shown flying to its counter on the driving screen.</summary>
    [ThreadStatic] public static Action<RewardType, double>? IdleScreenCurrencyAnimationRequested;
}
