namespace Hairpin.Game;

/// <summary>A piece of the main road, on the root of its template.</summary>
public class RoadSet : Component, IRoadSet
{
    /// <summary>Metres after the start in which the previous piece's surface lasts.</summary>
    public const float BlendDistance = 9;

    const float CargoLead = 1.5f;
    const float HighlightLead = 3;

    [Inject] IHillDistanceParameters _hillDistance = null!;

    GenericParameter<float>? _watchedMax;

    public required Transform StartPoint { get; init; }
    public required Transform EndPoint { get; init; }
    public required Spline PrimarySpline { get; init; }

    /// <summary>Holds the renderers that wear the road's material.</summary>
    public SceneObject? Ground { get; init; }

    public RoadReward? RoadReward { get; init; }
    public Transform? PickupPoint { get; init; }
    public Transform? DropPoint { get; init; }
    public SceneObject? FeatureSign { get; init; }
    public SceneObject? FeatureHighlight { get; init; }
    public SceneObject? Vegetation { get; init; }
    public SceneObject? Props { get; init; }
    public EventDressing? JapanEvent { get; init; }
    public EventDressing? AmericanEvent { get; init; }
    public Action? FileReader { private get; init; }

    public RoadSetType CurrentType { get; private set; }
    public RoadSetType PreviousType { get; private set; }
    public bool IsMultipleType { get; private set; }

    public virtual Spline? OpponentSpline => null;
    public float Length => EndPoint.LocalPosition.X;
    public float RewardPos => RoadReward?.Transform.LocalPosition.X ?? -1;
    public RoadWidthController? WidthController => PrimarySpline.Get<RoadWidthController>();

    public float EventPos(RoadQuestType questType, bool isPickup) =>
        questType != RoadQuestType.None && (isPickup ? PickupPoint : DropPoint) is { } point ? point.LocalPosition.X - CargoLead : -1;

    public void ReadFiles() => FileReader?.Invoke();

    public void SetRoadType(RoadSetType current) => (CurrentType, IsMultipleType) = (current, false);

    public void SetRoadType(RoadSetType current, RoadSetType previous) =>
        (CurrentType, PreviousType, IsMultipleType) = (current, previous, true);

    public RoadSetType GetRoadType(float x) => IsMultipleType && x - StartPoint.Position.X < BlendDistance ? PreviousType : CurrentType;

    public void SetRoadMaterial(Material? material)
    {
        var isEvent = EventManager.WeekendEventLoaded;
        var isAmerica = EventManager.WeekendEventAmerica;
        Vegetation?.Active = !isEvent;
        Props?.Active = !isEvent;
        JapanEvent?.Props.Active = isEvent && !isAmerica;
        AmericanEvent?.Props.Active = isEvent && isAmerica;

        var worn = isEvent ? (isAmerica ? AmericanEvent : JapanEvent)?.Material : material;
        if (worn is null || Ground is null) return;
        foreach (var renderer in Ground.GetAllInChildren<MeshRenderer>()) renderer.Material = worn;
    }

    public void SetFeatureType(FeatureType type)
    {
        if (type == FeatureType.None) return;
        FeatureSign?.Active = true;
        if (FeatureHighlight is null) return;
        FeatureHighlight.Active = true;
        _watchedMax = _hillDistance.Max;
        _watchedMax.OnValueChanged += HideHighlightOnceReached;
        HideHighlightOnceReached(_watchedMax.Value);
    }

    protected override void Disabled() => _watchedMax?.OnValueChanged -= HideHighlightOnceReached;

    void HideHighlightOnceReached(float maxDistance)
    {
        if (FeatureHighlight!.Transform.Position.X >= maxDistance + HighlightLead) return;
        FeatureHighlight.Active = false;
        _watchedMax!.OnValueChanged -= HideHighlightOnceReached;
    }
}

/// <summary>What a piece wears during a weekend event, in place of its material, vegetation and props.</summary>
public sealed record EventDressing(Material Material, SceneObject Props);

/// <summary>A wide piece with a second lane, for the rival.</summary>
public sealed class RaceRoadSet(Spline opponentSpline) : RoadSet
{
    public override Spline OpponentSpline => opponentSpline;
    public Spline PlayerSpline => PrimarySpline;
    public RoadWidthController? PlayerWidthController => WidthController;
    public RoadWidthController? OpponentWidthController => opponentSpline.Get<RoadWidthController>();
}
