namespace Hairpin.Game;

/// <summary>Counts a number up or down inside a text.</summary>
public static class NumberTextTweens
{
    public static Tween DoTextDouble(this Text text, double from, double to, float duration, Func<double, string> converter) =>
        Tween.Value(0, 1, duration, share => text.Value = converter(double.Lerp(from, to, share))).SetTarget(text);

    public static Tween DoTextDouble(
        this Text text, double from, double to, float duration, string format = "", string prefix = "", string suffix = "") =>
        text.DoTextDouble(from, to, duration, value => $"{prefix}{value.ToString(format)}{suffix}");

    public static Tween DoTextInt(this Text text, int from, int to, float duration, string prefix = "", string suffix = "") =>
        text.DoTextDouble(from, to, duration, "0", prefix, suffix);

    public static Tween DoTextDoubleCurrency(
        this Text text, double from, double to, float duration, string prefix = "", string suffix = "") =>
        text.DoTextDouble(from, to, duration, value => $"{prefix}{CurrencyFormatter.Format(value)}{suffix}");
}
