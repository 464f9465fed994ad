namespace Hairpin.Game.Tests;

public class RoadDressingTests
{
    public static TheoryData<int> Mountains => [.. GameSheets.Data.HillRoadSets.Select(row => row.Mountain).Distinct()];

    /// <summary>Some pieces show so much that none of their dressings suits both neighbours.</summary>
    [Theory, MemberData(nameof(Mountains))]
    public void Where_two_pieces_meet_two_things_of_a_kind_hardly_ever_stand_together(int mountain)
    {
        List<RoadPiece> road = [.. GameSheets.Data.HillRoadSets.Where(row => row.Mountain == mountain).Select(row => RoadPiece.Find(row.RoadSet)!)];
        var car = GameSheets.Data.LevelData[(mountain - 1) * LevelDatabaseSO.CarsPerMountain];
        var land = Environments.SceneryOf(car.RollScreenEnvironmentType, isNight: false);

        int[] dressings = [.. road.Select((piece, place) => RoadDressing.Of(piece, road, place, land))];

        var twins = Enumerable.Range(0, road.Count - 1)
            .Sum(place => RoadDressing.TwinsBetween(road[place], dressings[place], road[place + 1], dressings[place + 1], land));
        Assert.InRange(twins, 0, road.Count / 16);
    }
}
