namespace Hairpin.Game;

/// <summary>Lets the far land sink as the road climbs: at the foot its ridges stand above the road, from the summit all lie below.</summary>
public sealed class SinkingLand : Component
{
    const float DepthAtTheFoot = -25, DepthAtTheSummit = 75;

    protected override void LateFrame()
    {
        if (EventManager.MountainManager is { } mountain && mountain.GetTotalTrackLength() is > 0 and var length)
            Atmosphere.LandDepth = Maths.Lerp(DepthAtTheFoot, DepthAtTheSummit, mountain.CurrentDistance / length);
    }
}
