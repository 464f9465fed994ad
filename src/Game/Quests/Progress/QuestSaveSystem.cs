using System.Globalization;

namespace Hairpin.Game;

/// <summary>
/// Saves what is counted, and which quests are done. A channel is one list. Some values change many times a second, so a change
/// is saved as a number of its own beside the list, and goes into it when the list is next saved.
/// </summary>
public static class QuestSaveSystem
{
    public const string QuestProgressData = "QuestProgressData";
    public const string QuestEventProgressData = "QuestEventProgressData";
    public const string QuestSevenDayChallengeProgressData = "QuestSevenDayChallengeProgressData";
    public const string QuestCompletedData = "QuestCompletedData";

    public static void SaveProgressDatas(IEnumerable<ProgressData> progressDatas, ProgressUseType useType)
    {
        var key = KeyOf(useType);
        SaveSystem.Save(key, progressDatas.Select(data => new SerializableProgressData(data.Type, data.Value)
        {
            LevelValues = new(data.LevelValues),
            Initialized = data.Initialized,
            LevelInitialized = new(data.LevelInitialized),
        }).ToList());
        foreach (var change in ChangesOf(key)) SaveSystem.Delete(change);
    }

    /// <summary>Saves one value that has changed.</summary>
    /// <param name="level">The car, event or day that it belongs to; null for the value of the whole game.</param>
    public static void SaveProgress(ProgressUseType useType, ProgressType type, int? level, double value) =>
        Preferences.SetDouble(string.Create(CultureInfo.InvariantCulture, $"{KeyOf(useType)}.{(int)type}.{level}"), value);

    /// <summary>What is saved of a channel; nothing if there is none, or if it can't be read.</summary>
    public static List<SerializableProgressData> LoadProgressDatas(ProgressUseType useType)
    {
        var key = KeyOf(useType);
        var records = new Dictionary<ProgressType, SerializableProgressData>();
        foreach (var record in SaveSystem.LoadList<SerializableProgressData>(key)) records[record.ID] = record;
        foreach (var change in ChangesOf(key))
        {
            if (change.Split('.') is not [_, var name, var level]) continue;
            if (!int.TryParse(name, CultureInfo.InvariantCulture, out var number)) continue;

            var type = (ProgressType)number;
            var record = records.GetValueOrDefault(type) ?? new(type, 0);
            if (level.Length == 0)
                record = record with { Value = Math.Max(0, Preferences.GetDouble(change, record.Value)) };
            else if (int.TryParse(level, CultureInfo.InvariantCulture, out var id))
                record = record with { LevelValues = new(record.LevelValues) { [id] = Math.Max(0, Preferences.GetDouble(change)) } };
            records[type] = record;
        }
        return [.. records.Values];
    }

    public static void ResetProgressDatas() => Reset(ProgressUseType.Quest);

    public static void ResetSevenDayChallengeProgressDatas() => Reset(ProgressUseType.SevenDayChallenge);

    public static void SaveQuestDatas(IEnumerable<QuestData> quests) =>
        SaveSystem.Save(QuestCompletedData, quests.Select(Serializable).ToList());

    public static List<SerializableQuestData> LoadQuestDatas() => SaveSystem.LoadList<SerializableQuestData>(QuestCompletedData);

    public static void ResetQuestDatas() => SaveSystem.Delete(QuestCompletedData);

    static SerializableQuestData Serializable(QuestData quest) => new(quest.questID, quest.isCompleted, quest.goCompleted)
    {
        Turn = quest.levelID > LevelDatabaseSO.CarsOnTheRoad ? quest.levelID : 0,
    };

    static void Reset(ProgressUseType useType)
    {
        SaveSystem.Delete(KeyOf(useType));
        foreach (var change in ChangesOf(KeyOf(useType))) SaveSystem.Delete(change);
    }

    static string KeyOf(ProgressUseType useType) => useType switch
    {
        ProgressUseType.Event => QuestEventProgressData,
        ProgressUseType.SevenDayChallenge => QuestSevenDayChallengeProgressData,
        _ => QuestProgressData,
    };

    static List<string> ChangesOf(string key) =>
        [.. Preferences.Keys.Where(each => each.StartsWith($"{key}.", StringComparison.Ordinal) && !each.EndsWith(Preferences.BackupSuffix))];
}
