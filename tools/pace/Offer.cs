namespace Hairpin.Pace;

/// <summary>Something that money can buy now: the next level of a button, or the next tuning step.</summary>
public sealed record Offer(CarUpgradeCondition_A Stat, bool IsPart, double Price, Func<bool> TryBuy)
{
    public static List<Offer> AllIn(GameHost game)
    {
        List<Offer> offers =
        [
            .. from stat in game.Get<UpgradeShop>().All
               select new Offer(stat.Condition, false, stat.ComputeUpgradeCost(), stat.TryBuy),
        ];
        var tuning = game.Get<TuningShop>();
        if (tuning.NextStep is { } step)
        {
            var level = game.Get<ILevelDatabaseProvider>().GetRealLevelID();
            var stat = game.Get<CrestwayData>().TuningCostData.First(row => (row.LevelID, row.TuningID) == (level, step.ID)).StatType;

            // Keys buy nothing else, so he spends them as soon as they are enough.
            var price = !KeyTuningState.IsActive ? tuning.PriceOf(step) : tuning.CanBuy(step) ? 0 : double.PositiveInfinity;
            offers.Add(new(stat, true, price, () => tuning.TryBuy(step)));
        }
        return offers;
    }

    /// <summary>The next level of what the car can be paid for beside its drive.</summary>
    public static IEnumerable<Offer> OfShiftPay(GameHost game)
    {
        var pay = game.Get<ICarUpgradeQuestHolderProvider>();
        return from row in pay.GetCurrentLevelQuests()
               where !row.IsUnlocked || !row.IsMaximized()
               let price = row.IsUnlocked ? row.UpgradeCost() : row.UnlockCost
               select new Offer(CarUpgradeCondition_A.INCOME, IsPart: false, price, () => pay.TryBuy(row, price));
    }
}
