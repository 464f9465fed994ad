/*
 * Checks that a race's sampled profile stops at the finish line. The controller answers through
 * static EventManager events, so the test subscribes before it sets TelemetryMapInstantiated and
 * moves the car.
 */
namespace Hairpin.Game.Tests;

public class TelemetryTests
{
    [Fact]
    public void In_a_race_the_profile_ends_at_the_finish_and_a_car_behind_it_stands_on_it()
    {
        using var road = TestRoad.OfRace(["RRP_Start", "RRP_003", "RRP_003", "RRP_003"], difficulty: 1);
        Scene.Active.Add(new SceneObject("Telemetry").With(new TelemetryController()));
        (float First, float Last) profile = default;
        var place = Vector2.Zero;
        EventManager.TelemetryMapUpdated += map => profile = (map.SampledWorldPoints[0].X, map.SampledWorldPoints[^1].X);
        EventManager.TelemetryPosUpdated += point => place = point;
        Scene.Active.Add(new SceneObject("Finish") { Position = new(60, 0, 0) }.With(new RaceFinishLine()));
        EventManager.TelemetryMapInstantiated = true;

        road.GoTo(30);
        Assert.Equal((0f, 60f), (MathF.Round(profile.First), MathF.Round(profile.Last)));
        Assert.Equal(31.5f, place.X, 1f);

        // 80 is 20 past the finish, so the point is held at the profile's end, 60.
        road.GoTo(80);
        Assert.Equal(60, place.X);
    }
}
