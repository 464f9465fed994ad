namespace Hairpin.Game;

/// <summary>The paying half of a fly: it grants the amount, and remembers between which numbers the counter is to count.</summary>
public interface IObjectFly
{
    double BeginCurrency { get; }
    double EndCurrency { get; }

    /// <summary>Notes both numbers and, if asked to, grants the amount without the counter showing it yet.</summary>
    void InitializeCurrency(double amount, bool addCurrency);

    void InstantReward(double amount);
}

/// <summary>Knows for each currency how its balance is read and raised, and how its counter is held back.</summary>
public static class FlyObjectFactory
{
    /// <exception cref="ArgumentOutOfRangeException">The game keeps no balance of this kind.</exception>
    public static IObjectFly GetFlyObjectProvider(RewardType rewardType) => rewardType switch
    {
        RewardType.Gold =>
            new CurrencyFly(EventManager.GetHardCurrency, EventManager.AddHardCurrency, EventManager.BlockHardCurrencyDisplay),
        RewardType.Money =>
            new CurrencyFly(EventManager.GetSoftCurrency, EventManager.AddSoftCurrency, EventManager.BlockSoftCurrencyDisplay),
        RewardType.UpgradeCurrency =>
            new CurrencyFly(EventManager.GetUpgradeCurrency, EventManager.AddUpgradeCurrency, EventManager.BlockUpgradeCurrencyDisplay),
        RewardType.PitStopCurrency =>
            new CurrencyFly(EventManager.GetPitStopCurrency, EventManager.AddPitStopCurrency, EventManager.BlockBlackMarketCurrencyDisplay),
        RewardType.Wrench => new CurrencyFly(EventManager.GetWrenchCount, EventManager.AddWrench, EventManager.BlockWrenchCurrencyDisplay),
        RewardType.RaceEventCurrency => new CurrencyFly(EventManager.GetRaceEventCurrency, EventManager.AddRaceEventCurrency, null),
        RewardType.TuningKey => new CurrencyFly(EventManager.GetKeyCurrency, EventManager.AddKeyCurrency, null),
        _ => throw new ArgumentOutOfRangeException(nameof(rewardType), rewardType, null),
    };

    sealed class CurrencyFly(Func<double> balance, Action<double>? add, Action<bool>? blockDisplay) : IObjectFly
    {
        public double BeginCurrency { get; private set; }
        public double EndCurrency { get; private set; }

        public void InitializeCurrency(double amount, bool addCurrency)
        {
            BeginCurrency = balance();
            EndCurrency = BeginCurrency + amount;
            if (!addCurrency)
                return;
            blockDisplay?.Invoke(true);
            try
            {
                InstantReward(amount);
            }
            finally
            {
                blockDisplay?.Invoke(false);
            }
        }

        public void InstantReward(double amount) => add?.Invoke(amount);
    }
}
