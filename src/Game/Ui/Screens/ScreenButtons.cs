namespace Hairpin.Game;

/// <summary>Makes the button on its object ask for a screen.</summary>
public sealed class ScreenOpener : Component
{
    public ScreenType TargetScreen { get; init; }

    /// <summary>Goes back to the main screen instead, which closes all popups.</summary>
    public bool RecentMainScreen { get; init; }

    protected override void Created() => SceneObject.Require<Button>().Clicked += Open;

    void Open() => EventManager.ChangeScreen?.Invoke(RecentMainScreen ? EventManager.RecentMainScreen : TargetScreen);
}

/// <summary>Makes the button on its object close the popup that it is in; what lies below stays as it is.</summary>
public sealed class ScreenCloser : Component
{
    protected override void Created() => SceneObject.Require<Button>().Clicked += Close;

    void Close() => EventManager.HideScreen?.Invoke(GetInParents<UIScreen>()!, false);
}
