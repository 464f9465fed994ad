namespace Hairpin.Game;

/// <summary>
/// The finish line on a mountain's summit. Claiming its popup is answered by the <see cref="MountainManager"/>; on the summit of a weekend
/// the event's own popup opens, from which only the way home leads on.
/// </summary>
public sealed class MountainFinishPoint : RoadEnd
{
    const float TriggerDistance = 2;
    const float RunOut = 7;

    [Inject] WeekendChallengeObserver _weekend = null!;
    [Inject] ILevelDatabaseProvider _levels = null!;

    public required Transform FinishPointTransform { get; init; }

    /// <summary>Builds what is seen of it.</summary>
    public required Func<SceneObject> Gate { get; init; }

    protected override float ArrivalX => FinishPointTransform.Position.X - TriggerDistance;
    protected override float StopX => FinishPointTransform.Position.X + RunOut;
    public override ScreenType Popup => EventManager.WeekendEventLoaded ? ScreenType.EventPopup : ScreenType.MountainCompletePopup;

    /// <summary>The event's popup leads to others, which lead back to it.</summary>
    protected override bool CanShowPopup =>
        base.CanShowPopup && (!EventManager.WeekendEventLoaded || EventManager.RecentPopupScreen == ScreenType.None);

    /// <summary>Most pieces could be a finish; only a mountain's last one is.</summary>
    protected override bool IsDue => !EventManager.RaceModeLoaded
        && EventManager.MountainManager is { } mountain
        && ArrivalX >= mountain.GetCumulativeStartForIndex(mountain.RoadSetCount - 1)
        && ArrivalX < mountain.GetTotalTrackLength();

    protected override void Created() => Reached += FinishWeekend;

    void FinishWeekend()
    {
        if (!EventManager.WeekendEventLoaded) return;
        EventManager.HillCompleted?.Invoke(_levels.GetCurrentLevelID());
        _weekend.FinishMountain();
        EventManager.ForceWeekendEventPopupExitOnly = true;
    }

    protected override void Started()
    {
        if (IsDue) FinishPointTransform.SceneObject.Add(Gate());
    }
}
