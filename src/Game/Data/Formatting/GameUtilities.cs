using System.Globalization;
using System.Text.RegularExpressions;

namespace Hairpin.Game;

/// <summary>Short texts for numbers and times, and small sums that many screens share.</summary>
public static partial class GameUtilities
{
    /// <summary>Maps a value from one range onto another, staying within the second.</summary>
    public static T Normalize<T>(T val, T minVal, T maxVal, T nMin, T nMax) where T : IFloatingPoint<T> =>
        val <= minVal ? nMin : val >= maxVal ? nMax : (val - minVal) / (maxVal - minVal) * (nMax - nMin) + nMin;

    /// <summary>Brings an angle that is at most one turn off into -180 to 180.</summary>
    public static float EulerAngleClamp(float angle) => angle > 180 ? angle - 360 : angle < -180 ? angle + 360 : angle;

    public static string ConvertToMPH(float speed) => Units.Speed(speed, isMph: true).ToString("0.0");
    public static string ConvertToMPHRounded(float speed) => Units.Speed(speed, isMph: true).ToString("0");

    /// <summary>x2, x1.5, x2.5K.</summary>
    public static string FormatMultiplier(double value) =>
        "x" + (!double.IsFinite(value) || value >= 1000 ? CurrencyFormatter.Format(value) : value.ToString(value % 1 < 0.05 ? "F0" : "F1"));

    /// <summary>The two largest parts that aren't 0, in the player's language: 1d 5m, 2h 3m, 45s. Beside hours nobody counts seconds.</summary>
    public static string FormatTime(TimeSpan time)
    {
        var seconds = time.TotalHours < 1 ? time.Seconds : 0;
        (int Count, string Unit)[] parts = [(time.Days, "Day"), (time.Hours, "Hours"), (time.Minutes, "Minute"), (seconds, "Second")];
        return string.Join(' ', parts.Where(part => part.Count > 0).Take(2)
            .Select(part => part.Count + Localization.Translate($"Generic/{part.Unit}Abr")));
    }

    /// <summary>As on a clock: 05:09, or 02:05:09 from an hour on. Whole days are not shown.</summary>
    public static string FormatTimeLong(TimeSpan time) =>
        time <= TimeSpan.Zero ? "00:00" : time.ToString(time.TotalHours < 1 ? @"mm\:ss" : @"hh\:mm\:ss", CultureInfo.InvariantCulture);

    public static string ToCamelCase(string input)
    {
        var titleCase = CultureInfo.InvariantCulture.TextInfo;
        var joined = string.Concat(Word().Matches(input).Select(word => titleCase.ToTitleCase(word.Value.ToLowerInvariant())));
        return joined.Length == 0 ? "" : char.ToLowerInvariant(joined[0]) + joined[1..];
    }

    [GeneratedRegex("[A-Za-z0-9]+")]
    private static partial Regex Word();
}
