namespace Hairpin.Game;

// A race on the map: its two cars, its finish, and which of car and road moves.
public sealed partial class TelemetryMapUI
{
    float? _startOffset;
    float? _finishOffset;
    bool _isFollowing;
    int _shownPercent = -1;

    public required Text RaceProgressPercentText { get; init; }

    /// <summary>Where a race starts that has no line.</summary>
    public float RaceStartDistanceMeters { get; init; } = RaceBuilder.RaceStartDistanceMeters;

    public float RaceStartEdgeInset { get; init; } = 20;
    public float RaceFinishEdgeInset { get; init; } = 20;
    public float RaceXFollowActivationTolerance { get; init; } = 4;

    float StartDistance => RaceTelemetryDistance.GetStartDistanceMeters(RaceStartDistanceMeters);

    /// <summary>Null outside a race, and for a road without a finish.</summary>
    float? FinishDistance =>
        EventManager.RaceModeLoaded && RaceTelemetryDistance.TryGetFinishDistanceMeters(out var finish) && finish > StartDistance
            ? finish
            : null;

    /// <summary>On the road at the finish's distance; without a road there, at its line.</summary>
    (Vector2 Place, FinishScreenXSource Source)? Finish
    {
        get
        {
            if (FinishDistance is not { } finish || !RaceTelemetryDistance.FinishLine!.TryGetFinishWorldPosition(out var line)) return null;
            return RoadPointAt(finish) is { } road
                ? (WorldToMapPosition(road), FinishScreenXSource.Spline)
                : (WorldToMapPosition(line), FinishScreenXSource.World);
        }
    }

    Vector2? OpponentPlace
    {
        get
        {
            if (!EventManager.RaceModeLoaded || RaceOpponentCoordinator.Current?.OpponentVehicle is not { } rival) return null;
            var place = rival.Transform.Position;
            var distance = RaceTelemetryDistance.ClampTrackDistanceToFinish(place.X);
            return WorldToMapPosition(RoadPointAt(distance) ?? new(distance, place.Y));
        }
    }

    /// <summary>Where the car stands as a race begins.</summary>
    float StartEdge => MaskRect.Rect.Min.X + RaceStartEdgeInset + CarIcon.Size.X * CarIcon.Pivot.X;

    /// <summary>Metres from the starting line.</summary>
    public float GetRaceRelativeDistance() =>
        RaceTelemetryDistance.ToRaceRelative(_hillDistance.Current.Value, RaceStartDistanceMeters);

    /// <summary>The car has come to the place from which on it pulls the road along, whichever side it comes from.</summary>
    public bool HasReachedRaceXFollowAnchor(float carX, float anchorX, float startEdgeX)
    {
        var missing = anchorX > startEdgeX ? anchorX - carX : carX - anchorX;
        return missing <= MathF.Max(RaceXFollowActivationTolerance, 0);
    }

    /// <summary>Metres from the starting line at which the car comes to its place in the middle of the map.</summary>
    public float GetRaceCenterScrollDistanceThreshold() => MathF.Max(0, (_carRest.X - StartEdge) / GetDisplayPixelsPerMeter().X);

    /// <summary>The car is so far up the road that the map reaches from edge to edge round it.</summary>
    public bool CanCenterPlayerOnRaceMap() => GetRaceRelativeDistance() >= GetRaceCenterScrollDistanceThreshold();

    /// <summary>Where the finish is on the map: at its icon, or as long as that isn't shown, where the icon will be.</summary>
    public bool TryGetFinishLineScreenX(out float finishX, out FinishScreenXSource source)
    {
        (finishX, source) = FinishLineIcon.SceneObject.Active
            ? (FinishLineIcon.AnchoredPosition.X, FinishScreenXSource.IconAnchoredPosition)
            : _contentOffset is not null && Finish is var (place, from) ? (place.X, from) : default;
        return source != FinishScreenXSource.None;
    }

    /// <summary>The whole finish has come into the window, and the road has gone far enough.</summary>
    public bool ShouldStopFollowAtFinishEdge() => ProbeFinish() is { HasFinishScreenX: true, OverlapsVisibleBand: true };

    /// <summary>The same for a finish at any place of the map.</summary>
    public bool IsFinishLineVisibleOnMap(float finishX) => ProbeFinishAt(finishX, FinishScreenXSource.None).OverlapsVisibleBand;

    /// <summary>Where the finish is on the map, and what that means for the road.</summary>
    public FinishStopProbe ProbeFinish()
    {
        TryGetFinishLineScreenX(out var finishX, out var source);
        return ProbeFinishAt(finishX, source);
    }

    /// <summary>The road stops when the far edge of the finish is no further than this.</summary>
    public float GetFinishStopEdgeScreenX() => MaskRect.Rect.Max.X - RaceFinishEdgeInset;

    /// <summary>Where the finish itself then is.</summary>
    public float GetVisualFinishEdgeAnchorX() => GetFinishStopEdgeScreenX() - FinishLineIcon.Size.X * (1 - FinishLineIcon.Pivot.X);

    public (float Near, float Far) GetFinishIconHorizontalBounds(float finishX) =>
        (finishX - FinishLineIcon.Size.X * FinishLineIcon.Pivot.X, finishX + FinishLineIcon.Size.X * (1 - FinishLineIcon.Pivot.X));

    /// <summary>The part of the way that the window shows.</summary>
    public (float Near, float Far) GetFinishVisibleBand() => (MaskRect.Rect.Min.X, MaskRect.Rect.Max.X);

    public static bool HorizontalRangesOverlap(float aMin, float aMax, float bMin, float bMax) => aMin <= bMax && aMax >= bMin;

    FinishStopProbe ProbeFinishAt(float finishX, FinishScreenXSource source)
    {
        var (icon, window) = (GetFinishIconHorizontalBounds(finishX), GetFinishVisibleBand());
        return new(
            source, finishX, icon.Near, icon.Far, GetFinishStopEdgeScreenX(),
            HorizontalRangesOverlap(icon.Near, icon.Far, window.Near, window.Far), _isFollowing, _finishOffset is not null);
    }

    /// <summary>At first the car moves, then the road, then the car again.</summary>
    void ScrollInRace(Vector2 player)
    {
        var turn = _startOffset is null ? "InitNoFollowOffset" : null;
        _startOffset ??= StartEdge - player.X;
        if (!_isFollowing && HasReachedRaceXFollowAnchor(_startOffset.Value + player.X, _carRest.X, StartEdge))
            (_isFollowing, turn) = (true, "ActivateFollow");

        var roadMoves = _isFollowing && _finishOffset is null;
        var offset = roadMoves ? _carRest.X - player.X : _finishOffset ?? _startOffset.Value;
        CarIcon.AnchoredPosition = new(offset + player.X, _carRest.Y);
        ScrollTo(new(offset, _carRest.Y - player.Y));
        if (_finishOffset is null)
        {
            TraceFinish(ProbeFinish());
            if (roadMoves && ShouldStopFollowAtFinishEdge()) (_finishOffset, turn) = (offset, "FinishLockTrigger");
        }
        TraceScroll(turn, player.X, roadMoves);
    }

    /// <summary>The car stands where it always stands, and the next race begins at its start.</summary>
    void ResetRaceFollow()
    {
        (_startOffset, _finishOffset, _isFollowing, _lastScroll) = (null, null, false, null);
        CarIcon.AnchoredPosition = _carRest;
    }

    void ShowProgress()
    {
        RaceProgressPercentText.SceneObject.Active = FinishDistance is not null;
        if (FinishDistance is not { } finish) return;
        var percent = (int)MathF.Round(100 * Maths.Clamp01(GetRaceRelativeDistance() / (finish - StartDistance)));
        if (percent != _shownPercent) RaceProgressPercentText.Value = Localization.Percent(percent);
        _shownPercent = percent;
    }
}

/// <summary>What the place of a finish on a <see cref="TelemetryMapUI"/> is taken from.</summary>
public enum FinishScreenXSource { None, IconAnchoredPosition, Spline, World }

/// <summary>The finish on a <see cref="TelemetryMapUI"/>, as x values of its mask.</summary>
public readonly record struct FinishStopProbe(
    FinishScreenXSource Source, float FinishAnchorX, float TrailingX, float LeadingX, float StopBoundaryX, bool OverlapsMask,
    bool FollowActive, bool FinishLocked)
{
    public bool HasFinishScreenX => Source != FinishScreenXSource.None;

    /// <summary>Its far edge lies before the boundary.</summary>
    public bool CrossedStopBoundary => LeadingX <= StopBoundaryX;

    public bool OverlapsVisibleBand => OverlapsMask && CrossedStopBoundary;
}
