using System.Globalization;
using Microsoft.Data.Sqlite;
using SevenDays = Hairpin.Game.SevenDayChallenge;

namespace Hairpin.SaveDamage;

/// <summary>
/// The saved games of somebody who owns everything that can be saved: what all those of tests/Saves hold, the latest first, and the few records
/// that none of them has.
/// </summary>
public static class Owner
{
    /// <summary>The records of an event are there on its days only.</summary>
    public static readonly IReadOnlyDictionary<EventTypes, DateTime> Days = new Dictionary<EventTypes, DateTime>
    {
        [EventTypes.Challenge] = March(10),
        [EventTypes.Milestone] = March(12),
        [EventTypes.BlackMarket] = March(13),
        [EventTypes.TokyoStreets] = March(14),
    };

    static readonly string Folder = Path.Combine(ContentFiles.Folder, "..", "tests", "Saves");

    /// <summary>What he has left while an event was on.</summary>
    public static Dictionary<string, string> During(EventTypes on)
    {
        var run = FormattableString.Invariant($"{on}_{Days[on]:yyyy-MM-dd}");
        Dictionary<string, string> values = [];
        var saves = Directory.GetFiles(Folder, "*.sql").OrderByDescending(file => file.EndsWith("late.sql", StringComparison.Ordinal));
        foreach (var (key, value) in saves.SelectMany(ValuesOf))
            values.TryAdd(OfRun(key), value);
        foreach (var (key, value) in Rare) values[key] = value;
        if (on == EventTypes.BlackMarket) values[run] = RecordJson.Write(Stock);
        if (on == EventTypes.TokyoStreets)
        {
            var weekend = RecordJson.Read<WeekendEventSerializedData>(values[run])!;
            weekend.CompleteRivalFunnel(1);
            values[run] = RecordJson.Write(weekend);
        }
        values["LastPlayedEventKey"] = RecordJson.Write(run);

        // A moment ago, with nobody aboard, so that the same co-pilots wait.
        values.Remove("ActiveEndTimeKey");
        values["LastLogoutTimestampKey"] = Days[on].ToString("yyyy-MM-dd,HH:mm:ss", CultureInfo.InvariantCulture);
        values.Remove("Quillon_TestDifference");
        return values;

        // Whichever week it was saved in.
        string OfRun(string key) =>
            key.Split('_', 3) is [var name, { Length: 10 }, .. var rest] && name == $"{on}" ? string.Join('_', [run, .. rest]) : key;
    }

    /// <summary>Such a record goes with the first start.</summary>
    public static bool IsOfAnotherRun(string key, EventTypes on) =>
        key.Split('_') is [var name, { Length: 10 }, ..] && Enum.TryParse<EventTypes>(name, out var type) && type != on;

    /// <summary>Writes a saved game as a store.</summary>
    public static void Leave(Dictionary<string, string> values, string folder)
    {
        using var store = new SqliteConnection($"Data Source={Path.Combine(folder, "preferences.db")};Pooling=false");
        store.Open();
        using var command = new SqliteCommand("CREATE TABLE preferences (key TEXT PRIMARY KEY, value TEXT NOT NULL) WITHOUT ROWID; BEGIN", store);
        command.ExecuteNonQuery();
        command.CommandText = "INSERT INTO preferences VALUES ($key, $value)";
        foreach (var (key, value) in values)
        {
            command.Parameters.Clear();
            command.Parameters.AddWithValue("$key", key);
            command.Parameters.AddWithValue("$value", value);
            command.ExecuteNonQuery();
        }
        command.CommandText = "COMMIT; PRAGMA user_version = 1";
        command.ExecuteNonQuery();
    }

    static Dictionary<string, string> Rare => new()
    {
        ["FirstLaunch"] = RecordJson.Write(new SerializableFirstLaunchData(true)),
        ["ArcadeGarageOpenedBefore"] = RecordJson.Write(new SerializableArcadeGarageOpenedBefore(true)),
        ["MoneyRaceFunnel_1"] = RecordJson.Write(new MoneyRaceSerializedFunnelData(700, 2)),
        ["RaceWinUnpaid"] = """{"$type":"WonRace","Level":23,"RaceId":1}""",
        ["CurrentRoadQuest"] = """
            {"startDistance":8500,"endDistance":8900,"eventType":0,"rewards":[{"rewardType":1,"rewardAmountBase":700},{"rewardType":0,"rewardAmountBase":3}]}
            """,
        ["RoadQuestOffer"] = RecordJson.Write(new RoadQuestOffer(5, 5731.7, isVip: false, isAnswered: true, [new(RewardType.Gold, 3)])
        {
            place = new(RoadQuestType.Logs, isPickup: false, 8610),
        }),
        ["RoadQuestRewardPending"] = "1",
        ["RoadQuestEventTypePending"] = $"{(int)RoadQuestType.Logs}",
        ["RoadQuestRewardPendingData"] = RecordJson.Write(new RewardListWrapper([new(RewardType.Gold, 3), new(RewardType.Money, 700)], isVip: true)),
        ["RoadQuestDataPending"] = RecordJson.Write(new RoadQuestDataB { eventType = RoadQuestType.Logs, tradeoffAmount = 0.1 }),
        ["Quillon_Seen"] = """{"$type":"SeenDates","Latest":"2031-03-09T12:00:00Z","Odd":"2030-03-09T12:00:00Z"}""",
        ["WeekendResult"] = RecordJson.Write(new EventResult(EventTypes.AmericanCountryside, Rank: 3, Done: 5, All: 15, [new(RewardType.Gold, 4)])),
        ["SevenDayChallengePinPointData"] = RecordJson.Write<List<SevenDays.SerializablePinPointData>>([new(1, true, false), new(2, false, true)]),
    };

    static BlackMarketSerializableData Stock => new()
    {
        eventData = [new(1, true), new(2, false)],
        blackMarketDriverItemData =
        [
            new(5, ItemType.HatTab, 3, [new(StaticAttributeType.BulkGold, 2, 5)]),
            new(6, ItemType.ShoesTab, 1, [new(StaticAttributeType.PowerBoost, 1, 5)]),
        ],
    };

    static DateTime March(int day) => new(2031, 3, day, 12, 0, 0, DateTimeKind.Utc);

    static IEnumerable<(string, string)> ValuesOf(string file)
    {
        using var store = new SqliteConnection("Data Source=:memory:");
        store.Open();
        using var command = new SqliteCommand(File.ReadAllText(file), store);
        command.ExecuteNonQuery();
        command.CommandText = "SELECT key, value FROM preferences";
        using var rows = command.ExecuteReader();
        while (rows.Read()) yield return (rows.GetString(0), rows.GetString(1));
    }
}
