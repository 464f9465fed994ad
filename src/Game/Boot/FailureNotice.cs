namespace Hairpin.Game;

/// <summary>
/// Tells the player that something could not be loaded, and offers the way on. It lies over every screen and stands outside the
/// <see cref="ScreenLoader"/>, which may be what failed.
/// </summary>
public sealed class FailureNotice : Component
{
    public const string AssetKey = nameof(FailureNotice);

    [ThreadStatic] static FailureNotice? _shown;

    Action? _retry;

    public static bool IsShown => _shown.Lives();

    public required Text Reason { get; init; }
    public required Button TryAgain { get; init; }
    public required Button Close { get; init; }

    /// <summary>With <paramref name="retry"/> its button says "Try again"; without, the game goes on behind it.</summary>
    public static void Show(Exception error, Action? retry = null)
    {
        if (!_shown.Lives()) _shown = ProjectBuilder.GetUIAsset(ProjectBuilder.UiAssets, AssetKey).Require<FailureNotice>();
        Scene.Persistent.Add(_shown.SceneObject);
        _shown._retry = retry;
        if (ContentFileException.Behind(error) is { } fault) _shown.Reason.SetTerm(fault.Term, fault.File);
        else _shown.Reason.Value = error.Message;
        _shown.TryAgain.SceneObject.Active = retry is not null;
        _shown.Close.SceneObject.Active = retry is null;
    }

    protected override void Created()
    {
        TryAgain.Clicked += Leave;
        Close.Clicked += Leave;
    }

    void Leave()
    {
        ProjectBuilder.DestroyUIAsset(SceneObject, ProjectBuilder.UiAssets, AssetKey);
        _retry?.Invoke();
    }
}
