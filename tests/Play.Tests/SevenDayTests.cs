/*
 * Tests the seven-day challenge against a clock that runs on, jumps ahead and is set back. Hub is
 * the challenge's own event class, named apart from the general EventManager that holds gold and
 * screens. A test typically opens the screen, fulfils a quest with Do, claims it, and then
 * restarts the game at another time with Kill. Kill hands back a new host, so tests that use it
 * reassign their variable and dispose the last host in a finally block, which a using declaration
 * would not allow.
 */
using Hub = Hairpin.Game.SevenDayChallenge.EventManager;

namespace Hairpin.Play.Tests;

public sealed class SevenDayTests
{
    static readonly TimeSpan Day = TimeSpan.FromDays(1);

    static double Gold => EventManager.GetHardCurrency();
    /// <summary>
    /// Counts the open tabs among days 1 to 7, so 0 means that no run is open at the present time.
    /// </summary>
    static int OpenDays => Enumerable.Range(1, 7).Count(day => Hub.IsDayTabOpen!(day));

    [Fact]
    public void A_day_opens_every_24_hours_the_eighth_only_lets_one_claim_and_then_all_begins_anew()
    {
        var game = GameHost.Start();
        try
        {
            Open(game);
            // Each round checks one day: the quest pays 3 gold and 10 points, and the restart a
            // day later must still show both. After day 3, for example, the points stand at 30.
            for (var day = 1; day <= 7; day++)
            {
                Assert.Equal(day, OpenDays);
                Do(day, ProgressType.MilestoneComplete);
                game.Run(0.1);
                // Read after the quest is fulfilled and before it is claimed, so the difference is
                // the claim's pay alone.
                var before = Gold;
                Claim(game, day);
                // The second claim on the same quest must add nothing; otherwise gold would be up
                // by 6 instead of 3.
                Claim(game, day);
                game = game.Kill(Day);
                Assert.Equal((before + 3, 10 * day), (Gold, Hub.GetCollectedXp!()));
                Open(game);
            }

            // Seven restarts of a day each have led to the eighth day. Progress is closed, so
            // reaching another milestone leaves the count as it was, but the 70 points collected
            // can still be cashed in through the pin.
            Assert.False(Hub.CanCountProgress!());
            var signs = Signs(7);
            EventManager.OnMilestoneReached!();
            Assert.Equal(signs, Signs(7));
            var last = Gold;
            game.Finger.Tap("Pin");
            game.Run(0.1);
            Assert.Equal(last + 10, Gold);

            game = game.Kill(Day);
            game.Run(1);
            // On the ninth day the old run is wiped without the screen being opened. The new one
            // already shows one open day but does not count as started until the screen is opened,
            // which gives it id 2.
            Assert.Equal((0, 0, false, 1), (Hub.GetCollectedXp!(), Signs(7), Hub.IsChallengeStarted!(), OpenDays));
            Open(game);
            Assert.Equal(2, Hub.GetChallengeID!());
            Assert.Empty(game.Log.Errors);
        }
        finally
        {
            game.Dispose();
        }
    }

    [Fact]
    public void A_day_that_begins_while_its_tab_is_seen_can_be_opened_there()
    {
        using var game = GameHost.Start();
        Open(game);
        // Index 1 is the second day. The same tab object is kept throughout, so it has to change
        // while the screen stays open and not by being rebuilt.
        var tab = Scene.Find<DaysParent>()!.DayTabs[1];
        game.Run(2);
        Assert.False(tab.DayButton.Interactable);
        Quillon.AddDay(1);
        game.Run(3);
        Assert.True(tab.DayButton.Interactable);
    }

    /// <summary>Forward by a whole run and back again, which must not bring a second run, and then back within a run.</summary>
    [Fact]
    public void A_clock_that_is_set_back_loses_nothing_and_pays_nothing_again()
    {
        var game = GameHost.Start();
        try
        {
            Open(game);
            // Three days on, days 1 to 4 are open, so the quest of day 2 can be fulfilled and
            // claimed.
            game = game.Kill(3 * Day);
            Do(2, ProgressType.MilestoneComplete);
            game.Run(0.1);
            Open(game);
            Claim(game, 2);
            var (gold, signs) = (Gold, Signs(2));

            // Back to one day after the start: two tabs stay open, the points and signs remain,
            // and the quest already claimed pays nothing more.
            game = game.Kill(-2 * Day);
            Open(game);
            Assert.Equal((2, 10, signs), (OpenDays, Hub.GetCollectedXp!(), Signs(2)));
            Claim(game, 2);
            Assert.Equal(gold, Gold);

            // Now the clock stands four days before the start. No day is open, yet what was
            // collected must not be lost.
            game = game.Kill(-5 * Day);
            Open(game);
            Assert.Equal((0, 10, signs), (OpenDays, Hub.GetCollectedXp!(), Signs(2)));

            // Sixteen days after the start the run is over and its points are cleared. Going back
            // 14 days lands inside the old run's week, which must not come alive again: no day
            // opens and a milestone adds no sign.
            game = game.Kill(20 * Day);
            game.Run(1);
            Assert.Equal(0, Hub.GetCollectedXp!());
            game = game.Kill(-14 * Day);
            Open(game);
            EventManager.OnMilestoneReached!();
            Assert.Equal((0, 0), (OpenDays, Signs(1)));
            Assert.Empty(game.Log.Errors);
        }
        finally
        {
            game.Dispose();
        }
    }

    [Fact]
    public void After_a_clock_that_was_years_ahead_the_next_run_comes_within_eight_days()
    {
        var game = GameHost.Start();
        try
        {
            game = game.Kill(1000 * Day);
            Open(game);
            // Lets the run that began 1000 days ahead expire, then returns by 1009 days to where
            // the clock began. The next run would lie years away if it were tied to the old start.
            game = game.Kill(9 * Day);
            game.Run(1);
            game = game.Kill(-1009 * Day);
            Open(game);
            Assert.Equal(0, OpenDays);
            Assert.Empty(InterfaceProbe.Visible<QuestItem>());
            List<string> said = [];
            EventManager.ShowLockedButtonInfo += said.Add;
            // While waiting, a tap on a day must explain itself instead of doing nothing.
            game.Finger.Tap("Day2");
            Assert.Equal(["SevenDay/Waits"], said);
            // A little over eight days, so that the test does not sit exactly on the boundary.
            game = game.Kill(8.1 * Day);
            Open(game);
            Assert.Equal(1, OpenDays);
            Assert.NotEmpty(InterfaceProbe.Visible<QuestItem>());
        }
        finally
        {
            game.Dispose();
        }
    }

    [Fact]
    public void A_chest_that_is_claimed_opens_at_once_and_leads_back()
    {
        using var game = GameHost.Start();
        Open(game);
        Do(1, ProgressType.CardUpgrade);
        game.Run(0.1);

        Scene.FindAll<QuestItem>()[4].ClaimButton.Clicked!();
        Assert.True(game.RunUntil(() => EventManager.RecentPopupScreen == ScreenType.Chest, 2));
        // Taps Collect whenever it is there until the popup closes, so the test need not know how
        // many steps the chest takes.
        Assert.True(game.RunUntil(() =>
        {
            if (InterfaceProbe.FindButton("Collect") is not null) game.Finger.Tap("Collect");
            return EventManager.RecentPopupScreen == ScreenType.None;
        }));

        Assert.Equal(ScreenType.SevenDayChallenge, EventManager.RecentMainScreen);
        // Opening the chest is itself progress for the chest quest of day 1.
        Assert.Equal(1, QuestEventManager.GetProgress!(ProgressUseType.SevenDayChallenge, ProgressType.Chest, 1));
        Assert.Empty(game.Log.Errors);
    }

    [Fact]
    public void The_way_there_opens_at_its_sign_without_a_word()
    {
        using var game = OnTheRoad.Start(level: 5, learns: true);
        Assert.Empty(InterfaceProbe.Visible<SevenDayChallengeButton>());

        // Jumps past the point of the road where the challenge unlocks. The lesson must then be
        // complete although nothing has been pressed.
        EventManager.SetDistance!(1200);
        game.Run(3);

        Assert.True(EventManager.IsTutorialCompleted(TutorialType.SevenDayChallenge));
        Assert.Contains("NEW", InterfaceProbe.Texts());

        // Other lessons may be about to be taught; the finger would meet their chat.
        Assert.Single(InterfaceProbe.Visible<SevenDayChallengeButton>()).Get<Button>()!.Clicked!();
        Assert.True(game.RunUntil(() => EventManager.RecentMainScreen == ScreenType.SevenDayChallenge, 2));
        Assert.Empty(game.Log.Errors);
    }

    [Fact]
    public void Wheels_that_spin_reach_no_speed()
    {
        using var game = OnTheRoad.Start(level: 5);
        // Opening the screen once starts the challenge, without which no speed would be counted.
        // The car then needs the idle screen to drive.
        Open(game);
        EventManager.ChangeScreen!(ScreenType.Idle);
        game.Run(1);
        OnTheRoad.ForcePower(-10);
        var (onTheRoad, onTheDial) = (0f, 0f);

        game.Finger.Down();
        // Keeps the highest value of each over 600 frames: the car's own speed and the one on the
        // dial. Spinning wheels drive the dial up alone.
        for (var frame = 0; frame < 600; frame++)
        {
            game.Frame();
            (onTheRoad, onTheDial) = (MathF.Max(onTheRoad, OnTheRoad.Car.speed), MathF.Max(onTheDial, game.Parameter<float>("Speed").Value));
        }
        game.Finger.Up();
        game.Run(0.1);

        // First proves that the wheels did spin, by more than 5. Without that gap the next assert
        // could not tell which of the two speeds was counted.
        Assert.True(onTheDial > onTheRoad + 5);
        Assert.Equal(onTheRoad, QuestEventManager.GetProgress!(ProgressUseType.SevenDayChallenge, ProgressType.ReachSpeed, 1), tolerance: 1);
    }

    static double Signs(int day) => QuestEventManager.GetProgress!(ProgressUseType.SevenDayChallenge, ProgressType.MilestoneComplete, day);

    /// <summary>
    /// Reports an amount of 99, enough to fulfil the quests these tests claim, without playing for
    /// it.
    /// </summary>
    static void Do(int day, ProgressType type) => QuestEventManager.UpdateProgress!(ProgressUseType.SevenDayChallenge, type, 99, true, day);

    static void Open(GameHost game)
    {
        EventManager.ChangeScreen!(ScreenType.SevenDayChallenge);
        game.Run(0.5);
    }

    /// <summary>
    /// The tab must be changed first, because the first quest item found belongs to the day shown.
    /// The click is invoked directly, so a quest already claimed can be pressed again.
    /// </summary>
    static void Claim(GameHost game, int day)
    {
        Hub.ChangeDayTab!(day);
        Scene.FindAll<QuestItem>()[0].ClaimButton.Clicked!();
        game.Frame();
    }
}
