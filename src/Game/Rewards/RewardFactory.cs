namespace Hairpin.Game;

/// <summary>Grants one or more kinds of reward.</summary>
public interface IRewardProvider
{
    /// <summary>False while the player would have nothing from it: then it isn't sold.</summary>
    bool IsOfUse => true;

    void PurchaseComplete(IAPRewardMap reward);
}

/// <summary>A kind of reward as its feature declares it. Both objects are made and injected for each use.</summary>
/// <param name="NewProvider">Null for what can be shown flying, but not granted.</param>
/// <param name="NewFly">What its icons count up on their way to a counter, if they do.</param>
public sealed record RewardKind(RewardType Type, Sprite Picture, Func<IRewardProvider>? NewProvider, Func<IObjectFly>? NewFly = null)
{
    /// <summary>It can be granted at any time, and so any sheet may promise it.</summary>
    public bool IsTimeless { get; init; } = true;
}

/// <summary>Knows who grants each kind of reward. The features fill it; nobody else keeps a list of kinds.</summary>
public sealed class RewardFactory(IEnumerable<RewardKind> kinds)
{
    readonly Dictionary<RewardType, RewardKind> _kinds = kinds.ToDictionary(kind => kind.Type);

    /// <summary>Gives the player so much of it, in one transaction with all else that this frame grants or takes.</summary>
    /// <param name="from">Of a chest: where statistics say that it came from.</param>
    /// <exception cref="ArgumentOutOfRangeException">No feature grants this kind. Nothing has been granted.</exception>
    public static void Grant(RewardType rewardType, double amount, ChestDropType from = ChestDropType.debugger) =>
        new IAPRewardMap(rewardType, amount) { overrideAmount = true, chestDropType = from }.OnPurchaseComplete();

    /// <summary>Whether some feature grants this kind.</summary>
    public static bool Grants(RewardType rewardType) => Find(rewardType)?.NewProvider is not null;

    /// <exception cref="ArgumentOutOfRangeException">No feature grants this kind.</exception>
    public static IRewardProvider GetRewardProvider(RewardType rewardType) =>
        Find(rewardType)?.NewProvider is { } make ? Container.Current.Inject(make()) : throw Unknown(rewardType);

    internal static RewardKind? Find(RewardType rewardType) => Container.Current.Resolve<RewardFactory>()._kinds.GetValueOrDefault(rewardType);

    internal static ArgumentOutOfRangeException Unknown(RewardType rewardType) => new(nameof(rewardType), rewardType, null);
}
