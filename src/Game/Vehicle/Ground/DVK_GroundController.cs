namespace Hairpin.Game;

/// <summary>A wheel's place on its car.</summary>
public enum DVK_WheelPosType { FrontLeft, FrontRight, RearLeft, RearRight }

/// <summary>
/// Finds out what its wheel drives on: the road's surface, for what the wheel throws up, and the special areas that lie
/// on the road.
/// </summary>
[Order(DVK_CarControllerV4.ExecutionOrder + 2)]
public sealed class DVK_GroundController : Component
{
    const float RayHeight = 10;
    const float RayLength = 30;

    readonly RaycastHit[] _hits = new RaycastHit[10];

    /// <summary>None for the wheels between the axles of a long car, which have it on their own object.</summary>
    public DVK_WheelPosType? wheelPosType { get; init; }

    public WheelParticleController? WheelParticle { get; init; }
    public WheelSoundController? WheelSound => field ??= GetInParents<WheelSoundController>();
    public DVK_WheelCollider WheelCollider => field ??= FindWheel();

    /// <summary>The surface of the piece of road below, whatever lies on it.</summary>
    public RoadSetType RoadType { get; private set; } = RoadSetType.Dirt;

    public RoadSpecialArea? SpecialArea { get; private set; }

    protected override void PhysicsStep()
    {
        if (!EventManager.GameStarted || EventManager.IsGarageOpened) return;

        var position = Transform.Position;
        var above = position + Vector3.UnitY * RayHeight;
        var count = Physics.RaycastAll(above, -Vector3.UnitY, _hits, RayLength, ~Layers.VehicleMask, hitTriggers: true);
        RoadSpecialArea? area = null;
        foreach (var hit in _hits.AsSpan(0, count))
        {
            RoadType = hit.Collider.GetInParents<RoadSet>()?.GetRoadType(position.X) ?? RoadType;
            area = hit.Collider.Get<RoadSpecialArea>() ?? area;
        }

        if (area != SpecialArea) ChangeTo(area);
        if (WheelParticle is { IsOnSpecialArea: false }) WheelParticle.CurrentRoadType = RoadType;
    }

    void ChangeTo(RoadSpecialArea? area)
    {
        var left = SpecialArea;
        SpecialArea = area;
        left?.RemoveEffect(this);
        area?.ApplyEffect(this);
    }

    DVK_WheelCollider FindWheel()
    {
        if (wheelPosType is null) return SceneObject.Require<DVK_WheelCollider>();

        var car = GetInParents<DVK_CarControllerV4>()!;
        return wheelPosType switch
        {
            DVK_WheelPosType.FrontLeft => car.FrontLeftWheelCollider,
            DVK_WheelPosType.FrontRight => car.FrontRightWheelCollider,
            DVK_WheelPosType.RearLeft => car.RearLeftWheelCollider,
            DVK_WheelPosType.RearRight => car.RearRightWheelCollider,
            _ => throw new ArgumentOutOfRangeException(nameof(wheelPosType), wheelPosType, "A car has no such wheel."),
        };
    }
}
