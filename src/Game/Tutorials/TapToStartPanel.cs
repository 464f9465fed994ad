namespace Hairpin.Game;

/// <summary>Shows once after each start of the game how to drive, until the player touches the screen.</summary>
public sealed class TapToStartPanel : Component
{
    [Inject("RaceActive")] GenericParameter<bool> _raceActive = null!;

    /// <summary>It has been shown since the game was started.</summary>
    [ThreadStatic] static bool _hasBeenShown;

    public required CanvasGroup Group { get; init; }

    static bool IsWelcomed => EventManager.IsTutorialCompleted(TutorialType.Welcome);

    protected override void Created() => Group.Alpha = 0;

    protected override void Frame()
    {
        if (!_hasBeenShown && EventManager.GameStarted && !_raceActive.Value && !InputBlock.IsHeld && IsWelcomed)
        {
            _hasBeenShown = true;
            Group.Alpha = 1;
        }
        if ((Pointer.IsDown || EventManager.IsTutorialRunning || InputBlock.IsHeld) && IsWelcomed) Group.Alpha = 0;
    }
}
