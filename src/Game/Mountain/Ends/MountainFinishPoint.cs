namespace Hairpin.Game;

/// <summary>The finish line on a mountain's summit. Claiming its popup is answered by the <see cref="MountainSwitch"/>.</summary>
public sealed class MountainFinishPoint : RoadEnd
{
    const float TriggerDistance = 2;
    const float RunOut = 7;

    public required Transform FinishPointTransform { get; init; }

    /// <summary>What is seen of it.</summary>
    public required SceneObject Decoration { get; init; }

    protected override float ArrivalX => FinishPointTransform.Position.X - TriggerDistance;
    protected override float StopX => FinishPointTransform.Position.X + RunOut;
    protected override ScreenType Popup => ScreenType.MountainCompletePopup;

    /// <summary>The same piece also lies elsewhere on the road; only a mountain's last piece is its finish.</summary>
    protected override bool IsDue =>
        EventManager.MountainManager is { } mountain && mountain.FindRoadSetInfoIndexForDistance(ArrivalX) == mountain.RoadSetCount - 1;

    protected override void Started() => Decoration.Active = IsDue;
}
