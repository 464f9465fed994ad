/*
 * Throws at the first row that breaks a rule, naming the row and its column. The rows of roads are
 * grouped by mountain, and a road's place in that list is what difficulty nodes and races are
 * checked against, so the roads themselves come first. Mind the two ways of counting: Mountain
 * starts at 1, but a race's MountainId starts at 0.
 */
namespace Hairpin.Content;

/// <summary>Finds what makes no sense in the sheets of races: roads without a start or a finish, and races that nobody could run.</summary>
static class RaceSheetCheck
{
    [SheetCheck]
    static void Run(CrestwayData data)
    {
        // Grouping keeps the order in which mountains first appear and the order of rows within
        // each, so the first and last row of a list are the ends of that road.
        List<List<HillRoadSet>> roads = [.. data.RaceHillRoadSets.GroupBy(row => row.Mountain).Select(road => road.ToList())];
        foreach (var (index, road) in roads.Index()) CheckRoad(road, index + 1);
        foreach (var node in data.RaceDifficultyNodes)
        {
            // Mountain 1 is element 0. A 0 or a number past the last road finds nothing and ends
            // in the fault.
            var road = roads.ElementAtOrDefault(node.Mountain - 1) ?? throw Sheet.Fault(node, "Mountain", $"the race roads are 1 to {roads.Count}");
            RoadSheetCheck.CheckOnHill(node, "WorldX", node.WorldX, road.Sum(row => RoadSheetCheck.PieceOf(row).Length) + 1);
        }
        // The loop above finds nodes without a road, this one roads without a node.
        foreach (var (index, road) in roads.Index())
        {
            if (data.RaceDifficultyNodes.All(node => node.Mountain != index + 1))
                throw Sheet.Fault(road[0], "Mountain", $"RaceDifficultyNodes.csv has no row for this road, which is number {index + 1}");
        }
        foreach (var races in data.RaceFunnelDatas.GroupBy(race => race.CarId)) CheckRacesOf(races, data.LevelData.Count, roads.Count);
    }

    /// <summary>The cars roll out on the last piece, and no race has two lines of a kind.</summary>
    static void CheckRoad(List<HillRoadSet> road, int number)
    {
        // Mountains 1, 2, 4 fail at the third road, where 3 is due.
        if (road[0].Mountain != number) throw Sheet.Fault(road[0], "Mountain", $"the race road that must come next is number {number}");
        foreach (var (index, row) in road.Index())
        {
            var marks = RoadSheetCheck.PieceOf(row).Marks;
            // Unequal covers both mistakes, a first piece without a start and a later piece with
            // one. A road of a single piece needs both start and finish.
            if (marks.ContainsKey("race_start") != (index == 0))
                throw Sheet.Fault(row, "RoadSet", $"a start, such as RRP_Start, must be the first piece of a race road, and stand nowhere else");
            if (marks.ContainsKey("race_finish") != (index == road.Count - 1))
                throw Sheet.Fault(row, "RoadSet", $"a finish, such as RRP_Finish, must be the last piece of a race road, and stand nowhere else");
        }
    }

    static void CheckRacesOf(IEnumerable<RaceFunnelData> races, int cars, int roads)
    {
        // Sorted first, so the sheet may list races in any order. Gaps and duplicates fail alike:
        // of 1, 2, 2 the last should be 3.
        foreach (var (index, race) in races.OrderBy(race => race.RaceFunnelId).Index())
        {
            if (race.CarId < 1 || race.CarId > cars) throw Sheet.Fault(race, "CarId", $"the cars are 1 to {cars}");
            if (race.RaceFunnelId != index + 1) throw Sheet.Fault(race, "RaceFunnelId", $"a car's races must be numbered from 1 on");
            if (race.MountainId < 0 || race.MountainId >= roads)
                throw Sheet.Fault(race, "MountainId", $"the race roads are 0 to {roads - 1}");
            Sheet.RequireAbove(0, race, "RaceDifficulty", race.RaceDifficulty);
            Sheet.RequireAbove(0, race, "OpponentPower", race.OpponentPower);
            Sheet.RequireNotNegative(race, "OpponentStamina", race.OpponentStamina);
            foreach (var (slot, prize) in race.GetRaceRewardPacks().Index())
                Sheet.RequireAbove(0, race, $"RewardAmount{slot + 1}", prize.RewardAmountBase);
        }
    }
}
