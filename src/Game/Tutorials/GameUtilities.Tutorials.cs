namespace Hairpin.Game;

// A lesson for a button that comes while the game runs.
public static partial class GameUtilities
{
    public static BaseTutorial AddTutorial(
        SceneObject holder, TutorialType tutorialType, Button targetButton, SceneObject? highlightTarget, int buttonID, SceneObject? highlight)
    {
        var tutorial = holder.Add(new NoConditionTutorial());
        tutorial.Initialize(tutorialType, targetButton, highlightTarget, buttonID, highlight);
        return tutorial;
    }
}
