namespace Hairpin.Game;

/// <summary>The finish line on a mountain's summit. Claiming its popup is answered by the <see cref="MountainManager"/>.</summary>
public sealed class MountainFinishPoint : RoadEnd
{
    const float TriggerDistance = 2;
    const float RunOut = 7;

    public required Transform FinishPointTransform { get; init; }

    /// <summary>Builds what is seen of it.</summary>
    public required Func<SceneObject> Gate { get; init; }

    protected override float ArrivalX => FinishPointTransform.Position.X - TriggerDistance;
    protected override float StopX => FinishPointTransform.Position.X + RunOut;
    public override ScreenType Popup => ScreenType.MountainCompletePopup;

    /// <summary>Most pieces could be a finish; only a mountain's last one is.</summary>
    protected override bool IsDue => !EventManager.RaceModeLoaded
        && EventManager.MountainManager is { } mountain
        && ArrivalX >= mountain.GetCumulativeStartForIndex(mountain.RoadSetCount - 1)
        && ArrivalX < mountain.GetTotalTrackLength();

    protected override void Started()
    {
        if (IsDue) FinishPointTransform.SceneObject.Add(Gate());
    }
}
