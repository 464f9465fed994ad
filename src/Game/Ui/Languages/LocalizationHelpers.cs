using System.Globalization;

namespace Hairpin.Game;

/// <summary>The languages of the game. The player's choice is saved by its name.</summary>
public enum LocalizationLanguage { English, Turkish, Japanese, German, Russian, Portuguese, Spanish, Thai, French, Korean }

/// <summary>The game's languages by name and code, and small operations on words. An unknown language is English.</summary>
public static class LocalizationHelpers
{
    const string CommonGrey = "A7A7A7";
    const string RareBlue = "46B6FE";
    const string EpicViolet = "B866FF";
    const string LegendaryOrange = "F3861C";

    /// <summary>In the order of <see cref="LocalizationLanguage"/>.</summary>
    static readonly string[] Codes = ["en", "tr", "ja", "de", "ru", "pt", "es", "th", "fr", "ko"];

    /// <summary>Such as "de-AT". Where the game runs without the system's culture data, the environment says it.</summary>
    public static string DeviceCulture => CultureInfo.CurrentUICulture.Name is [_, ..] name
        ? name
        : (Environment.GetEnvironmentVariable("LANG") ?? "").Split('.')[0].Replace('_', '-');

    public static LocalizationLanguage Current => ToEnum(Localization.LanguageCode);

    public static string Name(this LocalizationLanguage language) => ToEnum(language.Code()).ToString();

    public static string Code(this LocalizationLanguage language) => Codes.ElementAtOrDefault((int)language) ?? Codes[0];

    public static LocalizationLanguage ToEnum(string code) => (LocalizationLanguage)Math.Max(0, Array.IndexOf(Codes, code));

    public static LocalizationLanguage DeviceLanguage() => ToEnum(DeviceCulture.Split('-')[0]);

    public static string Translate(this string word, string category) => Localization.Translate($"{category}/{word}");

    public static string ToUpperLocalized(this string text) => Localization.ToUpper(text);

    public static string ToLowerLocalized(this string text) => Localization.ToLower(text);

    public static string ToCapitalCase(this string text) => text[..1].ToUpper() + text[1..].ToLower();

    public static string RarityColor(this string text, ItemTierType tier) => Colored(text, tier switch
    {
        ItemTierType.RARE => RareBlue,
        ItemTierType.EPIC => EpicViolet,
        ItemTierType.LEGEND => LegendaryOrange,
        _ => CommonGrey,
    });

    public static string RarityColor(this string text, ChestType tier) => Colored(text, tier switch
    {
        ChestType.RARE => RareBlue,
        ChestType.EPIC => EpicViolet,
        ChestType.LEGENDARY => LegendaryOrange,
        _ => CommonGrey,
    });

    public static string RarityColor(this string text, CustomizationTierType tier) => Colored(text, tier switch
    {
        CustomizationTierType.Rare => RareBlue,
        CustomizationTierType.Epic => EpicViolet,
        CustomizationTierType.Legendary => LegendaryOrange,
        _ => CommonGrey,
    });

    static string Colored(string text, string color) => $"<color=#{color}>{text}</color>";
}
