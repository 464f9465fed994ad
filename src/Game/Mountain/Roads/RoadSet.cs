namespace Hairpin.Game;

/// <summary>A piece of the main road, on the root of its template.</summary>
public class RoadSet(RoadSetParts parts) : Component, IRoadSet
{
    /// <summary>Metres after the start in which the previous piece's surface lasts.</summary>
    public const float BlendDistance = 9;

    const float CargoLead = 1.5f;
    const float HighlightLead = 3;

    [Inject] IHillDistanceParameters _hillDistance = null!;

    GenericParameter<float>? _watchedMax;

    public Transform StartPoint => parts.StartPoint;
    public Transform EndPoint => parts.EndPoint;
    public Spline PrimarySpline => parts.Spline;
    public RoadReward? RoadReward => parts.RoadReward;

    public RoadSetType CurrentType { get; private set; }
    public RoadSetType PreviousType { get; private set; }
    public bool IsMultipleType { get; private set; }

    public virtual Spline? OpponentSpline => null;
    public float Length => EndPoint.LocalPosition.X;
    public float RewardPos => RoadReward?.Transform.LocalPosition.X ?? -1;
    public RoadWidthController? WidthController => PrimarySpline.Get<RoadWidthController>();

    public float EventPos(RoadQuestType questType, bool isPickup) =>
        questType != RoadQuestType.None && (isPickup ? parts.PickupPoint : parts.DropPoint) is { } point
            ? point.LocalPosition.X - CargoLead
            : -1;

    public void Prepare(Scenery scenery) => parts.Prepare?.Invoke(scenery);

    public void SetRoadType(RoadSetType current)
    {
        CurrentType = current;
        IsMultipleType = false;
    }

    public void SetRoadType(RoadSetType current, RoadSetType previous)
    {
        CurrentType = current;
        PreviousType = previous;
        IsMultipleType = true;
    }

    public RoadSetType GetRoadType(float x) => IsMultipleType && x - StartPoint.Position.X < BlendDistance ? PreviousType : CurrentType;

    public void SetRoadMaterial(Material? material)
    {
        var isEvent = EventManager.WeekendEventLoaded;
        var isAmerica = EventManager.WeekendEventAmerica;
        var eventDressing = isAmerica ? parts.AmericanEvent : parts.JapanEvent;
        parts.Vegetation?.Active = !isEvent;
        parts.Props?.Active = !isEvent;
        parts.JapanEvent?.Props.Active = isEvent && !isAmerica;
        parts.AmericanEvent?.Props.Active = isEvent && isAmerica;

        var worn = isEvent ? eventDressing?.Material : material;
        if (worn is null || parts.Ground is null) return;
        foreach (var renderer in parts.Ground.GetAllInChildren<MeshRenderer>()) renderer.Material = worn;
    }

    public void SetFeatureType(FeatureType type)
    {
        if (type == FeatureType.None) return;
        parts.FeatureSign?.Active = true;
        if (parts.FeatureHighlight is null) return;
        parts.FeatureHighlight.Active = true;
        _watchedMax = _hillDistance.Max;
        _watchedMax.OnValueChanged += HideHighlightOnceReached;
        HideHighlightOnceReached(_watchedMax.Value);
    }

    protected override void Disabled() => _watchedMax?.OnValueChanged -= HideHighlightOnceReached;

    void HideHighlightOnceReached(float maxDistance)
    {
        if (parts.FeatureHighlight!.Transform.Position.X >= maxDistance + HighlightLead) return;
        parts.FeatureHighlight.Active = false;
        _watchedMax!.OnValueChanged -= HideHighlightOnceReached;
    }
}
