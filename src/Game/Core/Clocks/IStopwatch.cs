using System.Diagnostics.CodeAnalysis;

namespace Hairpin.Game;

/// <summary>One countdown of <see cref="Stopwatch"/>. An expired one stays until it is deleted.</summary>
public interface IStopwatch
{
    string GetId();

    /// <summary>Never negative.</summary>
    TimeSpan RemainingTime();

    bool IsExpired();

    bool GetIsPaused();

    /// <summary>What must hold for it to run, if anything must.</summary>
    bool TryGetPreconditions([NotNullWhen(true)] out PreconditionConfig? config);
}
