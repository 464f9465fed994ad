using System.Diagnostics.CodeAnalysis;

namespace Hairpin.Game;

// The drive: mountain, scenery, milestones, the road profile and the next car.
public static partial class EventManager
{
    [ThreadStatic] static float? _forcedPower;

    [ThreadStatic] static RollScreenEnvironmentType? _selectedRollScreenEnvironment;

    /// <summary>The drive with a new car has begun.</summary>
    [ThreadStatic] public static Action? NewLevelStarted;

    /// <summary>The stamina ran out and the throttle was let go.</summary>
    [ThreadStatic] public static Action? StaminaRelease;

    /// <summary>The car has set a new top speed.</summary>
    [ThreadStatic] public static Action<int, float>? MaxSpeedChanged;

    /// <summary>The car has overtaken another.</summary>
    [ThreadStatic] public static Action? IdleOvertakeOccurred;

    /// <summary>Distances are not saved while their slots are being swapped.</summary>
    [ThreadStatic, Transient] public static bool SuppressHillDistanceDiskSave;

    /// <summary>The scenery is in place.</summary>
    [ThreadStatic] public static Action? EnvironmentInitialized;

    /// <summary>Developer: asks for the drive's input to be logged.</summary>
    [ThreadStatic] public static Action? RequestGameInputLog;

    /// <summary>Asks for the car to be put back on the road.</summary>
    [ThreadStatic] public static Action? RequestCarReset;

    /// <summary>Developer: figures of the drive, every frame.</summary>
    [ThreadStatic] public static Action<float, float, float>? OnTestInfoUpdated;

    /// <summary>Developer: the car's stats, every frame.</summary>
    [ThreadStatic] public static Action<float, float, float, float>? OnTestStatsUpdated;

    /// <summary>The manager of the mountain that is being climbed.</summary>
    [ThreadStatic] public static MountainManager? MountainManager;

    /// <summary>The road profile exists and takes markers.</summary>
    [ThreadStatic] public static bool TelemetryMapInstantiated;

    /// <summary>The road profile has come into view.</summary>
    [ThreadStatic] public static Action? TelemetryMapBecameActive;

    /// <summary>The road profile has a new shape.</summary>
    [ThreadStatic] public static Action<TelemetryMapPayload>? TelemetryMapUpdated;

    /// <summary>The car's place on the road profile.</summary>
    [ThreadStatic] public static Action<Vector2>? TelemetryPosUpdated;

    /// <summary>A milestone stands on the road.</summary>
    [ThreadStatic] public static TelemetryMilestoneData? OnMilestoneSpawned;

    /// <summary>A reward lies on the road.</summary>
    [ThreadStatic] public static TelemetryRoadRewardData? OnRoadRewardSpawned;

    /// <summary>What the steering wheel model follows. May have no provider.</summary>
    [ThreadStatic, AllowNull] public static Func<Transform> GetSteeringWheelTarget;

    /// <summary>That feature has been unlocked.</summary>
    [ThreadStatic] public static Action<FeatureType>? FeatureUnlocked;

    /// <summary><see cref="MainGameCamera"/> has been set.</summary>
    [ThreadStatic] public static Action? OnMainGameCameraSet;

    /// <summary>The camera that looks at the road.</summary>
    [ThreadStatic] public static Camera? MainGameCamera;

    /// <summary>A milestone has paid.</summary>
    [ThreadStatic] public static Action? OnMilestoneReached;

    /// <summary>The power that a tutorial gives the car; -1 for none.</summary>
    public static float ForcedPower
    {
        get => _forcedPower ?? -1;
        set => _forcedPower = value;
    }

    /// <summary>The car drives with <see cref="ForcedPower"/>.</summary>
    [ThreadStatic] public static bool IsForcedPowerActive;

    /// <summary>Asks for the next car at the end of a hill.</summary>
    [ThreadStatic] public static Action? OnCarSwitchNeeded;

    /// <summary>Asks for the next mountain at the summit.</summary>
    [ThreadStatic] public static Action? OnMountainSwitchNeeded;

    /// <summary>Developer: finishes the hill.</summary>
    [ThreadStatic] public static Action? CompleteCurrentHill;

    /// <summary>Developer: jumps to the next point of the progress map.</summary>
    [ThreadStatic] public static Action? TeleportNextProgressMilestone;

    /// <summary>One mountain is being replaced by the next; distances mean nothing meanwhile.</summary>
    [ThreadStatic] public static bool MountainSwitchActive;

    /// <summary>Asks for the next mountain to be laid out.</summary>
    [ThreadStatic] public static Action? CreateNewMountain;

    /// <summary>The next mountain stands.</summary>
    [ThreadStatic] public static Action? MountainSwitchEnded;

    /// <summary>The next car has taken over.</summary>
    [ThreadStatic] public static Action? CarUnlockCompleted;

    /// <summary>The hill with that index is behind the player.</summary>
    [ThreadStatic] public static Action<int>? HillCompleted;

    /// <summary>The distances have gone back to the start.</summary>
    [ThreadStatic] public static Action? ResetDistances;

    /// <summary>Puts the car at that distance along the road, in metres.</summary>
    [ThreadStatic] public static Action<float>? SetDistance;

    /// <summary>Developer: freezes the stamina for so many seconds.</summary>
    [ThreadStatic] public static Action<float>? DebugTriggerFreezeStaminaPerk;

    /// <summary>Asks for the camera to jump to the car.</summary>
    [ThreadStatic] public static Action? ResetCamera;

    /// <summary>Asks for the camera's move to the next car.</summary>
    [ThreadStatic] public static Action? CarSwitchCameraNeeded;

    /// <summary>Progress along the mountain has jumped.</summary>
    [ThreadStatic] public static Action? ProgressTelemetryUpdate;

    /// <summary>Whether the player has driven past the point that unlocks it.</summary>
    [ThreadStatic, AllowNull] public static Func<UnlockType, bool> IsFeatureUnlocked;

    /// <summary>A car has been unlocked.</summary>
    [ThreadStatic] public static Action? NewCarUnlocked;

    /// <summary>The scenery of the road has been applied again.</summary>
    [ThreadStatic] public static Action? RollScreenEnvironmentChanged;

    /// <summary>The scenery in which the next car is revealed.</summary>
    public static RollScreenEnvironmentType SelectedRollScreenEnvironment
    {
        get => _selectedRollScreenEnvironment ?? RollScreenEnvironmentType.Forest;
        set => _selectedRollScreenEnvironment = value;
    }

    /// <summary>The next car is revealed at night.</summary>
    [ThreadStatic] public static bool IsRollScreenNight;

    /// <summary>How far the day has gone: 0 at noon, 1 at sunset.</summary>
    [ThreadStatic] public static float Lateness;
}
