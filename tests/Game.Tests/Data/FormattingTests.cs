namespace Hairpin.Game.Tests;

public sealed class FormattingTests
{
    public FormattingTests() => Localization.SetLanguage("en");

    [Theory]
    [InlineData(999.99, "999")]
    [InlineData(20 * (double)0.7f, "14")]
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
    [InlineData(999.9, "999")]
    [InlineData(1099.87, "1.09K")]
    [InlineData(1100, "1.1K")]
    [InlineData(246913578, "246M")]
    [InlineData(1.1e30, "1.1ae")]
    public void A_purse_never_shows_more_than_it_holds(double amount, string text) => Assert.Equal(text, CurrencyFormatter.FormatOwned(amount));

    [Theory]
    [InlineData(3.1799999, "3.18")]
    [InlineData(3.189, "3.18")]
    [InlineData(318.7, "318")]
    [InlineData(136_520, "136K")]
    [InlineData(999_950, "999K")]
    public void A_reward_never_promises_more_than_comes(double amount, string text) => Assert.Equal(text, CurrencyFormatter.FormatReward(amount));

    [Theory]
    [InlineData(12.1, "13")]
    [InlineData(1293.5, "1.3K")]
    [InlineData(1100, "1.1K")]
    [InlineData(999_950, "1M")]
    [InlineData(4.0515e15, "4.06Q")]
    public void Who_owns_what_a_price_says_can_pay_it(double price, string text)
    {
        Assert.Equal(text, CurrencyFormatter.FormatPrice(price));
        Assert.NotEqual(text, CurrencyFormatter.FormatOwned(price * (1 - 1e-9)));
    }

    [Theory]
    [InlineData(2.04, "x2")]
    [InlineData(1.96, "x2.0")]
    [InlineData(2500, "x2.5K")]
    public void A_multiplier_has_a_decimal_where_it_needs_one(double value, string text) =>
        Assert.Equal(text, GameUtilities.FormatMultiplier(value));

    [Theory]
    [InlineData(49, false, "49 m")]
    [InlineData(1234, false, "1.2 km")]
    [InlineData(200, true, "656 ft")]
    [InlineData(2000, true, "1.2 mi")]
    public void A_long_way_is_told_in_metres_or_feet_while_it_is_short(double metres, bool isMph, string text)
    {
        using var game = GameHost.Bare();
        Localization.SetLanguage("en");
        Assert.Equal(text, Units.LongWay(metres, isMph));
    }

    [Theory]
    [InlineData(-1, "00:00", "")]
    [InlineData(309, "05:09", "5m 9s")]
    [InlineData(6 * 3600 + 59, "06:00:59", "6h")]
    [InlineData(86400 + 310, "00:05:10", "1d 5m")]
    public void Times_are_told_as_a_clock_or_by_their_two_largest_parts(int seconds, string clock, string parts)
    {
        using var game = GameHost.Bare();
        Localization.SetLanguage("en");
        var time = TimeSpan.FromSeconds(seconds);

        Assert.Equal((clock, parts), (GameUtilities.FormatTimeLong(time), GameUtilities.FormatTime(time)));
    }

    [Theory]
    [InlineData(RewardType.Money, 2500, "en", "2.5K")]
    [InlineData(RewardType.Gold, 2500, "en", "2500")]
    [InlineData(RewardType.X5Timer, 30, "de", "30 min")]
    [InlineData(RewardType.DriverChestCommon, 1, "en", "COMMON")]
    [InlineData(RewardType.ChestRare, 1, "tr", "NADİR")]
    [InlineData(RewardType.DriverChestLegendary, 1, "en", "LEGENDARY")]
    [InlineData(RewardType.DriverPremiumChest, 1, "en", "PREMIUM")]
    [InlineData(RewardType.DriverMythicTokyo, 1, "fr", "OUVRIR 1")]
    [InlineData(RewardType.ChestMythic, 10, "de", "10 ÖFFNEN")]
    [InlineData(RewardType.ChestMythic, 2.6, "en", "OPEN X3")]
    public void The_shop_tells_how_much_or_which_chest(RewardType type, double quantity, string language, string text)
    {
        using var game = GameHost.Bare();
        Localization.SetLanguage(language);

        Assert.Equal(text, GameUtilities.GetShopQuantityString(type, quantity));
    }

    [Fact]
    public void Rewards_of_quest_groups_keep_the_names_that_statistics_know() => Assert.Equal(
        "none garageD timeRace garageC carSlot playerUpgrade chestUpgrade city toolbox rivalRace garageB garageA none",
        string.Join(' ', Enumerable.Range(0, 13).Select(number => GameUtilities.GetQuestGroupRewardType((QuestGroupRewardType)number))));

    [Theory]
    [InlineData(0, "0")]
    [InlineData(444, "CDXLIV")]
    [InlineData(1678, "MDCLXXVIII")]
    [InlineData(3999, "MMMCMXCIX")]
    [InlineData(4000, "4000")]
    public void Roman_numerals_go_from_1_to_3999(int number, string text) => Assert.Equal(text, CanvasUtilities.ToRoman(number));
}
