/*
 * Turns the flat rows of the sheets into mountains. BuildMainRoad takes the mountains by ascending
 * number and makes each in two halves: BuildRoad assembles the hills with their quests, rewards
 * and races, and BuildDifficulties makes their curves and milestones. The halves are matched by
 * position alone, so hill i of the road must stay entry i of both difficulty arrays.
 * FillWeekendMountain instead works on a mountain that already has both halves, and its caller
 * supplies the running numbers.
 */
namespace Hairpin.Game;

/// <summary>Makes mountains out of sheet rows. That every row has a hill to land on is checked when the sheets are read.</summary>
static class MountainImport
{
    public static List<MountainData> BuildMainRoad(CrestwayData sheets)
    {
        var mountains = new List<MountainData>();
        // Turns a place within one mountain into the running hill number of the difficulty sheets,
        // which is why the groups must come in ascending order. After mountains of 5 and 8 hills,
        // the next one starts at number 14.
        int hillsBefore = 0;
        foreach (var pieces in sheets.HillRoadSets.GroupBy(row => row.Mountain).OrderBy(group => group.Key))
        {
            var road = BuildRoad(sheets, pieces.Key, pieces);
            mountains.Add(new(road, BuildDifficulties(sheets, hillsBefore, road.MountainSegments.Count)));
            hillsBefore += road.MountainSegments.Count;
        }
        return mountains;
    }

    /// <summary>
    /// A weekend row names its mountain by the event. A row without an event counts instead: a quest the weekend mountains, a
    /// milestone the hills of all of them.
    /// </summary>
    public static void FillWeekendMountain(CrestwayData sheets, MountainData mountain, int number, int hillsBefore)
    {
        // Without the check for None, a mountain that serves no event would claim the rows that
        // are meant to be matched by number.
        bool OfThisEvent(EventTypes type) => type != EventTypes.None && type == mountain.weekendEventRegion;

        foreach (var (index, hill) in mountain.mountainSO.MountainSegments.Index())
        {
            // The setter replaces the list, so quests that the hill had before are gone even if no
            // row matches.
            hill.SetMountainEventData(sheets.WeekendEventRoadQuests
                .Where(row => row.Segment == index + 1)
                .Where(row => OfThisEvent(row.EventTypes) || (row.EventTypes == EventTypes.None && row.Mountain == number))
                .Select(row => ToQuest(row, new RoadQuestData())));
            // Rows of variant B match by event only; one without an event lands nowhere.
            hill.SetMountainEventDataB(sheets.WeekendEventRoadQuests_B
                .Where(row => row.Segment == index + 1 && OfThisEvent(row.EventTypes)).Select(ToQuestB));

            // For the second hill (index 1) with 6 hills before the mountain, a row of the event
            // must say 2, but a row without an event 8.
            var milestones = sheets.WeekendEventMountainMilestones.Where(row => row.EventTypes == EventTypes.None
                ? row.Mountain == hillsBefore + index + 1
                : OfThisEvent(row.EventTypes) && row.Mountain == index + 1);
            SetMilestones(mountain.mountainDataSO.heightDifficultySOs[index], [.. milestones], row => row.Income);
        }
    }

    static MountainSO BuildRoad(CrestwayData sheets, int mountain, IEnumerable<HillRoadSet> pieces)
    {
        // Hills are sorted by Segment, while the pieces within a hill keep the order of their
        // rows, which becomes the driving order.
        var hills = pieces.GroupBy(row => row.Segment).OrderBy(hill => hill.Key)
            .Select(hill => BuildHill(sheets, mountain, hill.Key, [.. hill]));
        var unlocks = new ProgressMapPointsSO(sheets.UnlockPoints.Where(row => row.Mountain == mountain));
        return new($"Mountain {mountain}", [.. hills]) { ProgressMapPointsData = unlocks };
    }

    static MountainSegmentSO BuildHill(CrestwayData sheets, int mountain, int segment, List<HillRoadSet> pieces)
    {
        // Segments count from 1 but names from 0, so segment 1 of mountain 3 is "Hill 3.0".
        var hill = new MountainSegmentSO($"Hill {mountain}.{segment - 1}", [.. pieces.Select(row => row.RoadSet)])
        {
            RoadSetTypes = [.. pieces.Select(row => new RoadSetProperties(row.Path, row.Vegetation))],
        };
        hill.SetMountainRewardData(sheets.RoadRewards.Where(row => (row.Mountain, row.Segment) == (mountain, segment))
            .Select(row => new RoadRewardData(row.Distance, row.ToRewards())));
        hill.SetMountainEventData(sheets.RoadQuests.Where(row => (row.Mountain, row.Segment) == (mountain, segment))
            .Select(row => ToQuest(row, new RoadQuestData())));
        hill.SetMountainEventDataB(sheets.RoadQuests_B.Where(row => (row.Mountain, row.Segment) == (mountain, segment)).Select(ToQuestB));
        hill.SetMountainRaceRoadData(sheets.RaceRoadDatas.Where(row => (row.Mountain, row.Segment) == (mountain, segment)).Select(ToRace));
        return hill;
    }

    /// <summary>In the sheets of difficulty and milestones, the column "Mountain" counts the hills of all mountains, from 1.</summary>
    static MountainDataSO BuildDifficulties(CrestwayData sheets, int hillsBefore, int hillCount)
    {
        // Each call makes new objects, so bending a curve in one variant leaves the other alone.
        // With 5 hills before and 3 here, both cover numbers 6 to 8.
        HeightDifficultySO[] Paying(Func<MountainMilestones, double> income) =>
            [.. Enumerable.Range(hillsBefore + 1, hillCount).Select(hill => BuildDifficulty(sheets, hill, income))];

        return new(Paying(row => row.Income), Paying(IncomeInVariantB));
    }

    static HeightDifficultySO BuildDifficulty(CrestwayData sheets, int hill, Func<MountainMilestones, double> income)
    {
        var nodes = sheets.DifficultyNodes.Where(row => row.Mountain == hill).Select(row => new DifficultyNode(row.WorldX, row.Difficulty));
        var difficulty = new HeightDifficultySO(nodes);
        SetMilestones(difficulty, [.. sheets.MountainMilestones.Where(row => row.Mountain == hill)], income);
        return difficulty;
    }

    static void SetMilestones(HeightDifficultySO hill, List<MountainMilestones> rows, Func<MountainMilestones, double> income)
    {
        // Without rows the hill keeps the base difficulty and milestones that it already has.
        if (rows.Count == 0)
            return;

        // The first row in sheet order decides for the whole hill; BaseDifficulty in later rows is
        // ignored.
        hill.baseDifficulty = rows[0].BaseDifficulty;
        hill.SetMilestoneData(rows.Select(row => new MilestoneIncomeData((int)row.Distance, income(row))));
    }

    /// <summary>
    /// An amount of 0 or less means that variant B pays the normal income.
    /// </summary>
    static double IncomeInVariantB(MountainMilestones row) => row.Income_KeyTuningB > 0 ? row.Income_KeyTuningB : row.Income;

    static RoadQuestDataB ToQuestB(RoadQuests_B row) =>
        ToQuest(row, new RoadQuestDataB { tradeoffType = row.TradeoffType, tradeoffAmount = row.TradeoffAmount });

    /// <summary>
    /// Fills and returns the object passed in, so a quest of variant B keeps its type and
    /// trade-off. Rewards are appended, so the quest must be a new one.
    /// </summary>
    static T ToQuest<T>(RoadQuests row, T quest) where T : RoadQuestData
    {
        quest.startDistance = row.StartDistance;
        quest.endDistance = row.EndDistance;
        quest.eventType = row.EventType;
        quest.rewards.AddRange(row.ToRewards());
        return quest;
    }

    static RaceRoadData ToRace(RaceRoadDatas row) => new(
        row.Distance, [new(row.RewardType1, row.RewardAmount1, row.RewardAmount1_KeyTuningB), new(row.RewardType2, row.RewardAmount2)],
        row.MountainId, row.RaceId);
}
