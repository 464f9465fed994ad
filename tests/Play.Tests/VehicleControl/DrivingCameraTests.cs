using static Hairpin.Play.Tests.OnTheRoad;

namespace Hairpin.Play.Tests;

public sealed class DrivingCameraTests
{
    [Fact]
    public void A_glide_that_a_swing_cuts_short_leaves_the_camera_following()
    {
        using var game = Start();
        var camera = DVK_SceneManager.Instance.ActivePlayerCamera!;
        camera.CarSwitchAnim();
        game.Run(0.3);
        camera.SwingTo(camera.SidePositionOffset, camera.SideLookOffset, seconds: 0.5f);
        var before = camera.Transform.Position.X;

        game.Finger.Down();
        Assert.True(game.RunUntil(() => CarPosition.X > 20, 10));

        Assert.True(camera.Transform.Position.X > before + 10, "The camera has stayed behind.");
    }

    /// <summary>The shortest, the longest and the tallest car, from the gentlest piece to the steepest.</summary>
    [Theory]
    [InlineData(1)]
    [InlineData(22)]
    [InlineData(23)]
    public void The_whole_car_stays_in_the_free_view_above_the_controls(int level)
    {
        foreach (var steepness in (int[])[-1, 1])
        {
            using var game = Start(level, () => Mountain.RoadSetInfos
                .MaxBy(info => steepness * info.PrefabRoadSet.PrimarySpline.TangentAt(0.5f).Y)!.CumulativeStart + 5);
            var body = CarModel.Of(game.Get<ILevelDatabaseProvider>().GetCurrentCarType()).Box;
            ForcePower(10);
            game.Finger.Down();
            for (var moment = 0; moment < 16; moment++)
            {
                if (moment == 12) game.Finger.Up();
                game.Run(0.5);
                foreach (var along in (float[])[body.Min.Z, body.Max.Z])
                {
                    var onTheGround = Car.Transform.TransformPoint(new(body.Max.X * -MathF.Sign(along), 0, along));
                    var corner = Camera.Current!.WorldToCanvasPoint(onTheGround);
                    Assert.InRange(corner.X, 60, 1020);
                    Assert.InRange(1920 - corner.Y, 600, 1160);
                }
            }
        }
    }
}
