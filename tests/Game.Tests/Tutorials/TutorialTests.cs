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
        ChangeScreen = screen => heard.Add($"{screen}");
        OnTutorialTriggered += lesson => heard.Add($"{lesson.TutorialType}");

        foreach (var lesson in new[] { Welcome, AWD, Welcome, AWD }) TriggerTutorial!(lesson);
        game.Frame();
        CompleteTutorial!(Welcome);
        Assert.Equal(["TutorialScreen", "Welcome"], heard);
        game.Frame();
        Assert.True(release.Value && IsTutorialRunning);
        CompleteTutorial(AWD);
        TriggerTutorial!(Welcome);
        game.Frame();

        Assert.Equal(["TutorialScreen", "Welcome", "TutorialScreen", "AWD"], heard);
        Assert.False(release.Value || IsTutorialRunning);
    }

    [Theory, InlineData(false), InlineData(true)]
    public void A_completed_lesson_outlives_a_kill_but_reversing_only_with_its_second_half(bool secondHalf)
    {
        using var game = GameHost.Bare();
        CompleteSpesificTutorial!(Steer);
        CompleteSpesificTutorial(Reverse);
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

        Assert.Equal([new(Shop), new(RaceButton), new(DriverTab: ItemType.HatTab)], conditions.GetCurrentLevelFeatures(3));
        Assert.Empty(conditions.GetCurrentLevelFeatures(5));
    }
}
