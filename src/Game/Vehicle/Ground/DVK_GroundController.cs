namespace Hairpin.Game;

/// <summary>
/// Finds out what the wheel on its object drives on: the road's surface, for what the wheel throws up, and the special areas that lie
/// on the road.
/// </summary>
[Order(DVK_CarControllerV4.ExecutionOrder + 2)]
public sealed class DVK_GroundController : Component
{
    const float RayHeight = 10;
    const float RayLength = 30;

    readonly RaycastHit[] _hits = new RaycastHit[10];

    /// <summary>With the area that the wheel has left and the one that it has entered; either may be none.</summary>
    public event Action<RoadSpecialArea?, RoadSpecialArea?>? SpecialAreaChanged;

    public WheelParticleController? WheelParticle { get; init; }

    public DVK_WheelCollider WheelCollider => field ??= SceneObject.Require<DVK_WheelCollider>();

    /// <summary>The surface of the piece of road below, whatever lies on it.</summary>
    public RoadSetType RoadType { get; private set; } = RoadSetType.Dirt;

    public RoadSpecialArea? SpecialArea { get; private set; }

    protected override void PhysicsStep()
    {
        if (!EventManager.GameStarted || EventManager.IsGarageOpened)
            return;

        var position = Transform.Position;
        var above = position + Vector3.UnitY * RayHeight;
        int count = Physics.RaycastAll(above, -Vector3.UnitY, _hits, RayLength, ~Layers.VehicleMask, hitTriggers: true);
        RoadSpecialArea? area = null;
        foreach (var hit in _hits.AsSpan(0, count))
        {
            RoadType = hit.Collider.GetInParents<RoadSet>()?.GetRoadType(position.X) ?? RoadType;
            area = hit.Collider.Get<RoadSpecialArea>() ?? area;
        }

        if (area != SpecialArea)
            ChangeTo(area);
        if (WheelParticle is { IsOnSpecialArea: false })
            WheelParticle.CurrentRoadType = RoadType;
    }

    void ChangeTo(RoadSpecialArea? area)
    {
        var left = SpecialArea;
        SpecialArea = area;
        left?.RemoveEffect(this);
        area?.ApplyEffect(this);
        SpecialAreaChanged?.Invoke(left, area);
    }
}
