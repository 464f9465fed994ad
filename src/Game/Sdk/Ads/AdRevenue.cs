/*
 * Turns what a provider reports about an advertisement into the forms the game passes on: a typed
 * record and flat dictionaries of text. The record is copied from the report, with its kind worked
 * out from the wording of the format, and can then write itself out with camel-case keys. The
 * other dictionary is made straight from the report, with Pascal-case keys and fewer entries, so a
 * reader of one can't take the other.
 */
using System.Globalization;

namespace Hairpin.Game;

/// <summary>The kinds of advertisement, as statistics number them.</summary>
public enum AdType { Interstitial, Reward, Banner }

public static partial class VelloranAPI
{
    /// <summary>One advertisement that was seen, and what it brought in, in US dollars.</summary>
    public sealed record AdRevenue
    {
        /// <summary>
        /// Left unset, it is Interstitial, the enum's zero value. ToDictionary omits it and carries
        /// only the text of the format.
        /// </summary>
        public AdType BytebrewAdType { get; init; }
        /// <summary>
        /// AdRevenueObject doesn't set this, so a record made from a report keeps the default.
        /// </summary>
        public string AdPlatform { get; init; } = "Applovin";
        public string AdUnitIdentifier { get; init; } = "";
        public string AdFormat { get; init; } = "";
        public string NetworkName { get; init; } = "";
        public string NetworkPlacement { get; init; } = "";
        public string Placement { get; init; } = "";
        public string CreativeIdentifier { get; init; } = "";
        public double Revenue { get; init; }
        public string RevenuePrecision { get; init; } = "";
        public string WaterfallInfo { get; init; } = "";

        /// <summary>As it is sent.</summary>
        public Dictionary<string, string> ToDictionary() => new()
        {
            ["adPlatform"] = AdPlatform,
            ["adUnitIdentifier"] = AdUnitIdentifier,
            ["adFormat"] = AdFormat,
            ["networkName"] = NetworkName,
            ["networkPlacement"] = NetworkPlacement,
            ["placement"] = Placement,
            ["creativeIdentifier"] = CreativeIdentifier,
            ["revenue"] = Revenue.ToString(CultureInfo.InvariantCulture),
            ["revenuePrecision"] = RevenuePrecision,
            ["waterfallInfo"] = WaterfallInfo,
        };
    }
}

/// <summary>Other forms of what a provider tells about an advertisement.</summary>
public static class MaxExtensions
{
    public static VelloranAPI.AdRevenue AdRevenueObject(this AdInfo ad) => new()
    {
        BytebrewAdType = TypeOf(ad.AdFormat),
        AdUnitIdentifier = ad.AdUnitIdentifier,
        AdFormat = ad.AdFormat,
        NetworkName = ad.NetworkName,
        NetworkPlacement = ad.NetworkPlacement,
        Placement = ad.Placement,
        CreativeIdentifier = ad.CreativeIdentifier,
        Revenue = ad.Revenue,
        RevenuePrecision = ad.RevenuePrecision,
        WaterfallInfo = ad.WaterfallInfo,
    };

    /// <summary>
    /// Has neither the platform nor the waterfall info. The invariant culture keeps 0.0125 as
    /// "0.0125" on a device whose language writes a decimal comma.
    /// </summary>
    public static Dictionary<string, string> Dictionary(this AdInfo ad) => new()
    {
        ["AdUnitIdentifier"] = ad.AdUnitIdentifier,
        ["AdFormat"] = ad.AdFormat,
        ["NetworkName"] = ad.NetworkName,
        ["NetworkPlacement"] = ad.NetworkPlacement,
        ["Placement"] = ad.Placement,
        ["CreativeIdentifier"] = ad.CreativeIdentifier,
        ["Revenue"] = ad.Revenue.ToString(CultureInfo.InvariantCulture),
        ["RevenuePrecision"] = ad.RevenuePrecision,
    };

    /// <summary>
    /// Case is ignored and the first match wins: "REWARDED" gives Reward, but a text with both
    /// words gives Interstitial. One with neither, even an empty one, counts as Banner.
    /// </summary>
    static AdType TypeOf(string format) =>
        format.Contains("inter", StringComparison.OrdinalIgnoreCase) ? AdType.Interstitial
        : format.Contains("reward", StringComparison.OrdinalIgnoreCase) ? AdType.Reward
        : AdType.Banner;
}
