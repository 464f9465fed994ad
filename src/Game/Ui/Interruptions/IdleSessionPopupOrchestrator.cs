namespace Hairpin.Game;

/// <summary>
/// The one rule for all that opens by itself, at the start as later: it waits until the player has had the drive to himself for a
/// moment, and lets the car rest; then one <see cref="Interruption"/> opens. Lessons and the ends of hills don't ask here.
/// </summary>
public sealed class IdleSessionPopupOrchestrator : Component
{
    const float PauseSeconds = 1;

    [Inject("CarThrottleInput")] GenericParameter<bool> _throttle = null!;

    float _freeSeconds;
    bool _isDriving;

    /// <summary>Nothing but the drive has the player's attention. Offers count their time only while this is so.</summary>
    public static bool IsFree => IsDriveOpen && !IsKeptByOthers(null);

    /// <summary>The player can drive at once: nothing lies over the road, and the camera isn't busy with parts.</summary>
    public static bool IsDriveOpen => EventManager.CurrentPanelType != PanelType.Tuning && IsScreenFree;

    /// <summary>For what has stopped the car, and so can't wait until the player closes a panel; its own turn doesn't keep it waiting.</summary>
    public static bool IsFreeFor(InterruptionTurn? asking) => IsScreenFree && !IsKeptByOthers(asking);

    static bool IsScreenFree =>
        EventManager.RecentMainScreen == ScreenType.Idle
        && EventManager.RecentPopupScreen == ScreenType.None
        && !EventManager.IsTutorialRunning
        && !EventManager.IsCustomTutorialActive
        && !EventManager.IsAdPlaying
        && !EventManager.IsAppPaused
        && !EventManager.Transitioning
        && !EventManager.RaceModeLoaded
        && !EventManager.IsGarageOpened
        && !EventManager.BlockChestReward
        && !RollScreenCameraController.IsAway
        && !MountainCurtain.IsLeading
        && !Interruption.All.Exists(each => each.CoversDrive());

    protected override void Frame()
    {
        _freeSeconds = IsFree ? _freeSeconds + Time.Delta : 0;

        // A lesson that has waited for the same rest comes first.
        var hasDriven = _isDriving;
        _isDriving = _throttle.Value;
        if (_freeSeconds < PauseSeconds || hasDriven || _isDriving) return;

        // If one popup fails to open, the next in turn still comes.
        for (var i = 0; i < Interruption.All.Count && IsFree; i++)
        {
            if (TryOpen(Interruption.All[i])) _freeSeconds = 0;
        }
    }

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
