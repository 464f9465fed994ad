using static Hairpin.Game.CarUpgradeCondition_A;
using static Hairpin.Game.EventManager;

namespace Hairpin.Game.Tests;

public sealed class UpgradeTests
{
    [Fact]
    public void The_exact_price_buys_one_level_and_the_next_is_dearer()
    {
        using var game = Open();
        var power = game.Get<UpgradeShop>()[POWER];
        var (price, horsepower) = (power.ComputeUpgradeCost(), game.Get<ILevelSettingsProvider>().GetFinalPower());

        AddSoftCurrency!(price / 2);
        Assert.False(power.TryBuy());
        AddSoftCurrency(price / 2);
        Assert.True(power.TryBuy());

        Assert.Equal((2, 0), (power.Level, GetSoftCurrency()));
        Assert.True(power.ComputeUpgradeCost() > price && game.Get<ILevelSettingsProvider>().GetFinalPower() > horsepower);
    }

    [Theory]
    [InlineData(EventTypes.BlackMarket, 1)]
    [InlineData(EventTypes.Challenge, 0)]
    public void While_the_merchant_is_there_a_milestone_also_pays_him_a_token(EventTypes running, int tokens)
    {
        using var game = GameHost.Bare(rebind: container => container.Bind<ICurrentEventProvider>(new Running(running)));
        LoadParameterAssets!();
        game.Get<IFeatureDataProvider>().FeatureUnlocked(FeatureType.Events);
        var power = game.Get<UpgradeShop>()[POWER];
        while (power.Level < power.MilestoneStep) power.Grant();
        Assert.Equal(tokens, GetPitStopCurrency());
    }

    [Theory]
    [InlineData(0, 4)]
    [InlineData(1, 5)]
    public void A_kill_keeps_all_of_a_purchase_or_none(int framesBeforeKill, int level)
    {
        using var game = Open();
        var income = game.Get<UpgradeShop>()[INCOME];
        while (income.Level < 4) income.Grant();
        var price = income.ComputeUpgradeCost();
        AddSoftCurrency!(price);
        game.Frame();
        income.TryBuy();
        if (framesBeforeKill > 0) game.Frame();

        using var next = game.Kill();
        LoadParameterAssets!();

        Assert.Equal((level, level / 5), (next.Get<UpgradeShop>()[INCOME].Level, next.Get<IFunnelEconomyContext>().KeyMultiplierAmount));
        Assert.Equal(level == 5 ? 0 : price, GetSoftCurrency(), precision: 9);
    }

    [Fact]
    public void The_price_goes_back_when_the_purchase_breaks_half_way()
    {
        using var game = Open();
        var stamina = game.Get<UpgradeShop>()[STAMINA];
        AddSoftCurrency!(1000);
        RemoveSoftCurrency += _ => throw new InvalidOperationException();

        Assert.Throws<InvalidOperationException>(() => stamina.TryBuy());

        Assert.Equal((1, 1000), (stamina.Level, GetSoftCurrency()));
    }

    [Fact]
    public void A_car_has_twenty_one_milestones_and_they_raise_all_income_at_once()
    {
        using var game = Open();
        var stats = game.Get<ILevelSettingsProvider>();

        foreach (var upgrade in game.Get<UpgradeShop>().All)
        {
            while (upgrade.Level < 45) upgrade.Grant();
        }

        Assert.Equal((21, 0), (game.Get<IFunnelEconomyContext>().KeyMultiplierAmount, GetKeyCurrency()));
        Assert.Equal(1 + 21 / stats.GetMultiplierKeyCount() * stats.GetMultiplierKeyRate(), BoostManager.TotalMultiplier, precision: 5);
        Assert.True(BoostManager.TotalMultiplier > 1);
    }

    [Theory]
    [InlineData(KeyTuningVariant.A, 3, 1)]
    [InlineData(KeyTuningVariant.B, 2, 2)]
    public void With_key_tuning_fifteen_levels_earn_keys_and_in_B_double_the_income(KeyTuningVariant variant, int keys, int multiplier)
    {
        using var game = Open(variant);
        var stamina = game.Get<UpgradeShop>()[STAMINA];

        while (stamina.Level < 15) stamina.Grant();
        AddSoftCurrency!(100);
        Assert.Equal((keys, multiplier), (GetKeyCurrency(), BoostManager.BVariantMultiplier));

        // The next hill follows the remote value again, and what only B had earned is taken back.
        HillCompleted!(1);
        Assert.Equal((KeyTuningVariant.Def, 100.0 / multiplier), (KeyTuningState.ActiveVariant, GetSoftCurrency()));
    }

    [Fact]
    public void Only_whole_intervals_of_held_throttle_pay_and_a_boost_counts_while_its_watch_runs()
    {
        using var game = Open();
        var throttle = game.Get<GenericParameter<bool>>("CarThrottleInput");
        var (tick, interval) = (game.Get<ILevelSettingsProvider>().GetFinalIncome(), game.Get<IGameSettingsProvider>().MoneyEarnInterval());

        Assert.Equal([0, 0, 3], [TicksFor(0.9), TicksFor(0.9), TicksFor(3.5)]);
        Stopwatch.Create(nameof(BoostType.ProfitX5), TimeSpan.FromSeconds(10));
        game.Run(1.1);
        Assert.Equal(5, TicksFor(1.5));
        game.Run(10);
        Assert.Equal(1, TicksFor(1.5));

        double TicksFor(double intervals)
        {
            var before = GetSoftCurrency();
            throttle.Value = true;
            game.Run(intervals * interval);
            throttle.Value = false;
            game.Frame();
            return Math.Round((GetSoftCurrency() - before) / tick, 6);
        }
    }

    [Theory]
    [InlineData(false, 2, 1.32)]
    [InlineData(true, 2, 2.64)]
    [InlineData(true, 0, 1.32)]
    public void Perk_items_and_card_raise_a_tick_one_after_another(bool perkFires, float perkValue, double factor)
    {
        var values = new Dictionary<StaticAttributeType, float> { [StaticAttributeType.DriveIncome] = perkValue };
        using var game = Open(rebind: container => container.BindAll(new MetaAttributesValueDataSO(values)));
        var fired = perkFires ? StaticAttributeType.DriveIncome : StaticAttributeType.BulkGold;
        InventoryEventManager.TriggerStaticAttribute = _ => [new(fired, Duration: 0)];
        InventoryEventManager.GetOverallDynamicAttribute = () => 10;
        IsCardUnlocked += card => card == CardUpgradeType.OverallIncome;
        GetCardEffectValue += card => card == CardUpgradeType.OverallIncome ? 20 : 0;

        game.Get<GenericParameter<bool>>("CarThrottleInput").Value = true;
        Assert.True(game.RunUntil(() => GetSoftCurrency() > 0));

        Assert.Equal(factor * game.Get<ILevelSettingsProvider>().GetFinalIncome(), GetSoftCurrency(), precision: 6);
    }

    [Theory]
    [InlineData(4, true, true)]
    [InlineData(5, false, true)]
    [InlineData(10, false, false)]
    [InlineData(15, true, false)]
    [InlineData(30, false, false)]
    public void A_cycle_shows_only_the_keys_that_it_will_still_pay(int level, bool first, bool second)
    {
        var cycle = new UpgradeCycle(MaxLevel: 45, MaxKeys: 3);

        Assert.Equal((first, second), (cycle.HasKeyAhead(0, level), cycle.HasKeyAhead(1, level)));
    }

    static GameHost Open(KeyTuningVariant variant = KeyTuningVariant.Def, Action<Container>? rebind = null)
    {
        var game = GameHost.Bare(rebind: rebind);
        Preferences.SetInt("KeyTuningActiveHillVariant", (int)variant);
        LoadParameterAssets!();
        GameStarted = true;
        return game;
    }

    sealed class Running(EventTypes type) : ICurrentEventProvider
    {
        public bool Initialized { get; set; } = true;
        public EventTypes GetCurrentEventType() => type;
        public EventStateType GetCurrentEventState() => EventStateType.Disable;
        public TimeSpan GetEventRemainingTime() => TimeSpan.Zero;
        public TimeSpan GetPlayerElapsedTime() => TimeSpan.Zero;
        public ActiveEventInstance? GetCurrentEventInstance() => null;
    }
}
