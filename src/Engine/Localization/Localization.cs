using System.Globalization;

namespace Hairpin.Engine;

/// <summary>The game's words in the player's language. A term is written "Category/Word"; the texts are in <c>content/texts</c>.</summary>
public static class Localization
{
    const string SourceLanguage = "en";

    [ThreadStatic] static string? _code;

    [ThreadStatic] public static Action? LanguageChanged;

    /// <summary>The two letters of the current language.</summary>
    public static string LanguageCode => _code ?? SourceLanguage;

    public static IReadOnlyList<string> LanguageCodes => TermTable.Shipped.Languages;

    public static IEnumerable<string> Terms => TermTable.Shipped.Terms;

    public static bool HasTerm(string term) => TermTable.Shipped.Find(term, SourceLanguage) is not null;

    /// <summary>Switches every text. A language that the game doesn't have means English.</summary>
    public static void SetLanguage(string code)
    {
        var before = LanguageCode;
        _code = LanguageCodes.Contains(code) ? code : null;
        LanguageStyle.Of(LanguageCode).Apply();
        if (LanguageCode != before) LanguageChanged?.Invoke();
    }

    /// <summary>A culture that was set inside an asynchronous method, such as the start, is forgotten when that ends.</summary>
    internal static void BeginFrame() => LanguageStyle.Of(LanguageCode).Apply();

    /// <summary>A term in the current language, else in English, else null.</summary>
    public static string? TryTranslate(string term) =>
        TermTable.Shipped.Find(term, LanguageCode) ?? TermTable.Shipped.Find(term, SourceLanguage);

    /// <summary>An unknown term comes back as it is, so that it can be seen on the screen.</summary>
    public static string Translate(string term) => TryTranslate(term) ?? term;

    public static string Format(string term, params object[] arguments) =>
        arguments.Length == 0 ? Translate(term) : string.Format(LanguageStyle.Of(LanguageCode), Translate(term), arguments);

    /// <summary>A percentage as the current language writes it: 5%, 5 % or %5.</summary>
    public static string Percent(double percent, string format = "0") =>
        LanguageStyle.Of(LanguageCode).Percentage.Replace("{0}", percent.ToString(format, CultureInfo.CurrentCulture));

    /// <summary>The path of a file or folder for the player to read. It may go on in another line after each folder, else a long one gets tiny.</summary>
    public static string Path(string path) => path.Replace("/", "/\u200B").Replace("\\", "\\\u200B");

    /// <summary>Capitals as the current language writes them: Turkish has an i with a dot and one without.</summary>
    public static string ToUpper(string text)
    {
        text = text.Replace("ß", "SS");
        return (LanguageCode == "tr" ? text.Replace('ı', 'I').Replace('i', 'İ') : text).ToUpperInvariant();
    }

    public static string ToLower(string text) =>
        (LanguageCode == "tr" ? text.Replace('I', 'ı').Replace('İ', 'i') : text).ToLowerInvariant();
}

/// <summary>A term as an argument of another one: it is translated whenever that is.</summary>
public sealed record Localized(string Term)
{
    public override string ToString() => Localization.Translate(Term);
}
