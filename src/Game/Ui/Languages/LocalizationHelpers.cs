using System.Globalization;

namespace Hairpin.Game;

public enum LocalizationLanguage { English, Turkish, Japanese, German, Russian, Portuguese, Spanish, Thai, French, Korean }

/// <summary>The game's ten languages by name and code, and small operations on words. An unknown language is English.</summary>
public static class LocalizationHelpers
{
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

    public static string RarityColor(this string text, ItemTierType tier) =>
        Colored(text, tier == ItemTierType.RARE, tier == ItemTierType.EPIC, tier == ItemTierType.LEGEND);

    public static string RarityColor(this string text, ChestType tier) =>
        Colored(text, tier == ChestType.RARE, tier == ChestType.EPIC, tier == ChestType.LEGENDARY);

    public static string RarityColor(this string text, CustomizationTierType tier) =>
        Colored(text, tier == CustomizationTierType.Rare, tier == CustomizationTierType.Epic, tier == CustomizationTierType.Legendary);

    static string Colored(string text, bool isRare, bool isEpic, bool isLegendary) =>
        $"<color=#{(isRare ? "46B6FE" : isEpic ? "B866FF" : isLegendary ? "F3861C" : "A7A7A7")}>{text}</color>";
}
