namespace Hairpin.Game;

/// <summary>A device that knows how it is held. No computer that runs this game has one: tests and stages stand in for it.</summary>
public sealed class Accelerometer
{
    /// <summary>None, unless somebody has put one there.</summary>
    [field: ThreadStatic] public static Accelerometer? Current { get; set; }

    public bool IsEnabled { get; set; }

    /// <summary>From -1, held on its left edge, to 1.</summary>
    public float X { get; set; }
}
