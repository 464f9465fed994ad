/*
 * Drives a car over the road pieces one after another and collects the contacts of its body with
 * the ground. The same car is used throughout: it is teleported onto a new piece, pushed to speed
 * and steered along the lane until it is near the end.
 */
namespace Hairpin.Game.Tests;

public class RoadClearanceTests
{
    /// <summary>The shortest car, the lowest, the longest and the widest.</summary>
    [Theory]
    [InlineData(CarType.PS_001)]
    [InlineData(CarType.PS_012)]
    [InlineData(CarType.PS_013)]
    [InlineData(CarType.PS_014)]
    public void A_car_at_full_speed_gets_over_every_piece_of_road_without_its_body_touching(CarType type)
    {
        using var game = GameHost.Bare();
        // With a frame as long as a physics step, the steering in Arrived is renewed at each step.
        game.FrameSeconds = Time.FixedDelta;
        var driver = TestDriver.In(type, TestLane.Flat);
        var body = driver.CarController.Rigid;
        driver.CarController.SetSpeedLimit(60);
        (driver.Power, driver.Holds) = (10, true);
        List<string> touches = [];
        // Contacts are gathered over the whole drive and judged at the end, so a failure lists
        // every place at once.
        body.CollisionEntered += collision => touches.Add($"{collision.Collider.Name} at {body.Position.X:0} m");

        foreach (var piece in RoadPiece.All)
        {
            var lane = new Spline(piece.Spline);
            var ground = new MeshCollider { Mesh = RoadPieceModel.Of(piece).Collision };
            var road = Scene.Active.Add(new SceneObject(piece.Key).With(lane, ground));
            body.Teleport(lane.PositionAtDistance(3), Rotation.Look(lane.TangentAtDistance(3)));
            // 16 m/s are 57.6 km/h, just under the limit of 60.
            body.Velocity = body.Transform.Forward * 16;
            bool Arrived()
            {
                // The condition also steers: it aims the driver at the lane's Z 12 m ahead, so it
                // has to be called throughout the drive.
                driver.LineZ = lane.PositionAt(lane.ParameterAtX(body.Position.X + 12)).Z;
                return body.Position.X > piece.Length - 3;
            }

            Assert.True(game.RunUntil(Arrived), $"It stays at {body.Position} on {piece.Key}.");
            // The pieces are all built at the same place, so one has to go before the next is
            // laid.
            road.Destroy();
        }
        Assert.True(touches.Count == 0, string.Join(", ", touches));
    }
}
