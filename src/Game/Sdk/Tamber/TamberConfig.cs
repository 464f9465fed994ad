namespace Hairpin.Game;

/// <summary>Whether the events count, or come from a developer.</summary>
public enum TamberEnvironment { Sandbox, Production }

/// <summary>By which way the events go to the service.</summary>
public enum TamberEndpointType { GATEWAY, LB }

/// <summary>How the analytics are to start. What isn't set keeps its default.</summary>
public record struct TamberConfig
{
    /// <summary>Under which the service files this game's events. Without it nothing starts.</summary>
    public string? GCloudProjectNumber { get; set; }

    public TamberEnvironment? Environment { get; set; }
    public TamberEndpointType? EndpointType { get; set; }

    /// <summary>So many events are sent together.</summary>
    public int? QueueSize { get; set; }

    /// <summary>So many seconds the first of them waits at most.</summary>
    public int? QueueTimer { get; set; }

    public bool? IsLogsEnabled { get; set; }
    public bool? SuppressError { get; set; }
    public bool? UserExistedBeforeSdk { get; set; }
    public bool? UseRemoteConfigs { get; private set; }
    public Action? InitializeCompleted { get; set; }
    public Action? DeviceCheckCompleted { get; set; }
    public Action<TamberRemoteConfigResponse>? RemoteConfigsFetched { get; private set; }

    public void SetUseRemoteConfigs(bool use, Action<TamberRemoteConfigResponse>? callback) =>
        (UseRemoteConfigs, RemoteConfigsFetched) = (use, callback);
}
