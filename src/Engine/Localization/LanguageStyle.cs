using System.Globalization;

namespace Hairpin.Engine;

/// <summary>How a language writes numbers, and which form a noun takes after one.</summary>
/// <param name="Percentage">Around a number, such as "{0}%".</param>
/// <param name="FormAfter">Which of the forms that a text gives belongs to a count.</param>
sealed record LanguageStyle(string DecimalSeparator, string Percentage, Func<double, int> FormAfter) : IFormatProvider, ICustomFormatter
{
    const string BlankBefore = "{0}\u00A0%";

    static readonly Func<double, int>
        OnlyForm = _ => 0,
        OneIsAlone = count => count == 1 ? 0 : 1,
        TwoIsMany = count => count < 2 ? 0 : 1,
        Russian = count => (count % 100, count % 10) switch
        {
            _ when count % 1 != 0 => 1,
            (>= 11 and <= 14, _) => 2,
            (_, 1) => 0,
            (_, 2 or 3 or 4) => 1,
            _ => 2,
        };

    static readonly Dictionary<string, LanguageStyle> Styles = new()
    {
        ["en"] = new(".", "{0}%", OneIsAlone),
        ["tr"] = new(",", "%{0}", OnlyForm),
        ["ja"] = new(".", "{0}%", OnlyForm),
        ["de"] = new(",", BlankBefore, OneIsAlone),
        ["ru"] = new(",", "{0}%", Russian),
        ["pt"] = new(",", "{0}%", TwoIsMany),
        ["es"] = new(",", "{0}%", OneIsAlone),
        ["th"] = new(".", "{0}%", OnlyForm),
        ["fr"] = new(",", BlankBefore, TwoIsMany),
        ["ko"] = new(".", "{0}%", OnlyForm),
    };

    [ThreadStatic] static CultureInfo? _culture;

    public static LanguageStyle Of(string language) => Styles.GetValueOrDefault(language) ?? Styles["en"];

    /// <summary>
    /// From now on this thread writes the numbers on the screen so. What is saved doesn't follow. A method that is waiting goes on with the
    /// culture that it began with: so all have the same one, and it changes.
    /// </summary>
    public void Apply()
    {
        _culture ??= (CultureInfo)CultureInfo.CurrentCulture.Clone();
        if (CultureInfo.CurrentCulture != _culture) CultureInfo.CurrentCulture = _culture;
        if (_culture.NumberFormat.NumberDecimalSeparator != DecimalSeparator) _culture.NumberFormat.NumberDecimalSeparator = DecimalSeparator;
    }

    public object? GetFormat(Type? formatType) => formatType == typeof(ICustomFormatter) ? this : null;

    /// <summary>A format with bars, as in <c>{0} {0:part|parts}</c>, gives the form of the noun that follows the number.</summary>
    public string Format(string? format, object? arg, IFormatProvider? formatProvider)
    {
        if (format?.Contains('|') != true) return arg is IFormattable value ? value.ToString(format, CultureInfo.CurrentCulture) : $"{arg}";

        var forms = format.Split('|');
        var isCount = double.TryParse($"{arg}", CultureInfo.CurrentCulture, out var count);
        return forms[isCount ? Math.Min(FormAfter(count), forms.Length - 1) : ^1];
    }
}
