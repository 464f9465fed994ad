namespace Hairpin.Game;

/// <summary>The paying half of a fly: it grants the amount, and remembers between which numbers the counter is to count.</summary>
public interface IObjectFly
{
    double BeginCurrency { get; }
    double EndCurrency { get; }

    /// <summary>Its counter jumps to the new number with each icon that arrives, in place of counting up to it.</summary>
    bool CountsAtOnce => false;

    /// <summary>Notes both numbers and, if asked to, grants the amount.</summary>
    void InitializeCurrency(double amount, bool addCurrency);

    void InstantReward(double amount);

    /// <summary>An icon has reached the counter. A chest tells those who wait for chests instead of the caller.</summary>
    void DefaultEveryFlyCallback(bool isLast, Action? everyFlyComplete) => everyFlyComplete?.Invoke();
}

/// <summary>Makes the paying half of a fly.</summary>
public static class FlyObjectFactory
{
    /// <exception cref="ArgumentOutOfRangeException">No feature knows this kind.</exception>
    public static IObjectFly GetFlyObjectProvider(RewardType rewardType) => RewardFactory.Find(rewardType) is { } kind
        ? Container.Current.Inject(kind.NewFly?.Invoke() ?? new DummyCurrencyFly(rewardType))
        : throw RewardFactory.Unknown(rewardType);
}
