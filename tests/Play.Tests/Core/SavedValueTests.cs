using System.Text.RegularExpressions;
using Hairpin.SaveDamage;

namespace Hairpin.Play.Tests;

public sealed class SavedValueTests
{
    /// <summary>Ids come again, weekends end, days pass: whoever saves something new says in tests/Saves/values.tsv what ends it.</summary>
    [Fact]
    public void Somebody_has_decided_how_long_each_saved_value_lives()
    {
        var decided = File.ReadLines(Path.Combine(ContentFiles.Folder, "..", "tests", "Saves", "values.tsv")).Skip(1)
            .Select(row => new Regex($"^({row.Split('\t')[0]})$")).ToList();
        using var game = OnTheRoad.Start(5, () => 300, date: OnAWeekend.Friday);
        OnAWeekend.Enter(game);

        var keys = Preferences.Keys.Concat(Enum.GetValues<EventTypes>().Where(Owner.Days.ContainsKey).SelectMany(on => Owner.During(on).Keys));
        Assert.DoesNotContain(keys.Distinct(), key => !decided.Exists(row => row.IsMatch(key)));
    }
}
