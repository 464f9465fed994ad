using System.Diagnostics.CodeAnalysis;

namespace Hairpin.Game;

// Where things are. Distances are metres from the mountain's foot. Nothing here throws or allocates: what isn't there is 0 or null.
public sealed partial class MountainManager
{
    /// <summary>A follower is kept this far from a spline's ends.</summary>
    const float FollowerInset = 0.1f;

    /// <summary>A distance on the joint of two hills belongs to the upper one, whatever the rounding.</summary>
    const float JointTolerance = 0.001f;

    public float CurrentDistance => _hillDistance.Current.Value;
    public int RoadSetCount => _roadSetInfos.Count;
    public int LastMountainSegmentSoIndex => InfoAt(RoadSetCount - 1)?.SegmentIndex ?? 0;

    public float GetTotalTrackLength() => InfoAt(RoadSetCount - 1)?.CumulativeEnd ?? 0;

    public float GetCumulativeStartForIndex(int index) => InfoAt(index)?.CumulativeStart ?? 0;

    /// <summary>The piece that holds a distance: the last one beyond the mountain's end, -1 before its start.</summary>
    public int FindRoadSetInfoIndexForDistance(float distance)
    {
        var (atOrBefore, beyond) = (-1, RoadSetCount);
        while (beyond - atOrBefore > 1)
        {
            var middle = (atOrBefore + beyond) / 2;
            if (distance < _roadSetInfos[middle].CumulativeStart) beyond = middle;
            else atOrBefore = middle;
        }
        return atOrBefore;
    }

    /// <summary>Metres from the start of the piece that holds the distance.</summary>
    public float CumulativeToLocalDistance(float distance) => InfoAt(FindRoadSetInfoIndexForDistance(distance)) is { } info
        ? MathF.Min(distance, info.CumulativeEnd) - info.CumulativeStart
        : 0;

    public MountainSegmentSO? GetCurrentSegment() =>
        InfoAt(CurrentRoadSetIndex) is { } info ? MountainSO!.MountainSegments[info.SegmentIndex] : null;

    public int GetMountainSegmentSoIndexAtDistance(float distance) =>
        InfoAt(Math.Max(FindRoadSetInfoIndexForDistance(distance + JointTolerance), 0))?.SegmentIndex ?? 0;

    /// <summary>Metres from the start of the hill that the player's car is on, even for a distance on another hill.</summary>
    public float GetSegmentRelativeDistance(float distance) =>
        InfoAt(CurrentRoadSetIndex) is { } info ? distance - GetSegmentCumulativeStart(info.SegmentIndex) : 0;

    public float GetSegmentCumulativeStart(int hill)
    {
        foreach (var info in _roadSetInfos)
        {
            if (info.SegmentIndex == hill) return info.CumulativeStart;
        }
        return 0;
    }

    public float GetSegmentCumulativeEnd(int hill) => TryGetLastRoadSetInfoForSegment(hill, out var info, out _) ? info.CumulativeEnd : 0;

    public bool TryGetLastRoadSetInfoForSegment(int hill, [NotNullWhen(true)] out RoadSetInfo? info, out int index)
    {
        index = RoadSetCount - 1;
        while (index >= 0 && _roadSetInfos[index].SegmentIndex != hill) index--;
        info = InfoAt(index);
        return info is not null;
    }

    public bool IsRoadSetSpawnedAtIndex(int index) => SpawnedAt(index) is not null;

    /// <summary>Only a spawned piece has a spline.</summary>
    public Spline? GetSplineForIndex(int index) => SpawnedAt(index)?.PrimarySpline;

    public Spline? GetOpponentSplineForIndex(int index) => SpawnedAt(index)?.OpponentSpline;
    public Spline? GetCurrentSpline() => GetSplineForIndex(CurrentRoadSetIndex);
    public Spline? GetSplineForDistance(float distance) => GetSplineForIndex(FindRoadSetInfoIndexForDistance(distance));
    public Spline? GetOpponentSplineForDistance(float distance) => GetOpponentSplineForIndex(FindRoadSetInfoIndexForDistance(distance));

    /// <summary>Whether there is road under a car at this distance, and behind it as far as the player can see.</summary>
    public bool StandsAround(float distance) =>
        GetSplineForDistance(distance) is not null && GetSplineForDistance(MathF.Max(0, distance - DespawnBuffer / 2)) is not null;

    /// <summary>The piece that a spline lies on, or -1.</summary>
    public int GetIndexForSpline(Spline? spline)
    {
        foreach (var spawned in _spawnedRoadSets)
        {
            if (RoadSetContext.IsSplineOnRoadSet(spline, spawned.RoadSetComponent)) return spawned.InfoIndex;
        }
        return -1;
    }

    public Spline? GetAdjacentSpline(Spline? spline, int offset) =>
        GetIndexForSpline(spline) is >= 0 and var index ? GetSplineForIndex(index + offset) : null;

    /// <summary>
    /// How far along its piece's spline a distance lies, by its share of the piece. Where the slope is uneven that is a metre or so
    /// off in x; <see cref="Spline.ParameterAtX"/> is exact.
    /// </summary>
    public float CumulativeToSplineArcLength(float distance)
    {
        var index = FindRoadSetInfoIndexForDistance(distance);
        if (GetSplineForIndex(index) is { } spline) return CumulativeToTelemetryArcLength(index, distance, spline);
        return distance < GetTotalTrackLength() ? CumulativeToLocalDistance(distance) : 0;
    }

    /// <summary>The same along any spline of one piece.</summary>
    public float CumulativeToTelemetryArcLength(int index, float distance, Spline spline) =>
        Maths.InverseLerp(_roadSetInfos[index].CumulativeStart, _roadSetInfos[index].CumulativeEnd, distance) * spline.Length;

    /// <summary>Puts a follower on the player's lane, some metres ahead of a distance. False where no road is spawned.</summary>
    public bool SetupSplineControllerAtDistance(SplineFollower follower, float distance, float forwardOffset) =>
        Place(follower, GetSplineForDistance(distance + forwardOffset) ?? GetSplineForDistance(distance), distance + forwardOffset);

    public bool SetupOpponentSplineControllerAtDistance(SplineFollower follower, float distance, float forwardOffset)
    {
        if (!RoadSetContext.UseRaceRoadSet) return SetupSplineControllerAtDistance(follower, distance, forwardOffset);
        var ahead = distance + forwardOffset;
        return Place(follower, GetOpponentSplineForDistance(ahead) ?? GetOpponentSplineForDistance(distance), ahead);
    }

    /// <summary>The spline of a piece's template, which is there before the piece is spawned. It begins where the piece does.</summary>
    public Spline? GetSplineForTelemetryAtIndex(int index) => InfoAt(index)?.PrefabRoadSet.PrimarySpline;

    /// <summary>World x and height of the road, also where it isn't spawned.</summary>
    public bool TryGetTelemetryWorldPointAtDistance(float distance, out Vector2 point)
    {
        point = default;
        var index = FindRoadSetInfoIndexForDistance(distance);
        if (GetSplineForTelemetryAtIndex(index) is not { } spline) return false;
        var place = _roadSetInfos[index].WorldPosition
            + spline.PositionAtDistance(CumulativeToTelemetryArcLength(index, distance, spline));
        point = new(place.X, place.Y);
        return true;
    }

    /// <summary>The profile of the spawned road, at every multiple of an interval.</summary>
    public void SampleSplinePoints(float start, float end, float interval, List<Vector2> points) =>
        Sample(start, end, interval, points, onlySpawned: true);

    /// <summary>The profile of the whole mountain, at every multiple of an interval.</summary>
    public void SampleTelemetrySplinePoints(float start, float end, float interval, List<Vector2> points) =>
        Sample(start, end, interval, points, onlySpawned: false);

    RoadSetInfo? InfoAt(int index) => index >= 0 && index < RoadSetCount ? _roadSetInfos[index] : null;

    IRoadSet? SpawnedAt(int index)
    {
        foreach (var spawned in _spawnedRoadSets)
        {
            if (spawned.InfoIndex == index) return spawned.RoadSetComponent;
        }
        return null;
    }

    bool Place(SplineFollower follower, Spline? spline, float distance)
    {
        if (spline is null) return false;
        follower.Spline = spline;
        follower.Distance = Maths.Clamp(CumulativeToSplineArcLength(distance), FollowerInset, spline.Length - FollowerInset);
        follower.Refresh();
        return true;
    }

    void Sample(float start, float end, float interval, List<Vector2> points, bool onlySpawned)
    {
        points.Clear();
        if (interval <= 0) return;
        for (var step = (int)MathF.Ceiling(start / interval); step * interval <= end; step++)
        {
            if (onlySpawned && GetSplineForDistance(step * interval) is null) continue;
            if (TryGetTelemetryWorldPointAtDistance(step * interval, out var point)) points.Add(point);
        }
    }
}
