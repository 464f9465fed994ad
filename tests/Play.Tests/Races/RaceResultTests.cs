using System.Text.RegularExpressions;

namespace Hairpin.Play.Tests;

public class RaceResultTests
{
    const int Level = 5;

    [Theory]
    [InlineData(true, 4)]
    [InlineData(false, 1)]
    public void A_win_pays_at_once_and_the_dials_factor_only_for_a_clip_that_was_watched(bool isWatched, int factor)
    {
        using var game = OnARace.Start(Level);
        OnARace.EnterAndLaunch(game);
        var (before, prize) = (EventManager.GetSoftCurrency(), Races(game).GetRaceFunnel(Level, 1)!.RewardAmount1);
        game.Parameter<float>("WinSpinMultiplier").Value = 5;
        EventManager.ChangeScreen!(ScreenType.RaceWinScreen);
        Assert.Equal(before + prize, EventManager.GetSoftCurrency());
        Assert.Equal(2, Races(game).GetActiveRaceId(Level));

        var screen = Scene.Find<RaceWinScreen>()!;
        Assert.StartsWith("x5", screen.RaceButtonMultiplierText.Value);
        Assert.True(game.RunUntil(() => game.Parameter<float>("WinSpinMultiplier").Value == 4));
        game.Get<ClipPlayer>().Fault = isWatched ? ClipFault.None : ClipFault.BreaksOff;
        screen.RewardedX2Button();
        Assert.True(game.RunUntil(() => EventManager.IsAdPlaying));
        Assert.True(game.RunUntil(() => !EventManager.IsAdPlaying));
        Assert.Equal(before + factor * prize, EventManager.GetSoftCurrency());
        Assert.Equal(!isWatched, screen.RewardedX2.Interactable);

        if (!isWatched) screen.NoThanksButton();
        Assert.True(OnARace.Leaves(game));
        Assert.Equal(before + factor * prize, EventManager.GetSoftCurrency());
    }

    [Fact]
    public void A_win_whose_race_has_left_the_sheet_opens_no_empty_screen()
    {
        using var game = OnARace.Start(Level);
        game.Get<UnpaidWin>().Remember();
        Preferences.SetString("RaceWinUnpaid", Regex.Replace(Preferences.GetString("RaceWinUnpaid"), "(\"RaceId\": ?)\\d+", "${1}99"));

        Assert.True(game.RunUntil(() => !UnpaidWin.Exists, 20));
        Assert.Equal(ScreenType.Idle, EventManager.RecentMainScreen);
    }

    [Fact]
    public void The_needle_can_be_stopped_once()
    {
        using var game = OnARace.Start(Level);
        OnARace.EnterAndLaunch(game);
        EventManager.ChangeScreen!(ScreenType.RaceWinScreen);
        game.Run(1);
        var factor = game.Parameter<float>("WinSpinMultiplier");
        game.Finger.Down("Multiply");
        game.Frame();
        var stopped = factor.Value;
        game.Finger.Move(540, 300);
        game.Finger.Up();
        Assert.False(game.RunUntil(() => factor.Value != stopped, 5));
    }

    [Fact]
    public void A_chest_from_a_race_opens_on_the_win_screen_and_leads_out_of_the_race()
    {
        using var game = OnARace.Start(Level);
        OnARace.EnterAndLaunch(game);
        EventManager.ChangeScreen!(ScreenType.RaceWinScreen);
        game.Run(1);
        Scene.Find<RaceWinScreen>()!.NoThanksButton();
        Assert.True(game.RunUntil(() => EventManager.ChestOpenedPopUpStatus));
        Assert.True(game.RunUntil(() => InterfaceProbe.FindButton("Collect") is not null));
        game.Run(1);
        game.Finger.Tap("Collect");

        // The prizes don't come into sight again behind it.
        var prize = Scene.Find<RaceWinScreen>()!.RaceRewardUIItems[0].SceneObject;
        Assert.True(game.RunUntil(() => !EventManager.ChestOpenedPopUpStatus));
        Assert.False(prize.ActiveInHierarchy);
        Assert.True(game.RunUntil(() => EventManager.RecentMainScreen == ScreenType.Idle));
        game.Run(3);
        Assert.Equal(ScreenType.None, EventManager.RecentPopupScreen);
        Assert.Empty(game.Log.Errors);
    }

    [Fact]
    public void A_kill_on_the_win_screen_loses_and_doubles_nothing()
    {
        using var game = OnARace.Start(Level);
        OnARace.EnterAndLaunch(game);
        EventManager.ChangeScreen!(ScreenType.RaceWinScreen);
        var money = EventManager.GetSoftCurrency();
        game.Frame();

        using var next = game.Kill();
        Assert.Equal(money, EventManager.GetSoftCurrency());
        Assert.Equal(2, Races(next).GetActiveRaceId(Level));
        Assert.Equal(40, next.Get<IHillDistanceParameters>().MainMax.Value, 2f);
    }

    /// <summary>
    /// Between the line and the win screen lie two seconds, and he may also leave in them. On the road the car may stand where a cargo waits,
    /// beside which nothing else opens.
    /// </summary>
    [Theory, InlineData(0), InlineData(1), InlineData(1.9), InlineData(1, true), InlineData(1, false, true)]
    public void A_win_that_the_player_has_not_seen_is_shown_and_paid_once(
        double secondsAfterTheLine, bool leaves = false, bool isBesideCargo = false)
    {
        var game = OnARace.Start(Level);
        try
        {
            OnARace.EnterAndLaunch(game);
            var (before, prize) = (EventManager.GetSoftCurrency(), Races(game).GetRaceFunnel(Level, 1)!.RewardAmount1);
            OnARace.PushOverTheLine(OnTheRoad.Car);
            Assert.True(game.RunUntil(() => game.Get<RaceResult>().Winner is not null));
            game.Run(secondsAfterTheLine);
            if (leaves) EventManager.ExitRace!();
            else game = game.Kill();
            if (isBesideCargo) game.Get<RoadQuestHelper>().SetObjectNearTriggerZone(true);

            Assert.True(game.RunUntil(() => EventManager.RecentMainScreen == ScreenType.RaceWinScreen, 15));
            Assert.Equal(before + prize, EventManager.GetSoftCurrency());
            Assert.Equal(2, Races(game).GetActiveRaceId(Level));
            game.Run(1);
            game.Finger.Tap("NoThanks");
            Assert.True(OnARace.Leaves(game));

            game = game.Kill();
            Assert.False(game.RunUntil(() => EventManager.RecentMainScreen == ScreenType.RaceWinScreen, 4));
            Assert.Equal(before + prize, EventManager.GetSoftCurrency());
            Assert.Empty(game.Log.Errors);
        }
        finally
        {
            game.Dispose();
        }
    }

    [Theory]
    [InlineData(RewardType.UpgradeCurrency)]
    [InlineData(RewardType.DriverChestRare)]
    [InlineData(RewardType.X2Timer)]
    public void Whatever_a_race_shows_is_paid_with_the_win_and_never_holds_up_the_way_back(RewardType second)
    {
        using var game = OnARace.Start(Level);
        game.Get<RaceFunnelSO>().LoadFromRawData(game.Get<CrestwayData>() with
        {
            RaceFunnelDatas =
            [
                new()
                {
                    CarId = Level,
                    RaceFunnelId = 1,
                    RewardType1 = RewardType.Money,
                    RewardAmount1 = 1e50,
                    RewardType2 = second,
                    RewardAmount2 = 2,
                },
            ],
        });
        OnARace.EnterAndLaunch(game);
        var before = Owned();
        EventManager.ChangeScreen!(ScreenType.RaceWinScreen);
        Assert.Equal(1e50, EventManager.GetSoftCurrency(), 1e36);
        Assert.NotEqual(before, Owned());

        var paid = Owned();
        Scene.Find<RaceWinScreen>()!.NoThanksButton();
        Assert.True(game.RunUntil(() => EventManager.RecentMainScreen == ScreenType.Idle));
        game.Run(2);
        Assert.Equal(paid, Owned());
        Assert.Empty(game.Log.Errors);

        string Owned() =>
            $"{EventManager.GetUpgradeCurrency()} {InventoryEventManager.GetQueuedChestCount!()} {Stopwatch.TryGet("ProfitX2", out _)}";
    }

    static IRaceFunnelProvider Races(GameHost game) => game.Get<IRaceFunnelProvider>();
}
