namespace Hairpin.Game;

/// <summary>One thing that the player gets, wherever it was bought, won or found. <see cref="RewardFactory.Grant"/> is the short way to grant it.</summary>
public record IAPRewardMap(RewardType rewardType, double quantity)
{
    /// <summary>Of a timed boost: which one, if its kind leaves a choice.</summary>
    public BoostType boostType { get; init; }

    /// <summary>Of a chest: where statistics say that it came from.</summary>
    public ChestDropType chestDropType { get; init; } = ChestDropType.debugger;

    /// <summary>The quantity is the amount itself. Otherwise money counts in packs of the shop, which grow with the car's prices.</summary>
    public bool overrideAmount { get; init; }

    /// <summary>Grants it in this frame, and so in one transaction with all else that the frame grants or takes.</summary>
    /// <exception cref="ArgumentOutOfRangeException">No feature grants this kind. Nothing has been granted.</exception>
    public void OnPurchaseComplete() => RewardFactory.GetRewardProvider(rewardType).PurchaseComplete(this);
}
