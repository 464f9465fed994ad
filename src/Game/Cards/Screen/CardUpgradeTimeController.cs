using System.Globalization;

namespace Hairpin.Game;

/// <summary>Knows when the clips of a new day are due. A day once begun doesn't begin again, even if the clock is set back.</summary>
public sealed class CardUpgradeTimeController : Component
{
    const string SaveKey = "CardGoldRewarded";
    const string Format = "yyyy-MM-dd";

    /// <summary>The day of the last reset.</summary>
    public static DateTime LatestDateUtc =>
        DateTime.TryParseExact(Preferences.GetString(SaveKey), Format, CultureInfo.InvariantCulture, default, out var date)
            ? date : DateTime.MinValue;

    protected override void Listen(Wires wires) => wires.On(ref EventManager.IsCardRewardsUpdated, IsDayChanged);

    /// <summary>True once a day: whoever is told so hands out the day's clips.</summary>
    static bool IsDayChanged()
    {
        var isFirst = !Preferences.HasKey(SaveKey);
        if (!isFirst && Quillon.GetTime().Date <= LatestDateUtc && Quillon.CanBeTrue(LatestDateUtc)) return false;
        DayChanged();
        return !isFirst;
    }

    static void DayChanged() => Preferences.SetString(SaveKey, Quillon.GetTime().ToString(Format, CultureInfo.InvariantCulture));
}
