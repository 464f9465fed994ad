namespace Hairpin.Play.Tests;

public class RaceMapTests
{
    [Fact]
    public void At_first_the_car_moves_then_the_road_then_the_car_again()
    {
        using var game = OnARace.Start();
        OnARace.EnterAndLaunch(game);
        var map = Scene.Find<TelemetryMapUI>()!;
        var finish = RaceTelemetryDistance.FinishLine!.FinishDistanceMeters;

        var (start, soon, middle, later) = (At(10), At(30), At(150), At(160));
        Assert.Equal((start.Road, true), (soon.Road, soon.Car > start.Car + 50));
        Assert.Equal((middle.Car, true), (later.Car, later.Road < middle.Road - 25));

        for (var distance = 170f; distance < finish; distance += 2) At(distance);
        var (near, end, beyond) = (At(finish - 20), At(finish), At(finish + 30));
        Assert.Equal((near.Road, true), (end.Road, end.Car > near.Car + 50));
        Assert.Equal(end, beyond);
        Assert.Equal(end.Car, map.FinishLineIcon.AnchoredPosition.X, 0.1f);
        Assert.InRange(end.Car, map.MaskRect.Rect.Min.X, map.MaskRect.Rect.Max.X);

        (float Car, float Road) At(float distance)
        {
            game.Get<IHillDistanceParameters>().Current.Value = distance;
            map.OnTelemetryPosUpdated(default);
            return (map.CarIcon.AnchoredPosition.X, map.Content.AnchoredPosition.X);
        }
    }

    /// <summary>What stands on his roof would seem to stand on the own one.</summary>
    [Fact]
    public void Both_cars_are_seen_while_they_are_level()
    {
        using var game = OnARace.Start();
        OnARace.EnterAndLaunch(game);
        game.Run(0.5);
        var cars = Scene.Find<TelemetryMapUI>()!.SceneObject.Require<RaceCarPictures>();
        var (own, rival) = (cars.Own.RectTransform.CanvasRect, cars.Rival.RectTransform.CanvasRect);
        Assert.Equal(own.Center.X, rival.Center.X, 20.0);
        Assert.True(own.Center.Y - rival.Center.Y > own.Size.Y / 2, $"The rival at {rival} lies behind the own car at {own}.");
    }

    [Fact]
    public void The_trace_log_hears_of_each_turn_but_not_of_a_steady_drive()
    {
        using var game = OnARace.Start();
        OnARace.EnterAndLaunch(game);
        var (map, distance) = (Scene.Find<TelemetryMapUI>()!, game.Get<IHillDistanceParameters>().Current);
        List<string> turns = [];
        Log.Journal!.Written += (_, line) => turns.Add(line.Split(' ', '\n')[2]);
        TraceLog.Topics["TelemetryMapUI.RaceXFollow"] = true;

        var finish = RaceTelemetryDistance.FinishLine!.FinishDistanceMeters;
        for (distance.Value = 10; distance.Value < finish; distance.Value += 0.5f) map.OnTelemetryPosUpdated(default);
        Assert.Equal(["ActivateFollow", "FinishLockTrigger"], turns);
    }
}
