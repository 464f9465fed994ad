/*
 * Gathers the kinds of reward from the methods marked with RewardsAttribute, two of which are
 * here, and binds a factory made from them. The sheet check reads the same list, so a kind that a
 * feature declares becomes both payable and allowed in the sheets. Check finds the reward columns
 * by reflection and stops at the first row that names a type outside the granted ones.
 */
using System.Reflection;
using static Hairpin.Game.RewardType;

namespace Hairpin.Content;

/// <summary>Collects the kinds of reward from the features, and declares those that are a balance or a timer.</summary>
static class RewardBindings
{
    /// <summary>
    /// Each read that is enumerated calls the marked methods again and yields new kinds, so don't
    /// compare them by reference between reads.
    /// </summary>
    public static IEnumerable<RewardKind> Kinds => Marked.With<RewardsAttribute, Func<IEnumerable<RewardKind>>>().SelectMany(mark => mark.Method());

    [Bindings]
    static void Bind(Container container)
    {
        container.Bind(new RewardFactory(Kinds));
        container.Bind<ILevelMoneySettingsProvider>(new LevelMoneySettings());
    }

    /// <summary>
    /// The lambdas read the EventManager delegate when a reward is made, not when its kind is
    /// declared. The delegate has to be set by then.
    /// </summary>
    [Rewards]
    static IEnumerable<RewardKind> Balances() =>
    [
        new(Gold, Sprite.Named("gold"), () => new CurrencyReward(EventManager.AddHardCurrency!), () => new GoldCurrencyFly()),
        new(Money, Sprite.Named("money"), () => new MoneyReward(), () => new MoneyCurrencyFly()),
        new(Wrench, Sprite.Named("tuning"), () => new CurrencyReward(EventManager.AddWrench!), () => new WrenchCurrencyFly()),
        new(UpgradeCurrency, Sprite.Named("bolts"), () => new CurrencyReward(EventManager.AddUpgradeCurrency!), () => new UpgradeCurrencyFly()),
        new(PitStopCurrency, Sprite.Named("token"), () => new CurrencyReward(EventManager.AddPitStopCurrency!), () => new PitStopCurrencyFly()),
        new(RaceEventCurrency, Sprite.Named("token"), () => new CurrencyReward(EventManager.AddRaceEventCurrency!), () => new RaceEventCurrencyFly()),
        new(TuningKey, Sprite.Named("keys"), () => new CurrencyReward(EventManager.AddKeyCurrency!), () => new TuningKeyCurrencyFly()),
    ];

    /// <summary>
    /// These kinds share one picture and have nothing that flies to a balance.
    /// </summary>
    [Rewards]
    static IEnumerable<RewardKind> Timers() =>
        from type in new[] { X2Timer, X5Timer, X2AllProfit }
        select new RewardKind(type, Sprite.Named("boost"), () => new TimerReward());

    /// <summary>No sheet may promise what nobody grants, or not always, whatever its columns are called.</summary>
    [SheetCheck]
    static void Check(CrestwayData data)
    {
        // None is allowed, as a row may have no reward. A kind counts only if it has a provider
        // and is timeless, so declaring it is not enough.
        HashSet<RewardType> granted = [None, .. Kinds.Where(kind => kind is { NewProvider: not null, IsTimeless: true }).Select(kind => kind.Type)];
        foreach (var list in typeof(CrestwayData).GetProperties())
        {
            // Each property of CrestwayData has to be a generic list, because its first type
            // argument is taken as the row. Columns are matched by the exact type RewardType, so a
            // new one is checked without being named here.
            PropertyInfo[] columns =
                [.. list.PropertyType.GenericTypeArguments[0].GetProperties().Where(column => column.PropertyType == typeof(RewardType))];
            if (columns.Length == 0) continue;
            // The cast works by covariance, which needs rows of a reference type.
            foreach (var row in (IReadOnlyList<object>)list.GetValue(data)!)
            {
                foreach (var column in columns)
                {
                    if (column.GetValue(row) is RewardType type && !granted.Contains(type))
                        throw Sheet.Fault(row, column.Name, $"the game can't pay {type}; it pays {string.Join(", ", granted.Order())}");
                }
            }
        }
    }
}
