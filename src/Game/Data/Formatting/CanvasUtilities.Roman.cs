namespace Hairpin.Game;

// Roman numerals.
public static partial class CanvasUtilities
{
    static readonly IReadOnlyList<(string Letters, int Value)> Numerals =
    [
        ("M", 1000), ("CM", 900), ("D", 500), ("CD", 400), ("C", 100), ("XC", 90), ("L", 50), ("XL", 40), ("X", 10), ("IX", 9), ("V", 5),
        ("IV", 4), ("I", 1),
    ];

    /// <summary>XIV for 14. What lies outside 1 to 3999 stays in digits.</summary>
    public static string ToRoman(int number)
    {
        if (number is < 1 or > 3999) return number.ToString();

        var text = "";
        foreach (var (letters, value) in Numerals)
        {
            for (; number >= value; number -= value) text += letters;
        }
        return text;
    }
}
