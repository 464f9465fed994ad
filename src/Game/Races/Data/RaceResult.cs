namespace Hairpin.Game;

/// <summary>Who has crossed the finish line.</summary>
public enum FinisherKind { Player, Opponent }

/// <summary>How the race that is on has ended.</summary>
public sealed class RaceResult
{
    /// <summary>None while the race is open.</summary>
    public FinisherKind? Winner { get; set; }
}
