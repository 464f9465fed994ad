namespace Hairpin.Game;

/// <summary>A strip at the window's foot, a clip between two things, or one that the player chooses to watch for a reward.</summary>
public enum AdKind { Banner, Interstitial, Rewarded }

/// <summary>What can happen to an advertisement.</summary>
public enum AdMoment
{
    Loaded, LoadFailed, ExpiredReloaded, CreativeIdGenerated, Displayed, DisplayFailed, Clicked, Expanded, Collapsed,

    /// <summary>The clip was watched as far as its reward asks.</summary>
    RewardReceived,

    /// <summary>It counts as seen, and has brought in something.</summary>
    RevenuePaid,

    Hidden,
}

/// <summary>One advertisement, as its provider describes it. The revenue is in US dollars.</summary>
public sealed record AdInfo(string AdUnitIdentifier, string AdFormat)
{
    public string NetworkName { get; init; } = "";
    public string NetworkPlacement { get; init; } = "";
    public string Placement { get; init; } = "";
    public string CreativeIdentifier { get; init; } = "";
    public double Revenue { get; init; }
    public string RevenuePrecision { get; init; } = "";
    public string WaterfallInfo { get; init; } = "";
}

/// <summary>Why an advertisement didn't load or play.</summary>
public sealed record AdError(int Code, string Message)
{
    /// <summary>The code that says: there is none to be had now.</summary>
    public const int NoFill = 204;

    public int MediatedNetworkErrorCode { get; init; } = -1;
    public string MediatedNetworkErrorMessage { get; init; } = "";
    public string AdLoadFailureInfo { get; init; } = "";
    public long LatencyMillis { get; init; }
}

/// <summary>Something that a provider tells about one of its advertisements.</summary>
public readonly record struct AdReport(AdKind Kind, AdMoment Moment, AdInfo? Ad = null, AdError? Error = null);

/// <summary>Whoever has advertisements and can show them. The game brings its own: <see cref="ClipPlayer"/>.</summary>
public interface IAdProvider : IOutsideService
{
    event Action? SdkInitialized;

    /// <summary>May be raised on any thread that the game has started.</summary>
    event Action<AdReport>? Reported;

    /// <summary>In which country the provider believes the player to be, as two letters; empty if it doesn't know.</summary>
    string CountryCode { get; }

    void Initialize(string userId);

    /// <summary>For one unit, or for all.</summary>
    void SetExtraParameter(string key, string value, string? unit = null);

    bool IsReady(AdKind kind, string unit);

    void Load(AdKind kind, string unit);

    /// <summary>If there is nothing to show, that is reported as <see cref="AdMoment.DisplayFailed"/>.</summary>
    void Show(AdKind kind, string unit);

    void CreateBannerBottomCenter(string unit);

    void HideBanner(string unit);

    /// <summary>Opens the provider's own screen for developers.</summary>
    void ShowMediationDebugger();
}
