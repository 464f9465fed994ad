namespace Hairpin.Game;

/// <summary>Shows the seconds until a race starts.</summary>
public interface IRaceStartCounter
{
    /// <summary>Ends after the start, or as cancelled.</summary>
    Task RunCountdownUntilRaceStartAsync(CancellationToken token, Action onRaceStart);
    void PauseCountdown();
    void ResumeCountdown();
    void StopCountdown();
}
