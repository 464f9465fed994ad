using System.Text.RegularExpressions;

namespace Hairpin.Game.Tests;

public sealed partial class SheetGuideTests
{
    [Fact]
    public void The_guide_names_every_sheet_and_no_other()
    {
        var guide = File.ReadAllText(ContentFiles.PathOf("README.md"));
        var table = guide[guide.IndexOf("## The sheets", StringComparison.Ordinal)..guide.IndexOf("## The formulas", StringComparison.Ordinal)];
        var named = table.Split('\n').Where(line => line.StartsWith("| `")).SelectMany(line => NamesIn(line.Split('|')[1]));
        var sheets = Directory.GetFiles(Path.GetDirectoryName(ContentFiles.PathOf("sheets/LevelData.csv"))!, "*.csv").Select(Path.GetFileNameWithoutExtension);

        Assert.Equal(sheets.Order(), named.Order());
    }

    /// <summary>After "LevelData", "_A" stands for "LevelData_A"; after "ChallengeEvent", "…Items" for "ChallengeEventItems".</summary>
    static IEnumerable<string> NamesIn(string cell)
    {
        var first = "";
        foreach (var name in Quoted().Matches(cell).Select(match => match.Groups[1].Value))
        {
            if (char.IsLetter(name[0])) yield return first = name;
            else yield return VariantOf(first) + name.TrimStart('…');
        }
    }

    static string VariantOf(string name) => name.EndsWith("_A", StringComparison.Ordinal) ? name[..^2] : name;

    [GeneratedRegex("`([^`]+)`")]
    private static partial Regex Quoted();
}
