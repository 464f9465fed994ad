namespace Hairpin.Game;

/// <summary>
/// Lets the far land sink as the road climbs: at the foot its ridges stand above the road, from the summit all lie below. Where the road
/// looks down into a valley there must be one, however near the foot that is.
/// </summary>
public sealed class SinkingLand : Component
{
    const float DepthAtTheFoot = -25, DepthAtTheSummit = 75;
    const float LeastDepthOfAView = 25, WayToAView = 50;

    protected override void LateFrame()
    {
        if (EventManager.MountainManager is not { RoadSetInfos: [var first, ..] and [.., var last] } mountain) return;
        if (Camera.Current is not { } camera) return;

        // Not the car's way: when a rival wins, the camera goes to the line without it.
        var way = Maths.InverseLerp(first.WorldPosition.X, last.WorldPosition.X, camera.Transform.Position.X);
        var depth = Maths.Lerp(DepthAtTheFoot, DepthAtTheSummit, way);
        var nearness = 1 - Maths.Clamp01(Lookout.WayTo(mountain.CurrentDistance) / WayToAView);
        Atmosphere.LandDepth = Maths.Lerp(depth, MathF.Max(depth, LeastDepthOfAView), Maths.SmoothStep(nearness));
    }
}
