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

    [Fact]
    public void Each_view_keeps_the_car_in_the_picture_and_none_stays_mirrored()
    {
        using var game = Start();
        var camera = DVK_SceneManager.Instance.ActivePlayerCamera!;
        game.Finger.Down();
        for (var view = 0; view < 3; view++)
        {
            camera.ToggleFlipCamera();
            DVK.ChangeCamera();
            Assert.False(camera.IsCameraFlipped);
            game.Run(1.5);
            var point = Camera.Current!.OnTallPage(Car.Transform.Position);
            Assert.InRange(point.X, 0, 1080);
            Assert.InRange(point.Y, 0, 1920);
        }
        Assert.Equal(DVK_Camera.CameraMode.SIDE, camera.Mode);
    }

    [Fact]
    public void After_a_finish_the_camera_stays_until_it_is_reset()
    {
        using var game = Start();
        var camera = DVK_SceneManager.Instance.ActivePlayerCamera!;
        EventManager.RaceFinishStopCameraFollow!();
        var stays = camera.Transform.Position;
        game.Finger.Down();
        game.Run(2);
        Assert.Equal(stays, camera.Transform.Position);
        EventManager.ResetCamera!();
        Assert.True(camera.Transform.Position.X > stays.X + 2);
    }

    [Fact]
    public void On_a_wall_the_car_is_tilted_far_more_than_on_the_flat()
    {
        Assert.InRange(TiltIn("RP_018") - TiltIn("RP_05"), 12, 45);

        static float TiltIn(string piece)
        {
            using var game = Start(distance: () => StartOf(piece) + 30);
            game.Run(3);
            Vector2 Seen(float ahead) => Camera.Current!.WorldToCanvasPoint(Car.Transform.TransformPoint(new(0, 0.3f, ahead)));
            var along = Seen(1.7f) - Seen(-1.7f);
            return MathF.Atan2(MathF.Abs(along.Y), along.X) * Maths.Rad2Deg;
        }
    }

    /// <summary>The shortest, the longest and the tallest car, on the gentlest piece, on the steepest and at a lookout.</summary>
    [Theory]
    [InlineData(1)]
    [InlineData(22)]
    [InlineData(23)]
    public void The_whole_car_stays_in_the_free_view_above_the_controls(int level)
    {
        var gentlest = () => Mountain.RoadSetInfos.MinBy(SlopeOf)!.CumulativeStart;
        var steepest = () => Mountain.RoadSetInfos.MaxBy(SlopeOf)!.CumulativeStart;
        var lookout = () => StartOf("RP_07");
        foreach (var place in (Func<float>[])[gentlest, steepest, lookout])
        {
            using var game = Start(level, () => place() + 5);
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
                    Assert.InRange(corner.X, Canvas.IsWide ? 170 : 60, Canvas.Size.X - 60);
                    Assert.InRange(Canvas.Size.Y - corner.Y, Canvas.IsWide ? 250 : 600, Canvas.IsWide ? 1010 : 1160);
                }
            }
        }

        static float SlopeOf(RoadSetInfo info) => info.PrefabRoadSet.PrimarySpline.TangentAt(0.5f).Y;
    }

    [Theory, InlineData(3f), InlineData(1500f)]
    public void The_tallest_car_hides_behind_no_button_while_it_rests(float place)
    {
        using var game = Start(23, () => place);
        game.Run(3);
        var button = InterfaceProbe.Visible<Button>().Single(button => button.Name == "CoPilot").RectTransform.CanvasRect;
        var body = CarModel.Of(game.Get<ILevelDatabaseProvider>().GetCurrentCarType()).Box;
        Vector2 OnCanvas(float x, float z) => Camera.Current!.WorldToCanvasPoint(Car.Transform.TransformPoint(new(x, body.Max.Y, z)));
        Vector2[] roof = [OnCanvas(body.Max.X, body.Min.Z), OnCanvas(body.Min.X, body.Min.Z), OnCanvas(body.Min.X, body.Max.Z)];
        Assert.DoesNotContain(roof, button.Contains);
    }

    [Fact]
    public void At_a_lookout_the_camera_rises_and_comes_down_again()
    {
        using var game = Start(distance: () => StartOf("RP_07") - 12);
        ForcePower(10);
        float Above() => Camera.Current!.Transform.Position.Y - CarPosition.Y;
        var before = Above();
        game.Finger.Down();
        Assert.True(game.RunUntil(() => CarPosition.X > StartOf("RP_07") + 60, 20));
        Assert.InRange(Above() - before, 3.5f, 6);
        Assert.True(game.RunUntil(() => CarPosition.X > StartOf("RP_07") + 145, 20));
        Assert.InRange(Above(), before - 1, before + 1);
    }
}
