using System.Reflection;

namespace Hairpin.Engine;

/// <summary>What the outside decides about a game before it starts.</summary>
public sealed record LoopSettings
{
    /// <summary>In place of <see cref="DataFolder"/>: the game gets an empty folder, which goes with it.</summary>
    public const string PassingFolder = "";

    /// <summary>Where the saved values and the log lie. Null needs no disk: nothing is kept.</summary>
    public required string? DataFolder { get; init; }

    public int Seed { get; init; }

    /// <summary>Developer keys and overlays work.</summary>
    public bool IsDev { get; init; }

    /// <summary>
    /// With a date the game runs in virtual time: the device's clock starts there and moves only with the frames, and background work
    /// is always done by the next frame, so that a run repeats exactly.
    /// </summary>
    public DateTime? VirtualStart { get; init; }

    /// <summary>The assemblies besides the engine whose statics belong to a game.</summary>
    public IReadOnlyList<Assembly> Assemblies { get; init; } = [];
}
