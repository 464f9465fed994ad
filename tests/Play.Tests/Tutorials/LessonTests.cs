using Hairpin.Pace;
using static Hairpin.Game.EventManager;

namespace Hairpin.Play.Tests;

public sealed class LessonTests
{
    [Theory]
    [InlineData(TutorialType.Steer, 1, 540, "TouchAnywhere")]
    [InlineData(TutorialType.AWD, 1, 1020, "WheelDrive TouchAnywhere")]
    [InlineData(TutorialType.Reverse, 4, 4930, "Reverse Reverse")]
    public void A_driving_lesson_stalls_the_car_and_what_it_teaches_gets_it_over_the_wall(
        TutorialType lesson, int level, float from, string presses)
    {
        using var game = OnTheRoad.Start(level, () => from, learns: true);
        OnALesson.KnowAllBut(lesson, TutorialType.ReverseFinish);
        MaxAllStatUpgrades!();
        List<string> pressed = [];
        var startsAt = 0f;
        OnTutorialTriggered += taught => startsAt = taught.TutorialType == lesson ? OnTheRoad.CarPosition.X : startsAt;

        Assert.True(
            game.FollowLessonsUntil(() => game.Get<IHillDistanceParameters>().Current.Value > from + 85, pressed),
            $"The car is at {OnTheRoad.CarPosition.X:0} m after {string.Join(' ', pressed)}; the lesson began at {startsAt:0} m.");

        Assert.Equal(presses, string.Join(' ', pressed));
        Assert.InRange(startsAt, from + 20, from + 40);     // at the wall's foot, before a fast car has climbed half of it
        Assert.Empty(game.Log.Errors);
    }

    [Fact]
    public void Whoever_comes_from_far_behind_a_lesson_is_not_stopped_for_it()
    {
        using var game = OnTheRoad.Start(4, () => 5140, learns: true);
        OnALesson.KnowAllBut(TutorialType.Reverse, TutorialType.ReverseFinish);

        game.Run(3);

        Assert.False(IsTutorialRunning);
        Assert.Single(InterfaceProbe.Visible<ReverseButton>());
    }

    [Fact]
    public void Whoever_holds_on_with_a_car_that_is_out_of_breath_is_told_to_let_go()
    {
        using var game = GameHost.Start();
        game.Finger.Down();
        Assert.True(game.RunUntil(() => game.Parameter<float>("StaminaValue").Value >= 1, 20));
        game.Run(1.5);
        Assert.DoesNotContain(InterfaceProbe.Texts(), text => text.StartsWith("LET GO"));
        game.Run(1);
        Assert.Contains(InterfaceProbe.Texts(), text => text.StartsWith("LET GO"));

        game.Finger.Up();
        game.Run(1);
        Assert.DoesNotContain(InterfaceProbe.Texts(), text => text.StartsWith("LET GO"));
    }

    [Fact]
    public void A_car_that_has_slipped_back_must_still_back_up_to_learn_it()
    {
        using var game = OnTheRoad.Start(4, () => 3500, learns: true);
        OnALesson.KnowAllBut(TutorialType.ReverseFinish);
        var distance = game.Get<IHillDistanceParameters>();
        distance.Max.Value = distance.Current.Value + 6;
        game.Run(1);
        Assert.False(IsTutorialRunning);

        game.Parameter<bool>("IsReverse").Value = true;
        game.Finger.Down();
        Assert.True(game.RunUntil(() => IsTutorialRunning, 10));
    }

    [Fact]
    public void A_developers_jump_past_the_second_half_of_reversing_takes_the_hand_from_the_road()
    {
        using var game = GameHost.Start(learns: true);
        OnALesson.KnowAllBut(TutorialType.ReverseFinish);
        EventManager.ReverseTutorialIdleScreenNeeded!(true);

        EventManager.CompleteLeveledPendingTutorials!();

        Assert.False(EventManager.IsCustomTutorialActive);
    }

    [Fact]
    public void Whoever_is_killed_at_each_step_of_each_lesson_learns_all_the_same()
    {
        var met = Ladder.Climb(hours: 0.35, isKilled: true).Select(rung => rung.What).ToHashSet();

        Assert.Superset(
            new HashSet<string>(["shift pay", "parts", "the garage's button", "four-wheel drive", "car chests", "the garage", "races", "cargo"]), met);
    }

    /// <summary>They are on the upgrades, which are there before the words; and the message before was about another panel.</summary>
    [Fact]
    public void The_lesson_that_speaks_of_keys_shows_them()
    {
        using var game = GameHost.OnStage("Tutorial");
        Assert.True(game.RunUntil(() => game.Stage!.CurrentStep.Contains("FirstUpgrade2"), limitSeconds: 300));
        game.Run(1);
        Assert.Equal(PanelType.Quest, CurrentPanelType);

        Assert.True(game.RunUntil(() => game.Stage!.CurrentStep.Contains("FirstUpgrade3"), limitSeconds: 300));
        game.Run(1);
        Assert.Equal(PanelType.Quest, CurrentPanelType);     // first one sees what the free shift pays
        game.Run(0.6);
        Assert.Equal(PanelType.Upgrade, CurrentPanelType);
        game.Run(1.4);
        Assert.Equal("NextMessage", Scene.Find<TutorialScreenController>()!.ExpectedButton?.Name);
    }

    [Fact]
    public void A_lesson_waits_while_something_else_has_the_player()
    {
        using var game = GameHost.Start(learns: true);
        OnALesson.Know(TutorialType.Welcome);
        IReadOnlyDictionary<string, string> told = new Dictionary<string, string>();
        VelloranAPI.OnEventTrack += sent => told = sent.Parameters;
        (Action Begin, Action End)[] occupations =
        [
            (() => IsAdPlaying = true, () => IsAdPlaying = false),
            (() => BlockChestReward = true, () => BlockChestReward = false),
            (() => ChangeScreen!(ScreenType.Settings), () => HidePopupScreen!(ScreenType.Settings)),
            (() => Place.Road = Road.Race, () => Place.Road = Road.Main),
            (() => game.Finger.Down(), () => game.Finger.Up()),
        ];
        TutorialType[] lessons = [TutorialType.AWD, TutorialType.FirstUpgrade, TutorialType.TabDependentTuning, TutorialType.RoadQuest, TutorialType.Shop];
        foreach (var ((begin, end), lesson) in occupations.Zip(lessons))
        {
            begin();
            TriggerTutorial!(lesson);
            game.Run(1);
            Assert.False(IsTutorialRunning);
            end();
            Assert.True(game.RunUntil(() => IsTutorialRunning, 1));
            HidePopupScreen!(ScreenType.TutorialScreen);
            Assert.True(IsTutorialCompleted(lesson));
            Assert.Equal($"{lesson} completed", $"{told["tutorialName"]} {told["tutorialStatus"]}");
        }
    }

    /// <summary>He has let go to press something else.</summary>
    [Fact]
    public void A_lesson_doesnt_come_under_the_next_tap_but_it_comes_also_to_whoever_never_pauses()
    {
        using var game = GameHost.Start(learns: true);
        OnALesson.KnowAllBut(TutorialType.Shop);
        TriggerTutorial!(TutorialType.Shop);
        TapWithoutRest(game, times: 8);
        Assert.False(IsTutorialRunning);
        TapWithoutRest(game, times: 16);
        Assert.True(IsTutorialRunning);
    }

    /// <summary>The way into the garage waits until there is something to do in it, which may take long.</summary>
    [Fact]
    public void A_lesson_that_is_of_no_use_yet_takes_the_rest_from_no_other()
    {
        using var game = GameHost.Start(learns: true);
        OnALesson.KnowAllBut(TutorialType.CompleteCar, TutorialType.Shop);
        TriggerTutorial!(TutorialType.CompleteCar);
        TapWithoutRest(game, times: 20);

        TriggerTutorial(TutorialType.Shop);
        TapWithoutRest(game, times: 1);
        Assert.False(IsTutorialRunning);
        game.Run(0.5);
        Assert.True(IsTutorialRunning);
    }

    static void TapWithoutRest(GameHost game, int times)
    {
        for (var tap = 0; tap < times && !IsTutorialRunning; tap++)
        {
            game.Finger.Down();
            game.Run(0.5);
            game.Finger.Up();
            game.Run(0.6);
        }
    }

    [Fact]
    public void Nothing_is_taught_about_a_cargo_that_was_given_up_until_the_next_one()
    {
        using var game = GameHost.Start(learns: true);
        OnALesson.Know(TutorialType.Welcome);
        var strip = Scene.Active.Add(new SceneObject("Cargo").With(new RoadQuestTutorial { TutorialType = TutorialType.RoadQuest }));
        game.Frame();
        strip.Active = false;
        game.Run(1);
        Assert.False(IsTutorialRunning);
        strip.Active = true;
        game.Run(0.1);
        Assert.True(IsTutorialRunning);
    }

    [Fact]
    public void A_press_that_lasts_goes_on_by_one_message()
    {
        using var game = GameHost.Start();
        ChangeScreen!(ScreenType.TutorialScreen);
        OnTutorialTriggered!(new(TutorialType.RoadBeginsAnew, "Any") { TutorialMessages = ["BeginsAnew1", "BeginsAnew2", "BeginsAnew3"] });
        Assert.True(game.RunUntil(() => OnALesson.Expected is not null, 3));
        game.Finger.Down("NextMessage");
        game.Run(4);
        game.Finger.Up();
        game.Run(1);

        Assert.Equal("Tutorial/BeginsAnew2", Scene.Find<TutorialScreenController>()!.MessageText.Term);
        Assert.NotNull(OnALesson.Expected);
    }

    [Fact]
    public void A_closing_chat_gives_back_the_popup_beneath_it()
    {
        using var game = GameHost.Start();
        ChangeScreen!(ScreenType.Settings);
        ChangeScreen(ScreenType.TutorialScreen);
        OnTutorialTriggered!(new(TutorialType.FirstUpgrade, "Any") { TutorialMessages = ["FirstUpgrade1"] });
        Assert.True(game.RunUntil(() => OnALesson.Expected is not null, 3));
        game.Finger.Tap("NextMessage");

        Assert.True(game.RunUntil(() => RecentPopupScreen == ScreenType.Settings, 3));
        game.Finger.Tap("Close");
        Assert.Equal(ScreenType.None, RecentPopupScreen);
    }
}
