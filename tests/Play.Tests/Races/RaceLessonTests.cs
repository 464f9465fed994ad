using static Hairpin.Game.EventManager;

namespace Hairpin.Play.Tests;

public class RaceLessonTests
{
    [Fact]
    public void The_first_easy_race_shows_its_button_and_then_explains_itself_while_both_cars_wait()
    {
        using var game = OnTheRoad.Start(level: 2, () => 700, learns: true);
        OnALesson.KnowAllBut(TutorialType.RaceVariantB, TutorialType.RaceInsideInfo);
        game.Run(2);
        Assert.Null(InterfaceProbe.FindButton("Race"));

        MaxAllStatUpgrades!();
        OnUpgraded!();
        game.PressWhenTaught("Race");
        Assert.True(game.RunUntil(() => RaceLaunch, 30));
        Assert.True(IsTutorialCompleted(TutorialType.RaceVariantB));

        Assert.True(game.RunUntil(() => IsTutorialRunning, 3));
        game.Run(1);
        var places = (OnTheRoad.CarPosition, OnARace.Rival.Rigid.Position);
        game.Run(2);
        Assert.Equal(places, (OnTheRoad.CarPosition, OnARace.Rival.Rigid.Position));
        game.PressWhenTaught("NextMessage");
        game.Run(3);
        Assert.True(OnARace.Rival.Rigid.Position.X > places.Position.X + 5);
    }

    /// <summary>The player opens the race's menu in the second before the lesson.</summary>
    [Fact]
    public void The_first_races_lesson_waits_for_a_pause_to_end()
    {
        using var game = OnTheRoad.Start(2, () => 40, learns: true);
        OnALesson.KnowAllBut(TutorialType.RaceInsideInfo);
        OnARace.EnterAndLaunch(game);
        game.Run(0.5);
        EventManager.ChangeScreen!(ScreenType.RaceSettingsScreen);
        game.Run(3);
        Assert.False(EventManager.IsTutorialRunning);

        Scene.Find<RaceSettingsScreenController>()!.CloseButton.Clicked!();
        Assert.True(game.RunUntil(() => EventManager.IsTutorialRunning, 3));
        Assert.True(game.Get<RacePause>().IsPaused);
    }
}
