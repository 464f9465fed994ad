using System.Text.RegularExpressions;

namespace Hairpin.RoughPlay;

/// <summary>
/// Sees to it that the one who pays is the one who has said the sum: whatever a tap gives or takes must have stood on the screen. It knows
/// no price and no reward, and so holds for those that are still to come.
/// </summary>
public static partial class Witness
{
    static readonly (string Name, Func<double> Balance)[] Purses =
    [
        ("money", () => EventManager.GetSoftCurrency()),
        ("gold", () => EventManager.GetHardCurrency()),
        ("bolts", () => EventManager.GetUpgradeCurrency()),
        ("tokens", () => EventManager.GetPitStopCurrency()),
    ];

    /// <summary>A sentence for each sum that came or went unsaid.</summary>
    public static List<string> Watch(Action tap)
    {
        var texts = InterfaceProbe.Texts().Select(text => Icons().Replace(text, "")).Where(text => text.Any(char.IsDigit)).ToList();
        double[] before = [.. Purses.Select(purse => purse.Balance())];
        var isWeekend = EventManager.WeekendEventLoaded;
        tap();

        // A weekend has money of its own.
        if (isWeekend != EventManager.WeekendEventLoaded) return [];

        // What a chest holds is a surprise, and while the car rolls the road pays too.
        var givesUnasked = EventManager.ChestOpenedPopUpStatus || DVK_GameInputProvider.CarOnRoad is { speed: > 1 };
        List<string> faults = [];
        foreach (var (index, (name, balance)) in Purses.Index())
        {
            var change = balance() - before[index];
            if (Math.Abs(change) <= 1e-11 * before[index] || (givesUnasked && change > 0)) continue;
            var sum = Math.Abs(change);
            string[] words = [CurrencyFormatter.Format(sum), CurrencyFormatter.FormatPrice(sum)];
            if (!texts.Exists(text => Numbers().Matches(text).Any(number => words.Contains(number.Value))))
                faults.Add($"{change:+0.##;-0.##} {name} ({words[0]}) by a tap, where the screen says {{{string.Join(" | ", texts)}}}.");
        }
        return faults;
    }

    [GeneratedRegex("<[^>]*>")]
    private static partial Regex Icons();

    /// <summary>As the game writes sums: 999, 1.23K, 12.3M, 1aa.</summary>
    [GeneratedRegex(@"\d+(\.\d+)?([KMBTQ]|[a-z]{2})?(?![\w.])")]
    private static partial Regex Numbers();
}
