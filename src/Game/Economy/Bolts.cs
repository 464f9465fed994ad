namespace Hairpin.Game;

/// <summary>
/// Bolts draw cards and train the driver. Some day all cards are drawn and the training is done; from then on nobody is offered bolts, or
/// asked to spend them.
/// </summary>
public static class Bolts
{
    /// <summary>Whether so many can still be spent.</summary>
    public static bool CanSpend(double amount = 1) =>
        EventManager.CanOpenCards((int)Math.Ceiling((amount - LeftInTraining()) / CardUpgradeButtonController.UsualCostPerCard));

    static double LeftInTraining()
    {
        var left = 0d;
        var level = EventManager.GetCurrentDriverUpgrade();
        while (level is { levelId: < DriverUpgradeManager.LastLevel })
        {
            left += (level.upgradesNeeded - level.progressLevel) * level.cost;
            level = EventManager.GetDriverUpgradeByLevel(level.levelId + 1);
        }
        return left;
    }
}
