using System.Text.RegularExpressions;

namespace Hairpin.Game;

/// <summary>Writes an identifier as spaced capitals: DriverChestRare becomes DRIVER CHEST RARE.</summary>
public static partial class EnumFormatter
{
    public static string FormatEnum(Enum value) => FormatString(value.ToString());

    public static string FormatString(string? str) => WordBoundary().Replace(str ?? "", "$1 $2").ToUpperInvariant();

    [GeneratedRegex("([a-z])([A-Z])")]
    private static partial Regex WordBoundary();
}
