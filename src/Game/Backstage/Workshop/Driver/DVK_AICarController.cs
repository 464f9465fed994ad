namespace Hairpin.Game;

/// <summary>
/// Drives a car by itself: round a course, after somebody, or behind him. It finds its way round scenery, steers away from what its rays
/// see, brakes where it is told and backs out when it is stuck. This file holds its life; how it drives is beside it.
/// </summary>
public sealed partial class DVK_AICarController : DVK_Core
{
    const float SecondsBetweenScans = 1;

    /// <summary>How much further away than it is found a thing is still remembered.</summary>
    const float Memory = 1.1f;

    readonly Collider[] _around = new Collider[256];

    [ThreadStatic] public static Action<DVK_AICarController>? OnDVKAISpawned;
    [ThreadStatic] public static Action<DVK_AICarController>? OnDVKAIDestroyed;

    public enum NavigationMode { FollowWaypoints, ChaseTarget, FollowTarget }

    public NavigationMode navigationMode { get; set; }

    /// <summary>The course; the first in the scene if none is given.</summary>
    public DVK_AIWaypointsContainer? waypointsContainer { get; set; }

    /// <summary>The tag of whom to go after.</summary>
    public string targetTag { get; set; } = "Player";

    /// <summary>How far in metres it looks for targets and brake zones.</summary>
    public int detectorRadius { get; init; } = 200;

    public NavigationAgent navigator { get; private set; } = null!;
    public List<Transform> targetsInZone { get; } = [];
    public List<DVK_AIBrakeZone> brakeZones { get; } = [];

    /// <summary>The nearest ones.</summary>
    public Transform? targetChase { get; private set; }

    public DVK_AIBrakeZone? targetBrake { get; private set; }

    float lastUpdatedTargets = SecondsBetweenScans;

    public Transform? GetClosestEnemy(IReadOnlyList<Transform> transforms) => transforms.MinBy(DistanceSquaredTo);

    public DVK_AIBrakeZone? GetClosestBrakeZone(IReadOnlyList<DVK_AIBrakeZone> zones) =>
        zones.MinBy(zone => DistanceSquaredTo(zone.Transform));

    protected override void Created()
    {
        waypointsContainer ??= Scene.Find<DVK_AIWaypointsContainer>();
        navigator = SceneObject.Add(new SceneObject("Navigator")).Add(new NavigationAgent { Speed = 1 });
    }

    protected override void Enabled()
    {
        CarController.externalController = true;
        OnDVKAISpawned?.Invoke(this);
    }

    protected override void Disabled()
    {
        CarController.externalController = false;
        OnDVKAIDestroyed?.Invoke(this);
    }

    protected override void Frame()
    {
        if (!CarController.canControl) return;

        if (!limitSpeed) maximumSpeed = CarController.maxspeed;
        navigator.Transform.LocalPosition = new(0, 0, CarController.FrontLeftWheelCollider.Transform.LocalPosition.Z);
        lastUpdatedTargets += Time.Delta;
        if (lastUpdatedTargets >= SecondsBetweenScans)
        {
            lastUpdatedTargets = 0;
            LookAround();
        }
        brakeZones.RemoveAll(zone => IsGone(zone.Transform));
        targetBrake = GetClosestBrakeZone(brakeZones);
    }

    protected override void PhysicsStep()
    {
        if (!CarController.canControl) return;

        LookForObstacles();
        Navigate();
        CheckStuck();
        FeedCar();
    }

    void LookAround()
    {
        var count = Physics.OverlapSphere(Transform.Position, detectorRadius, _around, hitTriggers: true);
        for (var i = 0; i < count; i++)
        {
            if (TaggedAbove(_around[i].SceneObject) is { } target && !targetsInZone.Contains(target.Transform))
                targetsInZone.Add(target.Transform);
            if (_around[i].Get<DVK_AIBrakeZone>() is { } zone && !brakeZones.Contains(zone)) brakeZones.Add(zone);
        }
        targetsInZone.RemoveAll(IsGone);
        targetChase = GetClosestEnemy(targetsInZone);
    }

    /// <summary>The part that was seen may lie deep in a car.</summary>
    SceneObject? TaggedAbove(SceneObject? seen)
    {
        while (seen is not null && seen.Tag != targetTag) seen = seen.Parent;
        return seen == SceneObject ? null : seen;
    }

    bool IsGone(Transform thing) =>
        !thing.SceneObject.ActiveInHierarchy || DistanceSquaredTo(thing) > detectorRadius * detectorRadius * Memory * Memory;

    float DistanceSquaredTo(Transform thing) => Vector3.DistanceSquared(thing.Position, Transform.Position);
}
