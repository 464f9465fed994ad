namespace Hairpin.Game;

/// <summary>The finish line on a mountain's summit. Claiming its popup is answered by the <see cref="MountainSwitch"/>.</summary>
public sealed class MountainFinishPoint : RoadEnd
{
    const float TriggerDistance = 2;

    public required Transform FinishPointTransform { get; init; }

    /// <summary>What is seen of it.</summary>
    public required SceneObject Decoration { get; init; }

    protected override float ArrivalX => FinishPointTransform.Position.X - TriggerDistance;
    protected override ScreenType Popup => ScreenType.MountainCompletePopup;

    /// <summary>The same piece also lies elsewhere on the road; only a mountain's last piece is its finish.</summary>
    protected override bool IsDue =>
        EventManager.MountainManager is { } mountain && mountain.FindRoadSetInfoIndexForDistance(ArrivalX) == mountain.RoadSetCount - 1;

    protected override void Started() => Decoration.Active = IsDue;

    protected override void Present(DVK_Camera camera, DVK_CarControllerV4 car)
    {
        var stop = FinishPointTransform.Position + new Vector3(5, 0, 0);
        var eye = stop + new Vector3(-9, 6, -16);
        camera.GlideTo(eye, Rotation.Look(stop - eye), 1.5f, Ease.OutCubic);
    }
}
