namespace Hairpin.Game;

/// <summary>What tuning costs: money (Def), or keys that upgrades earn (A), or keys in a game of doubling income (B).</summary>
public enum KeyTuningVariant { Def, A, B }

/// <summary>
/// The key-tuning variant of the hill that is being climbed. It follows its remote value only from one hill to the next, because
/// prices and rewards within a hill must fit each other.
/// </summary>
public static class KeyTuningState
{
    /// <summary>The preference that holds it.</summary>
    public const string VariantKey = "KeyTuningActiveHillVariant";

    const string ExcessKey = "KeyTuningBVariantExcessSoftCurrency";

    [ThreadStatic] public static Action? OnActiveStateChanged;

    /// <summary>Raised before <see cref="OnActiveStateChanged"/> when a hill in variant B is followed by one that isn't.</summary>
    [ThreadStatic] public static Action? ExitedBVariant;

    [ThreadStatic] static KeyTuningVariant? _variant;

    /// <summary>Weekend events always play the default.</summary>
    public static KeyTuningVariant ActiveVariant => EventManager.WeekendEventLoaded ? KeyTuningVariant.Def : _variant ?? Load();

    public static bool IsActive => ActiveVariant != KeyTuningVariant.Def;

    public static void EnsureInitialized() => Store(_variant ?? Load());

    public static void RefreshForNewHill()
    {
        var before = ActiveVariant;
        Store(KeyTuningAb.Variant);
        if (before == KeyTuningVariant.B && ActiveVariant != KeyTuningVariant.B) ExitedBVariant?.Invoke();
        OnActiveStateChanged?.Invoke();
    }

    /// <summary>Notes money that only variant B's multiplier has earned; it is taken back when the variant ends.</summary>
    public static void AddBVariantExcess(double amount)
    {
        if (amount > 0) Preferences.SetDouble(ExcessKey, Preferences.GetDouble(ExcessKey) + amount);
    }

    public static double ConsumeBVariantExcess()
    {
        var excess = Preferences.GetDouble(ExcessKey);
        if (excess <= 0) return 0;

        Preferences.SetDouble(ExcessKey, 0);
        return excess;
    }

    static KeyTuningVariant Load() => (KeyTuningVariant)Preferences.GetInt(VariantKey, (int)KeyTuningAb.Variant);

    static void Store(KeyTuningVariant variant)
    {
        _variant = variant;
        Preferences.SetInt(VariantKey, (int)variant);
    }
}
