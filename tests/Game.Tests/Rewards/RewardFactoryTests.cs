using static Hairpin.Game.EventManager;

namespace Hairpin.Game.Tests;

public sealed class RewardFactoryTests : IDisposable
{
    GameHost _game = GameHost.Bare();

    public RewardFactoryTests() => LoadParameterAssets!();

    public void Dispose() => _game.Dispose();

    [Fact]
    public void A_mixed_list_is_granted_in_one_frame_and_survives_a_kill_right_after_it()
    {
        Reward[] rewards =
        [
            new(RewardType.Money, 20_000_001), new(RewardType.Gold, 2), new(RewardType.UpgradeCurrency, 3), new(RewardType.Wrench, 4),
            new(RewardType.PitStopCurrency, 5), new(RewardType.TuningKey, 6), new(RewardType.None, 9), new(RewardType.X5Timer, 1),
        ];
        RewardClaimHelper.ClaimRewards(rewards, isX2: true);
        _game.Frame();
        _game = _game.Kill();
        LoadParameterAssets!();

        Assert.Equal(
            (40_000_002, 4, 14, 14, 10, 12),
            (GetSoftCurrency(), GetHardCurrency(), GetUpgradeCurrency(), GetWrenchCount(), GetPitStopCurrency(), GetKeyCurrency()));
        Assert.InRange(Stopwatch.Get("ProfitX5").RemainingTime().TotalSeconds, 115, 120);
    }

    [Fact]
    public void A_bought_timer_adds_to_one_that_runs()
    {
        for (var i = 0; i < 2; i++) new IAPRewardMap(RewardType.X2Timer, 5).OnPurchaseComplete();

        Assert.Equal(10, Stopwatch.Get("ProfitX2").RemainingTime().TotalMinutes, 0.1);
    }

    [Fact]
    public void A_pack_of_money_is_worth_ten_of_the_cheapest_upgrade_that_is_still_for_sale()
    {
        ChangeScreen!(ScreenType.Idle);
        var upgrades = _game.Get<UpgradeShop>();
        upgrades[CarUpgradeCondition_A.POWER].Grant();
        var cheapest = upgrades.All.Min(upgrade => upgrade.ComputeUpgradeCost());

        new IAPRewardMap(RewardType.Money, 2).OnPurchaseComplete();

        Assert.Equal(20 * cheapest, GetSoftCurrency(), 0.001 * cheapest);
    }

    [Fact]
    public void A_kind_that_nobody_grants_is_refused_aloud() =>
        Assert.Throws<ArgumentOutOfRangeException>(() => new IAPRewardMap(RewardType.PremiumMembership, 1).OnPurchaseComplete());

    [Fact]
    public void A_kind_that_nobody_grants_is_left_out_of_a_list_and_the_rest_is_paid()
    {
        RewardClaimHelper.ClaimRewards([new(RewardType.PremiumMembership, 1), new(RewardType.Gold, 2)], isX2: false);

        Assert.Equal(2, GetHardCurrency());
        Assert.Contains("PremiumMembership", Assert.Single(_game.Log.Errors));
    }
}
