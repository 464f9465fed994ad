/*
 * Each overload only chooses how a value becomes text, then hands over to the DoTextDouble that
 * takes a converter, where the one tween is made. Int and float ends widen to double on the way
 * there and are narrowed again just before they are shown.
 */
namespace Hairpin.Game;

/// <summary>Counts a number up or down inside a text, from its first value whatever the text shows.</summary>
public static class NumberTextTweens
{
    /// <summary>
    /// Rounds rather than truncates: from 0 to 10, a share of 0.26 gives 2.6 and shows 3. Exact
    /// halves go to the even neighbour, so 2.5 shows 2.
    /// </summary>
    public static Tween DoTextInt(this Text text, int initialValue, int finalValue, float duration, Func<int, string> converter) =>
        text.DoTextDouble(initialValue, finalValue, duration, value => converter((int)Math.Round(value)));

    public static Tween DoTextInt(
        this Text text, int initialValue, int finalValue, float duration, string prefix = "", string suffix = "") =>
        text.DoTextInt(initialValue, finalValue, duration, value => $"{prefix}{value}{suffix}");

    public static Tween DoTextFloat(this Text text, float initialValue, float finalValue, float duration, Func<float, string> converter) =>
        text.DoTextDouble(initialValue, finalValue, duration, value => converter((float)value));

    /// <summary>
    /// The format is applied in the current culture, which decides the decimal separator.
    /// </summary>
    public static Tween DoTextFloat(
        this Text text, float initialValue, float finalValue, float duration, string format = "", string prefix = "", string suffix = "") =>
        text.DoTextFloat(initialValue, finalValue, duration, value => $"{prefix}{value.ToString(format)}{suffix}");

    public static Tween DoTextFloatCurrency(
        this Text text, float initialValue, float finalValue, float duration, string prefix = "", string suffix = "") =>
        text.DoTextDoubleCurrency(initialValue, finalValue, duration, prefix, suffix);

    /// <summary>
    /// The tween runs over a share from 0 to 1, not over the value, so large amounts are
    /// interpolated in double: from 100 to 300, a share of 0.25 shows 150. The text is the tween's
    /// target, so Tween.KillAll on the text stops the count.
    /// </summary>
    public static Tween DoTextDouble(
        this Text text, double initialValue, double finalValue, float duration, Func<double, string> converter) =>
        Tween.Value(0, 1, duration, share => text.Value = converter(double.Lerp(initialValue, finalValue, share))).SetTarget(text);

    public static Tween DoTextDouble(
        this Text text, double initialValue, double finalValue, float duration, string format = "", string prefix = "", string suffix = "") =>
        text.DoTextDouble(initialValue, finalValue, duration, value => $"{prefix}{value.ToString(format)}{suffix}");

    /// <summary>
    /// CurrencyFormatter gets the unrounded value at each step.
    /// </summary>
    public static Tween DoTextDoubleCurrency(
        this Text text, double initialValue, double finalValue, float duration, string prefix = "", string suffix = "") =>
        text.DoTextDouble(initialValue, finalValue, duration, value => $"{prefix}{CurrencyFormatter.Format(value)}{suffix}");
}
