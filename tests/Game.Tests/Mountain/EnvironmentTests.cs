/*
 * Checks what the player sees change around the road: sky, light, props, weather and surfaces.
 * Each test builds a TestRoad, sets a static selection, the level, the speed or the quality tier,
 * lets the mountain apply it where a call is needed, and then reads Atmosphere.Current or the
 * materials and props of the spawned pieces. The selection in EventManager and the current
 * atmosphere are static, so expected values from before a change must be taken before it.
 */
namespace Hairpin.Game.Tests;

public class EnvironmentTests
{
    [Fact]
    public void A_new_environment_changes_sky_props_and_weather_and_fades_in_ahead_of_the_car()
    {
        using var road = TestRoad.Of("RP_02,RP_03");
        var forest = Atmosphere.Current.Palette!;
        Assert.Contains("pine_a", Trees());
        Assert.Null(Atmosphere.Current.Weather);

        road.GoTo(30);
        (EventManager.SelectedRollScreenEnvironment, EventManager.IsRollScreenNight) = (RollScreenEnvironmentType.Sakura, true);
        // The argument is the environment being left; the new one is read from the selection,
        // which must therefore be set first.
        road.Mountain.ReapplyRollScreenTransition(RollScreenEnvironmentType.Forest);

        var ground = road.Mountain.SpawnedRoadSets[0].Instance.GetInChildren<MeshRenderer>()!.Material!.Palette!;
        // The ground holds both palettes at once: Previous for the forest behind ChangeX and its
        // own for what lies beyond. With the car at 30, the change begins at most 10 m ahead.
        Assert.Equal((forest["road"], Atmosphere.Current.Palette!["road"]), (ground.Previous!["road"], ground["road"]));
        Assert.InRange(ground.ChangeX, 30, 40);
        Assert.True(Atmosphere.Current.IsNight);
        Assert.NotNull(Atmosphere.Current.Weather);
        Assert.DoesNotContain("pine_a", Trees());

        static List<string> Trees() => [.. PropRenderer.All.SelectMany(renderer => renderer.Props).Select(prop => prop.Mesh.Name)];
    }

    /// <summary>
    /// Four cars make one day on a mountain: noon, afternoon, night, sunrise. Level 5 is thus the
    /// first car of the second mountain and gets the daylight of Mud. Night is compared with its
    /// own scenery, as its sun has no place in the descending order.
    /// </summary>
    [Fact]
    public void The_day_wears_on_from_car_to_car_and_the_next_mountain_begins_at_noon()
    {
        using var road = TestRoad.Of("RP_02");
        var (noon, afternoon, night, sunrise, nextNoon) = (LightOf(1), LightOf(2), LightOf(3), LightOf(4), LightOf(5));

        Assert.True(noon.Sun.Z > afternoon.Sun.Z && afternoon.Sun.Z > sunrise.Sun.Z);
        Assert.NotEqual(noon.Palette!["sky_middle"], sunrise.Palette!["sky_middle"]);
        Assert.Equal(Environments.SceneryOf(RollScreenEnvironmentType.Forest, isNight: true).Lighting.Atmosphere.Sun, night.Sun);
        Assert.Equal(Environments.SceneryOf(RollScreenEnvironmentType.Mud, isNight: false).Lighting.Atmosphere.Sun, nextNoon.Sun);

        Atmosphere LightOf(int level)
        {
            road.Game.Get<GenericParameter<int>>("CurrentLevelID").Value = level;
            road.Mountain.InitializeRollScreenEnvironmentFromCurrentLevel();
            return Atmosphere.Current;
        }
    }

    /// <summary>
    /// The level picks the land by its remainder: with three lands, level 1 takes index 1 (Tokyo),
    /// level 3 index 0 (Dubai) and level 4 Tokyo again.
    /// </summary>
    [Fact]
    public void The_main_road_goes_through_the_lands_that_it_is_given_one_a_car()
    {
        using var road = TestRoad.Of("RP_02");
        road.Game.Get<EnvironmentSettingsSO>().idleFunnelEnvironments = [EnvironmentType.Dubai, EnvironmentType.Tokyo, EnvironmentType.America];

        Assert.Equal([EnvironmentType.Tokyo, EnvironmentType.America, EnvironmentType.Dubai, EnvironmentType.Tokyo], Enumerable.Range(1, 4).Select(LandOf));

        EnvironmentType LandOf(int level)
        {
            road.Game.Get<GenericParameter<int>>("CurrentLevelID").Value = level;
            road.Mountain.InitializeRollScreenEnvironmentFromCurrentLevel();
            // The land is recognised by the colour of its road at the same time of day. Single
            // throws if none or several match, so these colours must differ between the weekend
            // lands.
            return Environments.WeekendLands.Single(
                land => Environments.WeekendOf(land, EventManager.IsRollScreenNight).Palette["road"] == Atmosphere.Current.Palette!["road"]);
        }
    }

    /// <summary>
    /// Equal counts show that both copies fill the same places; the lists are compared in order, so
    /// one different model is enough to tell them apart.
    /// </summary>
    [Fact]
    public void A_piece_that_comes_again_is_dressed_differently()
    {
        using var road = TestRoad.Of("RP_02,RP_02");
        road.GoTo(55);

        var (first, second) = (ModelsOf(road.Mountain.SpawnedRoadSets[0]), ModelsOf(road.Mountain.SpawnedRoadSets[1]));

        Assert.Equal(first.Count, second.Count);
        Assert.NotEqual(first, second);

        static List<string> ModelsOf(SpawnedRoadSet piece) =>
            [.. piece.Instance.Find("Vegetation")!.Require<PropRenderer>().Props.Select(prop => prop.Mesh.Name)];
    }

    [Fact]
    public void Rain_thickens_with_speed_and_ends_with_its_environment()
    {
        using var road = TestRoad.Of("RP_02");
        Select(road, RollScreenEnvironmentType.Mud);
        var rain = Atmosphere.Current.Weather!;
        // Read before the speed changes, because the same weather object follows the speed: at 210
        // its count doubles and its wind goes from -5 to -20.
        var (count, wind) = (rain.Count, rain.Fall.X);

        road.Game.Get<GenericParameter<float>>("Speed").Value = 210;
        Assert.Equal((2 * count, -5, -20), (rain.Count, wind, rain.Fall.X));

        Select(road, RollScreenEnvironmentType.Winter);
        // Snow comes down slowly, at no more than 3, and Forest then clears the weather
        // altogether.
        Assert.InRange(Atmosphere.Current.Weather!.Fall.Y, -3, 0);
        Select(road, RollScreenEnvironmentType.Forest);
        Assert.Null(Atmosphere.Current.Weather);
    }

    [Fact]
    public void A_low_quality_tier_has_neither_weather_nor_shadows()
    {
        using var road = TestRoad.Of("RP_02");
        // Winter has weather at the usual tier, so the change of tier must take away what is
        // already there.
        Select(road, RollScreenEnvironmentType.Winter);

        QualityController.SetBaseTierManually(QualityLevel.LowMid, keepUserOverrideIfValid: false);

        Assert.Null(Atmosphere.Current.Weather);
        Assert.False(Atmosphere.Current.HasShadows);
    }

    [Fact]
    public void A_new_surface_takes_over_nine_metres_after_the_joint()
    {
        using var road = TestRoad.Of(
        [
            new HillRoadSet { Mountain = 1, Segment = 1, RoadSet = "RP_03" },
            new HillRoadSet { Mountain = 1, Segment = 1, RoadSet = "RP_02", Path = RoadSetType.Snow, Vegetation = RoadSetType.Snow },
            new HillRoadSet { Mountain = 1, Segment = 1, RoadSet = "RP_03" },
        ]);
        var (instance, snowy, _) = road.Mountain.SpawnedRoadSets[1];
        var palette = instance.GetInChildren<MeshRenderer>()!.Material!.Palette!;

        // The joint is at 60, so the wheels meet snow from 60 + 9 = 69 on.
        Assert.Equal((RoadSetType.Dirt, RoadSetType.Snow), (snowy.GetRoadType(68.99f), snowy.GetRoadType(69)));
        Assert.Equal(Environments.Surfaces[RoadSetType.Snow].Vegetation["grass"], palette["grass"]);
        // The colours change at the joint itself, unlike the surface under the wheels.
        Assert.Equal((Atmosphere.Current.Palette!["grass"], 60), (palette.Previous!["grass"], palette.ChangeX));
    }

    /// <summary>
    /// The selection must be set before the call, which takes no environment and reads it from
    /// there.
    /// </summary>
    static void Select(TestRoad road, RollScreenEnvironmentType type)
    {
        EventManager.SelectedRollScreenEnvironment = type;
        road.Mountain.ApplyRollScreenEnvironmentToAllInstances();
    }
}
