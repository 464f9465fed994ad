namespace Hairpin.Game;

/// <summary>Makes the button on its object close the popup that it is in; what lies below stays as it is.</summary>
public sealed class ScreenCloser : Component
{
    /// <summary>Takes the place of closing the popup, for one that has more to do.</summary>
    public Action? Action { get; init; }

    protected override void Created() => SceneObject.Require<Button>().Clicked += Action ?? Close;

    void Close() => EventManager.HideScreen?.Invoke(GetInParents<UIScreen>()!, false);
}
