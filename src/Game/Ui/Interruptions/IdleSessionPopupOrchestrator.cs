namespace Hairpin.Game;

/// <summary>
/// The one rule for all that opens by itself, at the start as later: it waits until the player has had the drive to himself for a
/// moment, and then one <see cref="Interruption"/> opens. Lessons and the ends of hills don't ask here.
/// </summary>
public sealed class IdleSessionPopupOrchestrator : Component
{
    const float PauseSeconds = 1;

    float _freeSeconds;

    /// <summary>Nothing but the drive has the player's attention. Offers count their time only while this is so.</summary>
    public static bool IsFree => IsFreeFor(null);

    /// <summary>The same for a feature that itself keeps the others waiting.</summary>
    public static bool IsFreeFor(InterruptionTurn? asking) =>
        EventManager.RecentMainScreen == ScreenType.Idle
        && EventManager.RecentPopupScreen == ScreenType.None
        && EventManager.CurrentPanelType != PanelType.Tuning
        && !EventManager.IsTutorialRunning
        && !EventManager.IsCustomTutorialActive
        && !EventManager.IsAdPlaying
        && !EventManager.Transitioning
        && !EventManager.RaceModeLoaded
        && !EventManager.BlockChestReward
        && !Interruption.All.Exists(other => other.Turn != asking && other.KeepsScreen());

    protected override void Frame()
    {
        _freeSeconds = IsFree ? _freeSeconds + Time.Delta : 0;
        if (_freeSeconds < PauseSeconds)
            return;

        // One that fails to open must not keep the others waiting.
        for (int i = 0; i < Interruption.All.Count && IsFree; i++)
        {
            if (TryOpen(Interruption.All[i]))
                _freeSeconds = 0;
        }
    }

    static bool TryOpen(Interruption interruption)
    {
        try
        {
            if (!interruption.IsDue())
                return false;
            interruption.Open();
        }
        catch (Exception error)
        {
            Log.Error($"What opens by itself for {interruption.Turn}", error);
        }
        return true;
    }
}
