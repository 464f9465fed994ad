/*
 * Runs the stamina limiter against a simulated throttle and measures how long the car takes to
 * tire and to rest. StaminaValue goes from 0, rested, to 1, exhausted, and the tests steer it
 * through named bool parameters that Flag looks up. Time.Now starts with the host, so it serves as
 * the stopwatch. The last test needs no limiter and checks the widths of the stamina bar's
 * columns.
 */
namespace Hairpin.Game.Tests;

public sealed class StaminaTests : IDisposable
{
    readonly Perks _perks = new();
    readonly GameHost _game;
    int _releases;

    public StaminaTests()
    {
        _game = GameHost.Bare(rebind: container => container.Bind<IPassiveStaticAttributeTotals>(_perks));
        EventManager.LoadParameterAssets!();
        Scene.Active.Add(new SceneObject("Stamina").With(new StaminaLimiter()));
        EventManager.StaminaRelease += () => _releases++;
    }

    ILevelSettingsProvider Stats => _game.Get<ILevelSettingsProvider>();
    GenericParameter<float> Stamina => _game.Get<GenericParameter<float>>("StaminaValue");

    public void Dispose() => _game.Dispose();

    /// <summary>
    /// The share is what is left of the full stamina time. Starting at 0.4 leaves 0.6; all-wheel
    /// drive takes half, and a perk of 50 gives half of that loss back: 1 - 0.5 × 0.5 = 0.75.
    /// </summary>
    [Theory]
    [InlineData(0, false, 0, 1)]
    [InlineData(0.4, false, 0, 0.6)]
    [InlineData(0, true, 0, 0.5)]
    [InlineData(0, true, 50, 0.75)]
    public void Holding_exhausts_the_car_in_its_stamina_seconds(float from, bool allWheels, float perk, double share)
    {
        (Stamina.Value, _perks.Percent) = (from, perk);
        Flag("IsAWD").Value = allWheels;
        Flag("CarThrottleInput").Value = true;

        Assert.True(_game.RunUntil(() => Flag("ReleaseInputRequest").Value));

        Assert.Equal(share * Stats.GetFinalStamina(), Time.Now, 0.03);
        // The throttle stays down for another second, and still the release must be announced just
        // once.
        _game.Run(1);
        Assert.Equal(1, _releases);
    }

    [Fact]
    public void Letting_go_rests_it_but_a_trembling_finger_and_a_freeze_do_not()
    {
        Stamina.Value = 0.7f;
        // One frame without throttle does not start the rest yet, so a finger that lifts for an
        // instant gains nothing.
        _game.Frame();
        Assert.Equal(0.7f, Stamina.Value);

        Flag("FreezeStamina").Value = true;
        _game.Run(1);
        Assert.Equal(0.7f, Stamina.Value);

        Flag("FreezeStamina").Value = false;
        Assert.True(_game.RunUntil(() => Stamina.Value == 0));
        // One frozen second plus 0.7 of a full rest; the tolerance takes in the short wait before
        // the rest begins.
        Assert.Equal(1 + 0.7 * Stats.GetStaminaReloadDeceleration(), Time.Now, 0.05);
        Assert.Equal(0, _releases);
    }

    [Fact]
    public void An_instant_recovery_takes_a_third_away_once()
    {
        Stamina.Value = 0.9f;
        Flag("CarThrottleInput").Value = Flag("InstantStamina").Value = true;
        _game.Run(0.4);

        // 0.9 × 0.67 = 0.603, with no drain on top although the throttle is held. A second cut
        // would leave about 0.404.
        Assert.Equal(0.603f, Stamina.Value, 1e-4f);
        Assert.False(Flag("InstantStamina").Value);
    }

    /// <summary>
    /// Cargo takes its share of 400, at least 50 wide: 0.2 gives 80, but 0.05 would give 20 and
    /// gets 50. All-wheel drive takes half, and cargo then counts on the other half, 0.3 × 200 =
    /// 60. With the last flag set, cargo counts on the whole bar, 0.3 × 400 = 120, and the
    /// remaining 280 is split evenly.
    /// </summary>
    [Theory]
    [InlineData(false, 0, false, "400")]
    [InlineData(false, 0.2, false, "320 80")]
    [InlineData(false, 0.05, false, "350 50")]
    [InlineData(true, 0, false, "200 200")]
    [InlineData(true, 0.3, false, "140 60 200")]
    [InlineData(true, 0.3, true, "140 120 140")]
    public void The_bar_shows_what_four_wheels_and_cargo_take(bool allWheels, float penalty, bool isOnAllWheels, string widths)
    {
        var row = Kit.Group(
            "Row", Box.Sized(400, 50), [.. Enumerable.Range(0, 3).Select(_ => Kit.Group("Column", Box.Fill).With(new LayoutElement()))]);

        StaminaBarUpperSegmentLayout.Refresh(row.With(new HorizontalLayout()).RectTransform, allWheels, 0, penalty, isOnAllWheels);

        Assert.Equal(
            widths, string.Join(' ', row.Children.Where(column => column.Active).Select(column => $"{column.RectTransform.Size.X:0}")));
    }

    GenericParameter<bool> Flag(string name) => _game.Get<GenericParameter<bool>>(name);

    sealed class Perks : IPassiveStaticAttributeTotals
    {
        public float Percent { get; set; }

        /// <summary>
        /// Answering for one attribute type alone keeps Percent from changing other stats in the
        /// same test.
        /// </summary>
        public float GetTotalPercent(StaticAttributeType type) => type == StaticAttributeType.AwdBlockerDecrease ? Percent : 0;
    }
}
