using System.Globalization;

namespace Hairpin.Game;

/// <summary>Writes money rounded to three digits, with a suffix: 999, 1.23K, 12.3M, 1aa. The decimal mark is that of the player's language.</summary>
public static class CurrencyFormatter
{
    const int Letters = 26;

    /// <summary>The share by which a sum may be off: one in a purse, and one that is made of factors, which are stored less exactly.</summary>
    const double ErrorOfPurse = 1e-12, ErrorOfFactors = 1e-7;

    static readonly string[] StandardSuffixes = ["", "K", "M", "B", "T", "Q"];

    public static string Format(double value)
    {
        if (!double.IsFinite(value)) value = double.MaxValue;

        // A little more: 30 % less than 20 are 14, and not 13.9999998.
        if (value < 1000) return ((int)(value * (1 + ErrorOfFactors))).ToString(CultureInfo.InvariantCulture);

        var magnitude = (int)Math.Floor(Math.Log10(value) / 3);
        return InWords(FormatToMaxThreeDigits(value / Math.Pow(10, 3 * magnitude))) + GetSuffix(magnitude);
    }

    /// <summary>
    /// What comes in, or is promised, is rounded down: nothing pays less than it says. It is made of factors, and 1000 x 1.3 shall not read 1.29K.
    /// </summary>
    public static string FormatGain(double value) => FormatDown(value, ErrorOfFactors);

    /// <summary>A card can add a part of a coin to a small reward: 3.18.</summary>
    public static string FormatReward(double value) =>
        value is > 0 and < 1000 ? InWords(FormatToMaxThreeDigits(RoundDown(value, ErrorOfFactors))) : FormatGain(value);

    /// <summary>What somebody owns is rounded down: nobody can pay with coins that only seem to be there.</summary>
    public static string FormatOwned(double value) => FormatDown(value, ErrorOfPurse);

    /// <summary>A price is rounded up: who owns as much as it says can pay it.</summary>
    public static string FormatPrice(double value)
    {
        if (value < 1000 || !double.IsFinite(value)) return Format(Math.Ceiling(value));

        var lastDigit = LastDigitOf(value);
        return Format(Math.Ceiling(value / lastDigit * (1 - ErrorOfPurse)) * lastDigit);
    }

    static string FormatDown(double value, double tolerance) =>
        Format(value < 1000 || !double.IsFinite(value) ? value : RoundDown(value, tolerance));

    /// <summary>To three digits. A round sum mustn't lose its last one to the way in which it is stored.</summary>
    static double RoundDown(double value, double tolerance)
    {
        var lastDigit = LastDigitOf(value);
        return Math.Floor(value / lastDigit * (1 + tolerance)) * lastDigit;
    }

    /// <summary>What the last of the three digits is worth.</summary>
    static double LastDigitOf(double value) => Math.Pow(10, Math.Floor(Math.Log10(value)) - 2);

    static string InWords(string number) => number.Replace(".", CultureInfo.CurrentCulture.NumberFormat.NumberDecimalSeparator);

    public static string FormatToMaxThreeDigits(double value) =>
        value.ToString(value >= 100 ? "0" : value >= 10 ? "0.#" : "0.##", CultureInfo.InvariantCulture);

    /// <summary>The suffix of a power of 1000; after Q come aa, ab, ac.</summary>
    public static string GetSuffix(int magnitude)
    {
        if (magnitude < StandardSuffixes.Length) return StandardSuffixes[Math.Max(magnitude, 0)];

        var suffix = "";
        for (var rest = magnitude - StandardSuffixes.Length + Letters; rest >= 0; rest = rest / Letters - 1)
            suffix = (char)('a' + rest % Letters) + suffix;
        return suffix;
    }
}
