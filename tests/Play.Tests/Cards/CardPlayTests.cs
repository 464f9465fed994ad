using static Hairpin.Game.CardUpgradeType;
using static Hairpin.Game.EventManager;

namespace Hairpin.Play.Tests;

public sealed class CardPlayTests
{
    static (int Mini, int Mega) ClipsLeft
    {
        get
        {
            var foot = Scene.Find<CardUpgradeButtonController>(includeInactive: true)!;
            return (foot.MiniRewarded.Left, foot.MegaRewarded.Left);
        }
    }

    static void OpenCards(GameHost game)
    {
        ChangeScreen!(ScreenType.CardUpgradeScreen);
        HidePopupScreen!(ScreenType.CardUpgradeInfo);
        game.Run(0.5);
    }

    [Fact]
    public void The_clips_of_a_day_come_once_at_midnight_and_not_with_a_clock_set_back()
    {
        var game = GameHost.Start(date: new DateTime(2027, 1, 4, 23, 59, 0, DateTimeKind.Utc));
        OpenCards(game);
        var foot = game.Get<CardUpgradeButtonController>();
        (foot.MiniRewarded.Left, foot.MegaRewarded.Left) = (0, 0);
        game.Run(65);
        Assert.Equal((5, 2), ClipsLeft);

        foot.MiniRewarded.Left--;
        ChangeScreen!(ScreenType.Idle);
        OpenCards(game);
        Assert.Equal((4, 2), ClipsLeft);
        Assert.Equal(GetCardUpgrades().Count, Scene.FindAll<CardUpgradeItem>().Count(tile => tile.NameText is not null));

        foreach (var (days, left) in ((int, int)[])[(-3, 4), (3, 4), (1, 5)])
        {
            game = game.Restart(TimeSpan.FromDays(days));
            OpenCards(game);
            Assert.Equal((left, 2), ClipsLeft);
        }
        game.Dispose();
    }

    [Fact]
    public void A_clip_pays_its_bolts_and_a_closed_one_costs_nothing()
    {
        using var game = GameHost.Start();
        OpenCards(game);
        game.Finger.Tap("rwBsCardBolt2");
        Assert.True(game.RunUntil(() => GetUpgradeCurrency() == 50, 60));
        Assert.Equal((5, 1), ClipsLeft);
    }

    [Fact]
    public void A_clip_that_lasts_beyond_midnight_is_the_old_days()
    {
        using var game = GameHost.Start(date: new DateTime(2027, 1, 4, 23, 59, 0, DateTimeKind.Utc));
        OpenCards(game);
        Assert.True(game.RunUntil(() => Quillon.GetTime().Second == 58, 60));
        game.Finger.Tap("rwBsCardBolt2");
        Assert.True(game.RunUntil(() => GetUpgradeCurrency() == 50, 60));
        Assert.Equal((5, 5, 2), (Quillon.GetTime().Day, ClipsLeft.Mini, ClipsLeft.Mega));
    }

    [Fact]
    public void The_tab_marks_the_free_first_card()
    {
        using var game = GameHost.Start();
        game.Run(0.5);
        Assert.True(IsMarked());

        OpenCards(game);
        game.Finger.Tap("OpenCards");
        game.Run(3);
        game.Finger.Tap("ClaimCards");
        ChangeScreen!(ScreenType.Idle);
        game.Run(0.5);
        Assert.False(IsMarked());

        static bool IsMarked() => InterfaceProbe.Visible<Image>().Any(dot => dot.SceneObject.Path.Contains("/CardUpgradeScreen/Dot"));
    }

    [Fact]
    public void The_lesson_at_its_sign_leads_to_a_free_card()
    {
        using var game = OnTheRoad.Start(4, () => OnTheRoad.SignOf(UnlockType.BoostStation) - 10, learns: true);
        OnALesson.KnowAllBut(TutorialType.CardUpgradeButton);
        SteerTutorialIdleScreenNeeded!(false);
        OnTheRoad.ForcePower(10);
        List<string> pressed = [];
        Assert.True(
            game.FollowLessonsUntil(() => RecentMainScreen == ScreenType.CardUpgradeScreen, pressed),
            $"At {OnTheRoad.CarPosition.X:0} m, after {string.Join(' ', pressed)}");

        game.Finger.Up();
        HidePopupScreen!(ScreenType.CardUpgradeInfo);
        game.Run(1);
        game.Finger.Tap("OpenCards");
        Assert.True(IsCardUnlocked(OverallIncome));
        Assert.Equal("CardUpgradeScreen", pressed[^1]);
    }

    /// <summary>The button doesn't know that only one more card can be drawn.</summary>
    [Fact]
    public void An_opening_that_cannot_go_on_gives_the_rest_of_the_price_back()
    {
        using var game = GameHost.Start(rebind: container =>
        {
            var data = container.Resolve<CrestwayData>();
            container.Resolve<CardUpgradeDatabaseSO>().LoadFromRawData(data with
            {
                CardUpgradeData = [.. data.CardUpgradeData.Select(row => new CardUpgradeExcelData
                {
                    UpgradeType = row.UpgradeType, Level = row.Level, TargetProgress = row.UpgradeType == OverallIncome ? 1 : 0,
                })],
            });
        });
        OpenCards(game);
        UnlockCards!(5);
        Preferences.SetInt("IsFirstCardUpgrade", 0);
        AddUpgradeCurrency!(60);
        CanOpenCards += _ => true;
        CardUpgradeScreenController.ChangePanel!(CardPanelType.Default);
        game.Finger.Tap("CardCount");
        game.Finger.Tap("OpenCards");

        Assert.Equal((6, 50.0), (GetTotalUnlockedCardCount(), GetUpgradeCurrency()));
    }

    [Theory, InlineData(0.2, 20), InlineData(0.9, 10)]
    public void A_second_click_on_collect_buys_no_card_and_a_later_one_does(double seconds, double left)
    {
        using var game = GameHost.Start();
        Preferences.SetInt("IsFirstCardUpgrade", 0);
        AddUpgradeCurrency!(30);
        Canvas.Follow(Canvas.TallPage);     // on a wide one both buttons don't share a place
        OpenCards(game);
        game.Finger.Tap("OpenCards");
        game.Run(3);
        var collect = InterfaceProbe.RequireButton("ClaimCards");
        game.Finger.Tap(collect.X, collect.Y);
        game.Run(seconds);
        game.Finger.Tap(collect.X, collect.Y);
        Assert.Equal(left, GetUpgradeCurrency());
    }

    [Theory, InlineData(1), InlineData(5)]
    public void Whoever_clicks_on_still_sees_what_he_has_drawn(int cards)
    {
        using var game = GameHost.Start();
        Preferences.SetInt("IsFirstCardUpgrade", 0);
        AddUpgradeCurrency!(50);
        Canvas.Follow(Canvas.TallPage);
        OpenCards(game);
        if (cards > 1) game.Finger.Tap("CardCount");
        game.Finger.Tap("OpenCards");
        if (cards > 1) game.Finger.Tap("SkipCards");
        Assert.True(game.RunUntil(() => InterfaceProbe.FindButton("ClaimCards") is not null, 2));

        var collect = InterfaceProbe.RequireButton("ClaimCards");
        game.Finger.TapOn(collect, times: 2, pause: 0.2);
        Assert.NotNull(InterfaceProbe.FindButton("ClaimCards"));
        game.Finger.TapOn(collect, times: 2, pause: 0.2);
        Assert.Null(InterfaceProbe.FindButton("ClaimCards"));
    }

    [Fact]
    public void A_complete_collection_takes_no_bolts()
    {
        using var game = GameHost.Start();
        while (CanOpenCards(1)) UnlockCards!(1);
        AddUpgradeCurrency!(1000);
        OpenCards(game);

        game.Finger.Tap("OpenCards");
        game.Run(1);

        Assert.Equal((1000, ScreenType.CardUpgradeScreen), (GetUpgradeCurrency(), RecentMainScreen));
        Assert.Null(InterfaceProbe.FindButton("ClaimCards"));
        Assert.Empty(game.Log.Errors);
    }

    [Fact]
    public void Cards_raise_what_they_name()
    {
        using var game = GameHost.Start();
        game.Parameter<bool>("FreezeStamina").Value = true;
        var (tick, signs) = (NextTick(game), SignIncomes());

        foreach (var card in (CardUpgradeType[])[OverallIncome, MilestoneIncome, OpeningBonus]) LevelUpCardUpgrade!(card);

        Assert.Equal(1.04 * tick, NextTick(game), precision: 6);
        Assert.Equal(signs.Select(income => 1.1 * income), SignIncomes(), (expected, actual) => Math.Abs(expected - actual) < 1e-6);
        var money = GetSoftCurrency();
        var levels = game.Get<ILevelDatabaseProvider>();
        levels.SetCurrentLevelData(levels.GetNextLevelData(), levels.GetCurrentLevelData());
        levels.UnlockCurrentLevel();
        Assert.Equal(money + game.Get<ILevelSettingsProvider>().LevelSettings!.TopSpeedBaseCost, GetSoftCurrency(), precision: 6);
    }

    static List<double> SignIncomes() => [.. Scene.FindAll<Milestone>().Where(sign => !sign.IsClaimed).Select(sign => sign.Income)];

    static double NextTick(GameHost game)
    {
        var paid = 0.0;
        void Note(double income) => paid = income;
        game.Get<CurrencyEarnPointController>().Earned += Note;
        game.Finger.Down();
        Assert.True(game.RunUntil(() => paid > 0));
        game.Finger.Up();
        game.Get<CurrencyEarnPointController>().Earned -= Note;
        return paid;
    }
}
