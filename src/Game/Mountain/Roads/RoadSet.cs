namespace Hairpin.Game;

/// <summary>A piece of the main road, on the root of its template.</summary>
public class RoadSet(RoadSetParts parts) : Component, IRoadSet
{
    /// <summary>Metres after the start in which the previous piece's surface lasts.</summary>
    public const float BlendDistance = 9;

    const float HighlightLead = 3;

    [Inject] IHillDistanceParameters _hillDistance = null!;
    [Inject] EnvironmentSettingsSO _environments = null!;

    GenericParameter<float>? _watchedMax;
    SceneObject? _highlight;

    public Transform StartPoint => parts.StartPoint;
    public Transform EndPoint => parts.EndPoint;
    public Spline PrimarySpline => parts.Spline;
    public RoadReward? RoadReward => parts.RoadReward;

    public RoadSetType CurrentType { get; private set; }
    public RoadSetType PreviousType { get; private set; }
    public bool IsMultipleType { get; private set; }

    public virtual Spline? OpponentSpline => null;
    public float Length => EndPoint.LocalPosition.X;
    public float FinishPos => parts.FinishLine?.LocalPosition.X ?? Length;
    public float RewardPos => RoadReward?.Transform.LocalPosition.X ?? -1;
    public RoadWidthController? WidthController => PrimarySpline.Get<RoadWidthController>();

    public float EventPos(RoadQuestType questType, bool isPickup) =>
        parts.QuestPoint?.GetTriggerPoint(questType, isPickup) is >= 0 and var x ? x - StartPoint.Position.X : -1;

    public void Prepare(EnvironmentSettings scenery) => parts.Prepare?.Invoke(scenery);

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
        var theme = $"{_environments.GetCurrentEnvironmentType()}";
        parts.Environment?.ApplyTheme(parts.Environment.HasTheme(theme) ? theme : "");

        if (material is null || parts.Ground is null) return;
        foreach (var renderer in parts.Ground.GetAllInChildren<MeshRenderer>()) renderer.Material = material;
    }

    public void SetFeatureType(FeatureType type)
    {
        if (type == FeatureType.None) return;
        parts.FeatureSign?.Invoke(type);
        _highlight = parts.FeatureHighlight?.Invoke(type);
        if (_highlight is null) return;
        _watchedMax = _hillDistance.Max;
        _watchedMax.OnValueChanged += HideHighlightOnceReached;
        HideHighlightOnceReached(_watchedMax.Value);
    }

    protected override void Disabled() => _watchedMax?.OnValueChanged -= HideHighlightOnceReached;

    void HideHighlightOnceReached(float maxDistance)
    {
        if (_highlight!.Transform.Position.X >= maxDistance + HighlightLead) return;
        _highlight.Active = false;
        _watchedMax!.OnValueChanged -= HideHighlightOnceReached;
    }
}
