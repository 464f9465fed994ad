namespace Hairpin.Game;

// The hub's members for what a car's gear changes pay.
public static partial class EventManager
{
    /// <summary>The panel of shifts may be closed.</summary>
    [ThreadStatic] public static Action? OnUpgradeQuestCompleted;

    /// <summary>An income upgrade of that kind has been bought, and is at that level.</summary>
    [ThreadStatic] public static Action<CarUpgradeQuestType, int>? PublishUpgradeQuestLevel;

    /// <summary>A shift or an overtaken car has paid so much.</summary>
    [ThreadStatic] public static Action<double>? IncomeUpgradePaid;
}
