/*
 * Pays out what a challenge slot shows. It answers the hub's question which reward the player
 * really gets, and on GiveReward it grants chests itself but leaves points and other rewards to
 * the slot's fly handler. When the points have landed it raises XpFlyCompleted, which sets the bar
 * moving.
 */
using Hub = Hairpin.Game.SevenDayChallenge.EventManager;

namespace Hairpin.Game;

/// <summary>Grants what the challenge's slots show, in the frame of the claim, and lets it be seen.</summary>
public sealed class RewardController : Component
{
    /// <summary>
    /// The distance between the two families of chests in the enum. Subtracting it leads from a
    /// driver's chest to the car chest of the same tier, so both families must keep the same order
    /// and spacing.
    /// </summary>
    const int FromDriverChestToCarChest = RewardType.DriverChestCommon - RewardType.ChestCommon;

    [Inject] IFeatureDataProvider _features = null!;
    [Inject] ChestSystem.ChestManager _carChests = null!;

    protected override void Listen(Wires wires)
    {
        wires.On(ref Hub.GetRewardType, GetRewardType);
        wires.On(ref Hub.GiveReward, GiveReward);
    }

    /// <summary>Who doesn't know the driver yet gets a chest of car parts of the same tier.</summary>
    public static RewardType KnownTo(IFeatureDataProvider features, RewardType type) =>
        type.IsDriverChest() && !features.IsFeatureUnlocked(FeatureType.DriverButton) ? type - FromDriverChestToCarChest : type;

    /// <summary>
    /// Fractions are rounded up: 0.2 grants 1, and 3 stays 3.
    /// </summary>
    public static void Grant(RewardType type, double amount) =>
        RewardFactory.Grant(type, Math.Ceiling(amount), ChestDropType.sevenDayChallenge);

    RewardType GetRewardType(RewardType type) => KnownTo(_features, type);

    void GiveReward(ChallengeReward slot)
    {
        var (type, amount) = (GetRewardType(slot.GetRewardConfig().rewardType), slot.GetRewardConfig().rewardAmount);
        // An amount of zero, as in a slot that was never initialized, ends here without a grant or
        // a flight.
        if (amount <= 0) return;
        switch (type)
        {
            case var _ when CustomizationChestReward.IsCurrencyCustomizationChest(type):
                Grant(type, amount);
                _carChests.OpenChests(returnTo: ScreenType.SevenDayChallenge);
                break;
            case var _ when type.IsDriverChest():
                Grant(type, amount);
                EventManager.ShowLockedButtonInfo?.Invoke("Event/ChestWaits");
                break;
            case RewardType.ChallengeXp:
                // Needs a slot with a fly handler; a preview has none and would fail here.
                slot.CurrencyFlyActionHandler!.HandleCurrencyFly(amount, add: true, XpAnimationCompleted);
                break;
            default:
                slot.CurrencyFlyActionHandler!.HandleCurrencyFly(amount, add: true);
                break;
        }
    }

    static void XpAnimationCompleted() => Hub.XpFlyCompleted?.Invoke();
}

/// <summary>Points on their way to the bar. The claim has already counted them.</summary>
public sealed class ChallengeXpCurrencyFly : IObjectFly
{
    public double BeginCurrency { get; private set; }
    public double EndCurrency { get; private set; }

    public void InitializeCurrency(double amount, bool addCurrency)
    {
        // With 30 points claimed and a total that now reads 120, the count runs from 90 to 120.
        EndCurrency = Hub.GetCollectedXp?.Invoke() ?? 0;
        BeginCurrency = EndCurrency - amount;
    }

    /// <summary>
    /// Empty because the points are summed from the claimed quests; there is nothing left to add.
    /// </summary>
    public void InstantReward(double amount) { }
}
