/*
 * Lays the rows of the road sheet end to end as pieces with a start in metres, then holds the
 * other road sheets against that layout. Run calls LayOut first, since the later checks read a
 * hill's length from its last piece. CheckWeekends is a separate entry that groups the weekend
 * hills itself, without a fixed count. Difficulty nodes, milestones and cargo count metres from
 * the start of their hill, but unlock points and lessons from the foot of the mountain; FootOf
 * links the two. The first fault leaves as an exception and ends the run.
 */
namespace Hairpin.Content;

/// <summary>Finds what doesn't fit together in the sheets about the road, and throws about the first such cell.</summary>
static class RoadSheetCheck
{
    /// <summary>
    /// Segments 2 to HillsPerMountain - 1 end in a car switch, so a mountain has CarsPerMountain -
    /// 1 switches and room for CarsPerMountain cars.
    /// </summary>
    const int HillsPerMountain = LevelDatabaseSO.CarsPerMountain + 1;
    const int Mountains = LevelDatabaseSO.CarsOnTheRoad / LevelDatabaseSO.CarsPerMountain;
    const string HillEnd = "RP.HillEnd";

    /// <summary>Degrees. Anything gentler wouldn't look like the reason why the car stops.</summary>
    const float GentlestWall = 16;

    /// <summary>Metres. A cargo that waits nearer to a lesson would stop the car while somebody talks.</summary>
    const float CargoFromLesson = 60;

    /// <summary>A piece where its row puts it, in metres from the start of its hill.</summary>
    sealed record Place(HillRoadSet Row, RoadPiece Piece, float Start)
    {
        public float End => Start + Piece.Length;
        public float? RewardPoint => PointOf("reward");

        /// <summary>
        /// Null for a piece without the mark. A comparison with null is false, so searches by
        /// distance pass such pieces over.
        /// </summary>
        public float? PointOf(string mark) => Piece.Marks.TryGetValue(mark, out var point) ? Start + point.X : null;
    }

    public static void Run(CrestwayData data)
    {
        var hills = LayOut(data.HillRoadSets);
        // Here a row's number counts hills along the whole road from 1, unlike the pair that
        // SegmentOf takes. A 0 becomes index -1, for which ElementAtOrDefault gives null, and so
        // ends in the same fault as a number that is too high.
        List<Place> HillOf(object row, int number) => hills.ElementAtOrDefault(number - 1)
            ?? throw Sheet.Fault(row, "Mountain", $"this column counts the hills from 1 to {hills.Count}, so there is no {number}");

        // Sorted first, because CheckDifficulty compares each node with its neighbours and the
        // sheet may list them in another order.
        foreach (var nodes in data.DifficultyNodes.GroupBy(row => row.Mountain))
            CheckDifficulty([.. nodes.OrderBy(row => row.WorldX)], HillOf(nodes.First(), nodes.Key));
        foreach (var milestones in data.MountainMilestones.GroupBy(row => row.Mountain))
            CheckMilestones([.. milestones], HillOf(milestones.First(), milestones.Key));
        // The loops above start from rows and can't see a hill that has none, so this one starts
        // from the hills.
        foreach (var (index, hill) in hills.Index())
        {
            CheckEnd(hill);
            if (data.DifficultyNodes.All(row => row.Mountain != index + 1))
                throw Sheet.Fault(hill[0].Row, "Segment", $"DifficultyNodes.csv has no row for this hill, which is its number {index + 1}");
            if (data.MountainMilestones.All(row => row.Mountain != index + 1))
                throw Sheet.Fault(hill[0].Row, "Segment",
                    $"MountainMilestones.csv has no row for this hill, which is its number {index + 1}");
        }
        CheckRoadRewards(data.RoadRewards, hills);
        foreach (var row in data.RoadQuests.Concat(data.RoadQuests_B)) CheckCargo(row, data, hills);
        foreach (var row in data.RoadQuests_B) CheckBurden(row);
        foreach (var row in data.RaceRoadDatas)
            CheckOnHill(row, "Distance", row.Distance, SegmentOf(row, row.Mountain, row.Segment, hills)[^1].End);
        foreach (var row in data.UnlockPoints) CheckUnlockPoint(row, hills);
        foreach (var row in data.RoadRewards.Concat<RewardRow>(data.HillCompleteRewards).Concat(data.MountainCompleteRewards))
            CheckRewardAmounts(row);

        // The last segment ends in the summit, which pays for itself, and the first has no end.
        var ends = hills.Select(hill => hill[0].Row.Segment).Max() - 2;
        // Index ends is the first row too many: on a mountain of 6 segments ends would be 4, and a
        // fifth row a fault. Fewer rows pass.
        if (data.HillCompleteRewards.ElementAtOrDefault(ends) is { } lost)
            throw Sheet.Fault(lost, nameof(lost.RewardType1), $"only {ends} hills of a mountain end before its summit");
    }

    public static RoadPiece PieceOf(HillRoadSet row)
    {
        // The cell holds the piece and, after a space, an optional feature. The feature's name
        // must match in case too, as Enum.IsDefined compares exactly.
        if (row.RoadSet.Split(' ') is [_, var feature, ..] && !Enum.IsDefined(typeof(FeatureType), feature))
            throw Sheet.Fault(row, "RoadSet", $"there is no feature \"{feature}\"");
        return RoadPiece.Find(row.RoadSet.Split(' ')[0])
            ?? throw Sheet.Fault(row, "RoadSet", $"there is no road piece {row.RoadSet} in content/models/roads");
    }

    /// <summary>The sheet of their difficulty counts the hills of all weekend mountains, that of their milestones those of one.</summary>
    public static void CheckWeekends(CrestwayData data)
    {
        List<List<Place>> hills = [];
        // Groups come in the order in which they first appear in the sheet, and that order gives
        // the hills the numbers that the rows below refer to.
        foreach (var rows in data.WeekendHillRoadSets.GroupBy(row => (row.Mountain, row.Segment)))
        {
            hills.Add([]);
            foreach (var row in rows) Put(row, hills[^1]);
        }
        foreach (var nodes in data.WeekendDifficultyNodes.GroupBy(row => row.Mountain))
        {
            var hill = hills.ElementAtOrDefault(nodes.Key - 1)
                ?? throw Sheet.Fault(nodes.First(), "Mountain", $"this column counts the hills of all weekends, from 1 to {hills.Count}");
            CheckDifficulty([.. nodes.OrderBy(row => row.WorldX)], hill);
        }
        // Rows can name the same hill in two ways, by running number or by event and segment.
        // HillOf turns both into the same list object, which GroupBy compares by reference, so
        // they meet in one group.
        foreach (var milestones in data.WeekendEventMountainMilestones.GroupBy(HillOf))
        {
            // Rows with an event reach only hills of that event, so a second value in the group
            // can only be None, and First finds such a row.
            if (milestones.Select(row => row.EventTypes).Distinct().Count() > 1)
                throw Sheet.Fault(milestones.First(row => row.EventTypes == EventTypes.None), "EventTypes",
                    $"without an event this row counts the hills of all weekends, and that hill has rows of its event");
            CheckMilestones([.. milestones], milestones.Key);
        }

        List<Place> HillOf(MountainMilestones row) => row.EventTypes == EventTypes.None
            ? hills.ElementAtOrDefault(row.Mountain - 1)
                ?? throw Sheet.Fault(row, "Mountain", $"without an event this column counts the hills of all weekends, from 1 to {hills.Count}")
            : hills.Find(hill => (hill[0].Row.EventTypes, hill[0].Row.Segment) == (row.EventTypes, row.Mountain))
                ?? throw Sheet.Fault(row, "EventTypes", $"WeekendHillRoadSets.csv has no segment {row.Mountain} for {row.EventTypes}");
    }

    static List<List<Place>> LayOut(IReadOnlyList<HillRoadSet> rows)
    {
        // Turns a hill's index, counted from 0, into its mountain and segment. With 6 hills to a
        // mountain, index 7 would give mountain 2, segment 2.
        static (int Mountain, int Segment) NumbersOf(int hill) => (hill / HillsPerMountain + 1, hill % HillsPerMountain + 1);

        List<List<Place>> hills = [];
        foreach (var row in rows)
        {
            var next = NumbersOf(hills.Count);
            if ((row.Mountain, row.Segment) == next)
                hills.Add([]);
            else if (hills.Count == 0 || (row.Mountain, row.Segment) != NumbersOf(hills.Count - 1))
                throw Sheet.Fault(row, "Segment", $"the hill that must come next is segment {next.Segment} of mountain {next.Mountain}");

            Put(row, hills[^1]);
        }
        if (hills.Count != Mountains * HillsPerMountain)
            throw Sheet.Fault(rows[^1], "Segment", $"the road must end with segment {HillsPerMountain} of mountain {Mountains}");
        return hills;
    }

    static void Put(HillRoadSet row, List<Place> hill)
    {
        var piece = PieceOf(row);
        if (row.Role == RoadRole.Wall && piece.Slope < GentlestWall)
            throw Sheet.Fault(row, "Role", $"{row.RoadSet} is too gentle for a wall, which needs {GentlestWall} degrees");
        // A piece starts where the last one ends. Lengths of 40 and 25 give starts of 0 and 40 and
        // an end of 65, which is also the length of the hill.
        hill.Add(new(row, piece, hill.LastOrDefault()?.End ?? 0));
    }

    /// <summary>The intro and the summit's hill have no car switch; every other hill ends in one.</summary>
    static void CheckEnd(List<Place> hill)
    {
        foreach (var place in hill)
        {
            var switchesCar = place == hill[^1] && place.Row.Segment is > 1 and < HillsPerMountain;
            if (switchesCar != (place.Row.RoadSet == HillEnd))
                throw Sheet.Fault(place.Row, "RoadSet",
                    $"{HillEnd} must be the last piece of segments 2 to {HillsPerMountain - 1}, and stand nowhere else");
        }
    }

    static void CheckDifficulty(List<DifficultyNodeRow> nodes, List<Place> hill)
    {
        foreach (var (i, node) in nodes.Index())
        {
            // The extra metre lets a node stand right at the end of the hill: at a length of 300,
            // 300 passes and 301 doesn't.
            CheckOnHill(node, "WorldX", node.WorldX, hill[^1].End + 1);
            if (node.Difficulty < 0)
                throw Sheet.Fault(node, "Difficulty", $"it can't be less than 0; lower the hill's BaseDifficulty instead");
            if (i > 0 && node.WorldX == nodes[i - 1].WorldX)
                throw Sheet.Fault(node, "WorldX", $"the hill has a node at {node.WorldX} m already");
            var isOnWall = hill.Exists(place => place.Row.Role == RoadRole.Wall && place.Start <= node.WorldX && node.WorldX <= place.End);
            if (IsPeak(nodes, i) && !isOnWall)
                throw Sheet.Fault(node, "WorldX", $"the difficulty peaks at {node.WorldX} m, where the hill has no wall");
        }
    }

    /// <summary>The curve rises to this node and next falls. Of a level top only the first node counts.</summary>
    static bool IsPeak(List<DifficultyNodeRow> nodes, int index)
    {
        var height = nodes[index].Difficulty;
        // In 1, 3, 3, 2 the first 3 is a peak: 1 lies below it and the next different value is 2.
        // The second 3 isn't, nor is a height that holds to the last node, where nextChange is
        // null.
        var nextChange = nodes.Skip(index).FirstOrDefault(node => node.Difficulty != height);
        return index > 0 && nodes[index - 1].Difficulty < height && nextChange?.Difficulty < height;
    }

    static void CheckMilestones(List<MountainMilestones> milestones, List<Place> hill)
    {
        var marks = new HashSet<int>();
        foreach (var row in milestones)
        {
            CheckOnHill(row, "Distance", row.Distance, hill[^1].End);
            Sheet.RequireAbove(0, row, "Income", row.Income);
            // Whole metres decide: 100.2 and 100.9 both become 100 and clash.
            if (!marks.Add((int)row.Distance)) throw Sheet.Fault(row, "Distance", $"the hill has a milestone at {row.Distance} m already");
        }
        Sheet.RequireAbove(0, milestones[0], "BaseDifficulty", milestones[0].BaseDifficulty);
    }

    static void CheckRoadRewards(IReadOnlyList<RoadRewards> rewards, List<List<Place>> hills)
    {
        var taken = new HashSet<Place>();
        foreach (var row in rewards)
        {
            var hill = SegmentOf(row, row.Mountain, row.Segment, hills);
            // The reward goes to the first reward point at or after its distance. With points at
            // 80 and 200, rows for 50 and 60 both want 80, and the second is a fault.
            var place = hill.Find(place => place.RewardPoint >= row.Distance)
                ?? throw Sheet.Fault(row, "Distance", $"the hill has no reward point at or after {row.Distance} m");
            if (!taken.Add(place))
                throw Sheet.Fault(row, "Distance", $"another reward has the next reward point, on the piece at {place.Start} m");
            if (row.RewardType1 == RewardType.None)
                throw Sheet.Fault(row, "RewardType1", $"a pick-up needs a first reward, which gives it its look");
        }
    }

    /// <summary>The sign of a feature stands at the start of a piece.</summary>
    static void CheckUnlockPoint(UnlockData row, List<List<Place>> hills)
    {
        // Has to come first: without a hill on the mountain, MinBy would get an empty sequence and
        // throw an error that names no cell.
        if (row.Mountain is < 1 or > Mountains) throw Sheet.Fault(row, "Mountain", $"the mountains are 1 to {Mountains}");

        var starts = hills.Where(hill => hill[0].Row.Mountain == row.Mountain)
            .SelectMany(hill => hill.Select(place => FootOf(hill, hills) + place.Start));
        var nearest = starts.MinBy(start => MathF.Abs(start - row.UnlockPoint));
        if (MathF.Abs(nearest - row.UnlockPoint) >= 1)
            throw Sheet.Fault(row, "UnlockPoint", $"a feature opens where a piece begins; the nearest piece begins at {nearest} m");
    }

    /// <summary>A cargo is taken and left at the first such place at or after what its row says.</summary>
    static void CheckCargo(RoadQuests row, CrestwayData data, List<List<Place>> hills)
    {
        var hill = SegmentOf(row, row.Mountain, row.Segment, hills);
        CheckOnHill(row, "EndDistance", row.EndDistance, hill[^1].End);
        // Turns metres from the mountain's foot into metres on this hill. Lessons on other hills
        // stay in, as they can be near too: one at -20 is 50 m from a cargo at 30, which is a
        // fault.
        var lessons = data.UnlockPoints.Where(feature => feature.Mountain == row.Mountain).Select(feature => feature.UnlockPoint)
            .Concat(row.Mountain == 1 ? DrivingLessons.Places(data.HillRoadSets) : []).Select(point => point - FootOf(hill, hills)).ToList();
        CheckPlace("StartDistance", row.StartDistance, "pickup");
        CheckPlace("EndDistance", row.EndDistance, "drop");

        void CheckPlace(string column, double metres, string mark)
        {
            var point = hill.Select(place => place.PointOf(mark)).FirstOrDefault(point => point >= metres)
                ?? throw Sheet.Fault(row, column, $"the hill has no place for cargo at or after {metres} m");
            // Throws at the first lesson that is too near. FirstOrDefault wouldn't do, as its 0
            // for no match looks like a lesson at 0 m.
            foreach (var lesson in lessons.Where(lesson => MathF.Abs(lesson - point) < CargoFromLesson))
            {
                throw Sheet.Fault(
                    row, column, $"this place at {point:0} m is less than {CargoFromLesson} m from the lesson or feature at {lesson} m");
            }
        }
    }

    static void CheckBurden(RoadQuests_B row)
    {
        if (row.TradeoffType == RoadQuestTradeoffType.None)
            throw Sheet.Fault(row, "TradeoffType", $"a cargo of this sheet must cost something");
        if (row.TradeoffType != RoadQuestTradeoffType.Reverse) Sheet.RequireAbove(0, row, "TradeoffAmount", row.TradeoffAmount);
    }

    /// <summary>Metres from the foot of its mountain to the start of a hill.</summary>
    static float FootOf(List<Place> hill, List<List<Place>> hills) =>
        hills.TakeWhile(other => other != hill).Where(other => other[0].Row.Mountain == hill[0].Row.Mountain).Sum(other => other[^1].End);

    static void CheckRewardAmounts(RewardRow row)
    {
        // Numbered before the filter, so that an empty first slot doesn't shift the column name: a
        // fault in the second slot names RewardAmount2.
        foreach (var (slot, reward) in row.ToRewards().Index().Where(each => each.Item.rewardType != RewardType.None))
            Sheet.RequireAbove(0, row, $"RewardAmount{slot + 1}", reward.rewardAmountBase);
    }

    static List<Place> SegmentOf(object row, int mountain, int segment, List<List<Place>> hills) =>
        hills.Find(hill => (hill[0].Row.Mountain, hill[0].Row.Segment) == (mountain, segment))
        ?? throw Sheet.Fault(row, "Segment", $"there is no segment {segment} on mountain {mountain}");

    /// <summary>
    /// 0 is on the hill, end itself isn't; a caller that allows the end passes a larger one, as
    /// CheckDifficulty does.
    /// </summary>
    public static void CheckOnHill(object row, string column, double metres, float end)
    {
        if (metres < 0 || metres >= end)
            throw Sheet.Fault(row, column, $"{metres} m is not on the hill; it must be 0 or more and less than {end}");
    }
}
