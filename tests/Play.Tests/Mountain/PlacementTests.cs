using static Hairpin.Play.Tests.OnTheRoad;

namespace Hairpin.Play.Tests;

public class PlacementTests
{
    [Fact]
    public void Wherever_the_car_is_put_it_lands_on_the_road_and_drives_on()
    {
        using var game = OnEveryPiece();
        var random = new Random(8);

        for (var i = 0; i < 40; i++)
        {
            var x = random.NextSingle() * (Mountain.GetTotalTrackLength() - 60);
            var where = $"At {x} m, on {Mountain.RoadSetInfos[Mountain.FindRoadSetInfoIndexForDistance(x)].AddressableKey}";
            EventManager.SetDistance!(x);
            game.Run(0.25);

            var spline = Mountain.GetSplineForDistance(x)!;
            var above = spline.PositionAt(spline.ParameterAtX(x)) with { X = x } + Vector3.UnitY * DistanceSetter.DropHeight;
            Assert.True(Vector3.Distance(above, Car.Rigid.Position) < 0.01f, $"{where} it hangs at {Car.Rigid.Position}.");
            Assert.InRange(Maths.Angle(Vector3.UnitX, Car.Transform.Forward), 0, 0.01f);

            game.Run(2.5);
            var way = spline.TangentAt(spline.NearestParameter(Car.Rigid.Position));
            Assert.True(Car.isGrounded && Maths.Angle(way, Car.Transform.Forward) < 30, $"{where} it lands askew.");

            // From a standstill on the steepest walls, front drive only crawls.
            var landed = Car.Rigid.Position.X;
            game.Parameter<bool>("IsAWD").Value = way.Y > 0.45f;
            game.Finger.Down();
            Assert.True(game.RunUntil(() => Car.Rigid.Position.X > landed + 2, limitSeconds: 5), $"{where} it doesn't drive on.");
            game.Finger.Up();
        }
        Assert.Empty(game.Log.Errors);
    }

    [Fact]
    public void A_second_request_and_one_without_a_number_are_dropped_and_a_distance_beyond_the_road_is_its_end()
    {
        using var game = OnEveryPiece();

        EventManager.SetDistance!(float.NaN);
        Assert.False(EventManager.MountainSwitchActive);
        EventManager.SetDistance!(1e6f);
        game.Run(0.2);
        EventManager.SetDistance!(100);
        Assert.True(EventManager.MountainSwitchActive);
        game.Run(0.3);

        Assert.False(EventManager.MountainSwitchActive || Car.Rigid.IsKinematic);
        Assert.Equal(Mountain.GetTotalTrackLength(), Car.Rigid.Position.X, 0.01f);
    }

    /// <summary>A mountain of every piece of the main road but the hill's end, whose ground leaves the car its full grip.</summary>
    static GameHost OnEveryPiece()
    {
        var game = Start();
        var keys = RoadPiece.All.Select(piece => piece.Key).Where(key => key.StartsWith("RP_"));
        game.Get<AllMountainsSO>().LoadFromRawData(game.Get<CrestwayData>() with
        {
            HillRoadSets = [.. keys.Select(key => new HillRoadSet { Mountain = 1, Segment = 1, RoadSet = key })],
            DifficultyNodes = [],
            MountainMilestones = [],
        });
        EventManager.CreateNewMountain!();
        return game;
    }
}
