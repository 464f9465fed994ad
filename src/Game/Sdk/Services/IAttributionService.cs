namespace Hairpin.Game;

/// <summary>From which campaign the player came.</summary>
public sealed record Attribution
{
    public string? Adgroup { get; init; }
    public string? Campaign { get; init; }
    public string? Creative { get; init; }
    public string? Network { get; init; }
    public string? ClickLabel { get; init; }
    public double? CostAmount { get; init; }
    public string? CostType { get; init; }
    public string? TrackerName { get; init; }
    public string? TrackerToken { get; init; }
    public string? FbInstallReferrer { get; init; }
}

/// <summary>How attribution answered an event.</summary>
public readonly record struct AttributionReply(string Token, string Message, string Response);

/// <summary>How attribution is to work, and whom it tells what.</summary>
public sealed record AttributionSettings(AdjustConfiguration Section, ServiceEnvironment Environment, bool LogsEverything)
{
    public required Action<AttributionReply> EventSucceeded { get; init; }
    public required Action<AttributionReply> EventFailed { get; init; }

    // These three get the service's answer as JSON.
    public required Action<string> AttributionChanged { get; init; }
    public required Action<string> SessionSucceeded { get; init; }
    public required Action<string> SessionFailed { get; init; }
}

/// <summary>The service that knows from which campaign a player came. Answers come when they come, or never, on the game's own thread.</summary>
public interface IAttributionService : IOutsideService
{
    string SdkVersion { get; }

    /// <summary>Goes along with every later request.</summary>
    void AddGlobalCallbackParameter(string key, string value);

    void Start(AttributionSettings settings);

    void TrackEvent(string token);

    void TrackAdRevenue(string source, VelloranAPI.AdRevenue paid);

    void GetAttribution(Action<Attribution> answer);

    /// <summary>The service's own name for this device.</summary>
    void GetAdid(Action<string> answer);

    /// <summary>The advertising identifier.</summary>
    void GetIdfa(Action<string> answer);

    /// <summary>The vendor's identifier.</summary>
    void GetIdfv(Action<string> answer);
}
