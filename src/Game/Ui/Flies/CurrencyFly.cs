/*
 * Pays a reward and notes the balance before and after it, so that a picture of the payment can be
 * drawn. InitializeCurrency takes the two numbers and pays if asked to; the difference between
 * them is what CurrencyFlyActionHandler reports as flying. The subclasses supply the balance to
 * read and, where there is one, the signal that holds the counter. DummyCurrencyFly has no balance
 * and pays through InstantReward alone.
 */
namespace Hairpin.Game;

/// <summary>The fly of something that the player has a number of.</summary>
public abstract class CurrencyFly(RewardType type) : IObjectFly
{
    public double BeginCurrency { get; private set; }
    public double EndCurrency { get; private set; }

    protected abstract double Balance { get; }

    /// <summary>The hub's signal that holds the counters back (true) while the balance already rises.</summary>
    protected virtual Action<bool>? BlockDisplay => null;

    /// <summary>What is granted.</summary>
    protected virtual IAPRewardMap RewardOf(double amount) => new(type, amount) { overrideAmount = true };

    public void InitializeCurrency(double amount, bool addCurrency)
    {
        // Must be read before the grant, or the amount would count twice. With a balance of 100
        // and an amount of 25 this gives 100 and 125, also when nothing is paid here.
        BeginCurrency = Balance;
        EndCurrency = BeginCurrency + amount;
        if (!addCurrency) return;
        // Changes of balance raised by the grant leave a blocked counter's text alone. The finally
        // lets go even if the grant throws, as the counter would otherwise stand still until it is
        // disabled.
        BlockDisplay?.Invoke(true);
        try
        {
            InstantReward(amount);
        }
        finally
        {
            BlockDisplay?.Invoke(false);
        }
    }

    /// <summary>
    /// Also called on its own when there is no counter to fly to; BeginCurrency and EndCurrency
    /// then stay unset.
    /// </summary>
    public void InstantReward(double amount) => RewardOf(amount).OnPurchaseComplete();
}

public sealed class GoldCurrencyFly() : CurrencyFly(RewardType.Gold)
{
    protected override double Balance => EventManager.GetHardCurrency();
    protected override Action<bool>? BlockDisplay => EventManager.BlockHardCurrencyDisplay;
}

public sealed class MoneyCurrencyFly() : CurrencyFly(RewardType.Money)
{
    protected override double Balance => EventManager.GetSoftCurrency();
    protected override Action<bool>? BlockDisplay => EventManager.BlockSoftCurrencyDisplay;
}

public sealed class WrenchCurrencyFly() : CurrencyFly(RewardType.Wrench)
{
    protected override double Balance => EventManager.GetWrenchCount();
    protected override Action<bool>? BlockDisplay => EventManager.BlockWrenchCurrencyDisplay;
}

public sealed class UpgradeCurrencyFly() : CurrencyFly(RewardType.UpgradeCurrency)
{
    protected override double Balance => EventManager.GetUpgradeCurrency();
    protected override Action<bool>? BlockDisplay => EventManager.BlockUpgradeCurrencyDisplay;
}

public sealed class PitStopCurrencyFly() : CurrencyFly(RewardType.PitStopCurrency)
{
    protected override double Balance => EventManager.GetPitStopCurrency();
    protected override Action<bool>? BlockDisplay => EventManager.BlockBlackMarketCurrencyDisplay;
}

public sealed class RaceEventCurrencyFly() : CurrencyFly(RewardType.RaceEventCurrency)
{
    /// <summary>
    /// Without a block signal, nothing holds a counter back during the grant.
    /// </summary>
    protected override double Balance => EventManager.GetRaceEventCurrency();
}

public sealed class TuningKeyCurrencyFly() : CurrencyFly(RewardType.TuningKey)
{
    protected override double Balance => EventManager.GetKeyCurrency();
}

/// <summary>The fly of something that isn't counted. It grants only when there is no picture.</summary>
public sealed class DummyCurrencyFly(RewardType type) : IObjectFly
{
    /// <summary>
    /// Equal ends make the flying amount 0, so no counter is kept below its balance for it.
    /// </summary>
    public double BeginCurrency => 0;
    public double EndCurrency => 0;

    public void InitializeCurrency(double amount, bool addCurrency)
    {
    }

    public void InstantReward(double amount) => RewardFactory.Grant(type, amount);
}
