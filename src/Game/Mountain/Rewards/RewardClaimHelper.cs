using DriverChest = Hairpin.Game.InventorySystem.ChestType;
using DriverChestDrop = Hairpin.Game.InventorySystem.ChestDropType;

namespace Hairpin.Game;

/// <summary>Grants lists of rewards, and asks the idle screen to show them flying to their counters. A fly never pays.</summary>
public static class RewardClaimHelper
{
    const double ListDelay = 0.5;
    const double SingleDelay = 0.3;

    /// <summary>
    /// Grants the whole list, in this frame, but for a kind that nobody grants. Its chests count as a job's on the road, wherever there the list
    /// was earned.
    /// </summary>
    public static void ClaimRewards(IReadOnlyCollection<Reward> rewards, bool isX2)
    {
        foreach (var (type, amount) in Filled(rewards, isX2))
        {
            if (DriverChestReward.Kinds.Contains(type)) continue;

            if (RewardFactory.Grants(type)) RewardFactory.Grant(type, amount, ChestDropType.quest);
            else Log.Error($"Nobody grants the reward {type}; the others of its list are paid.");
        }
        ClaimChestRewards(rewards, isX2);
    }

    /// <summary>Grants only the driver's chests of a list.</summary>
    public static void ClaimChestRewards(IReadOnlyCollection<Reward> rewards, bool isX2)
    {
        foreach (var (type, amount) in Filled(rewards, isX2))
        {
            if (DriverChestReward.Kinds.Contains(type)) QueueChest(DriverChestReward.ChestOf(type), amount);
        }
    }

    /// <summary>Lets driver's chests wait for the player. Half a chest is a whole one.</summary>
    public static void QueueChest(DriverChest chestType, double count, DriverChestDrop drop = DriverChestDrop.RoadQuest)
    {
        for (var i = 0; i < count; i++)
            InventoryEventManager.AddChestToQueue?.Invoke(chestType, drop, InventorySystem.ChestManager.IsScripted(chestType, drop));
    }

    /// <summary>Shows rewards that this frame has granted, as soon as the idle screen is back.</summary>
    public static void ShowIdleScreenAnimation(IEnumerable<Reward> rewards, bool isX2) =>
        FlyOnIdleScreen([.. Filled(rewards, isX2)], ListDelay).Forget();

    public static void ShowSingleIdleScreenAnimation(RewardType rewardType, double rewardAmount)
    {
        if (rewardAmount > 0) FlyOnIdleScreen([(rewardType, rewardAmount)], SingleDelay, SoundType.Success).Forget();
    }

    /// <summary>Shows the rewards now.</summary>
    public static void Fly(IEnumerable<Reward> rewards, bool isX2) => Fly(Filled(rewards, isX2));

    static bool IsIdleScreenVisible() =>
        EventManager.RecentMainScreen == ScreenType.Idle && IdleScreenController_B.instance is null or { SceneObject.ActiveInHierarchy: true };

    static void Fly(IEnumerable<(RewardType Type, double Amount)> rewards)
    {
        foreach (var (type, amount) in rewards) EventManager.IdleScreenCurrencyAnimationRequested?.Invoke(type, amount);
    }

    static async Task FlyOnIdleScreen(List<(RewardType Type, double Amount)> rewards, double delay, SoundType sound = SoundType.None)
    {
        // The counters wait for the icons too, but no longer than that: another screen must show the whole balance.
        var flying = Container.Current.Resolve<FlyingAmounts>();
        var held = rewards.ConvertAll(reward => flying.TakeOff(reward.Type, reward.Amount));
        await Wait.Seconds(delay);
        if (!IsIdleScreenVisible())
        {
            held.ForEach(amount => amount.Dispose());
            await Wait.Until(IsIdleScreenVisible);
        }
        SoundManager.PlaySound(sound);
        Fly(rewards);
        held.ForEach(amount => amount.Dispose());
    }

    static IEnumerable<(RewardType Type, double Amount)> Filled(IEnumerable<Reward> rewards, bool isX2) =>
        from reward in rewards
        where reward is { rewardType: not RewardType.None, rewardAmount: > 0 }
        select (reward.rewardType, reward.rewardAmount * (isX2 ? 2 : 1));
}
