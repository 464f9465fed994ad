using System.Text.RegularExpressions;
using Hairpin.SaveDamage;
using Newtonsoft.Json.Serialization;

namespace Hairpin.Play.Tests;

/// <summary>
/// Whoever saves something new says in tests/Saves/lifetimes.txt what ends it, and in numbers.txt which number stands for which name.
/// </summary>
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

    /// <summary>Else a driver chest that somebody has won is an event's pass after the next update.</summary>
    [Fact]
    public void Each_name_keeps_the_number_under_which_it_is_saved()
    {
        const string Game = "Hairpin.Game.";
        var code = typeof(EventManager).Assembly;
        var written = File.ReadLines(PathOf("tests/Saves/numbers.txt")).Where(line => line is not ("" or ['#', ..])).ToList();
        HashSet<Type> saved = [.. written.Select(line => code.GetType(Game + line[..line.LastIndexOf('.')], throwOnError: true)!)];
        foreach (var record in code.GetTypes().Where(type => type.IsDefined(typeof(SavedRecordAttribute), inherit: false))) Add(record);
        List<string> now =
        [
            .. from type in saved
               where type.IsEnum
               from name in Enum.GetNames(type)
               select $"{type.FullName![Game.Length..]}.{name} {Enum.Parse(type, name):D}",
        ];

        var lost = written.Except(now).ToList();
        Assert.True(lost.Count == 0, "Saved games hold names as numbers, and these have lost theirs. A new name comes last, but for a "
            + $"None = 99, and an old one stays:\n{string.Join('\n', lost)}");
        var added = now.Except(written).ToList();
        Assert.True(added.Count == 0, "These names can be saved and are new. Add their lines to tests/Saves/numbers.txt:\n"
            + string.Join('\n', added));

        // With all that it holds.
        void Add(Type? type)
        {
            if (type is null || !saved.Add(Nullable.GetUnderlyingType(type) ?? type)) return;
            foreach (var part in PartsOf(type)) Add(part);
        }
    }

    static IEnumerable<Type?> PartsOf(Type type) => LimitedContracts.Instance.ResolveContract(type) switch
    {
        JsonObjectContract record =>
            from part in record.Properties.Concat(record.CreatorParameters)
            where !part.Ignored
            select part.PropertyType,
        JsonArrayContract list => [list.CollectionItemType],
        JsonDictionaryContract map => [map.DictionaryKeyType, map.DictionaryValueType],
        _ => [],
    };

    static bool IsUndecided(string key) => !Decided.Exists(line => line.IsMatch(key));

    static string PathOf(string path) => Path.Combine(ContentFiles.Folder, "..", path);

    [GeneratedRegex("""\b(?<name>\w+) = \$?"(?<text>[^"]+)"[,;]""")]
    private static partial Regex Constants();

    [GeneratedRegex("""\b(?:Preferences\.Set\w+|SaveSystem\.Save)(?:<[^(]*>)?\(\s*(?<key>\$?"[^"]*"|\w+)""")]
    private static partial Regex Uses();

    [GeneratedRegex("""\{[^}]*\}""")]
    private static partial Regex Gaps();
}
