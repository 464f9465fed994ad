namespace Hairpin.Game;

/// <summary>
/// The stretch of road on which a new car is revealed: it comes from behind, stops half way, and drives on to where the player will
/// have it.
/// </summary>
public sealed class RollPlace : Component
{
    /// <summary>Metres that the car drives in, and again as many out.</summary>
    const float Way = 12;

    public required Transform StartPoint { get; init; }
    public required Transform EndPoint { get; init; }

    /// <summary>Goes to the road's end whose claim is open, or else to the player's car.</summary>
    public void Stand()
    {
        var hillEnd = Scene.FindAll<RoadSetCarSwitch>().Find(end => end.IsWaitingForClaim);
        var x = hillEnd?.CarPos2.Position.X ?? DVK_GameInputProvider.CurrentCarController?.Transform.Position.X ?? 0;
        if (On(x - Way) is not { } stop || On(x - 2 * Way) is not { } start) return;
        Transform.Position = stop.Position;
        EndPoint.SetPose(stop.Position, stop.Facing);
        StartPoint.SetPose(start.Position, start.Facing);
    }

    /// <summary>
    /// Where the car is on its way, on the road as it rises and falls: from -1 at the start over 0 at the stop to 1 where the player has it.
    /// </summary>
    public (Vector3 Position, Quaternion Facing) OnTheWay(float share)
    {
        var straight = EndPoint.Position + share * (EndPoint.Position - StartPoint.Position);
        return On(straight.X) is { } point ? (point.Position, point.Facing) : (straight, EndPoint.Rotation);
    }

    /// <summary>Also on the road that leads to the foot of a mountain.</summary>
    static RoadPoint? On(float x)
    {
        var road = EventManager.MountainManager?.SpawnedRoadSets
            .SelectMany(spawned => spawned.Instance.GetAllInChildren<RoadSet>())
            .FirstOrDefault(piece => piece.StartPoint.Position.X <= x && x <= piece.EndPoint.Position.X);
        return road is null ? null : new RoadPoint(road.PrimarySpline, road.PrimarySpline.ParameterAtX(x));
    }
}
