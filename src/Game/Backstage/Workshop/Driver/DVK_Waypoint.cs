namespace Hairpin.Game;

/// <summary>A place on a course that <see cref="DVK_AICarController"/>s drive round.</summary>
public sealed class DVK_Waypoint : DVK_Core
{
    /// <summary>How fast to be here, in km/h.</summary>
    public float targetSpeed { get; init; } = 240;

    /// <summary>It counts as passed from so near, in metres.</summary>
    public float radius { get; init; } = 20;
}

/// <summary>A course: the waypoints below it, in their order, and round again.</summary>
public sealed class DVK_AIWaypointsContainer : DVK_Core
{
    public List<DVK_Waypoint> waypoints { get; private set; } = [];

    protected override void Created() => waypoints = GetAllInChildren<DVK_Waypoint>(includeInactive: true);
}

/// <summary>Where <see cref="DVK_AICarController"/>s brake. It needs a <see cref="Trigger"/> to be found by.</summary>
public sealed class DVK_AIBrakeZone : DVK_Core
{
    /// <summary>In km/h.</summary>
    public float targetSpeed { get; init; } = 50;

    /// <summary>How near in metres a car brakes for it.</summary>
    public float distance { get; init; } = 100;
}

/// <summary>Keeps the zones out of the way of the rays by which drivers see obstacles.</summary>
public sealed class DVK_AIBrakeZonesContainer : DVK_Core
{
    public required List<DVK_AIBrakeZone> brakeZones { get; init; }

    protected override void Created() => brakeZones.ForEach(zone => zone.SceneObject.Layer = Layers.IgnoreRaycast);
}
