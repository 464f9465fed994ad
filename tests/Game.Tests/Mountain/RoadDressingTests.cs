/*
 * Checks that the scenery does not repeat itself within sight. The first test dresses each
 * mountain as the game's sheets lay it out and counts equal things across the joints; the second
 * compares the sights within each single piece, in every roll screen environment by day.
 */
namespace Hairpin.Game.Tests;

public class RoadDressingTests
{
    public static TheoryData<int> Mountains => [.. GameSheets.Data.HillRoadSets.Select(row => row.Mountain).Distinct()];

    /// <summary>Some pieces show so much that none of their dressings suits both neighbours.</summary>
    [Theory, MemberData(nameof(Mountains))]
    public void Where_two_pieces_meet_two_things_of_a_kind_hardly_ever_stand_together(int mountain)
    {
        List<RoadPiece> road = [.. GameSheets.Data.HillRoadSets.Where(row => row.Mountain == mountain).Select(row => RoadPiece.Find(row.RoadSet)!)];
        // Levels run on through the mountains, which count from 1, so this is the first car of the
        // mountain, and its environment stands for the whole road.
        var car = GameSheets.Data.LevelData[(mountain - 1) * LevelDatabaseSO.CarsPerMountain];
        var land = Environments.SceneryOf(car.RollScreenEnvironmentType, isNight: false);

        int[] dressings = [.. road.Select((piece, place) => RoadDressing.Of(piece, road, place, land))];

        var twins = Enumerable.Range(0, road.Count - 1)
            .Sum(place => RoadDressing.TwinsBetween(road[place], dressings[place], road[place + 1], dressings[place + 1], land));
        // Whole division: 40 pieces may have 2 twins, and a road of fewer than 16 may have none.
        Assert.InRange(twins, 0, road.Count / 16);
    }
    /// <summary>
    /// Asking for a greater x keeps a sight from being compared with itself and reports a pair
    /// once. A null model means that nothing stands there in that land.
    /// </summary>
    [Fact]
    public void On_a_piece_no_two_yards_and_no_two_landmarks_of_a_kind_stand_together()
    {
        var twins =
            from land in Enum.GetValues<RollScreenEnvironmentType>()
            let scenery = Environments.SceneryOf(land, isNight: false)
            from piece in RoadPiece.All
            let sights = PropPlace.SightsOf(piece).Where(place => place.Role != "curio").ToList()
            from sight in sights
            from other in sights
            where other.Position.X > sight.Position.X && Vector3.Distance(sight.Position, other.Position) < 14
            let model = sight.ModelIn(scenery, 0)
            where model is not null && model == other.ModelIn(scenery, 0)
            select $"{land}: {piece.Key} has two of {model}";

        // Each twin found becomes a failure with its own text, and Assert.All reports them
        // together; an empty list passes.
        Assert.All(twins, Assert.Fail);
    }
}
