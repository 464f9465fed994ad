using System.Globalization;

namespace Hairpin.Game;

/// <summary>What the analytics know of this installation: a small file for each key, apart from the saved game.</summary>
public static class TamberLocal
{
    [ThreadStatic] static string? _deviceIdCache;

    public static string DeviceID => _deviceIdCache ?? "";
    public static string AppIdentifier => "hairpin";

    /// <summary>The region that the system is set to; empty if it is set to none.</summary>
    public static string LocalCountryCode => CultureInfo.CurrentCulture is { IsNeutralCulture: false, Name: not "" } culture
        ? new RegionInfo(culture.Name).TwoLetterISORegionName
        : "";

    /// <summary>Until the analytics have started once.</summary>
    public static bool IsFirstBoot
    {
        get => GetPBool("tamber.isfirstboot", true);
        set => SetPBool("tamber.isfirstboot", value);
    }

    /// <summary>The version that was installed first. Asking for it the first time fixes it.</summary>
    public static string TamberFirstBootBuildNumber
    {
        get
        {
            const string Key = "tamber.firstbootinstallnumber";
            if (!HasPKey(Key)) SetPString(Key, VersionInfoService.GetVersionInfo().BuildVersion);
            return GetPString(Key, VersionInfoService.GetVersionInfo().BuildVersion);
        }
    }

    /// <summary>"True", "False" or "NotDefined".</summary>
    public static string UserExistedBeforeTamberSDK
    {
        get => GetPString("tamber.metadata.userexistedbeforetambersdk", "NotDefined");
        set => SetPString("tamber.metadata.userexistedbeforetambersdk", value);
    }

    /// <summary>Where the country service believes the player to be.</summary>
    public static string APICountryCode
    {
        get => GetPString("tamber.metadata.apicountrycode", "");
        set => SetPString("tamber.metadata.apicountrycode", value);
    }

    /// <summary>Where the provider of clips believes him to be.</summary>
    public static string ApplovinCountryCode
    {
        get => GetPString("tamber.tamberlocal.applovincountrycode", "");
        set => SetPString("tamber.tamberlocal.applovincountrycode", value);
    }

    public static void InitializeStorage() => _deviceIdCache = VelloranMono.Instance.DeviceID;

    /// <summary>Whatever a key holds, its file lies in the data folder.</summary>
    public static string GetPKeyPath(string key) => KeyFile.PathOf("TamberLocal", key);

    public static bool HasPKey(string key) => File.Exists(GetPKeyPath(key));

    public static string GetPString(string key, string defaultValue) => KeyFile.Read(GetPKeyPath(key)) ?? defaultValue;

    public static void SetPString(string key, string value) => KeyFile.Write(GetPKeyPath(key), value);

    /// <summary>A file that holds something else counts as absent.</summary>
    public static bool GetPBool(string key, bool defaultValue)
    {
        var stored = GetPString(key, defaultValue.ToString());
        if (bool.TryParse(stored, out var value)) return value;
        Log.Warning($"The key {key} holds no truth value: \"{stored}\".");
        return defaultValue;
    }

    public static void SetPBool(string key, bool value) => SetPString(key, value.ToString());
}
