namespace Hairpin.Game;

// The upgrade buttons.
public static partial class EventManager
{
    /// <summary>Developer: the automatic buyer has started.</summary>
    [ThreadStatic] public static Action? InitializeTestMode;

    /// <summary>Developer: what that upgrade costs now.</summary>
    [ThreadStatic] public static Action<TestUpgradeTypes, double>? PublishTestUpgradeCost;

    /// <summary>Developer: buys that upgrade.</summary>
    [ThreadStatic] public static Action<TestUpgradeTypes>? ApplyTestUpgrade;

    /// <summary>Developer: takes power, stamina and income to their last level.</summary>
    [ThreadStatic] public static Action? MaxAllStatUpgrades;

    /// <summary>Power, stamina or income has gone up a level.</summary>
    [ThreadStatic] public static Action? OnUpgraded;

    /// <summary>That stat has gone up a level.</summary>
    [ThreadStatic] public static Action<CarUpgradeCondition_A>? OnUpgradedWithType;

    /// <summary>Asks the upgrade buttons to look at the money again.</summary>
    [ThreadStatic] public static Action? CheckAnyUpgradeAffordable;

    /// <summary>Upgrades go on beyond the car's usual last level.</summary>
    [ThreadStatic] public static bool UnlimitedUpgradeA;
}
