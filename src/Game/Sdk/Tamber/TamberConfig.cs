namespace Hairpin.Game;

/// <summary>Whether the events count, or come from a developer.</summary>
public enum TamberEnvironment { Sandbox, Production }

/// <summary>By which way the events go to the service.</summary>
public enum TamberEndpointType { GATEWAY, LB }

/// <summary>How the analytics are to start. What isn't set keeps its default.</summary>
public record struct TamberConfig
{
    /// <summary>Under which the service files this game's events. Without it nothing starts.</summary>
    public string? GCloudProjectNumber { get; private set; }

    public TamberEnvironment? Environment { get; private set; }
    public TamberEndpointType? EndpointType { get; set; }

    /// <summary>So many events are sent together.</summary>
    public int? QueueSize { get; private set; }

    /// <summary>So many seconds the first of them waits at most.</summary>
    public int? QueueTimer { get; private set; }

    public bool? IsLogsEnabled { get; private set; }
    public bool? SuppressError { get; private set; }
    public bool? UserExistedBeforeSdk { get; private set; }
    public bool? UseRemoteConfigs { get; private set; }
    public Action? InitializeCompleted { get; set; }
    public Action? DeviceCheckCompleted { get; set; }
    public Action<TamberRemoteConfigResponse>? RemoteConfigsFetched { get; private set; }

    public void SetGCloudProjectNumber(string number) => GCloudProjectNumber = number;

    public void SetEnvironment(TamberEnvironment environment) => Environment = environment;

    public void SetQueueSize(int events) => QueueSize = events;

    public void SetQueueTimer(int seconds) => QueueTimer = seconds;

    public void SetIsLogsEnabled(bool isEnabled) => IsLogsEnabled = isEnabled;

    public void SetSuppressError(bool isSuppressed) => SuppressError = isSuppressed;

    public void SetUserExistedBeforeSdk(bool existed) => UserExistedBeforeSdk = existed;

    public void SetUseRemoteConfigs(bool use, Action<TamberRemoteConfigResponse>? callback) =>
        (UseRemoteConfigs, RemoteConfigsFetched) = (use, callback);
}
