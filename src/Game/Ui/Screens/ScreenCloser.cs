namespace Hairpin.Game;

/// <summary>Makes the button on its object close the popup that it is in; what lies below stays as it is.</summary>
public sealed class ScreenCloser : Component
{
    protected override void Created() => SceneObject.Require<Button>().Clicked += Close;

    void Close() => EventManager.HideScreen?.Invoke(GetInParents<UIScreen>()!, false);
}
