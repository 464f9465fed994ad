using System.Text.RegularExpressions;

namespace Hairpin.RoughPlay;

/// <summary>
/// Sees to it that the one who pays is the one who has said the sum: whatever a tap or a clip gives or takes must have stood on the screen. It
/// knows no price and no reward, and so holds for those that are still to come.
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
        var before = Sight.Now();
        tap();
        return before.FaultsSince();
    }

    /// <summary>A clip pays later than its tap, when the screen that has said how much may be gone.</summary>
    public static void WatchClips(GameHost game, Action<string> note)
    {
        Sight? before = null;
        game.Get<AdManager>().OnBeforeRewardedDisplayed += () => before = Sight.Now();
        EventManager.RewardedWatched += () => before?.FaultsSince().ForEach(fault => note($"After a clip: {fault}"));
    }

    /// <summary>What could be read, and what the purses held.</summary>
    sealed record Sight(IReadOnlyList<string> Texts, IReadOnlyList<double> Balances, bool IsWeekend)
    {
        public static Sight Now() => new(
            [.. InterfaceProbe.Texts().Select(text => Icons().Replace(text, "")).Where(text => text.Any(char.IsDigit))],
            [.. Purses.Select(purse => purse.Balance())],
            EventManager.WeekendEventLoaded);

        public List<string> FaultsSince()
        {
            // A weekend has money of its own.
            if (IsWeekend != EventManager.WeekendEventLoaded) return [];

            // What a chest holds is a surprise, what an event still owed is told on the road, and while the car rolls the road pays too.
            var givesUnasked = EventManager.ChestOpenedPopUpStatus || EventResult.IsWaiting || DVK_GameInputProvider.CarOnRoad is { speed: > 1 };
            List<string> faults = [];
            foreach (var (index, (name, balance)) in Purses.Index())
            {
                var change = balance() - Balances[index];
                if (Math.Abs(change) <= 1e-11 * Balances[index] || (givesUnasked && change > 0) || IsSaid(Math.Abs(change))) continue;
                faults.Add($"{change:+0.##;-0.##} {name} ({CurrencyFormatter.FormatGain(Math.Abs(change))}), "
                    + $"where the screen says {{{string.Join(" | ", Texts)}}}.");
            }
            return faults;
        }

        /// <summary>"123K" and "Claim x2" say 246K. "x5 500" says 400 where a win has paid 100 already.</summary>
        bool IsSaid(double sum) => Stands(sum) || Texts.SelectMany(text => Factors().Matches(text)).Select(factor => double.Parse(factor.Groups[1].Value))
            .Any(factor => Stands(sum / factor) || Stands(sum * factor / (factor - 1)));

        bool Stands(double sum)
        {
            string[] words = [CurrencyFormatter.FormatGain(sum), CurrencyFormatter.FormatPrice(sum), CurrencyFormatter.FormatReward(sum)];
            return Texts.Any(text => Numbers().Matches(text).Any(number => words.Contains(number.Value)));
        }
    }

    [GeneratedRegex("<[^>]*>")]
    private static partial Regex Icons();

    [GeneratedRegex(@"\bx([2-9])\b(?![.,])")]
    private static partial Regex Factors();

    /// <summary>As the game writes sums: 999, 1.23K, 12,3M, 1aa.</summary>
    [GeneratedRegex(@"\d+([.,]\d+)?([KMBTQ]|[a-z]{2})?(?![\w.])")]
    private static partial Regex Numbers();
}
