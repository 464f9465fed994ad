namespace Hairpin.Game;

/// <summary>Grants what a race has won, and lets it fly to its counter on the win screen. It must run while that screen is shown.</summary>
public sealed class RaceScreenRewardController : Component
{
    [Inject] CurrencyUIRegistry _counters = null!;
    [Inject] ChestSystem.ChestManager _chestManager = null!;

    /// <summary>One for each currency that has a counter.</summary>
    public required IReadOnlyList<CurrencyFlyActionHandler> FlyActionHandlers { get; init; }

    public void GiveReward(IAPRewardMap reward) => reward.OnPurchaseComplete();

    /// <summary>
    /// Shows what has been granted. It always ends: with the hub's RewardProcessCompleted, or with a chest's screen, which ends with
    /// ChestQueueFinished.
    /// </summary>
    public void ShowReward(IAPRewardMap reward, bool isLastReward)
    {
        if (RaceWinScreen.IsChestReward(reward.rewardType)) _chestManager.OpenChests(returnTo: ScreenType.RaceWinScreen);
        else if (HandlerOf(reward.rewardType)?.OnCurrencyFlyRequestedWithCallback is { } fly
            && _counters.Find(reward.rewardType, ScreenType.RaceWinScreen) is not null)
        {
            // In the same frame, so that the counter only moves with the icons.
            BlockDisplay(reward.rewardType)?.Invoke(false);
            fly(reward.quantity, false, Complete);
        }
        else Complete();
    }

    /// <summary>The icons of a currency start from there.</summary>
    public void SetSource(RewardType type, RectTransform source) => HandlerOf(type)?.SetSource(source);

    protected override void Listen(Wires wires)
    {
        wires.On(ref EventManager.GiveReward, GiveReward);
        wires.On(ref EventManager.ShowReward, ShowReward);
    }

    static void Complete() => EventManager.RewardProcessCompleted?.Invoke();

    static Action<bool>? BlockDisplay(RewardType type) => type switch
    {
        RewardType.Gold => EventManager.BlockHardCurrencyDisplay,
        RewardType.Money => EventManager.BlockSoftCurrencyDisplay,
        _ => null,
    };

    CurrencyFlyActionHandler? HandlerOf(RewardType type) => FlyActionHandlers.FirstOrDefault(handler => handler.IsEqual(type));
}
