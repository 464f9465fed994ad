namespace Hairpin.Game;

/// <summary>Makes the button on its object open the progress map.</summary>
public sealed class ProgressMapButton : Component
{
    protected override void Created()
    {
        var button = SceneObject.Require<Button>();
        button.Clicked += () => EventManager.ChangeScreen?.Invoke(ScreenType.ProgressMap);
        button.Commits = true;      // as with a ScreenOpener
    }
}
