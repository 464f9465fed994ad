namespace Hairpin.Game;

/// <summary>
/// The road round the car, seen from the side, with what lies on it. On the way up a mountain the road scrolls under the car. In a race
/// the car drives into the picture, pulls the road along from the middle on, and drives out to the finish once that has come into view.
/// </summary>
/// <remarks>The road ahead lies towards +x of the mask, in whose space all x values are measured from its pivot.</remarks>
public sealed partial class TelemetryMapUI : Component
{
    const float SmallestScale = 0.01f;
    const float LowerRoad = -90;

    [Inject] IHillDistanceParameters _hillDistance = null!;
    [Inject] ClimbedMountain _climbed = null!;

    GenericParameter<float> _max = null!;
    Vector2 _carRest;
    Vector2? _contentOffset;
    TelemetryMapPayload? _lastTelemetryPayload;
    float _currentDistance;
    bool _wasRace;

    public required Polyline SplineRenderer { get; init; }

    /// <summary>The same road once more, a little lower.</summary>
    public required Polyline SplineRenderer2 { get; init; }

    /// <summary>Holds the road. Its anchor is the pivot of the mask.</summary>
    public required RectTransform Content { get; init; }

    /// <summary>Holds the markers, and lies as <see cref="Content"/> does.</summary>
    public required RectTransform RewardContainer { get; init; }

    /// <summary>The visible part. The three icons lie in it, anchored to its pivot.</summary>
    public required RectTransform MaskRect { get; init; }

    /// <summary>Lies in <see cref="MaskRect"/>, and so far from its edges that they cut no marker.</summary>
    public required RectTransform MarkerRoom { get; init; }

    public required RectTransform CarIcon { get; init; }
    public required RectTransform OpponentIcon { get; init; }
    public required RectTransform FinishLineIcon { get; init; }

    /// <summary>Canvas units for a metre of the way and of height.</summary>
    public Vector2 PixelsPerMeter { get; init; } = new(6, 10);

    /// <summary>Above 1, the map shows more of the road.</summary>
    public float MapViewScaleMultiplier { get; init; } = 1;

    /// <summary>The road runs to the left, for a camera that looks from its other side.</summary>
    public bool IsMirrored { get; init; }

    static MountainManager? Mountain => EventManager.MountainManager;

    /// <summary>How large the map is drawn: canvas units for a metre of the way and of height.</summary>
    public Vector2 GetDisplayPixelsPerMeter() => PixelsPerMeter / MathF.Max(MapViewScaleMultiplier, SmallestScale);

    /// <summary>Where a point of the road appears in the mask.</summary>
    public Vector2 WorldToMapPosition(Vector2 world) => (_contentOffset ?? Vector2.Zero) + world * GetDisplayPixelsPerMeter();

    public void OnTelemetryMapUpdated(TelemetryMapPayload payload)
    {
        if (payload.SampledWorldPoints.Count < 2) return;
        _lastTelemetryPayload = payload;
        _currentDistance = payload.CurrentDistance;
        SplineRenderer.Points.Clear();
        SplineRenderer2.Points.Clear();
        foreach (var point in payload.SampledWorldPoints)
        {
            var place = point * GetDisplayPixelsPerMeter();
            SplineRenderer.Points.Add(place);
            SplineRenderer2.Points.Add(place + new Vector2(0, LowerRoad));
        }
    }

    /// <param name="carWorldPos">Where the car is. The map puts it on the road, as long as there is one.</param>
    public void OnTelemetryPosUpdated(Vector2 carWorldPos)
    {
        var distance = _hillDistance.Current.Value;
        var isRace = EventManager.RaceModeLoaded;
        var road = RoadPointAt(isRace ? RaceTelemetryDistance.ClampTrackDistanceToFinish(distance) : distance);
        var player = (road ?? carWorldPos) * GetDisplayPixelsPerMeter();
        if (isRace) ScrollInRace(player);
        else ScrollTo(_carRest - player);
        Show(OpponentIcon, OpponentPlace);
        ShowProgress();
    }

    /// <summary>Draws the road that it was last told of once more, round the car as it stands now.</summary>
    public void RefreshMapDisplayFromCachedPayload()
    {
        if (_lastTelemetryPayload is null || DVK_GameInputProvider.CurrentCarController is not { } car) return;
        OnTelemetryMapUpdated(_lastTelemetryPayload);
        OnTelemetryPosUpdated(new(car.Rigid.Position.X, car.Rigid.Position.Y));
    }

    /// <summary>Nothing that lay on the last mountain is there any longer.</summary>
    public void OnMountainSwitchEnded()
    {
        ReleaseRaceTicks();
        ForgetFeatures();
    }

    protected override void Created()
    {
        _carRest = CarIcon.AnchoredPosition;
        MaskRect.Transform.LocalScale = new(IsMirrored ? -1 : 1, 1, 1);
    }

    protected override void Listen(Wires wires)
    {
        wires.On(ref EventManager.TelemetryMapUpdated, OnTelemetryMapUpdated);
        wires.On(ref EventManager.TelemetryPosUpdated, OnTelemetryPosUpdated);
        wires.On(ref EventManager.OnMilestoneSpawned, OnMilestoneSpawned);
        wires.On(ref EventManager.OnRoadRewardSpawned, OnRoadRewardSpawned);
        wires.On(ref EventManager.OnRoadQuestSpawned, OnRoadQuestSpawned);
        wires.On(ref EventManager.MountainSwitchEnded, OnMountainSwitchEnded);
    }

    protected override void Enabled()
    {
        _max = _hillDistance.Max;
        _max.OnValueUpdated += MaxValueChanged;
        ForgetFeatures();
        Show(OpponentIcon, null);
        Show(FinishLineIcon, null);
        TelemetryMapLifecycle.RegisterActive();
    }

    protected override void Disabled()
    {
        _max.OnValueUpdated -= MaxValueChanged;
        ReleaseRaceTicks();
        ResetRaceFollow();
        TelemetryMapLifecycle.RegisterInactive();
    }

    protected override void Frame()
    {
        ReleaseWhatLiesBehind();
        var isRace = EventManager.RaceModeLoaded;
        if (isRace != _wasRace)
        {
            ReleaseIdleMarkers();
            ReleaseRaceTicks();
            ResetRaceFollow();
        }
        _wasRace = isRace;
        if (isRace) BuildRaceTicks();
    }

    static Vector2? RoadPointAt(float distance) =>
        distance >= 0 && Mountain?.TryGetTelemetryWorldPointAtDistance(distance, out var point) == true ? point : null;

    static void Show(RectTransform icon, Vector2? place)
    {
        icon.SceneObject.Active = place is not null;
        if (place is { } shown) icon.AnchoredPosition = shown;
    }

    void ScrollTo(Vector2 offset)
    {
        _contentOffset = Content.AnchoredPosition = RewardContainer.AnchoredPosition = offset;
        Show(FinishLineIcon, Finish?.Place);
    }
}
