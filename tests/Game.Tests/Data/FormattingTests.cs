using System.Globalization;

namespace Hairpin.Game.Tests;

public sealed class FormattingTests
{
    [Theory]
    [InlineData(999.99, "999")]
    [InlineData(-2500.5, "-2500")]
    [InlineData(1000, "1K")]
    [InlineData(1005, "1.01K")]
    [InlineData(12345, "12.3K")]
    [InlineData(999500, "1000K")]
    [InlineData(1e15, "1Q")]
    [InlineData(1e18, "1aa")]
    [InlineData(5e93, "5az")]
    [InlineData(1e96, "1ba")]
    [InlineData(double.NaN, "180ds")]
    public void Money_has_three_digits_and_a_suffix(double amount, string text) => Assert.Equal(text, CurrencyFormatter.Format(amount));

    [Theory]
    [InlineData(2.04, "x2")]
    [InlineData(1.96, "x2.0")]
    [InlineData(2500, "x2.5K")]
    public void A_multiplier_has_a_decimal_where_it_needs_one(double value, string text) =>
        Assert.Equal(text,
            GameUtilities.FormatMultiplier(value).Replace(CultureInfo.CurrentCulture.NumberFormat.NumberDecimalSeparator, "."));

    [Theory]
    [InlineData(-1, "00:00", "")]
    [InlineData(309, "05:09", "5m 9s")]
    [InlineData(86400 + 310, "00:05:10", "1d 5m")]
    public void Times_are_told_as_a_clock_or_by_their_two_largest_parts(int seconds, string clock, string parts)
    {
        using var game = GameHost.Bare();
        Localization.SetLanguage("en");
        var time = TimeSpan.FromSeconds(seconds);

        Assert.Equal((clock, parts), (GameUtilities.FormatTimeLong(time), GameUtilities.FormatTime(time)));
    }
}
