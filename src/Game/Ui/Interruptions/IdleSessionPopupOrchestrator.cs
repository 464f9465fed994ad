namespace Hairpin.Game;

/// <summary>
/// The one rule for all that opens by itself, at the start as later: it waits until the player has had the drive to himself for a
/// moment, and lets the car rest; then one <see cref="Interruption"/> opens. Lessons and the ends of hills have no turn here, but wait for
/// the finger, too.
/// </summary>
public sealed class IdleSessionPopupOrchestrator : Component
{
    const float PauseSeconds = 1;

    /// <summary>Whoever buys reads what a level has done, and buys the next.</summary>
    const float PauseBetweenTaps = 2.5f;

    [Inject("CarThrottleInput")] GenericParameter<bool> _throttle = null!;

    float _freeSeconds, _pause;
    ScreenType _screen;
    bool _isDriving;

    /// <summary>Nothing but the drive has the player's attention. Offers count their time only while this is so.</summary>
    public static bool IsFree => IsDriveOpen && !IsKeptByOthers(null);

    /// <summary>
    /// The player has come from a race, the garage, the reels or the start, and hasn't driven since: he wants the next metre first, not one
    /// more screen.
    /// </summary>
    [field: ThreadStatic]
    public static bool HasJustCome { get; private set; }

    /// <summary>The player can drive at once: nothing lies over the road, and the camera isn't busy with parts.</summary>
    public static bool IsDriveOpen => EventManager.CurrentPanelType != PanelType.Tuning && IsScreenFree;

    /// <summary>For what has stopped the car, and so can't wait until the player closes a panel; its own turn doesn't keep it waiting.</summary>
    public static bool IsFreeFor(InterruptionTurn? asking) => IsScreenFree && !IsKeptByOthers(asking);

    static bool IsScreenFree =>
        IsFreeOver(ScreenType.Idle)
        && !EventManager.IsCustomTutorialActive
        && !EventManager.RaceModeLoaded
        && !EventManager.IsGarageOpened
        && !EventManager.BlockChestReward
        && !RollScreenCameraController.IsAway
        && !MountainCurtain.IsLeading;

    /// <summary>Nothing lies over that screen.</summary>
    static bool IsFreeOver(ScreenType screen) =>
        EventManager.RecentMainScreen == screen
        && EventManager.RecentPopupScreen == ScreenType.None
        && !Foreground.IsHeld
        && !EventManager.IsTutorialRunning
        && !EventManager.IsAdPlaying
        && !EventManager.IsAppPaused
        && Application.HasFocus
        && !EventManager.Transitioning;

    protected override void Created() => HasJustCome = true;

    protected override void Frame()
    {
        var screen = EventManager.RecentMainScreen;
        HasJustCome = screen != ScreenType.Idle || RollScreenCameraController.IsAway || (HasJustCome && !_throttle.Value);

        // Whoever buys one level after another, or holds a card for many, isn't interrupted either.
        var isFree = MayOpenOver(screen) && screen == _screen;
        if (!isFree || Pointer.IsDown) _pause = isFree && EventSystem.PressBeganOnInterface ? PauseBetweenTaps : PauseSeconds;
        _freeSeconds = isFree && !Pointer.IsDown ? _freeSeconds + Time.Delta : 0;
        _screen = screen;

        // A lesson that has waited for the same rest comes first.
        var hasDriven = _isDriving;
        _isDriving = _throttle.Value;
        if (hasDriven || _isDriving || _freeSeconds == 0) return;

        // On a screen that the player has opened himself, what belongs there comes sooner.
        if (screen == ScreenType.Idle ? _freeSeconds < _pause : EventSystem.IsTouched) return;

        // If one popup fails to open, the next in turn still comes.
        for (var i = 0; i < Interruption.All.Count && MayOpenOver(screen); i++)
        {
            if (Interruption.All[i].Screen == screen && TryOpen(Interruption.All[i])) _freeSeconds = 0;
        }
    }

    static bool MayOpenOver(ScreenType screen) => screen == ScreenType.Idle ? IsFree : IsFreeOver(screen);

    static bool IsKeptByOthers(InterruptionTurn? asking)
    {
        foreach (var other in Interruption.All)
        {
            if (other.Turn != asking && other.KeepsOthersAway()) return true;
        }
        return false;
    }

    static bool TryOpen(Interruption interruption)
    {
        try
        {
            if (!interruption.IsDue()) return false;
            interruption.Open();
        }
        catch (Exception error)
        {
            Log.Error($"What opens by itself for {interruption.Turn}", error);
        }
        return true;
    }
}
