/*
 * Checks the formulas that turn upgrade levels into power, stamina, income, prices, keys and
 * wrenches. The constructor replaces the level settings with round numbers and sets the three
 * stats to level 10, so a test that changes no level starts from finals of 82, 8 and 34. Extras
 * stands in for perks and cargo, and the tests fill it after the host has been built around it.
 * Finals returns power, stamina and income in that order.
 */
namespace Hairpin.Game.Tests;

public sealed class CarStatsTests : IDisposable
{
    readonly Extras _extras = new();
    readonly GameHost _game;
    readonly ILevelSettingsProvider _stats;

    public CarStatsTests()
    {
        _game = GameHost.Bare(rebind: container => container.BindAll(_extras));
        _stats = _game.Get<ILevelSettingsProvider>();
        _stats.LevelSettings = new()
        {
            MultiplierOnUpgradeMilestone = 3,
            TopSpeedBase = 50,
            TopSpeedIncreaseRate = 2,
            TopSpeedBaseCost = 100,
            TopSpeedCostMultiplier = 1.5f,
            StaminaBase = 4,
            StaminaIncreaseRate = 0.25f,
            IncomeBase = 10,
            IncomeIncreaseRate = 1.5f,
        };
        SetLevels(10);
    }

    (float, float, double) Finals => (_stats.GetFinalPower(), _stats.GetFinalStamina(), _stats.GetFinalIncome());

    public void Dispose() => _game.Dispose();

    void SetLevels(int level)
    {
        foreach (var stat in (string[])["Stamina", "Power", "Income"])
            _game.Get<GenericParameter<int>>($"{stat}UpgradeLevel").Value = level;
    }

    /// <summary>
    /// A fifth level counts 1 + 3, the milestone value: 10 bought levels are 8 + 2 × 4 = 16, so
    /// power is 50 + 2 × 16 = 82. The price follows the bought level, not the effective one: 100 ×
    /// 1.5^3 = 337.5 at level 4. Each stat gives one key per fifth level, so three stats at 10 give
    /// 6.
    /// </summary>
    [Theory]
    [InlineData(1, 1, 52, 4.25, 11.5, 100, 0)]
    [InlineData(4, 4, 58, 5, 16, 337.5, 0)]
    [InlineData(9, 12, 74, 7, 28, 2562.890625, 3)]
    [InlineData(10, 16, 82, 8, 34, 3844.3359375, 6)]
    public void Every_fifth_level_counts_for_more(
        int bought, int effective, float power, float stamina, double income, double price, int keys)
    {
        SetLevels(bought);

        Assert.Equal((power, stamina, income), Finals);
        Assert.Equal((effective, keys, 10 + 3 * bought),
            (_stats.GetFinalPowerTotalLevel(), _stats.GetCarKeyCount(), _stats.GetCarRating()));
        Assert.Equal(price, _game.Get<UpgradeShop>()[CarUpgradeCondition_A.POWER].ComputeUpgradeCost());
    }

    [Fact]
    public void An_upgrade_that_goes_on_beyond_its_last_key_earns_no_more()
    {
        SetLevels(60);
        _game.Get<GenericParameter<int>>("PowerUpgradeLevel").Value = 5;
        // Level 60 holds twelve fifth levels, but a stat stops at 7 keys; power at level 5 adds 1.
        Assert.Equal(7 + 7 + 1, _stats.GetCarKeyCount());
    }

    [Fact]
    public void The_boost_scales_only_what_was_bought_and_perks_come_after_the_driver()
    {
        EventManager.GetOfferEffect = offer => offer == OfferRewardedType.PerformanceBoost ? 1.5f : 2;
        EventManager.GetDriverUpgradeMultiplier = _ => 2;
        _extras.Percent = 7;

        // The boost leaves the base of 50 alone: (50 + 32 × 1.5) × 2 + 7 = 203. The perk is added
        // last and is not doubled. Stamina goes from 8 to 16 without the boost, and income stays
        // at 34.
        Assert.Equal(((50 + 32 * 1.5f) * 2 + 7, 16, 34), Finals);
        // In these figures the boost covers the base as well: 82 × 1.5 = 123, and the limit is
        // twice that.
        Assert.Equal(82 * 1.5f, _stats.GetTopSpeed());
        Assert.Equal((82 * 1.5f * 2, 16 * 1.5f), (_stats.GetTopSpeedLimit(), _stats.GetPowerLevel()));
        Assert.Equal((10 + 24 * 1.5f) * 2 * 1.5f, _stats.GetVelocityAdditionPerSecond());
    }

    /// <summary>
    /// Power loses the amount itself, 82 - 50 = 32, while stamina and income lose a share: 8 × 0.75
    /// = 6 and 34 × 0.75 = 25.5.
    /// </summary>
    [Theory]
    [InlineData(RoadQuestTradeoffType.Power, 50, false, 32, 8, 34)]
    [InlineData(RoadQuestTradeoffType.Stamina, 0.25, false, 82, 6, 34)]
    [InlineData(RoadQuestTradeoffType.Income, 0.25, false, 82, 8, 25.5)]
    [InlineData(RoadQuestTradeoffType.Power, 50, true, 82, 8, 34)]
    public void A_cargo_costs_one_stat_but_not_in_a_race(
        RoadQuestTradeoffType type, double amount, bool racing, float power, float stamina, double income)
    {
        _extras.ActiveTradeoff = new() { tradeoffType = type, tradeoffAmount = amount };
        _game.Get<GenericParameter<bool>>("RaceActive").Value = racing;

        Assert.Equal((power, stamina, income), Finals);
    }

    /// <summary>
    /// The full rest is 3 s. A perk of 50 cuts 0.6 × 0.5 of it, 3 × 0.7 = 2.1; a negative perk
    /// changes nothing, and 250 stops at the largest cut, 3 × 0.4 = 1.2.
    /// </summary>
    [Theory]
    [InlineData(-20, 3)]
    [InlineData(50, 2.1)]
    [InlineData(250, 1.2)]
    public void Perks_shorten_the_rest_by_three_fifths_at_most(float percent, float seconds)
    {
        _extras.Percent = percent;

        Assert.Equal(seconds, _stats.GetStaminaReloadDeceleration(), 1e-6);
    }

    [Fact]
    public void Wrenches_end_at_the_last_level_that_gives_one()
    {
        var wrenches = _game.Get<ILevelUpgradeSettingsProvider>();
        SetLevels(7);
        _game.Get<GenericParameter<int>>("PowerUpgradeLevel").Value = 60;

        // A stat has 7 wrenches to give. Level 7 has passed one fifth level and leaves 6, level 60
        // has given all 7 and leaves none.
        Assert.Equal((1 + 7 + 1, 6 + 0 + 6),
            (wrenches.GetEarnedWrenchAmountFromUpgrades(), wrenches.GetRemainingWrenchAmountFromUpgrades()));
    }

    sealed class Extras : IPassiveStaticAttributeTotals, IRoadQuestTradeoffs
    {
        public float Percent { get; set; }
        public RoadQuestDataB? ActiveTradeoff { get; set; }

        /// <summary>
        /// The same number is returned for whatever attribute type a formula asks for.
        /// </summary>
        public float GetTotalPercent(StaticAttributeType attributeType) => Percent;
    }
}
