using static Hairpin.Game.EventManager;

namespace Hairpin.Play.Tests;

public class RaceLessonTests
{
    [Fact]
    public void The_first_easy_race_shows_its_button_and_explains_itself_before_it_is_counted_down()
    {
        using var game = OnTheRoad.Start(level: 2, () => 700, learns: true);
        OnALesson.KnowAllBut(TutorialType.RaceVariantB, TutorialType.RaceInsideInfo);
        game.Run(2);
        Assert.Null(InterfaceProbe.FindButton("Race"));

        MaxAllStatUpgrades!();
        OnUpgraded!();
        game.PressWhenTaught("Race");
        var hasStarted = false;
        RaceLaunched += () => hasStarted = true;
        Assert.True(game.RunUntil(() => RaceModeLoaded && IsTutorialRunning, 30));
        Assert.True(IsTutorialCompleted(TutorialType.RaceVariantB));

        var ring = Scene.Find<RaceInsideTutorialVisualHandler>()!.AnimationTarget.SceneObject.RectTransform;
        for (var frame = 0; frame < 300; frame++)
        {
            game.Frame();
            Assert.InRange(ring.CanvasRect.Min.X, Theme.Gap, Canvas.Size.X);
        }
        Assert.False(hasStarted);
        game.PressWhenTaught("NextMessage");
        Assert.True(game.RunUntil(() => InterfaceProbe.Texts().Contains("3"), 4));
        Assert.False(hasStarted);
        Assert.True(game.RunUntil(() => hasStarted, 4));
        game.Run(3);
        Assert.True(OnARace.Rival.Rigid.Position.X > RaceBuilder.RaceStartDistanceMeters + 5);
    }

    /// <summary>The player opens the race's menu in the second before the lesson.</summary>
    [Fact]
    public void The_first_races_lesson_waits_for_a_pause_to_end()
    {
        using var game = OnTheRoad.Start(2, () => 40, learns: true);
        OnALesson.KnowAllBut(TutorialType.RaceInsideInfo);
        OnARace.Enter(game);
        game.Run(0.5);
        EventManager.ChangeScreen!(ScreenType.RaceSettingsScreen);
        game.Run(3);
        Assert.False(EventManager.IsTutorialRunning);

        Scene.Find<RaceSettingsScreenController>()!.CloseButton.Clicked!();
        Assert.True(game.RunUntil(() => EventManager.IsTutorialRunning, 3));
        game.Run(5);
        Assert.False(OnTheRoad.Car.canControl);
    }
}
