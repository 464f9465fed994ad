namespace Hairpin.Game;

/// <summary>A wide piece with a second lane, for the rival.</summary>
public sealed class RaceRoadSet(RoadSetParts parts, Spline opponentSpline) : RoadSet(parts)
{
    public override Spline OpponentSpline => opponentSpline;
    public Spline PlayerSpline => PrimarySpline;
    public RoadWidthController? PlayerWidthController => WidthController;
    public RoadWidthController? OpponentWidthController => opponentSpline.Get<RoadWidthController>();
}
