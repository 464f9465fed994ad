using System.Diagnostics.CodeAnalysis;

namespace Hairpin.Game;

// The hub's members for the driver's training.
public static partial class EventManager
{
    /// <summary>The driver upgrade of that level.</summary>
    [ThreadStatic, AllowNull] public static Func<int, DriverUpgrade?> GetDriverUpgradeByLevel;

    /// <summary>The driver upgrade that is next.</summary>
    [ThreadStatic, AllowNull] public static Func<DriverUpgrade?> GetCurrentDriverUpgrade;

    /// <summary>Asks for the next driver upgrade.</summary>
    [ThreadStatic] public static Action? DriverUpgradeProcessStarted;

    /// <summary>The driver has reached that upgrade.</summary>
    [ThreadStatic] public static Action<DriverUpgrade>? DriverUpgradeProcessCompleted;

    /// <summary>The factor that the driver's upgrades put on that stat.</summary>
    [ThreadStatic, AllowNull] public static Func<DriverUpgradeType, float> GetDriverUpgradeMultiplier;

    /// <summary>Whether the next driver upgrade can be bought.</summary>
    [ThreadStatic, AllowNull] public static Func<bool> IsDriverUpgradeAvailable;
}
