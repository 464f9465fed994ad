/*
 * Gathers the facts about the device into one encoded text and signals when one of them changes.
 * The group setters and both country lookups store their value first and then raise
 * OnMetadataUpdated; TamberAndroid listens, calls To64Encoded and hands the result to the plug-in.
 * Encoding may itself start a country lookup, whose success raises the event again. Groups, flag
 * and listeners are kept per thread, so a change raised on another thread doesn't reach them.
 */
using System.Runtime.InteropServices;

namespace Hairpin.Game;

/// <summary>What the service is told about the device with every batch of events. Any change sends the whole of it anew.</summary>
public static class Metadata
{
    const double CountryLimitSeconds = 10;

    /// <summary>
    /// True while a lookup is under way, so that further changes in the meantime don't start a
    /// second one. To64Encoded checks it, the lookup itself doesn't.
    /// </summary>
    [ThreadStatic] static bool _isCountryApiRoutineActive;
    [ThreadStatic] static string? _abGroup, _abGroup02;

    [field: ThreadStatic] public static event Action? OnMetadataUpdated;

    public static void SetAbGroup(string value)
    {
        TamberLogger.Log($"AbGroup update request received. Updating metadata with: {value}");
        _abGroup = value;
        RaiseUpdateFlag();
    }

    public static void SetAbGroup02(string value)
    {
        TamberLogger.Log("AbGroup_02 update request received");
        _abGroup02 = value;
        RaiseUpdateFlag();
    }

    public static void RaiseUpdateFlag() => OnMetadataUpdated?.Invoke();

    public static string To64Encoded()
    {
        const string Unassigned = "unassigned";
        Dictionary<string, string> facts = new()
        {
            ["deviceId"] = TamberLocal.DeviceID,
            ["os"] = RuntimeInformation.OSDescription,
            ["deviceModel"] = VelloranMono.Instance.DeviceModel,
            ["isFirstBoot"] = TamberLocal.IsFirstBoot.ToString(),
            ["appIdentifier"] = TamberLocal.AppIdentifier,
            ["currentBootBuildNumber"] = VersionInfoService.GetVersionInfo().BuildVersion,
            ["tamberFirstBootBuildNumber"] = TamberLocal.TamberFirstBootBuildNumber,
            ["UserExistedBeforeSDK"] = TamberLocal.UserExistedBeforeTamberSDK,
            ["countryCode"] = TamberLocal.LocalCountryCode,
            ["abgroup"] = _abGroup ?? Unassigned,
            ["abgroup_02"] = _abGroup02 ?? Unassigned,
        };
        // The key appears only once the country is known. The lookup isn't awaited: this text goes
        // out without it, and a later update brings it.
        if (TamberLocal.APICountryCode is not "" and var country) facts["countryCode-countryIs"] = country;
        else if (!_isCountryApiRoutineActive) GetCountryIsResponse().Forget();
        if (TamberLocal.ApplovinCountryCode is not "" and var clipCountry) facts["countrycode-applovin"] = clipCountry;
        return TamberData.Encode(facts);
    }

    /// <summary>Looks the player's country up, once for each installation. After a failure the next change tries again.</summary>
    public static async Task GetCountryIsResponse()
    {
        if (VelloranMono.Instance.SDKConfigs.CountryService is not (not "" and var service)) return;

        _isCountryApiRoutineActive = true;
        try
        {
            TamberLogger.Log("Sending country is request");
            var answer = await WebService.Send(service, null, CountryLimitSeconds, TamberBootStrap.Instance.Token);
            TamberLogger.Log($"CountryResponseRaw: {answer.Text}");
            // "SE" passes, "SWE" or a missing country doesn't. Leaving here also skips the update
            // below, which would encode again and so start the next lookup at once, over and over.
            if (WebService.Read<CountryIsResponse>(ref answer) is not { Country.Length: 2 } found) return;

            TamberLogger.Log($"API Country Response: {found.Country}");
            TamberLocal.APICountryCode = found.Country;
        }
        finally
        {
            // Cleared after a failure or cancellation too, or no later change could try again.
            _isCountryApiRoutineActive = false;
        }
        RaiseUpdateFlag();
    }

    internal static void AskForApplovinCountry()
    {
        if (TamberLocal.ApplovinCountryCode != "") return;
        TamberMaxImpressions.GetApplovinCountryCode(code =>
        {
            // An empty code is not stored, so the country still counts as unknown.
            if (code == "") return;
            TamberLocal.ApplovinCountryCode = code;
            RaiseUpdateFlag();
        }).Forget();
    }

    sealed record CountryIsResponse(string? Country);
}
