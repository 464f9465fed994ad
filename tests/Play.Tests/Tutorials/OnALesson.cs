using static Hairpin.Game.EventManager;

namespace Hairpin.Play.Tests;

/// <summary>A player who knows some lessons already, and presses only what the others point at.</summary>
static class OnALesson
{
    /// <summary>What the lesson waits for.</summary>
    public static Button? Expected => Scene.Find<TutorialScreenController>()?.ExpectedButton;

    public static void Know(params IEnumerable<TutorialType> lessons)
    {
        foreach (var lesson in lessons) CompleteSpesificTutorial!(lesson);
        HidePopupScreen!(ScreenType.TutorialScreen);
    }

    public static void KnowAllBut(params IEnumerable<TutorialType> lessons) => Know(Enum.GetValues<TutorialType>().Except(lessons));

    public static void PressWhenTaught(this GameHost game, string button)
    {
        Assert.True(game.RunUntil(() => Expected?.Name == button, 20), $"A lesson points at {button}.");
        game.Frame();
        game.Finger.Tap(button);
    }

    /// <summary>Drives on whenever no lesson runs, and lets go now and then: most lessons wait for that.</summary>
    /// <param name="pressed">Gathers the names of the buttons.</param>
    public static bool FollowLessonsUntil(this GameHost game, Func<bool> condition, List<string> pressed) => game.RunUntil(() =>
    {
        if (Time.FrameCount % 300 == 0) game.Finger.Up();
        if (Expected is { } button)
        {
            pressed.Add(button.Name);
            game.Finger.Up();
            game.Finger.Tap(button.Name);
            game.Frame();
        }
        else if (!Pointer.IsDown && !IsTutorialRunning)
        {
            game.Finger.Down();
        }
        return condition();
    }, 60);
}
