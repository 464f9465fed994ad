using Newtonsoft.Json;
using Newtonsoft.Json.Serialization;

namespace Hairpin.Game;

// The sections of the SDKConfiguration. A key that the file leaves out is false, zero or empty.

/// <summary>What concerns no single service.</summary>
public sealed class VelloranConfiguration
{
    public string DisplayName { get; set; } = "";
    public bool AutoHandleATT { get; set; }

    /// <summary>Logs every event and every step of a clip. The console can switch it while the game runs.</summary>
    public bool DevMode { get; set; }

    public AdSettings AdSettings { get; } = new();
    public List<Dependency> Dependencies { get; } = [];
}

/// <summary>When each kind of clip is first loaded, and what is reported about it.</summary>
public sealed class AdSettings
{
    public AutoAdLoad Banner { get; } = new();
    public AutoAdLoad Interstitial { get; } = new();
    public AutoAdLoad Rewarded { get; } = new();

    /// <summary>Tells attribution what each clip brought in.</summary>
    public bool SendRevenueEventAutomatically { get; set; }
}

/// <summary>Whether a kind of clip loads by itself, and how many seconds after the start.</summary>
public sealed class AutoAdLoad
{
    public bool LoadAtStart { get; set; }
    public int LoadAtStartDelay { get; set; }
}

/// <summary>A package that a build of the game contains.</summary>
public sealed record Dependency(string Package, string Version, bool Enabled, string Symbol);

/// <summary>Where packages come from.</summary>
public sealed record PackageRegistry(string Name, string Url, string[] Scopes);

/// <summary>Under which names the game is published.</summary>
public sealed class StoreConfiguration
{
    public string AccountName { get; set; } = "";
    public string BundleId { get; set; } = "";
    public bool SeparateIdentifiers { get; set; }
    public string OverrideBundleIdAndroid { get; set; } = "";
    public string OverrideBundleIdIos { get; set; } = "";
}

/// <summary>What waits for a service at the start.</summary>
[JsonObject(NamingStrategyType = typeof(SnakeCaseNamingStrategy))]
public abstract class BootConfiguration
{
    /// <summary>The next service isn't started before this one is ready. Frames go on meanwhile.</summary>
    public bool BlocksMainThread { get; set; }

    /// <summary>The game doesn't start before this one is ready.</summary>
    public bool IsPrecondition { get; set; }
}

public sealed class BytebrewConfiguration : BootConfiguration
{
    public bool IosEnabled { get; set; }
    public string IosGameId { get; set; } = "";
    public bool AndroidEnabled { get; set; }
    public string AndroidGameId { get; set; } = "";
}

public sealed class FacebookConfiguration : BootConfiguration
{
    public string AppName { get; set; } = "";
    public string AppId { get; set; } = "";
}

public sealed class FirebaseConfiguration : BootConfiguration
{
    public string AndroidFile { get; set; } = "";
    public string IosFile { get; set; } = "";
}

public sealed class OneSignalConfiguration : BootConfiguration
{
    public string AppId { get; set; } = "";
}

/// <summary>The settings of our own analytics, which also fetches the remote values.</summary>
public sealed class TamberConfiguration : BootConfiguration
{
    public string GcloudProjectNumber { get; set; } = "";
    public int QueueSize { get; set; }
    public int QueueTimer { get; set; }
    public bool SuppressErrors { get; set; }
    public bool UseRemoteConfig { get; set; }
}

/// <summary>The settings of attribution.</summary>
public sealed class AdjustConfiguration : BootConfiguration
{
    public string AppToken { get; set; } = "";

    /// <summary>"Sandbox"; anything else means production.</summary>
    public string Environment { get; set; } = "";

    public bool SendInBackground { get; set; }
    public bool IsDeferredDeeplinkEnabled { get; set; }
    public bool IsCostDataInAttributionEnabled { get; set; }
    public bool CoppaCompliant { get; set; }
    public bool LinkMe { get; set; }
    public string DefaultTracker { get; set; } = "";
    public bool PreinstallTrackingEnabled { get; set; }
    public string PreinstallFilePath { get; set; } = "";
    public bool PlaystoreKidsApp { get; set; }
    public bool IsAdServicesEnabled { get; set; }
    public bool IdfaInfoReading { get; set; }
    public bool IsSkanAttributionEnabled { get; set; }
}

public sealed class GameanalyticsConfiguration : BootConfiguration
{
    public bool EnabledIos { get; set; }
    public string GameIdIos { get; set; } = "";
    public bool EnabledAndroid { get; set; }
    public string GameIdAndroid { get; set; } = "";
}

/// <summary>The units from which clips come. A kind without a unit never loads, so its callers go on at once.</summary>
public sealed class MaxConfiguration : BootConfiguration
{
    public string AdmobAdIdAndroid { get; set; } = "";
    public string AdmobAdIdIos { get; set; } = "";
    public bool ConsentFlow { get; set; }
    public string ConsentFlowPrivacyPolicyUrl { get; set; } = "";
    public string BannerIdIos { get; set; } = "";
    public string RewardIdIos { get; set; } = "";
    public string RewardIdIosBackfill { get; set; } = "";
    public string InterIdIos { get; set; } = "";
    public string InterIdIosBackfill { get; set; } = "";
    public string BannerIdAndroid { get; set; } = "";
    public string RewardIdAndroid { get; set; } = "";
    public string RewardIdAndroidBackfill { get; set; } = "";
    public string InterIdAndroid { get; set; } = "";
    public string InterIdAndroidBackfill { get; set; } = "";
    public bool UseBackfillFeature { get; set; }
    public List<Dependency> AdNetworks { get; } = [];
}
