using static System.FormattableString;

namespace Hairpin.Game;

/// <summary>What became of the attempt to put the car down before one point of the progress map.</summary>
public enum MilestoneTeleportOutcome { Teleported, SkipTryNextMilestone }

// For developers: puts the car down a little before the end of its hill, or before the next point that unlocks a feature. It has to
// drive the rest, so that all comes about as it does in play. Distances are metres from the mountain's foot.
public sealed partial class MountainManager
{
    /// <summary>How far into a hill's last piece the car is put first, which brings the finish line into the world.</summary>
    const float CompleteHillPreloadInset = 5;

    /// <summary>A finish line further than this from the hill's end belongs to another hill.</summary>
    const float CompleteHillFinishResolveMaxDelta = 150;

    /// <summary>From the car to the end of the hill that it will complete.</summary>
    const float CompleteHillPrefabAlignOffsetBack = 56;

    /// <summary>A car that stands this far before that place, or anywhere after, counts as being on its way to the next hill.</summary>
    const float CheatAlignedTailExtraBackMeters = 220;

    /// <summary>Real seconds after which a teleport goes on, even if nobody has said that the car is down.</summary>
    const float CompleteHillStepFallbackDelay = 0.6f;

    const float SettleSeconds = 0.05f;
    const float ProgressMilestoneSegStartInset = 1;
    const float ProgressMilestoneAheadEpsilon = 0.05f;
    const float ProgressMilestoneTeleportBackMeters = 35;

    /// <summary>A teleport leads forward by at least this much.</summary>
    const float LeastStep = 0.5f;

    const float SamePlace = 0.01f;

    public async Task CompleteCurrentHillAsync()
    {
        if (FindHillToComplete("CompleteCurrentHill") is not var (_, last, index)) return;

        var preload = MathF.Max(CurrentDistance + LeastStep, last.CumulativeStart + CompleteHillPreloadInset);
        if (preload > CurrentDistance + 1) await TeleportTo(preload);

        var end = last.CumulativeEnd;
        var finish = ResolveFinishWorldX(end, index);
        if (MathF.Abs(finish - end) > CompleteHillFinishResolveMaxDelta) finish = end;
        var target = MathF.Max(finish - CompleteHillPrefabAlignOffsetBack, CurrentDistance + LeastStep);
        await TeleportTo(target);

        var reached = MathF.Max(_hillDistance.Max.Value, DVK_GameInputProvider.CurrentCarController?.Rigid.Position.X ?? 0);
        _hillDistance.Max.Value = reached + 0.1f;
    }

    public async Task TeleportNextProgressMilestoneAsync()
    {
        if (FindHillToComplete("TeleportNextProgressMilestone") is not var (hill, _, _)) return;

        // From the car on, so that the points between it and that hill count too.
        var (start, end) = (MathF.Min(CurrentDistance, GetSegmentCumulativeStart(hill)), GetSegmentCumulativeEnd(hill));
        List<SegmentProgressMilestone> milestones = [];
        MountainSO!.ProgressMapPointsData.CollectUnlocksInSegment(start, end, milestones);
        FilterTeleportMilestonesInPlace(milestones);
        foreach (var milestone in milestones)
        {
            if (milestone.UnlockPoint <= CurrentDistance + ProgressMilestoneAheadEpsilon) continue;
            var outcome = await TryTeleportBeforeMilestoneAsync(milestone, start, ProgressMilestoneTeleportBackMeters);
            if (outcome == MilestoneTeleportOutcome.Teleported) return;
        }
        await CompleteCurrentHillAsync();
    }

    /// <summary>The slot of a driver opens on the way; nothing happens there that would be worth a look.</summary>
    static bool IsSupportedTeleportUnlockType(UnlockType type) => type is not UnlockType.DriverSlot;

    static void FilterTeleportMilestonesInPlace(List<SegmentProgressMilestone> milestones) =>
        milestones.RemoveAll(milestone => !IsSupportedTeleportUnlockType(milestone.UnlockType));

    static async Task TeleportTo(float distance)
    {
        // It listens from now on: the car may be down before the request returns.
        var landing = WaitForMountainSwitchEndedAsync();
        EventManager.SetDistance?.Invoke(distance);
        await landing;
    }

    static async Task WaitForMountainSwitchEndedAsync()
    {
        var hasLanded = false;
        void Land() => hasLanded = true;

        EventManager.MountainSwitchEnded += Land;
        try
        {
            await Wait.Until(() => hasLanded, CompleteHillStepFallbackDelay);
        }
        finally
        {
            EventManager.MountainSwitchEnded -= Land;
        }
        await Wait.Seconds(SettleSeconds);
    }

    void OnCompleteCurrentHill()
    {
        _mountainSwitchHandledThisCycle = false;
        CompleteCurrentHillAsync().Forget();
    }

    void OnTeleportNextProgressMilestone() => TeleportNextProgressMilestoneAsync().Forget();

    /// <summary>The hill that the car is on, or the next one if it stands where a completed hill leaves it.</summary>
    (int Hill, RoadSetInfo Last, int LastIndex)? FindHillToComplete(string request)
    {
        if (RoadSetCount == 0 || EventManager.SetDistance is null)
        {
            Log.Warning($"[MountainManager] {request} aborted: no road set info or no SetDistance subscriber.");
            return null;
        }
        var distance = MathF.Max(CurrentDistance, 0);
        UpdateCurrentIndex(distance);
        var hill = ResolveSegmentIndexForCompleteCurrentHill(GetMountainSegmentSoIndexAtDistance(distance));
        if (TryResolveFollowingSegmentForTeleport(distance, ref hill) && TryGetLastRoadSetInfoForSegment(hill, out var last, out var index))
            return (hill, last, index);
        Log.Warning($"[MountainManager] {request} aborted: no road sets for current segment.");
        return null;
    }

    /// <summary>Goes on to the hill that the car is on its way to. False if there is no road to tell by.</summary>
    bool TryResolveFollowingSegmentForTeleport(float distance, ref int hill)
    {
        if (!TryGetLastRoadSetInfoForSegment(hill, out var last, out _)) return false;
        while (DistanceImpliesMovingToFollowingHill(distance, last) && TryGetLastRoadSetInfoForSegment(hill + 1, out var following, out _))
            (hill, last) = (hill + 1, following);
        return true;
    }

    /// <summary>The intro has no end, and the end of an earlier hill lets the car pass.</summary>
    int ResolveSegmentIndexForCompleteCurrentHill(int hillFromDistance) =>
        Math.Min(Math.Max(hillFromDistance, _rewards.Hill), LastMountainSegmentSoIndex);

    static bool DistanceImpliesMovingToFollowingHill(float distance, RoadSetInfo lastOfHill) =>
        distance >= lastOfHill.CumulativeEnd - CompleteHillPrefabAlignOffsetBack - CheatAlignedTailExtraBackMeters;

    /// <summary>World x of the finish line on a piece. Any piece could have one, but only that on the mountain's last piece counts.</summary>
    float ResolveFinishWorldX(float fallback, int infoIndex)
    {
        var piece = infoIndex == RoadSetCount - 1 ? _spawnedRoadSets.Find(spawned => spawned.InfoIndex == infoIndex) : null;
        return piece?.Instance.Get<MountainFinishPoint>()?.FinishPointTransform.Position.X ?? fallback;
    }

    async Task<MilestoneTeleportOutcome> TryTeleportBeforeMilestoneAsync(
        SegmentProgressMilestone milestone, float segStart, float backMeters)
    {
        var (type, point) = milestone;
        var nearest = MathF.Max(segStart + ProgressMilestoneSegStartInset, point - 0.1f);
        var target = Maths.Clamp(point - backMeters, segStart + ProgressMilestoneSegStartInset, nearest);
        if (target <= CurrentDistance + SamePlace) target = MathF.Min(nearest, CurrentDistance + LeastStep);
        if (target <= CurrentDistance + SamePlace)
        {
            Log.Warning(Invariant($"[MountainManager] TeleportNextProgressMilestone: no room before {type} @ {point:F1} ")
                + Invariant($"(current {CurrentDistance:F1}); trying next milestone."));
            return MilestoneTeleportOutcome.SkipTryNextMilestone;
        }
        Log.Info(Invariant($"[MountainManager] TeleportNextProgressMilestone → {type} band, SetDistance({target:F1}) ")
            + Invariant($"(unlock {point:F1}, back {backMeters:F1} m)."));
        await TeleportTo(target);
        return MilestoneTeleportOutcome.Teleported;
    }
}
