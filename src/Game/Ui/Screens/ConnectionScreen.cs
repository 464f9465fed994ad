namespace Hairpin.Game;

/// <summary>Stands while the game's services can't be reached. The connection watcher takes it away.</summary>
public sealed class ConnectionScreen : UIScreen
{
    public required Button TryAgainButton { get; init; }
    public required Image NoConnectionIcon { get; init; }

    public static void CheckConnection() => EventManager.TryConnection?.Invoke();

    protected override void Created() => TryAgainButton.Clicked += CheckConnection;

    protected override void Enabled()
    {
        NoConnectionIcon.Alpha = 1;
        NoConnectionIcon.TweenAlpha(0, 1).SetLoops(Tween.Forever, yoyo: true).SetUnscaled();
    }

    protected override void Disabled() => Tween.KillAll(NoConnectionIcon);
}
