/*
 * Turns event keys into the tokens that attribution expects. TrackCarUnlocked builds a key from
 * the number of cars, looks it up with TryGetToken and sends what it finds through
 * VelloranAPI.TrackMeasurementEvent.
 */
using System.Diagnostics.CodeAnalysis;

namespace Hairpin.Game;

/// <summary>The names by which attribution knows the events that it counts.</summary>
public static class AdjustTokens
{
    public const string RewardedWatched = "p7gt3y";
    public const string InterstitialWatched = "j8bv5q";

    /// <summary>
    /// Car counts have a token from 2 to 10, then at every fifth up to 40.
    /// </summary>
    static readonly Dictionary<string, string> AllTokens = new()
    {
        ["rw_count"] = RewardedWatched,
        ["int_count"] = InterstitialWatched,
        ["car2_unlocked"] = "y2fj7u",
        ["car3_unlocked"] = "e8rm3p",
        ["car4_unlocked"] = "v5hw9e",
        ["car5_unlocked"] = "d2xs6n",
        ["car6_unlocked"] = "f9ku2m",
        ["car7_unlocked"] = "m3vq8e",
        ["car8_unlocked"] = "w6ce8j",
        ["car9_unlocked"] = "k5wz9c",
        ["car10_unlocked"] = "b6ja4r",
        ["car15_unlocked"] = "r1yq5t",
        ["car20_unlocked"] = "s3me8k",
        ["car25_unlocked"] = "q9dn4w",
        ["car30_unlocked"] = "n3tp7a",
        ["car35_unlocked"] = "t7hb2k",
        ["car40_unlocked"] = "u4nx6h",
    };

    public static bool TryGetToken(string key, [NotNullWhen(true)] out string? token) => AllTokens.TryGetValue(key, out token);

    /// <summary>Reports how many cars the player has by now, if that number has a token.</summary>
    public static void TrackCarUnlocked(int carCount)
    {
        // A count of 15 gives "car15_unlocked" and is sent; 1 or 11 finds no token and sends
        // nothing. Nothing here remembers earlier reports, so a second call with 15 sends it
        // again.
        if (TryGetToken(FormattableString.Invariant($"car{carCount}_unlocked"), out var token)) VelloranAPI.TrackMeasurementEvent(token);
    }
}
