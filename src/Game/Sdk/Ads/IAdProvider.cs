namespace Hairpin.Game;

/// <summary>A clip that comes between two things, or one that the player chooses to watch for a reward.</summary>
public enum AdKind { Interstitial, Rewarded }

/// <summary>How a clip ended.</summary>
public enum AdOutcome
{
    Completed,
    ClosedEarly,
    Failed,

    /// <summary>It never started: a condition forbade it, or another clip was playing.</summary>
    Dismissed,
}

/// <summary>One clip that was watched to its end, and what it brought in, in US dollars.</summary>
public sealed record AdRevenue(AdKind Kind, string NetworkName, double Revenue);

/// <summary>Whatever has clips and can play them. The game brings its own clips.</summary>
public interface IAdProvider
{
    /// <summary>Gets one clip ready; null if there is none to be had now.</summary>
    Task<IAd?> Load(AdKind kind, CancellationToken token);
}

/// <summary>A loaded clip. It plays once.</summary>
public interface IAd
{
    AdRevenue Revenue { get; }

    Task<AdOutcome> Show(CancellationToken token);
}
