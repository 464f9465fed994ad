/*
 * Checks which spellings of a road set key are looked up, and in what order, and that a key
 * without a prefab leaves no gap in the road.
 */
namespace Hairpin.Game.Tests;

public class RoadSetPrefabLoaderTests
{
    [Theory]
    [InlineData("RP.HillEnd_Prefab", "RP.HillEnd RP.HillEnd_Prefab")]
    [InlineData("RP.07", "RP_07 RP.07 RP.07_Prefab")]
    [InlineData("RRP.015", "RP_015 RRP.015 RRP.015_Prefab")]
    [InlineData("RP_Tutorial", "RP_Tutorial RP.Tutorial")]
    [InlineData("RP.1", "RP.1 RP.1_Prefab")]
    [InlineData("RP.99", "RP.99 RP.99_Prefab")]
    public void Older_spellings_of_a_key_are_tried_after_the_published_one(string key, string candidates)
    {
        using var game = GameHost.Bare();
        // Order counts in this comparison. RP.07 and RRP.015 lead with RP_07 and RP_015, while
        // RP.1 and RP.99 get no underscored form.
        Assert.Equal(candidates.Split(' '), RoadSetPrefabLoader.GetKeyCandidates(key));
    }

    [Fact]
    public void A_broken_key_is_one_error_and_the_road_closes_up()
    {
        using var road = TestRoad.Of("RP_03,RP_Nowhere,RP.018", "RP_Base");

        road.GoTo(70);
        // Building the mountain a second time must not report the same key again.
        road.Mountain.CreateNewMountain();

        Assert.Contains("'RP_Nowhere'", Assert.Single(road.Game.Log.Errors));
        Assert.Equal([0, 60, 120], road.Mountain.RoadSetInfos.Select(info => info.CumulativeStart));
        Assert.Equal(120, road.Mountain.MountainSO!.MountainSegments[0].GetTotalLength());
        // At 70 the car is on the second piece, whose spline has to begin where the first piece
        // ends.
        Assert.Equal(road.Mountain.SpawnedRoadSets[0].RoadSetComponent.EndPoint.Position, road.Mountain.GetCurrentSpline()!.PositionAt(0));
    }
}
