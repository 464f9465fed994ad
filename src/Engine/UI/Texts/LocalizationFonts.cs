namespace Hairpin.Engine;

/// <summary>
/// The face with which each language writes what several faces have, such as full-width signs. Every text follows the current language by
/// itself, and takes what its language's face lacks from the others. Outlines are drawn round any face, so there is no second set.
/// </summary>
static class LocalizationFonts
{
    public const string Default = "Rubik-Black";

    static readonly Dictionary<string, string> Fonts = new()
    {
        ["ja"] = "MPlusRounded-Black",
        ["ru"] = "Rubik-Black",
        ["th"] = "Mitr-Bold",
        ["ko"] = "NotoSansKR-Black",
    };

    public static string For(string languageCode) => Fonts.GetValueOrDefault(languageCode, Default);
}
