using System.Text.RegularExpressions;

namespace Hairpin.Engine.Tests;

public sealed class LocalizationTests : Page
{
    [Fact]
    public void Every_term_is_there_once_in_all_ten_languages_with_its_arguments_its_marks_and_its_glyphs()
    {
        static string All(string pattern, string text) => string.Join(' ', Regex.Matches(text, pattern).Select(match => match.Value).Order());
        static string Arguments(string text) => string.Join(' ', Regex.Matches(text, @"\{\d").Select(match => match.Value).Distinct().Order());
        static string Marks(string text) => All(@"<[^>]*>|[\[\]]", text);
        static bool Bends(string text, int forms) =>
            Regex.Matches(text, @"\{\d:([^}]*)\}").All(match => forms > 1 && match.Groups[1].Value.Split('|').Length == forms);
        static int FormsOf(string language) => Enumerable.Range(0, 30).Select(count => LanguageStyle.Of(language).FormAfter(count)).Distinct().Count();

        var table = TermTable.Shipped;
        var faults =
            from term in table.Terms
            from language in table.Languages
            let text = table.Find(term, language)
            let fault = text is null ? "is missing"
                : Arguments(text) != Arguments(table.Find(term, "en")!) ? "has other arguments than in English"
                : Marks(text) != Marks(table.Find(term, "en")!) ? "has other marks than in English"
                : !Bends(text, FormsOf(language)) ? $"needs {FormsOf(language)} forms of each noun after a number"
                : Text.MissingGlyphs(text + text.ToUpperInvariant()) is [_, ..] missing ? $"needs {missing}: run tools/fonts/build.py"
                : null
            where fault is not null
            select $"{term} in {language} {fault}";

        Assert.Equal(10, table.Languages.Count);
        Assert.Equal("", string.Join('\n', faults));
        Assert.Empty(table.Terms.CountBy(term => term).Where(count => count.Value > 1).Select(count => count.Key).ToList());
    }

    [Fact]
    public void The_glossary_has_the_words_that_the_texts_use()
    {
        static string[] Cells(string row) => row.Trim('|').Split('|', StringSplitOptions.TrimEntries);

        var table = TermTable.Shipped;
        string[][] rows = [.. File.ReadLines(Path.Combine(ContentFiles.Folder, "..", "docs", "glossary.md"))
            .SkipWhile(line => !line.StartsWith("| en |", StringComparison.Ordinal)).TakeWhile(line => line != "").Select(Cells)];
        List<string> unused = [];
        foreach (var (column, language) in rows[0].Index())
        {
            Localization.SetLanguage(language);
            var texts = Localization.ToLower(string.Join('\n', table.Terms.Select(term => table.Find(term, language))));
            unused.AddRange(rows.Skip(2).Select(row => row[column]).Where(word => !texts.Contains(Localization.ToLower(word), StringComparison.Ordinal)));
        }

        Assert.Equal(table.Languages.Order(), rows[0].Order());
        Assert.Empty(unused);
    }

    [Fact]
    public void A_text_follows_the_language_until_it_is_given_words_of_its_own()
    {
        var text = Put(Root, Box.Fill, new Text { Capitals = true });
        text.SetTerm("Kit/Level", new Localized("Generic/Hill"));
        Assert.Equal("LV HILL", text.Value);

        Localization.SetLanguage("de");
        Assert.Equal("LV HÜGEL", text.Value);

        text.Value = "own";
        Localization.SetLanguage("fr");
        Assert.Equal("own", text.Value);
    }

    [Theory]
    [InlineData("de", "en", "0.5")]
    [InlineData(null, "de", "0,5")]
    public void What_has_waited_over_a_change_of_language_writes_its_numbers_as_all_do(string? before, string after, string expected)
    {
        if (before is not null) Localization.SetLanguage(before);
        var written = "";
        Write().Forget();
        Localization.SetLanguage(after);
        Loop.Run(seconds: 0.1);
        Assert.Equal(expected, written);

        async Task Write()
        {
            await Wait.Frames(2);
            written = $"{0.5:0.0}";
        }
    }

    [Theory]
    [InlineData("de", "straße", "STRASSE", "strasse")]
    [InlineData("tr", "ılık istanbul", "ILIK İSTANBUL", "ılık istanbul")]
    [InlineData("xx", "istanbul", "ISTANBUL", "istanbul")]
    public void Capitals_follow_the_language(string language, string text, string upper, string lowerAgain)
    {
        Localization.SetLanguage(language);

        Assert.Equal((upper, lowerAgain), (Localization.ToUpper(text), Localization.ToLower(upper)));
    }

    [Theory]
    [InlineData("en", "1 part|2 parts|5 parts|21 parts|1.5K parts", "+1.5%")]
    [InlineData("ru", "1 part|2 parts|5 few|21 part|1.5K few", "+1,5%")]
    [InlineData("fr", "1 part|2 parts|5 parts|21 parts|1.5K parts", "+1,5\u00A0%")]
    [InlineData("tr", "1 part|2 part|5 part|21 part|1.5K parts", "+%1,5")]
    public void Nouns_and_percentages_follow_the_language(string language, string counted, string percentage)
    {
        Localization.SetLanguage(language);
        var forms = language == "ru" ? "part|parts|few" : "part|parts";

        Assert.Equal(
            counted,
            string.Join('|', new object[] { 1, 2, 5.0, "21", "1.5K" }.Select(count => Localization.Format($"{{0}} {{0:{forms}}}", count))));
        Assert.Equal(percentage, "+" + Localization.Percent(1.5, "0.##"));
    }

    [Theory]
    [InlineData("Far too many words for this little room", 100, "has shrunk")]
    [InlineData("Generic/Nothing", 900, "without a translation")]
    [InlineData("☃", 900, "no glyph")]
    [InlineData("Wide", 1200, "leaves the canvas")]
    public void The_probe_finds_a_text_that_a_player_could_not_read(string words, float width, string fault)
    {
        Put(Root, Box.Sized(width, 60), new Text { Value = words });

        Assert.Contains(fault, Assert.Single(InterfaceProbe.Faults()));
    }
}
