namespace Hairpin.Play.Tests;

public sealed class TimeAwayTests : IDisposable
{
    GameHost _game = OnTheRoad.Start(level: 3);

    static double Money => EventManager.GetSoftCurrency();

    public void Dispose() => _game.Dispose();

    [Theory]
    [InlineData(4, 0)]
    [InlineData(30, 30)]
    [InlineData(600, 120)]
    public void It_pays_by_the_minute_up_to_its_limit_and_once(double minutesAway, double minutesPaid)
    {
        _game.Run(12);
        _game = _game.Kill(TimeSpan.FromMinutes(minutesAway));
        _game.Run(3);
        Assert.Equal(minutesPaid > 0, EventManager.RecentPopupScreen == ScreenType.OfflineEarning);
        if (minutesPaid == 0) return;

        // A kill before the claim loses nothing and adds nothing.
        _game = _game.Kill();
        _game.Run(3);
        var before = Money;
        _game.Finger.Tap("Claim");
        var expected = minutesPaid * 0.05 * _game.Get<ILevelMoneySettingsProvider>().GetUpgradeMoney();
        Assert.Equal(before + expected, Money, tolerance: 0.02 * expected);
        _game.Run(5);
        Assert.Equal(CurrencyFormatter.FormatOwned(Money), Scene.Find<SoftCurrencyIndicator>()!.CurrencyText.Value);

        _game = _game.Kill();
        _game.Run(3);
        Assert.Equal(ScreenType.None, EventManager.RecentPopupScreen);
    }

    [Fact]
    public void Who_was_away_before_he_could_fit_parts_is_not_greeted_when_he_can()
    {
        _game.Dispose();
        _game = GameHost.Start(learns: true);
        _game.Run(12);
        _game = _game.Kill(TimeSpan.FromMinutes(60));
        _game.Run(12);
        _game.Get<IFeatureDataProvider>().FeatureUnlocked(FeatureType.Tuning);
        Assert.False(_game.Get<OfflineEarningManager>().IsPending);
    }

    [Fact]
    public void What_a_card_adds_is_written_as_on_the_card()
    {
        EventManager.LevelUpCardUpgrade!(CardUpgradeType.OfflineEarningMultiplier);
        EventManager.LevelUpCardUpgrade(CardUpgradeType.OfflineEarningMultiplier);
        _game.Run(12);
        _game = _game.Kill(TimeSpan.FromMinutes(60));
        _game.Run(3);
        Assert.EndsWith("x1.15", Scene.FindAll<CardBonus>().Find(bonus => bonus.Card == CardUpgradeType.OfflineEarningMultiplier)!.Tag.Value);
    }

    [Fact]
    public void What_a_sleep_adds_while_it_is_shown_is_shown_too()
    {
        _game.Run(12);
        _game = _game.Kill(TimeSpan.FromMinutes(20));
        _game.Run(3);
        Time.NoteSleep(seconds: 1800);
        _game.Run(12);
        Assert.Equal(50, EventManager.GetOfflineEarningTime().TotalMinutes, tolerance: 1);
        Assert.Equal(
            CurrencyFormatter.FormatGain(EventManager.GetOfflineEarningReward()), Scene.Find<OfflineEarningScreenController>()!.Amount.Value);
    }

    /// <summary>On a wide page the switch for reverse lies beneath the button.</summary>
    [Fact]
    public void A_double_click_on_it_doesnt_turn_the_cars_direction()
    {
        _game.Run(12);
        _game = _game.Kill(TimeSpan.FromMinutes(60));
        Canvas.Follow(Canvas.WidePage);
        var reverse = InterfaceProbe.RequireButton("Reverse");
        _game.Run(3);
        _game.Finger.TapOn((reverse + InterfaceProbe.RequireButton("Claim")) / 2, times: 2, pause: 0.2);
        Assert.Equal((ScreenType.None, false), (EventManager.RecentPopupScreen, _game.Parameter<bool>("IsReverse").Value));
    }

    [Fact]
    public void A_clip_doubles_it()
    {
        _game.Run(12);
        _game = _game.Kill(TimeSpan.FromMinutes(60));
        _game.Run(3);
        var (before, reward) = (Money, EventManager.GetOfflineEarningReward());
        _game.Finger.Tap("ClaimX2");
        _game.Run(11);
        Assert.Equal(before + 2 * reward, Money, tolerance: 0.001 * reward);
    }

    /// <summary>Hours by which the clock is moved between sessions, and the minutes that are paid in all.</summary>
    [Theory]
    [InlineData(0, new double[] { -5 })]
    [InlineData(0, new double[] { -5, 5 })]
    [InlineData(60, new double[] { 1, -1, 1 })]
    [InlineData(120, new double[] { 10, -10, 3, 7 })]
    public void A_clock_that_is_set_back_or_forth_never_pays_an_hour_twice(double minutesPaid, double[] hours)
    {
        _game.Run(12);
        foreach (var each in hours)
        {
            _game = _game.Kill(TimeSpan.FromHours(each));
            _game.Run(12);
        }
        Assert.Equal(minutesPaid, EventManager.GetOfflineEarningTime().TotalMinutes, tolerance: 1);
    }
}
