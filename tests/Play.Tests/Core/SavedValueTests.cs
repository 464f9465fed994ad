using System.Text.RegularExpressions;
using Hairpin.SaveDamage;

namespace Hairpin.Play.Tests;

/// <summary>Whoever saves something new says in tests/Saves/lifetimes.txt what ends it.</summary>
public sealed partial class SavedValueTests
{
    static readonly List<Regex> Decided =
    [
        .. from line in File.ReadLines(PathOf("tests/Saves/lifetimes.txt"))
           where line.Length > 0 && line[0] != '#'
           select new Regex($"^({line.Split(' ')[0]})$"),
    ];

    [Fact]
    public void Somebody_has_decided_how_long_each_value_of_a_saved_game_lives()
    {
        using var game = OnTheRoad.Start(5, () => 300, date: OnAWeekend.Friday);
        OnAWeekend.Enter(game);

        var keys = Preferences.Keys.Concat(Enum.GetValues<EventTypes>().Where(Owner.Days.ContainsKey).SelectMany(on => Owner.During(on).Keys));
        Assert.DoesNotContain(keys.Distinct(), IsUndecided);
    }

    /// <summary>Also where no test has been yet: each name that the code saves under, with a 1 for what it puts in.</summary>
    [Fact]
    public void Somebody_has_decided_how_long_each_value_lives_that_the_code_can_save()
    {
        List<string> keys = [];
        foreach (var file in Directory.EnumerateFiles(PathOf("src"), "*.cs", SearchOption.AllDirectories))
        {
            var code = File.ReadAllText(file);
            var named = Constants().Matches(code).ToLookup(match => match.Groups["name"].Value, match => match.Groups["text"].Value);
            foreach (var used in Uses().Matches(code).Select(match => match.Groups["key"].Value))
                keys.AddRange(used.Contains('"') ? [used.Trim('$', '"')] : named[used]);
        }
        var sample = keys.Distinct().Select(key => Gaps().Replace(key, "1")).ToList();

        Assert.True(sample.Count > 60, $"The code seems to save only {sample.Count} values.");
        Assert.DoesNotContain(sample, IsUndecided);
    }

    static bool IsUndecided(string key) => !Decided.Exists(line => line.IsMatch(key));

    static string PathOf(string path) => Path.Combine(ContentFiles.Folder, "..", path);

    [GeneratedRegex("""\b(?<name>\w+) = \$?"(?<text>[^"]+)"[,;]""")]
    private static partial Regex Constants();

    [GeneratedRegex("""\b(?:Preferences\.Set\w+|SaveSystem\.Save)(?:<[^(]*>)?\(\s*(?<key>\$?"[^"]*"|\w+)""")]
    private static partial Regex Uses();

    [GeneratedRegex("""\{[^}]*\}""")]
    private static partial Regex Gaps();
}
