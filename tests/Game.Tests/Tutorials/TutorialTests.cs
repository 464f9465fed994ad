/*
 * Follows lessons from their trigger to their completion, and the features and buttons that depend
 * on them. TriggerTutorial queues a lesson, frames move the queue on, and CompleteTutorial ends
 * the one that is running; CompleteSpesificTutorial marks a lesson as learnt without playing it.
 * PreStartGame additionally counts lessons as learnt by the highest level reached. The tests of
 * saving let a frame pass before Kill and then ask the next game.
 */
using static Hairpin.Game.EventManager;
using static Hairpin.Game.TutorialType;

namespace Hairpin.Game.Tests;

public sealed class TutorialTests
{
    [Fact]
    public void Lessons_play_once_each_and_in_turn_and_the_controls_come_back_after_the_last()
    {
        using var game = GameHost.Bare();
        var release = game.Get<GenericParameter<bool>>("ReleaseInputRequest");
        List<string> heard = [];
        // Assigned and not added, so it replaces the real handler: screens are noted but not
        // opened, and RecentMainScreen has to be set by hand.
        ChangeScreen = screen => heard.Add($"{screen}");
        OnTutorialTriggered += lesson => heard.Add($"{lesson.TutorialType}");
        RecentMainScreen = ScreenType.Idle;

        // The repeated Steer and AWD must not play twice, and DungeonButton must not appear in the
        // list at all.
        foreach (var lesson in new[] { Steer, AWD, Steer, AWD, DungeonButton }) TriggerTutorial!(lesson);
        Assert.False(release.Value);
        game.Frame();
        CompleteTutorial!(Steer);
        game.Frame();
        // One frame lies between two lessons: Steer is over here, and AWD starts with the next
        // frame.
        Assert.False(IsTutorialRunning);
        Assert.Equal(["TutorialScreen", "Steer"], heard);
        game.Frame();
        Assert.True(release.Value && IsTutorialRunning);
        CompleteTutorial(AWD);
        // Steer is already learnt, so this trigger must leave the list and the running state as
        // they are.
        TriggerTutorial!(Steer);
        game.Frame();

        Assert.Equal(["TutorialScreen", "Steer", "TutorialScreen", "AWD"], heard);
        Assert.False(release.Value || IsTutorialRunning);
    }

    [Fact]
    public void An_older_saved_game_has_learnt_what_it_has_passed()
    {
        using var game = GameHost.Bare();
        // Level 4 is far enough for Steer and AWD but not for Reverse.
        game.Get<GenericParameter<int>>("ReachedMaxLevelID").Value = 4;
        PreStartGame!();
        Assert.Equal((true, true, false), (IsTutorialCompleted(AWD), IsTutorialCompleted(Steer), IsTutorialCompleted(Reverse)));
        Assert.True(game.Get<IFeatureDataProvider>().IsFeatureUnlocked(FeatureType.Tuning));
    }

    [Fact]
    public void A_lesson_that_is_passed_at_the_start_opens_its_feature_beside_those_that_were_open()
    {
        using var game = GameHost.Bare();
        CompleteSpesificTutorial!(InventoryButtonForce);
        game.Get<GenericParameter<int>>("ReachedMaxLevelID").Value = 9;
        // Saves the level reached, from which PreStartGame in the next game works out the passed
        // lessons.
        SaveSystem.SaveCommonParameterAssets();
        game.Frame();

        using var next = game.Kill();
        PreStartGame!();
        next.Frame();
        var features = next.Get<IFeatureDataProvider>();
        // DriverButton comes from the save and Tuning from the level. If the unlocking at the
        // start replaced the saved set instead of adding to it, DriverButton would be lost.
        Assert.True(features.IsFeatureUnlocked(FeatureType.DriverButton) && features.IsFeatureUnlocked(FeatureType.Tuning));
    }

    [Fact]
    public void Whoever_skips_the_lessons_has_every_feature()
    {
        using var game = GameHost.Bare();
        game.Get<GameSettingsSO>().Values = new() { SkipTutorial = true };
        Assert.All(Enum.GetValues<FeatureType>(), feature => Assert.True(game.Get<IFeatureDataProvider>().IsFeatureUnlocked(feature)));
        Assert.All(Enum.GetValues<TutorialType>(), lesson => Assert.True(IsTutorialCompleted(lesson)));
    }

    [Theory, InlineData(false), InlineData(true)]
    public void A_completed_lesson_outlives_a_kill_but_reversing_only_with_its_second_half(bool secondHalf)
    {
        using var game = GameHost.Bare();
        CompleteSpesificTutorial!(Steer);
        CompleteSpesificTutorial(Reverse);
        // Reverse alone is forgotten by the kill, so that a player who stopped halfway gets the
        // lesson again.
        if (secondHalf) CompleteSpesificTutorial(ReverseFinish);
        game.Frame();

        using var next = game.Kill();

        Assert.Equal((true, secondHalf, false), (IsTutorialCompleted(Steer), IsTutorialCompleted(Reverse), IsTutorialCompleted(AWD)));
    }

    [Fact]
    public void A_level_presents_its_lessons_then_its_tabs_but_never_the_autopilot()
    {
        var conditions = new TutorialConditionDataSO
        {
            DriverTabConditions = { [ItemType.HatTab] = 3, [ItemType.ShoesTab] = 4 },
            ConditionValues = { [Shop] = 3, [AutoPilotButton] = 3, [RaceButton] = 3, [EnergySystem] = 5 },
        };

        // The lessons come before the tab. AutoPilotButton is left out although its level is 3 as
        // well, and level 5 stays empty although EnergySystem is set to it.
        Assert.Equal([new(Shop), new(RaceButton), new(DriverTab: ItemType.HatTab)], conditions.GetCurrentLevelFeatures(3));
        Assert.Empty(conditions.GetCurrentLevelFeatures(5));
    }

    [Fact]
    public void A_hidden_button_is_lifted_above_the_chat_by_its_lesson_and_stays_when_it_was_tapped()
    {
        using var game = GameHost.Bare();
        // The 1 in ButtonMappings has to agree with the ButtonID of the component and with the
        // number given to HighlightButton; the key 1 in MessageActions names the message that
        // highlights.
        var lesson = new TutorialDataSO(Shop, "Shop")
        {
            MessageActions = new Dictionary<int, TutorialActionType> { [1] = TutorialActionType.Highlight },
            ButtonMappings = [new(1)],
        };
        Scene.Active.Add(new SceneObject("Lessons").With(new TutorialManager { Tutorials = [lesson] }));
        var button = Kit.Button(new(200, 800, 400, 160), "Shop", Theme.Blue).Named("Door");
        Scene.Active.Add(Kit.Layer("Screen", Sorting.Screen, button));
        var (taps, steps) = (0, 0);
        button.Clicked += () => taps++;
        ShowNextTutorialMessage += () => steps++;
        button.SceneObject.Add(new NoConditionTutorial
        {
            TutorialType = Shop, HideOnWait = true, TargetButton = button, HighlightTarget = button.SceneObject, ButtonID = 1,
        });
        game.Frame();
        // HideOnWait keeps the button out of sight until its lesson reaches it.
        Assert.Null(InterfaceProbe.FindButton("Door"));

        // Lies above the screen's layer and would catch the tap if the button were not lifted over
        // it.
        var chat = Scene.Active.Add(Kit.Layer("Chat", Sorting.OverPopup, Kit.Dim()));
        HighlightButton!(lesson, 1);
        game.Frame();
        game.Finger.Tap("Door");
        game.Run(0.1);

        Assert.Equal((1, 1), (taps, steps));
        Assert.Null(button.Get<BaseTutorial>());
        // The button is back in its own layer after the lesson, so the chat has to go before it
        // can be tapped again.
        chat.Destroy();
        game.Finger.Tap("Door");
        game.Run(0.1);
        // The second tap reaches the button but moves no lesson on, because the tutorial component
        // has gone.
        Assert.Equal((2, 1), (taps, steps));
        Assert.Empty(game.Log.Errors);
    }
}
