namespace Hairpin.Game;

/// <summary>How patient the <see cref="DVK_AsyncVehicleBuilder"/> is. Times are in seconds.</summary>
public sealed record DVK_BuilderConfiguration
{
    /// <summary>Metres above the road at which the car is let go.</summary>
    public float VehicleSpawnHeightOffset { get; init; }

    public float SpawnDelay { get; init; } = 0.1f;
    public float InputSetupTimeout { get; init; } = 10;
    public float GuideRegistrationTimeout { get; init; } = 5;

    /// <summary>Attempts after the first.</summary>
    public int MaxRetryCount { get; init; } = 2;

    public float RetryDelay { get; init; } = 1;

    /// <summary>What is wrong with these values; none if they will do.</summary>
    public string? Fault =>
        SpawnDelay < 0 ? "Spawn delay cannot be negative"
        : MaxRetryCount < 0 ? "Max retry count cannot be negative"
        : RetryDelay < 0 ? "Retry delay cannot be negative"
        : null;
}
