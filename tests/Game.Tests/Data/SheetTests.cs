namespace Hairpin.Game.Tests;

public sealed class SheetTests
{
    /// <summary>The shipped sheets with one cell changed; row 1 is the header.</summary>
    static CrestwayData LoadWith(string sheet, int row, string column, string cell)
    {
        var lines = Sheet.TextOf(sheet).Split('\n').Select(line => line.Split(',')).ToList();
        lines[row - 1][Array.IndexOf(lines[0], column)] = cell;
        var changed = string.Join('\n', lines.Select(cells => string.Join(',', cells)));
        return GameSheets.Load(name => name == sheet ? changed : Sheet.TextIfAny(name));
    }

    [Theory]
    [InlineData("LevelSettings", 3, "TopSpeedBase", "strong", "is not a number")]
    [InlineData("LevelSettings", 3, "TopSpeedBase", "1e99", "is not a number")]
    [InlineData("LevelSettings", 3, "TopSpeedBase", "\"1,5\"", "is not a number")]
    [InlineData("LevelSettings", 4, "IncomeCostMultiplier", "0.9", "more than 1")]
    [InlineData("LevelSettings", 2, "IncomeIncreaseRate", "-9", "less than 0")]
    [InlineData("LevelSettings", 2, "StaminaIncreaseRate", "-2", "less than 0")]
    [InlineData("LevelSettings", 2, "MultiplierOnUpgradeMilestone", "-9", "less than 0")]
    [InlineData("TuningCostData", 2, "StatAmount", "-50", "less than 0")]
    [InlineData("LevelSettings", 5, "LevelID", "5", "level 4 must come here")]
    [InlineData("LevelUpgradeData", 2, "MaxUpgradeAmount", "3.5", "whole number")]
    [InlineData("LevelData", 2, "CarTier", "7", "one of D, C, B, A")]
    [InlineData("LevelData", 2, "CarType", "L001", "no model")]
    [InlineData("TuningCostData", 3, "TuningID", "9", "step 2 of level 1")]
    [InlineData("CarLooks", 2, "Steps", "1 2 3 4 5 6 7", "no price for step 7 of level 1")]
    [InlineData("HillRoadSets", 2, "RoadSet", "RP_99", "no road piece")]
    [InlineData("HillRoadSets", 2, "RoadSet", "RP.HillEnd", "last piece")]
    [InlineData("HillRoadSets", 2, "Role", "Wall", "too gentle")]
    [InlineData("HillRoadSets", 3, "Segment", "4", "must come next")]
    [InlineData("MountainMilestones", 2, "Mountain", "31", "from 1 to 30")]
    [InlineData("MountainMilestones", 2, "Distance", "9000", "not on the hill")]
    [InlineData("MountainMilestones", 3, "Distance", "25", "already")]
    [InlineData("RoadRewards", 2, "Distance", "9000", "no reward point")]
    [InlineData("HillCompleteRewards", 2, "RewardType1", "PremiumMembership", "can't pay")]
    [InlineData("HillCompleteRewards", 2, "RewardType1", "EventPassJapan", "can't pay")]
    [InlineData("RaceHillRoadSets", 2, "RoadSet", "RRP_Base", "must be the first piece")]
    [InlineData("RaceHillRoadSets", 7, "RoadSet", "RRP_Base", "must be the last piece")]
    [InlineData("RaceDifficultyNodes", 2, "Mountain", "25", "the race roads are 1 to 24")]
    [InlineData("RaceDifficultyNodes", 2, "WorldX", "900", "not on the hill")]
    [InlineData("WeekendEventMountainMilestones", 2, "EventTypes", "", "that hill has rows of its event")]
    [InlineData("RoadQuests_B", 2, "TradeoffType", "", "must cost something")]
    [InlineData("RaceFunnelDatas", 2, "MountainId", "24", "the race roads are 0 to 23")]
    [InlineData("RaceFunnelDatas", 2, "RaceFunnelId", "2", "numbered from 1")]
    [InlineData("QuestExcelData", 2, "ProgressType", "WatchAd", "nothing moves WatchAd here")]
    [InlineData("QuestExcelData", 4, "TargetValue", "99", "doesn't have so many parts")]
    [InlineData("QuestExcelData", 2, "RewardType", "", "it must give something")]
    [InlineData("SevenDayQuestData", 2, "XpAmount", "-10", "less than 0")]
    [InlineData("SevenDayPinPointData", 2, "RewardAmount1", "0", "more than 0")]
    [InlineData("SevenDayQuestData", 2, "ProgressType", "UpgradeTotal", "nothing moves UpgradeTotal here")]
    [InlineData("SevenDayQuestData", 32, "DayID", "6", "a day has room for 5 quests")]
    [InlineData("SevenDayQuestData", 3, "QuestID", "1", "another row has the number 1")]
    [InlineData("SevenDayQuestData_A", 2, "ProgressType", "RoadsideComplete", "a game without cargo")]
    [InlineData("SevenDayPinPointData", 3, "PinPointPercent", "50", "another row has the number 50")]
    public void A_bad_cell_is_named_in_one_sentence(string sheet, int row, string column, string cell, string complaint)
    {
        var message = Assert.Throws<ReadableException>(() => LoadWith(sheet, row, column, cell)).Message;

        Assert.StartsWith($"content/sheets/{sheet}.csv, row {row}, column {column}: ", message);
        Assert.Contains(complaint, message);
    }

    [Theory]
    [InlineData("DifficultyNodes", 19, "Difficulty", "999", "row 19, column WorldX: the difficulty peaks")]
    [InlineData("LevelSettings", 1, "IdleSpeed", "Speed", "row 1, column Speed: this name is unknown")]
    [InlineData("LevelSettings", 2, "TopSpeedBase", "1,5", "row 2: there are")]
    public void A_fault_beside_the_cell_is_found_too(string sheet, int row, string column, string cell, string complaint) =>
        Assert.Contains(complaint, Assert.Throws<ReadableException>(() => LoadWith(sheet, row, column, cell)).Message);

    [Fact]
    public void A_sheet_that_was_saved_with_semicolons_is_refused_for_that_reason() => Assert.Contains(
        "Save it with commas", Assert.Throws<ReadableException>(() => Sheet.Parse<LevelData>("LevelData", "LevelID;CarType\n1;PS_001")).Message);

    [Theory]
    [InlineData("RoadQuests", "Mountain,Segment,EndDistance\n1,6,10", "Segment")]
    [InlineData("RoadQuests", "Mountain,Segment,StartDistance,EndDistance\n2,2,470,1940", "EndDistance")]
    [InlineData("RoadQuests", "Mountain,Segment,StartDistance,EndDistance\n1,5,300,850", "StartDistance")]
    [InlineData("RaceRoadDatas", "Mountain,Segment,Distance\n1,2,90000", "Distance")]
    [InlineData("UnlockPoints", "Mountain,UnlockPoint\n7,10", "Mountain")]
    [InlineData("UnlockPoints", "Mountain,UnlockPoint\n1,9000", "UnlockPoint")]
    [InlineData("HillRoadSets_A", "Mountain,Segment,RoadSet\n1,5,RP_07", "RoadSet")]
    [InlineData("RaceHillRoadSets", "Mountain,Segment,RoadSet\n1,1,RP_015", "RoadSet")]
    [InlineData("WeekendHillRoadSets", "Mountain,Segment,RoadSet,EventTypes\n1,1,RP.HillEnd,TokyoStreets", "RoadSet")]
    [InlineData("WeekendEventMountainMilestones", "Mountain,EventTypes\n9,DubaiDeserts", "EventTypes")]
    [InlineData("WeekendDifficultyNodes", "Mountain,WorldX,Difficulty\n17,0,0", "Mountain")]
    [InlineData("WeekendDifficultyNodes", "Mountain,WorldX,Difficulty\n2,10,9\n2,0,0\n2,20,0", "WorldX")]
    [InlineData("WeekendEventLevelData", "LevelID,CarType,EventTypes\n2,EC_J001,TokyoStreets", "LevelID")]
    [InlineData("WeekendEventLevelSettings", "LevelID,EventTypes\n1,TokyoStreets", "LevelID")]
    [InlineData("TuningKeyCostData_B", "LevelID,TuningID,Cost\n1,1,", "Cost")]
    [InlineData("LevelRewardsData", "LevelID,DriverChestReward2\n4,Golden", "DriverChestReward2")]
    [InlineData("RewardedOffers", "OfferType,Weight,Seconds\nNone,1,5", "OfferType")]
    [InlineData("RewardedOffers", "OfferType,Weight,Seconds\nDoubleStamina,1,0", "Seconds")]
    [InlineData("LevelRewardsData", "LevelID,DriverChestReward1\n25,RARE", "LevelID")]
    [InlineData("LevelRewardsData", "LevelID,DriverChestReward3\n4,PREMIUM", "DriverChestReward3")]
    public void A_row_that_would_be_lost_or_free_is_refused(string sheet, string text, string column) => Assert.StartsWith(
        $"content/sheets/{sheet}.csv, row 2, column {column}: ",
        Assert.Throws<ReadableException>(() => GameSheets.Load(name => name == sheet ? text : Sheet.TextIfAny(name))).Message);

    [Fact]
    public void A_day_without_quests_a_lost_offer_and_a_prize_that_nobody_gets_are_refused()
    {
        Assert.Contains("needs one row for F1", FaultOf("RewardedOffers", lines => lines.Where(line => !line.StartsWith("F1"))));
        Assert.Contains("has no quest for day 7", FaultOf("SevenDayQuestData", lines => lines.Where(line => !line.StartsWith("7,"))));
        Assert.Contains("only 3 hills", FaultOf("HillCompleteRewards", lines => lines.Append("Gold,14")));
        Assert.Contains("has room for 5 prizes", FaultOf("SevenDayPinPointData", lines => lines.Append("60,5,Gold,1,None,0")));

        static string FaultOf(string sheet, Func<IEnumerable<string>, IEnumerable<string>> change)
        {
            var text = string.Join('\n', change(Sheet.TextOf(sheet).TrimEnd().Split('\n')));
            return Assert.Throws<ReadableException>(() => GameSheets.Load(name => name == sheet ? text : Sheet.TextIfAny(name))).Message;
        }
    }

    [Fact]
    public void A_decimal_comma_in_a_setting_is_not_taken_for_a_note() => Assert.Contains("row 2: there are 4 cells",
        Assert.Throws<ReadableException>(
            () => Sheet.ParseRecord<GameSettings>("Test", "Setting,Value,Note\nSpeedMultiplier,0,5,")).Message);

    [Fact]
    public void A_pay_interval_that_would_pay_in_every_frame_is_refused() => Assert.Contains("GroupA_MoneyEarnInterval must be more than 0",
        Assert.Throws<ReadableException>(() => GameSheets.LoadSettings("Setting,Value\nGroupA_MoneyEarnInterval,0")).Message);

    [Fact]
    public void No_race_has_the_road_or_the_rival_of_the_one_before()
    {
        var races = GameSheets.Data.RaceFunnelDatas;

        Assert.All(races.Zip(races.Skip(1)), pair => Assert.True(
            pair.First.MountainId != pair.Second.MountainId && pair.First.RivalType != pair.Second.RivalType,
            $"race {pair.Second.RaceFunnelId} of car {pair.Second.CarId}"));
    }

    [Fact]
    public void A_missing_sheet_is_named() => Assert.Contains("RoadRewards.csv is missing",
        Assert.Throws<ReadableException>(() => GameSheets.Load(name => name == "RoadRewards" ? null : Sheet.TextIfAny(name))).Message);

    [Fact]
    public void Notes_and_blank_lines_are_skipped_but_counted_and_empty_cells_keep_the_default()
    {
        const string Text = "LevelID,BrakeTime\r\n# slow\r\n\r\n1,\r\n,\r\n 2 , 7.5\r\n";

        var rows = Sheet.Parse<LevelSettings>("Test", Text);

        Assert.Equal([(1, 50f), (2, 7.5f)], rows.Select(row => (row.LevelID, row.BrakeTime)));
        Assert.StartsWith("content/sheets/Test.csv, row 6,", Sheet.Fault(rows[1], "BrakeTime", $"no").Message);
    }
}
