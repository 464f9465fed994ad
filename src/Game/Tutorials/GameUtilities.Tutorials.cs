namespace Hairpin.Game;

// A lesson for a button that comes while the game runs.
public static partial class GameUtilities
{
    public static void AddTutorial(
        SceneObject holder, TutorialType tutorialType, Button targetButton, SceneObject? highlightTarget, int buttonID, SceneObject? highlight) =>
        holder.Add(new NoConditionTutorial()).Initialize(tutorialType, targetButton, highlightTarget, buttonID, highlight);
}
