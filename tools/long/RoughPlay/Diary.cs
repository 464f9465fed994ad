using System.Text.RegularExpressions;

namespace Hairpin.RoughPlay;

/// <summary>What happened on one journey, and what was wrong.</summary>
/// <param name="isOneSitting">The game is never ended, so that what leaks has time to show.</param>
public sealed class Diary(int seed, bool isOneSitting)
{
    public const int UsualCalmSeconds = 45;

    const int RememberedMishaps = 6;

    readonly Queue<string> _latest = [];
    readonly HashSet<string> _kindsOfFault = [];

    public int Seed => seed;
    public bool IsOneSitting => isOneSitting;

    /// <summary>How long the player is left in peace between mishaps, on average.</summary>
    public int CalmSeconds { get; init; } = UsualCalmSeconds;

    /// <summary>Is told each fault and each new car as they come.</summary>
    public TextWriter Progress { get; init; } = TextWriter.Null;

    /// <summary>The game time of all sittings.</summary>
    public double Seconds { get; set; }

    public int CarsArrived { get; set; }
    public SortedDictionary<string, int> Mishaps { get; } = [];

    /// <summary>How often other things happened: what the checks had to go on.</summary>
    public SortedDictionary<string, int> Counts { get; } = [];

    public List<Census> Censuses { get; } = [];

    /// <summary>The first of each kind, with the mishaps that led to it.</summary>
    public List<string> Faults { get; } = [];

    public void Count(string what) => Counts[what] = Counts.GetValueOrDefault(what) + 1;

    public void NoteMishap(string what)
    {
        Mishaps[what] = Mishaps.GetValueOrDefault(what) + 1;
        _latest.Enqueue(what);
        if (_latest.Count > RememberedMishaps) _latest.Dequeue();
    }

    public void NoteFault(string what)
    {
        if (!_kindsOfFault.Add(Regex.Replace(what, @"[-\d.]+|{.*}", ""))) return;
        Faults.Add($"Car {CarsArrived + 1}, second {Seconds:0}, after {string.Join(", ", _latest)}: {what}");
        Progress.WriteLine(Faults[^1]);
    }
}
