/*
 * Turns chest rewards into entries of the ChestManager's queue. PurchaseComplete maps the reward
 * to a kind of chest with ChestOf, asks through an event whether its chests are manipulated, and
 * adds them in one call. The fly class below uses the same mapping for its one reward type, takes
 * the length of the queue as its balance and reports landings through ChestFlyCompleted.
 */
using Hairpin.Game.ChestSystem;

namespace Hairpin.Game;

/// <summary>Puts chests of car parts into the queue.</summary>
public sealed class CustomizationChestReward : IRewardProvider
{
    [Inject] ChestManager _chestManager = null!;

    /// <summary>The rewards that are chests of car parts.</summary>
    public static IReadOnlyList<RewardType> Kinds { get; } =
        [RewardType.ChestCommon, RewardType.ChestRare, RewardType.ChestEpic, RewardType.ChestLegendary, RewardType.ChestMythic];

    public void PurchaseComplete(IAPRewardMap reward)
    {
        var type = ChestOf(reward.rewardType);
        // Asked once for the whole reward, so its chests share one answer; with no listener that
        // is false.
        var isManipulated = EventManager.GetCustomizationChestManipulationStatus?.Invoke(type) ?? false;
        // Zero queues nothing but still sets openedChestCount to 0; a negative count makes Repeat
        // throw before the queue is touched.
        var count = (int)reward.quantity;
        _chestManager.AddChests(
            [.. Enumerable.Repeat(type, count)], reward.chestDropType, [.. Enumerable.Repeat(isManipulated, count)], isRewarded: false);
    }

    public static bool IsCurrencyCustomizationChest(RewardType reward) => Kinds.Contains(reward);

    /// <summary>
    /// Throws for a reward that isn't in Kinds, so the list and this switch must grow together.
    /// </summary>
    public static ChestType ChestOf(RewardType reward) => reward switch
    {
        RewardType.ChestCommon => ChestType.COMMON,
        RewardType.ChestRare => ChestType.RARE,
        RewardType.ChestEpic => ChestType.EPIC,
        RewardType.ChestLegendary => ChestType.LEGENDARY,
        RewardType.ChestMythic => ChestType.MYTHICAL,
        _ => throw new ArgumentOutOfRangeException(nameof(reward), reward, null),
    };
}

/// <summary>Chests of car parts that fly to their button.</summary>
public sealed class CustomizationChestCurrencyFly(RewardType type) : CurrencyFly(type), IObjectFly
{
    readonly ChestType _chest = CustomizationChestReward.ChestOf(type);

    [Inject] ChestManager _chestManager = null!;

    public bool CountsAtOnce => true;
    protected override double Balance => _chestManager.GetChestCount();
    protected override Action<bool>? BlockDisplay => EventManager.BlockCustomizationChestAmountDisplay;

    /// <summary>
    /// PurchaseComplete reads the drop type from the reward, so it is set to idle here.
    /// </summary>
    protected override IAPRewardMap RewardOf(double amount) => base.RewardOf(amount) with { chestDropType = ChestDropType.idle };

    /// <summary>The button hears of each chest that arrives.</summary>
    public void DefaultEveryFlyCallback(bool isLast, Action? everyFlyComplete) => EventManager.ChestFlyCompleted?.Invoke(_chest, isLast);
}
