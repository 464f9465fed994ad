namespace Hairpin.Game;

/// <summary>What the <see cref="DVK_AsyncVehicleBuilder"/> builds with, and how patient it is. Times are in seconds.</summary>
public sealed record DVK_BuilderConfiguration
{
    /// <summary>What the car will steer for.</summary>
    public SceneObject? GuideCubePrefab { get; init; }

    /// <summary>Metres above the road at which the car is let go.</summary>
    public float VehicleSpawnHeightOffset { get; init; }

    public float SpawnDelay { get; init; } = 0.1f;
    public float InputSetupTimeout { get; init; } = 10;
    public float GuideRegistrationTimeout { get; init; } = 5;
    public bool EnableRetry { get; init; } = true;

    /// <summary>Attempts after the first.</summary>
    public int MaxRetryCount { get; init; } = 2;

    public float RetryDelay { get; init; } = 1;

    /// <summary>The usual patience, and what the car will steer for.</summary>
    public static DVK_BuilderConfiguration CreateDefault(SceneObject guideCube) => new() { GuideCubePrefab = guideCube };

    /// <summary>False, and the first thing that is wrong, if these values won't do.</summary>
    public bool Validate(out string errorMessage)
    {
        errorMessage =
            GuideCubePrefab is null ? "Guide cube prefab is not assigned"
            : GuideCubePrefab.Get<DVK_SteeringGuideCube>() is null ? "Guide cube prefab does not have DVK_SteeringGuideCube component"
            : SpawnDelay < 0 ? "Spawn delay cannot be negative"
            : MaxRetryCount < 0 ? "Max retry count cannot be negative"
            : RetryDelay < 0 ? "Retry delay cannot be negative"
            : "";
        return errorMessage == "";
    }
}
