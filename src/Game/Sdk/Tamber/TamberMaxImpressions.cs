/*
 * Encodes each ad report of paid revenue as a TamberData event for the sender given to Subscribe,
 * and separately hands a callback the provider's country code once the provider is initialized.
 */
using System.Globalization;

namespace Hairpin.Game;

/// <summary>Reports every clip that was paid for, and asks its provider for the player's country.</summary>
public static class TamberMaxImpressions
{
    /// <summary>The sender gets each event in its encoded form.</summary>
    public static void Subscribe(Action<string> sender) => Container.Current.Resolve<IAdProvider>().Reported += report =>
    {
        // Other moments, and reports without an ad, are dropped. Encoding waits for the main
        // thread too, because the DeviceID it reads is cached per thread and is empty where it was
        // never filled.
        if (report is { Moment: AdMoment.RevenuePaid, Ad: { } ad })
            VelloranThreadDispatcher.RunOnMainThread(() => sender(EncodeImpression("ad_impression", ad)));
    };

    /// <summary>
    /// The invariant culture keeps the decimal point in Revenue: 0.0125 stays "0.0125" where the
    /// system would write a comma.
    /// </summary>
    public static string EncodeImpression(string name, AdInfo ad) => new TamberData(name, new()
    {
        ["ADSource"] = "AppLovin",
        ["AdUnitIdentifier"] = ad.AdUnitIdentifier,
        ["AdFormat"] = ad.AdFormat,
        ["NetworkName"] = ad.NetworkName,
        ["NetworkPlacement"] = ad.NetworkPlacement,
        ["CreativeIdentifier"] = ad.CreativeIdentifier,
        ["Placement"] = ad.Placement,
        ["Revenue"] = ad.Revenue.ToString(CultureInfo.InvariantCulture),
        ["RevenuePrecision"] = ad.RevenuePrecision,
        ["DeviceID"] = TamberLocal.DeviceID,
        ["Currency"] = "USD",
    }).Encode();

    internal static async Task GetApplovinCountryCode(Action<string> callback)
    {
        var provider = Container.Current.Resolve<IAdProvider>();
        await Wait.Until(() => provider.IsInitialized, TamberBootStrap.Instance.Token);
        TamberLogger.Log($"Applovin Country Code: {provider.CountryCode}");
        callback(provider.CountryCode);
    }
}
