namespace Hairpin.Game;

/// <summary>Makes the button on its object open the progress map.</summary>
public sealed class ProgressMapButton : Component
{
    protected override void Created() =>
        SceneObject.Require<Button>().Clicked += () => EventManager.ChangeScreen?.Invoke(ScreenType.ProgressMap);
}
