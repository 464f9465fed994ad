using static Hairpin.Play.Tests.OnTheRoad;

namespace Hairpin.Play.Tests;

public sealed class ProgressMapTests
{
    /// <summary>It stands where the map's road is straight: the pin cuts the bends.</summary>
    [Fact]
    public void The_map_shows_the_car_between_the_hill_it_has_climbed_and_the_next()
    {
        using var game = Start(7, () => Mountain.MountainSO!.FinishOf(3) - 1500 - DistanceReadout.NoseMetres);
        var road = Mountain.MountainSO!;
        game.Finger.Tap("ProgressMap");
        game.Run(3);

        // Between those of the hills stand the signs of features.
        var signs = InterfaceProbe.Visible<MapSignView>().Where(sign => sign.Title.Value.StartsWith("HILL")).ToList();
        Assert.Equal(["HILL 1", "HILL 2", "HILL 3", "HILL 4"], signs.Select(sign => sign.Title.Value));
        Assert.Equal([true, true, false, false], signs.Select(sign => sign.State == ControlState.Claimed));
        Assert.Equal($"{road.FinishOf(2):0} m", signs[1].Below.Value);
        var pin = game.Get<ProgressMapScreen>().CarPin.CanvasPosition;
        var (climbed, next) = (signs[1].RectTransform.CanvasPosition.Y, signs[2].RectTransform.CanvasPosition.Y);
        var hillLength = road.FinishOf(3) - road.FinishOf(2);
        Assert.Equal(1 - 1500 / hillLength, Maths.InverseLerp(climbed, next, pin.Y), 0.02);
        Assert.Contains("MOUNTAIN 2", InterfaceProbe.Texts());
        Assert.Contains("Hill 3: [1500 m] to go", InterfaceProbe.Texts());

        game.Finger.Tap("Back");
        Assert.Equal(ScreenType.None, EventManager.RecentPopupScreen);
    }

    [Fact]
    public void The_profile_of_the_road_round_the_car_is_published_every_five_metres()
    {
        using var game = Start(1, () => 400);
        List<(float Distance, Vector2[] Points)> profiles = [];
        var place = Vector2.Zero;
        EventManager.TelemetryMapUpdated += map => profiles.Add((map.CurrentDistance, [.. map.SampledWorldPoints]));
        EventManager.TelemetryPosUpdated += point => place = point;
        EventManager.TelemetryMapBecameActive!();
        ForcePower(10);
        game.Finger.Down();
        Assert.True(game.RunUntil(() => CarPosition.X > 414));

        Assert.Equal([400, 405, 410], profiles.Select(profile => profile.Distance), (a, b) => MathF.Abs(a - b) < 1.5f);
        Assert.Equal(new Vector2(CarPosition.X, CarPosition.Y), place);
        var points = profiles[1].Points;
        Assert.Equal(360, points[0].X, 2f);
        Assert.InRange(points[^1].X, 520, 576);
        Assert.All(points, point => Assert.Equal(RoadPoint.At(point.X)!.Value.Position.Y, point.Y, 0.1f));
    }

    [Fact]
    public void An_unlock_point_has_its_sign_and_opens_its_feature_when_the_car_gets_there()
    {
        using var game = Start(rebind: container =>
        {
            var shop = new UnlockData { Mountain = 1, UnlockPoint = 100, UnlockType = UnlockType.Shop };
            container.Resolve<AllMountainsSO>().LoadFromRawData(GameSheets.Data with { UnlockPoints = [shop] });
        });
        EventManager.TeleportNextProgressMilestone!();
        game.Run(3);
        AssertStandsOnTheRoad(65, tolerance: 2);
        Assert.False(EventManager.IsFeatureUnlocked(UnlockType.Shop));

        ForcePower(10);
        game.Finger.Down();
        Assert.True(game.RunUntil(() => CarPosition.X > 101));
        game.Finger.Up();
        game.Run(1);
        Assert.True(EventManager.IsFeatureUnlocked(UnlockType.Shop));
        game.Finger.Tap("ProgressMap");
        game.Run(3);
        var sign = InterfaceProbe.Visible<MapSignView>()[0];
        Assert.Equal(("SHOP", ControlState.Claimed), (sign.Title.Value, sign.State));
    }
}
