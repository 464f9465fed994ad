using System.Reflection;
using System.Text.RegularExpressions;

namespace Hairpin.RoughPlay;

/// <summary>How much there is of everything that could pile up. It is taken once a car, while the car rests.</summary>
/// <param name="Mountain">Counted from 1, and on past the last.</param>
/// <param name="Megabytes">The managed memory that is alive, with the files that the process keeps once it has read them.</param>
public sealed record Census(int Mountain, int Objects, int Listeners, int Assets, int SavedValues, double Megabytes)
{
    /// <summary>Hills differ in what stands on them.</summary>
    const double AllowedGrowth = 1.25;

    /// <summary>By this mountain every screen has been opened and every car's body read.</summary>
    const int SettledMountain = 4;

    public static readonly IReadOnlyList<(string Name, Func<Census, double> Of)> Measures =
    [
        ("scene objects", census => census.Objects),
        ("hub listeners", census => census.Listeners),
        ("loaded assets", census => census.Assets),
        ("saved values", census => census.SavedValues),
        ("managed MB", census => census.Megabytes),
    ];

    public static Census Take(int mountain) => new(
        mountain,
        Scene.Loaded.SelectMany(scene => scene.Roots).Sum(root => root.Tree().Count()),
        typeof(EventManager).GetFields(BindingFlags.Public | BindingFlags.Static)
            .Sum(member => (member.GetValue(null) as Delegate)?.GetInvocationList().Length ?? 0),
        AddressableUtils.GetLoadedAssetsForDebug().Count(),
        Preferences.Keys.Select(WithoutCar).Distinct().Count(),
        GC.GetTotalMemory(forceFullCollection: true) / 1e6);

    public static void CheckFlat(Diary diary)
    {
        var isLate = diary.Censuses.ToLookup(census => census.Mountain > SettledMountain);
        if (!isLate.Contains(true)) return;

        foreach (var (name, of) in Measures)
        {
            // Some were taken while the garage was still there.
            var (early, late) = (isLate[false].Max(of), isLate[true].Min(of));
            if (late > early * AllowedGrowth) diary.NoteFault($"The {name} have grown from {early:0} to {late:0}.");
        }
    }

    /// <summary>Each new car brings values of its own, under its number; the run of an event has them under its date.</summary>
    static string WithoutCar(string key) => Regex.Replace(key, @"(?<![-\d])\d{1,3}(?![-\d])", "");
}
