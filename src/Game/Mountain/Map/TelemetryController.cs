namespace Hairpin.Game;

/// <summary>The road round the car, seen from the side. The one object is filled again and again: copy what you want to keep.</summary>
public sealed class TelemetryMapPayload
{
    /// <summary>World x and height.</summary>
    public List<Vector2> SampledWorldPoints { get; } = new(32);

    public float CurrentDistance { get; set; }
}

/// <summary>Tells a map on the screen the profile of the road every few metres, and the car's place on it in every frame.</summary>
public sealed class TelemetryController : Component
{
    const float SamplingInterval = 10;
    const float UpdateDistanceThreshold = 5;
    const float ViewBehind = 30;
    const float ViewAhead = 150;

    /// <summary>Road beyond both ends of the view, so that a curve through the points is right up to its edges.</summary>
    const float TangentBuffer = 20;

    /// <summary>Without a car, the map shows the road's point this far ahead.</summary>
    const float CarlessLead = 1.5f;

    readonly TelemetryMapPayload _payload = new();
    (float Distance, bool IsRace)? _published;

    /// <summary>Metres to both sides; as far as the race's map reaches from any place of the car on it.</summary>
    public float ViewInARace { get; init; } = 120;

    protected override void Listen(Wires wires)
    {
        wires.On(ref EventManager.TelemetryMapBecameActive, Refresh);
        wires.On(ref EventManager.RaceFinishStopCameraFollow, Refresh);
    }

    protected override void LateFrame()
    {
        if (!EventManager.IsGarageOpened) Publish();
    }

    void Refresh()
    {
        _published = null;
        Publish();
    }

    void Publish()
    {
        if (!EventManager.TelemetryMapInstantiated || EventManager.MountainManager is not { CurrentDistance: >= 0 } mountain) return;
        PublishCarPlace(mountain.CurrentDistance);
        PublishProfile(mountain);
    }

    static void PublishCarPlace(float distance)
    {
        var place = DVK_GameInputProvider.CurrentCarController?.Rigid.Position ?? RoadPoint.At(UpToFinish(distance) + CarlessLead)?.Position;
        if (place is { } car) EventManager.TelemetryPosUpdated?.Invoke(new(UpToFinish(car.X), car.Y));
    }

    void PublishProfile(MountainManager mountain)
    {
        var distance = mountain.CurrentDistance;
        var isRace = EventManager.RaceModeLoaded;
        if (_published is { } last && last.IsRace == isRace && MathF.Abs(distance - last.Distance) < UpdateDistanceThreshold) return;

        _payload.CurrentDistance = distance;
        var (start, end) = WindowAt(distance, isRace);
        mountain.SampleSplinePoints(start, end, SamplingInterval, _payload.SampledWorldPoints);

        // Of a road that is still being laid there is nothing to see yet.
        if (_payload.SampledWorldPoints.Count < 2) return;
        _published = (distance, isRace);
        EventManager.TelemetryMapUpdated?.Invoke(_payload);
    }

    /// <summary>A race shows as much behind as ahead, and keeps its full length on the starting line.</summary>
    (float Start, float End) WindowAt(float distance, bool isRace)
    {
        var start = MathF.Max(0, distance - (isRace ? ViewInARace : ViewBehind) - TangentBuffer);
        return (start, isRace ? UpToFinish(start + 2 * (ViewInARace + TangentBuffer)) : distance + ViewAhead + TangentBuffer);
    }

    static float UpToFinish(float distance) =>
        EventManager.RaceModeLoaded ? RaceTelemetryDistance.ClampTrackDistanceToFinish(distance) : distance;
}
