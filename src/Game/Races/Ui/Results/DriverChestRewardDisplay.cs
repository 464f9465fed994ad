/*
 * Starts the chest flights when RaceDriverRewardsActive changes to true, or if it is already true
 * as the component is enabled. Show launches one delayed Fly for each entry of
 * EventManager.RaceDriverChestRewards, then empties that collection and lowers the flag, so the
 * same win isn't shown twice.
 */
namespace Hairpin.Game;

/// <summary>Back on the road, lets the driver's chests that a race has won fly to their counter. They are the player's already.</summary>
public sealed class DriverChestRewardDisplay : Component
{
    const double FirstDelay = 0.1;
    const double DelayOfNext = 0.33;

    [Inject("RaceDriverRewardsActive")] GenericParameter<bool> _raceDriverRewardsActive = null!;

    public required CurrencyFlyActionHandler FlyActionHandler { get; init; }

    protected override void Listen(Wires wires) => wires.On(ref _raceDriverRewardsActive.OnValueChanged, Show);

    protected override void Enabled() => Show(_raceDriverRewardsActive.Value);

    void Show(bool isActive)
    {
        if (!isActive) return;
        var delay = FirstDelay;
        foreach (var (chest, count) in EventManager.RaceDriverChestRewards)
        {
            // Not awaited, so the waits run side by side: the first flight starts after 0.1 s, the
            // second after 0.43 s.
            Fly(DriverChestReward.RewardOf(chest), count, delay).Forget();
            delay += DelayOfNext;
        }
        EventManager.RaceDriverChestRewards = [];
        _raceDriverRewardsActive.Value = false;
    }

    async Task Fly(RewardType type, int count, double delay)
    {
        await Wait.Seconds(delay, WhileEnabled);
        FlyActionHandler.ChangeCurrencyAmount(count);
        FlyActionHandler.PlayFlyAs(type, count, add: false);
    }
}
