namespace Hairpin.Game;

// Makes the catalogue out of the sheets: first the roads, then what stands along them. A row that has no place is named and left out.
public sealed partial class AllMountainsSO
{
    public string SheetName => "MountainData";

    public void LoadFromRawData(CrestwayData rawData)
    {
        NormalMountainDatas = [.. BuildMountains(rawData.HillRoadSets, rawData.DifficultyNodes, rawData.UnlockPoints, hasVariantB: true)];
        mountainDatas_A = ReplaceHills(NormalMountainDatas, rawData.HillRoadSets_A);
        weekendMountainDatas = [.. BuildMountains(rawData.WeekendHillRoadSets, rawData.WeekendDifficultyNodes, [])];
        raceMountainDatas = [.. BuildMountains(rawData.RaceHillRoadSets, rawData.RaceDifficultyNodes, [])];

        VipPoolRewards = [.. rawData.RoadQuestVipPool.Select(row => new Reward(row.RewardType, row.RewardAmount))];
        LoadRoadRewards(rawData.RoadRewards);
        LoadRaceRoadDatas(rawData);
        LoadRoadQuests(rawData);
        LoadMilestones(rawData.MountainMilestones);
        LoadWeekendMountainDatas(rawData);
    }

    public void LoadRaceRoadDatas(CrestwayData rawData) =>
        FillHills(rawData.RaceRoadDatas, row => (row.Mountain, row.Segment), (hill, rows) =>
            hill.SetMountainRaceRoadData(rows.Select(ToRace)));

    /// <summary>What stands along the weekend roads. A row without an event counts them, or all their hills, instead.</summary>
    public void LoadWeekendMountainDatas(CrestwayData rawData)
    {
        foreach (var quests in rawData.WeekendEventRoadQuests.GroupBy(row => WeekendIndexOf(row.EventTypes, row.Mountain)))
            ApplyWeekendRoadQuestRowsToMountain(quests, quests.Key, weekendMountainDatas);
        foreach (var quests in rawData.WeekendEventRoadQuests_B.GroupBy(row => ResolveWeekendMountainIndex(row.EventTypes)))
            ApplyRoadQuestsBToSegments(quests, weekendMountainDatas.ElementAtOrDefault(quests.Key)?.mountainSO);

        var hills = HillsOf(weekendMountainDatas);
        foreach (var milestones in rawData.WeekendEventMountainMilestones.GroupBy(row => (row.EventTypes, row.Mountain)))
        {
            var (type, number) = milestones.Key;
            var mountain = ResolveWeekendMountainIndex(type);
            if (type != EventTypes.None && mountain < 0)
            {
                Log.Warning($"[AllMountainsSO] WeekendEventMountainMilestones: no weekend slot for EventTypes {type}.");
                continue;
            }
            var hillsBefore = GetWeekendHeightDifficultyBaseOffset(mountain, weekendMountainDatas);
            SetMilestones(hills.ElementAtOrDefault(hillsBefore + number - 1), milestones, row => row.Income);
        }
    }

    public static void ApplyWeekendRoadQuestRowsToMountain(
        IEnumerable<RoadQuests> rows, int mountainIndex, IReadOnlyList<MountainData> weekendDatas)
    {
        if (weekendDatas.ElementAtOrDefault(mountainIndex) is not { } mountain)
        {
            Log.Warning($"[AllMountainsSO] weekendMountainDatas[{mountainIndex}] has no MountainSO.");
            return;
        }
        FillSegments(mountain.mountainSO, rows, row => row.Segment, (hill, quests) =>
            hill.SetMountainEventData(quests.Select(row => ToQuest(row, new RoadQuestData(), row.ToBaseRewards()))));
    }

    public static void ApplyRoadQuestsBToSegments(IEnumerable<RoadQuests_B> rows, MountainSO? mountainSO) =>
        FillSegments(mountainSO, rows, row => row.Segment, (hill, quests) => hill.SetMountainEventDataB(quests.Select(ToQuestB)));

    /// <summary>How many hills the weekend mountains before this one have.</summary>
    public static int GetWeekendHeightDifficultyBaseOffset(int weekendMountainListIndex, IReadOnlyList<MountainData> weekendData) =>
        weekendData.Take(weekendMountainListIndex).Sum(HillCount);

    static IEnumerable<MountainData> BuildMountains(
        IEnumerable<HillRoadSet> pieces,
        IReadOnlyList<DifficultyNodeRow> nodes,
        IReadOnlyList<UnlockData> unlocks,
        bool hasVariantB = false)
    {
        var hillsBefore = 0;
        foreach (var rows in pieces.GroupBy(row => row.Mountain).OrderBy(mountain => mountain.Key))
        {
            var hills = BuildHills(rows);
            var firstHill = hillsBefore + 1;
            hillsBefore += hills.Count;
            HeightDifficultySO[] Curves() => [.. Enumerable.Range(firstHill, hills.Count).Select(number => BuildCurve(nodes, number))];

            var road = new MountainSO($"Mountain {rows.Key}", [.. hills.Values])
            {
                ProgressMapPointsData = new(unlocks.Where(row => row.Mountain == rows.Key)),
            };
            yield return new(road, new(Curves(), hasVariantB ? Curves() : []))
            {
                weekendEventRegion = rows.First().EventTypes,
                raceModeVariant = rows.First().RaceMode,
            };
        }
    }

    /// <summary>The hills of one mountain by their segments.</summary>
    static SortedList<int, MountainSegmentSO> BuildHills(IEnumerable<HillRoadSet> rows)
    {
        SortedList<int, MountainSegmentSO> hills = [];
        foreach (var pieces in rows.GroupBy(row => row.Segment))
        {
            hills.Add(pieces.Key, new($"Hill {pieces.First().Mountain}.{pieces.Key - 1}", [.. pieces.Select(row => row.RoadSet)])
            {
                RoadSetTypes = [.. pieces.Select(row => new RoadSetProperties(row.Path, row.Vegetation))],
            });
        }
        return hills;
    }

    /// <summary>In the sheets of difficulty and milestones, the column "Mountain" counts the hills of all mountains, from 1.</summary>
    static HeightDifficultySO BuildCurve(IEnumerable<DifficultyNodeRow> nodes, int hill) =>
        new(nodes.Where(row => row.Mountain == hill).Select(row => new DifficultyNode(row.WorldX, row.Difficulty)));

    static MountainData[] ReplaceHills(IReadOnlyList<MountainData> mountains, IReadOnlyList<HillRoadSet> pieces)
    {
        if (pieces.Count == 0) return [];
        var others = pieces.ToLookup(row => row.Mountain);
        return [.. mountains.Select((mountain, index) => mountain with { mountainSO = Replace(mountain.mountainSO, others[index + 1]) })];

        static MountainSO Replace(MountainSO mountain, IEnumerable<HillRoadSet> rows)
        {
            var other = BuildHills(rows);
            return new(mountain.Name, [.. mountain.MountainSegments.Select((hill, index) => other.GetValueOrDefault(index + 1, hill))])
            {
                ProgressMapPointsData = mountain.ProgressMapPointsData,
            };
        }
    }

    static int HillCount(MountainData mountain) => mountain.mountainSO.MountainSegments.Count;

    static List<HeightDifficultySO> HillsOf(IEnumerable<MountainData> mountains) =>
        [.. mountains.SelectMany(mountain => mountain.mountainDataSO.heightDifficultySOs)];

    void LoadRoadRewards(IEnumerable<RoadRewards> rewards) => FillHills(rewards, row => (row.Mountain, row.Segment), (hill, rows) =>
        hill.SetMountainRewardData(rows.Select(row => new RoadRewardData(row.Distance, row.ToBaseRewards()))));

    void LoadRoadQuests(CrestwayData rawData)
    {
        FillHills(rawData.RoadQuests, row => (row.Mountain, row.Segment), (hill, rows) =>
            hill.SetMountainEventData(rows.Select(row => ToQuest(row, new RoadQuestData(), row.ToRewards()))));
        foreach (var quests in rawData.RoadQuests_B.GroupBy(row => row.Mountain))
        {
            ApplyRoadQuestsBToSegments(quests, NormalMountainDatas.ElementAtOrDefault(quests.Key - 1)?.mountainSO);
            ApplyRoadQuestsBToSegments(quests, mountainDatas_A.ElementAtOrDefault(quests.Key - 1)?.mountainSO);
        }
    }

    void LoadMilestones(IEnumerable<MountainMilestones> rows)
    {
        var hills = HillsOf(NormalMountainDatas);
        List<HeightDifficultySO> hillsB = [.. NormalMountainDatas.SelectMany(mountain => mountain.mountainDataSO.heightDifficultySOs_B)];
        foreach (var milestones in rows.GroupBy(row => row.Mountain))
        {
            SetMilestones(hills.ElementAtOrDefault(milestones.Key - 1), milestones, row => row.Income);
            SetMilestones(hillsB.ElementAtOrDefault(milestones.Key - 1), milestones, IncomeInVariantB);
        }
    }

    /// <summary>On the main road, and where the roll-screen flow has another hill there, also on that.</summary>
    void FillHills<T>(IEnumerable<T> rows, Func<T, (int Mountain, int Segment)> placeOf, Action<MountainSegmentSO, IEnumerable<T>> fill)
    {
        foreach (var group in rows.GroupBy(row => placeOf(row).Mountain))
        {
            var index = group.Key - 1;
            if (index < 0 || index >= NormalMountainDatas.Count)
                Log.Warning($"Mountain {group.Key} is out of range for mountainDatas array (index {index})");
            FillSegments(NormalMountainDatas.ElementAtOrDefault(index)?.mountainSO, group, row => placeOf(row).Segment, fill);
            FillSegments(mountainDatas_A.ElementAtOrDefault(index)?.mountainSO, group, row => placeOf(row).Segment, fill);
        }
    }

    static void FillSegments<T>(
        MountainSO? mountain, IEnumerable<T> rows, Func<T, int> segmentOf, Action<MountainSegmentSO, IEnumerable<T>> fill)
    {
        foreach (var group in rows.GroupBy(segmentOf))
        {
            if (mountain?.MountainSegments.ElementAtOrDefault(group.Key - 1) is { } hill) fill(hill, group);
        }
    }

    static void SetMilestones(HeightDifficultySO? hill, IEnumerable<MountainMilestones> rows, Func<MountainMilestones, double> income)
    {
        hill?.baseDifficulty = rows.First().BaseDifficulty;
        hill?.SetMilestoneData(rows.Select(row => new MilestoneIncomeData((int)row.Distance, income(row))));
    }

    static double IncomeInVariantB(MountainMilestones row) => row.Income_KeyTuningB > 0 ? row.Income_KeyTuningB : row.Income;

    static RoadQuestDataB ToQuestB(RoadQuests_B row) =>
        ToQuest(row, new RoadQuestDataB { tradeoffType = row.TradeoffType, tradeoffAmount = row.TradeoffAmount }, row.ToRewards());

    static T ToQuest<T>(RoadQuests row, T quest, List<Reward> rewards) where T : RoadQuestData
    {
        quest.startDistance = row.StartDistance;
        quest.endDistance = row.EndDistance;
        quest.eventType = row.EventType;
        quest.rewards.AddRange(rewards);
        return quest;
    }

    static RaceRoadData ToRace(RaceRoadDatas row) => new(
        row.Distance, [new(row.RewardType1, row.RewardAmount1, row.RewardAmount1_KeyTuningB), new(row.RewardType2, row.RewardAmount2)],
        row.MountainId, row.RaceId);

    int WeekendIndexOf(EventTypes type, int mountain) => type == EventTypes.None ? mountain - 1 : ResolveWeekendMountainIndex(type);
}
