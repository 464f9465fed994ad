using static Hairpin.Game.EventManager;

namespace Hairpin.Game.Tests;

public sealed class UpgradePanelTests : IDisposable
{
    readonly Cargo _cargo = new();
    readonly GameHost _game;
    readonly StatUpgrade _power;

    public UpgradePanelTests()
    {
        _game = GameHost.Bare(rebind: container => container.Bind<IRoadQuestTradeoffs>(_cargo));
        Scene.Active.Add(UpgradeStage.Screen());
        _power = _game.Get<UpgradeShop>()[CarUpgradeCondition_A.POWER];
        _game.Frame();
    }

    public void Dispose() => _game.Dispose();

    [Theory]
    [InlineData(0.2, 60, 1, 1)]
    [InlineData(1.2, 60, 2, 2)]
    [InlineData(3, 60, 19, 21)]
    [InlineData(3, 15, 19, 21)]
    public void A_tap_buys_one_level_and_a_hold_buys_faster_and_faster(double seconds, int framesASecond, int least, int most)
    {
        _game.FrameSeconds = 1.0 / framesASecond;
        AddSoftCurrency!(1e15);

        _game.Finger.Down("Power");
        _game.Run(seconds);
        _game.Finger.Up();
        _game.Run(1);

        Assert.InRange(_power.Level - 1, least, most);
    }

    [Fact]
    public void The_card_answers_the_moment_that_the_money_suffices_even_under_a_waiting_finger()
    {
        var card = Scene.FindAll<UpgradeButton>().Single(button => button.Stat == _power).Card;
        AddSoftCurrency!(_power.ComputeUpgradeCost() - 1);
        _game.Finger.Down("Power");
        _game.Run(4);
        Assert.Equal((ControlState.TooExpensive, 1), (card.State, _power.Level));

        AddSoftCurrency(1);
        Assert.Equal(ControlState.Normal, card.State);
        _game.Run(0.1);

        Assert.Equal((ControlState.TooExpensive, 2), (card.State, _power.Level));
    }

    [Fact]
    public void In_variant_B_a_doubling_is_shown_even_after_the_last_milestone()
    {
        Preferences.SetInt("KeyTuningActiveHillVariant", (int)KeyTuningVariant.B);
        var settings = _game.Get<GameSettingsSO>();
        settings.Values = settings.Values with { CycleMaxLevel = 60 };
        while (_power.Level < 44) _power.Grant();
        _game.Run(2);
        var flies = 0;
        MultiplierFlyStarted += () => flies++;

        _power.Grant();

        Assert.Equal((1, 8), (flies, BoostManager.BVariantMultiplier));
    }

    [Theory]
    [InlineData(RoadQuestTradeoffType.Stamina, 0.25, "-25%")]
    [InlineData(RoadQuestTradeoffType.Power, 12, "-12 hp")]
    [InlineData(RoadQuestTradeoffType.FourWheel, 0.5)]
    public void A_cargos_penalty_stands_on_the_one_card_that_it_hits(RoadQuestTradeoffType type, double amount, params string[] shown)
    {
        _cargo.ActiveTradeoff = new() { tradeoffType = type, tradeoffAmount = amount };
        _game.Run(1.1);

        Assert.Equal(shown, InterfaceProbe.Texts().Where(text => text.StartsWith('-')));
    }

    [Fact]
    public void A_watched_clip_pays_once_and_the_game_stands_still_meanwhile()
    {
        StartClip();
        var gameTime = Time.Now;
        _game.Run(2);
        _game.Finger.Tap("CloseClip");
        _game.Run(20);
        Assert.Equal((4, gameTime), (_power.Level, Time.Now));

        _game.Finger.Tap("KeepWatching");
        _game.Run(30);

        Assert.Equal((5, 1), (_power.Level, _game.Get<IFunnelEconomyContext>().KeyMultiplierAmount));
        Assert.Equal((false, 1, 1), (IsAdPlaying, Time.Scale, VelloranAPI.TotalRewardedCount));
        Assert.Empty(_game.Log.Errors);
    }

    [Theory]
    [InlineData(ClipFault.None, "Closed early: no extra reward")]
    [InlineData(ClipFault.BreaksOff, "The clip didn't play: no extra reward")]
    public void A_clip_that_is_closed_or_fails_pays_nothing_says_so_and_is_offered_again(ClipFault fault, string notice)
    {
        _game.Get<ClipPlayer>().Fault = fault;
        StartClip();
        if (fault == ClipFault.None)
        {
            _game.Finger.Tap("CloseClip");
            _game.Finger.Tap("Leave");
        }
        _game.Run(1.5);
        Assert.Contains(notice, InterfaceProbe.Texts());

        _game.Run(15);

        Assert.Equal((4, 0, 1), (_power.Level, VelloranAPI.TotalRewardedCount, Time.Scale));
        Assert.NotNull(InterfaceProbe.FindButton("FreePower"));
    }

    [Fact]
    public void Nothing_is_offered_while_no_clip_loads_and_loading_is_tried_again()
    {
        _game.Get<ClipPlayer>().Fault = ClipFault.NothingToLoad;
        while (_power.Level < 4) _power.Grant();
        _game.Run(10);
        Assert.Null(InterfaceProbe.FindButton("FreePower"));

        _game.Get<ClipPlayer>().Fault = ClipFault.None;
        _game.Run(6);

        Assert.NotNull(InterfaceProbe.FindButton("FreePower"));
    }

    void StartClip()
    {
        while (_power.Level < 4) _power.Grant();
        _game.Run(6);
        _game.Finger.Tap("FreePower");
        Assert.True(IsAdPlaying);
    }

    sealed class Cargo : IRoadQuestTradeoffs
    {
        public RoadQuestDataB? ActiveTradeoff { get; set; }
    }
}
