namespace Hairpin.Content;

/// <summary>Finds what makes no sense in the sheets of the other roads: for the roll-screen flow, weekend events and races.</summary>
static class SideRoadCheck
{
    const string HillEnd = "RP.HillEnd";

    [SheetCheck]
    static void Run(CrestwayData data)
    {
        foreach (var hill in HillsOf(data.HillRoadSets_A)) CheckRollScreenHill(hill, data.HillRoadSets);
        foreach (var mountain in data.WeekendHillRoadSets.GroupBy(row => row.Mountain)) CheckWeekendMountain([.. mountain]);
        RoadSheetCheck.CheckWeekends(data);
        foreach (var row in data.RaceHillRoadSets)
        {
            if (RoadSheetCheck.PieceOf(row).OpponentSpline is null)
                throw Sheet.Fault(row, "RoadSet", $"{row.RoadSet} has no lane for the rival; the pieces of races begin with RRP_");
        }

        var hills = data.WeekendHillRoadSets.Select(row => (row.EventTypes, row.Segment)).ToHashSet();
        foreach (var row in data.WeekendEventRoadQuests.Concat(data.WeekendEventRoadQuests_B)) RequireHill(row, row.EventTypes, row.Segment);
        foreach (var row in data.WeeklyEvents.Where(row => row.EventType.IsRegional())) RequireHill(row, row.EventType, 1, nameof(row.EventType));

        void RequireHill(object row, EventTypes type, int hill, string column = "EventTypes")
        {
            if (type != EventTypes.None && !hills.Contains((type, hill)))
                throw Sheet.Fault(row, column, $"WeekendHillRoadSets.csv has no segment {hill} for {type}");
        }
    }

    static IEnumerable<List<HillRoadSet>> HillsOf(IEnumerable<HillRoadSet> rows) =>
        rows.GroupBy(row => (row.Mountain, row.Segment)).Select(hill => hill.ToList());

    /// <summary>It takes the place of a hill of the main road. There even the last one ends in a car switch.</summary>
    static void CheckRollScreenHill(List<HillRoadSet> hill, IReadOnlyList<HillRoadSet> mainRoad)
    {
        if (mainRoad.All(row => (row.Mountain, row.Segment) != (hill[0].Mountain, hill[0].Segment)))
            throw Sheet.Fault(hill[0], "Segment", $"the main road has no segment {hill[0].Segment} on mountain {hill[0].Mountain}");
        foreach (var row in hill)
        {
            RoadSheetCheck.PieceOf(row);
            if ((row == hill[^1] && row.Segment > 1) != (row.RoadSet == HillEnd))
                throw Sheet.Fault(row, "RoadSet", $"{HillEnd} must be the last piece of each hill but the intro, and stand nowhere else");
        }
    }

    static void CheckWeekendMountain(List<HillRoadSet> rows)
    {
        if (rows.Find(row => row.EventTypes == EventTypes.None || row.EventTypes != rows[0].EventTypes) is { } stray)
            throw Sheet.Fault(stray, "EventTypes", $"all pieces of a weekend mountain must name its one event");
        const int Hills = LevelDatabaseSO.CarsPerEvent + 1;
        foreach (var (index, row) in rows.Index())
        {
            RoadSheetCheck.PieceOf(row);
            var isLast = index == rows.Count - 1 || rows[index + 1].Segment != row.Segment;
            if ((isLast && row.Segment is > 1 and < Hills) != (row.RoadSet == HillEnd))
                throw Sheet.Fault(row, "RoadSet", $"{HillEnd} must be the last piece of segments 2 to {Hills - 1}, and stand nowhere else");
        }
        if (rows[^1].Segment != Hills)
            throw Sheet.Fault(rows[^1], "Segment", $"a weekend mountain has an intro and a hill for each car, which makes {Hills} segments");
    }
}
