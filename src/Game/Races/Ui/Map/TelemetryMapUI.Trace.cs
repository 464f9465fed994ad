namespace Hairpin.Game;

// What the trace log hears of a race on the map: how the scrolling goes on, each jump, and how near the finish is.
public sealed partial class TelemetryMapUI
{
    int _raceScrolls;
    (float Car, float Road, float Player)? _lastScroll;
    float _lastProbeX = float.NaN;
    double _lastProbeTime;

    /// <summary>What car or road may move in one frame beyond what was driven, in canvas units.</summary>
    public float RaceXFollowDebugJumpThreshold { get; init; } = 2;

    /// <summary>Seconds between two lines about a finish that stays in its place.</summary>
    public float RaceFinishStopDebugInterval { get; init; } = 0.5f;

    /// <param name="turn">What has changed in the way the map scrolls; without that only a jump is worth a line.</param>
    /// <param name="roadMoves">What was driven has moved the road, not the car.</param>
    void TraceScroll(string? turn, float player, bool roadMoves)
    {
        var (car, road) = (CarIcon.AnchoredPosition.X, Content.AnchoredPosition.X);
        var last = _lastScroll ?? (car, road, player);
        _lastScroll = (car, road, player);
        _raceScrolls++;

        var driven = player - last.Player;
        var carJump = car - last.Car - (roadMoves ? 0 : driven);
        var roadJump = road - last.Road + (roadMoves ? driven : 0);
        var isJump = MathF.Max(MathF.Abs(carJump), MathF.Abs(roadJump)) > MathF.Max(RaceXFollowDebugJumpThreshold, 0.01f);
        if (turn is null && !isJump) return;
        TraceLog.Write("TelemetryMapUI.RaceXFollow", $"#{_raceScrolls} {turn ?? "ApplyScroll"}{(isJump ? " **JUMP**" : "")}\n"
            + $"following={_isFollowing} finishLocked={_finishOffset is not null} player={player:F1} driven={driven:F1}\n"
            + $"car={car:F1} jump={carJump:F1} anchor={_carRest.X:F1} tolerance={RaceXFollowActivationTolerance:F1}\n"
            + $"road={road:F1} jump={roadJump:F1}");
    }

    void TraceFinish(FinishStopProbe probe)
    {
        var isStill = MathF.Abs(probe.FinishAnchorX - _lastProbeX) <= 1;
        if (!probe.HasFinishScreenX || (isStill && Time.Unscaled - _lastProbeTime < RaceFinishStopDebugInterval)) return;
        (_lastProbeX, _lastProbeTime) = (probe.FinishAnchorX, Time.Unscaled);
        TraceLog.Write("TelemetryMapUI.RaceFinishStop", $"probe shouldStop={probe.FollowActive && probe.OverlapsVisibleBand}\n{probe}");
    }
}
