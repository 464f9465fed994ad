/*
 * Keeps two lists of pooled markers: one for the way up, one for the ticks of a race. Place takes
 * a marker from the pool into a list, and GiveBack takes it out and returns it. Markers of the way
 * up are refused while race mode is loaded; ticks are built in one go and not again until
 * ReleaseRaceTicks. ReleaseWhatLiesBehind trims both lists by the current distance.
 */
namespace Hairpin.Game;

// What lies on the road: signs, pick-ups, cargo and features on the way up, and a tick every so many metres in a race.
public sealed partial class TelemetryMapUI
{
    /// <summary>A marker lies where the car's middle is when its nose is at the thing.</summary>
    const float NoseMetres = DistanceReadout.NoseMetres;

    readonly List<TelemetryMarker> _idleMarkers = [];
    readonly List<TelemetryMarker> _raceTicks = [];
    /// <summary>
    /// Null until MaxValueChanged reads the mountain's unlocks; ForgetFeatures clears it, so that
    /// they are read afresh.
    /// </summary>
    List<FeatureUnlockData>? _unlockedFeatures;
    bool _hasRaceTicks;

    /// <summary>Lifts the markers of the way up above the road.</summary>
    public float TelemetryOffset { get; init; } = 50;

    /// <summary>In metres.</summary>
    public float RecycleDistanceBehind { get; init; } = 25;

    public float RaceMeterIndicatorIntervalMeters { get; init; } = 200;
    public float RaceMeterIndicatorYOffset { get; init; }

    public void OnMilestoneSpawned(Milestone milestone, float realDistance, double income) =>
        PlaceIdle<TelemetryMilestone>(realDistance)?.Initialize(milestone, income);

    public void OnRoadRewardSpawned(RoadReward roadReward, float realDistance, RewardType type) =>
        PlaceIdle<TelemetryRoadReward>(realDistance)?.Initialize(roadReward, type);

    public void OnRoadQuestSpawned(RoadQuestObject roadQuest, float realDistance) => PlaceIdle<TelemetryQuest>(realDistance);

    /// <summary>Shows the features whose piece of road has come up.</summary>
    public void MaxValueChanged()
    {
        if (EventManager.RaceModeLoaded || _climbed.MountainSO is not { } mountain) return;
        _unlockedFeatures ??= [.. mountain.ProgressMapPointsData.Unlocks.Select(unlock => new FeatureUnlockData { UnlockData = unlock })];
        foreach (var feature in _unlockedFeatures)
        {
            // A feature without road yet stays uncreated and is tried again on the next call. Once
            // placed it stays marked, even after its marker has gone back to the pool.
            if (!feature.IsCreated) feature.IsCreated = PlaceIdle<TelemetryFeature>(feature.UnlockData.UnlockPoint) is not null;
        }
    }

    T? PlaceIdle<T>(float realDistance) where T : TelemetryMarker
    {
        if (EventManager.RaceModeLoaded || Mountain?.GetSplineForDistance(realDistance) is null) return null;
        // The road is looked up at the thing itself, but the marker lies NoseMetres before it.
        return Place<T>(_idleMarkers, realDistance - NoseMetres, TelemetryOffset);
    }

    T? Place<T>(List<TelemetryMarker> markers, float distance, float lift) where T : TelemetryMarker
    {
        // Checked before the pool is asked, so that a failed placing leaves no marker taken.
        if (RoadPointAt(distance) is not { } point) return null;
        // The type's name is the pool's key, and GiveBack uses the marker's runtime type, so both
        // must be the same type.
        var marker = ProjectBuilder.GetObjectFromPool(typeof(T).Name, RewardContainer.SceneObject).Require<T>();
        marker.PlaceAt(point * GetDisplayPixelsPerMeter() + new Vector2(0, lift), distance, MarkerRoom, IsMirrored);
        markers.Add(marker);
        return marker;
    }

    void BuildRaceTicks()
    {
        // Without a finish the flag stays unset, and a later call can still build the ticks.
        if (_hasRaceTicks || FinishDistance is not { } finish) return;
        _hasRaceTicks = true;
        // At least one metre, since the loop below would not end with a step of zero.
        var interval = MathF.Max(RaceMeterIndicatorIntervalMeters, 1);
        // No tick at the start or the finish: from 100 to 700 with a step of 200 they stand at 300
        // and 500.
        for (var distance = StartDistance + interval; distance < finish; distance += interval)
            Place<TelemetryRaceMeterIndicator>(_raceTicks, distance, RaceMeterIndicatorYOffset);
    }

    void ReleaseWhatLiesBehind()
    {
        // At 100 metres with the default of 25, a marker at 74 goes and one at 75 stays.
        Release(_idleMarkers, _currentDistance - RecycleDistanceBehind);
        Release(_raceTicks, _currentDistance - RecycleDistanceBehind);
    }

    void ReleaseIdleMarkers() => Release(_idleMarkers, float.PositiveInfinity);

    void ReleaseRaceTicks()
    {
        Release(_raceTicks, float.PositiveInfinity);
        _hasRaceTicks = false;
    }

    void ForgetFeatures()
    {
        _unlockedFeatures = null;
        for (var i = _idleMarkers.Count - 1; i >= 0; i--)
        {
            if (_idleMarkers[i] is TelemetryFeature) GiveBack(_idleMarkers, i);
        }
    }

    static void Release(List<TelemetryMarker> markers, float below)
    {
        // Backwards, because GiveBack removes at the index and shifts the later markers down.
        for (var i = markers.Count - 1; i >= 0; i--)
        {
            if (markers[i].Distance < below) GiveBack(markers, i);
        }
    }

    static void GiveBack(List<TelemetryMarker> markers, int index)
    {
        var marker = markers[index];
        markers.RemoveAt(index);
        // A marker that no longer lives is only dropped from the list, not returned to the pool.
        if (marker.Lives()) ProjectBuilder.ReleaseObjectToPool(marker.GetType().Name, marker.SceneObject);
    }
}

/// <summary>A feature that opens on the mountain, and whether its marker has been put on the map.</summary>
sealed class FeatureUnlockData
{
    public required UnlockData UnlockData { get; init; }
    public bool IsCreated { get; set; }
}
