namespace Hairpin.Game;

/// <summary>One countdown of <see cref="Stopwatch"/>. An expired one stays until it is deleted.</summary>
public interface IStopwatch
{
    string GetId();

    /// <summary>Never negative.</summary>
    TimeSpan RemainingTime();

    bool IsExpired();

    bool GetIsPaused();
}
