using Hairpin.Game.InventorySystem;
using Drop = Hairpin.Game.InventorySystem.ChestDropType;
using DriverChest = Hairpin.Game.InventorySystem.ChestType;

namespace Hairpin.Game;

/// <summary>Puts driver chests into the queue. What was bought in the shop opens there.</summary>
public sealed class DriverChestReward : IRewardProvider
{
    static readonly Dictionary<RewardType, DriverChest> Chests = new()
    {
        [RewardType.DriverChestCommon] = DriverChest.COMMON,
        [RewardType.DriverChestRare] = DriverChest.RARE,
        [RewardType.DriverChestEpic] = DriverChest.EPIC,
        [RewardType.DriverChestLegendary] = DriverChest.LEGEND,
        [RewardType.DriverMythicAmerica] = DriverChest.AMERICAN,
        [RewardType.DriverMythicDubai] = DriverChest.DUBAI,
        [RewardType.DriverMythicTokyo] = DriverChest.JAPAN,
        [RewardType.DriverMythicGerman] = DriverChest.GERMAN,
        [RewardType.DriverPremiumChest] = DriverChest.PREMIUM,
    };

    [Inject("LevelRewardActive")] GenericParameter<bool> _levelRewardActive = null!;

    /// <summary>The rewards that are driver chests.</summary>
    public static IReadOnlyCollection<RewardType> Kinds => Chests.Keys;

    public void PurchaseComplete(IAPRewardMap reward)
    {
        _levelRewardActive.Value = false;
        var (type, drop) = (ChestOf(reward.rewardType), DropOf(reward.chestDropType));
        var isBought = drop == Drop.Shop && EventManager.RecentMainScreen == ScreenType.Shop;
        if (isBought && reward.quantity == 1)
        {
            InventoryEventManager.OpenChest?.Invoke(type, drop, ChestManager.IsScripted(type, drop));
            return;
        }
        RewardClaimHelper.QueueChest(type, reward.quantity, drop);
        if (!isBought) return;

        InventoryEventManager.RegisterShopChestBatch?.Invoke((int)reward.quantity);
        InventoryEventManager.ActivateChestQueue?.Invoke();
    }

    public static DriverChest ChestOf(RewardType reward) => Chests[reward];

    public static RewardType RewardOf(DriverChest chest) => Chests.First(kind => kind.Value == chest).Key;

    static Drop DropOf(ChestDropType drop) => drop switch
    {
        ChestDropType.idle => Drop.Idle,
        ChestDropType.shop => Drop.Shop,
        ChestDropType.quest => Drop.RoadQuest,
        ChestDropType.tokyoEvent => Drop.JapanEvent,
        ChestDropType.dubaiEvent => Drop.DubaiEvent,
        ChestDropType.germanEvent => Drop.GermanEvent,
        ChestDropType.americanEvent => Drop.AmericanEvent,
        ChestDropType.blackMarketEvent => Drop.BlackMarketEvent,
        ChestDropType.milestoneEvent => Drop.MilestoneEvent,
        ChestDropType.challengeEvent => Drop.ChallengeEvent,
        ChestDropType.rivRace => Drop.RivRace,
        ChestDropType.race or ChestDropType.timeRace => Drop.TimeRace,
        ChestDropType.driverReward => Drop.DriverReward,
        ChestDropType.sevenDayChallenge => Drop.SevenDayChallenge,
        _ => Drop.None,
    };
}

/// <summary>Driver chests that fly to their button.</summary>
public sealed class DriverChestCurrencyFly(RewardType type) : CurrencyFly(type), IObjectFly
{
    readonly DriverChest _chest = DriverChestReward.ChestOf(type);

    [Inject] ICurrentEventProvider _currentEventProvider = null!;
    [Inject("LevelRewardActive")] GenericParameter<bool> _levelRewardActive = null!;

    public bool CountsAtOnce => true;
    protected override double Balance => InventoryEventManager.GetQueuedChestCount?.Invoke() ?? 0;
    protected override Action<bool>? BlockDisplay => EventManager.BlockDriverChestAmountDisplay;

    protected override IAPRewardMap RewardOf(double amount) => base.RewardOf(amount) with { chestDropType = GetChestDropType() };

    /// <summary>The button hears of each chest that arrives.</summary>
    public void DefaultEveryFlyCallback(bool isLast, Action? everyFlyComplete) =>
        InventoryEventManager.ChestFlyCompleted?.Invoke(_chest, isLast);

    ChestDropType GetChestDropType() =>
        _levelRewardActive.Value ? ChestDropType.driverReward : _currentEventProvider.GetCurrentEventType().ChestDrop();
}
