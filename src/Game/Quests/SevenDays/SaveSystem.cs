/*
 * Writes the claimed and notified flags of prizes and quests as two lists, each under its own key
 * of the game's general save system, and reads them back as flat records. Only numbers and flags
 * are stored, so a loader has to match the records to its own configuration.
 */
namespace Hairpin.Game.SevenDayChallenge;

/// <summary>Saves what the player has claimed of the challenge, and what he could claim. What he has done is saved as progress.</summary>
public static class SaveSystem
{
    const string PinPointKey = "SevenDayChallengePinPointData";
    const string QuestKey = "SevenDayChallengeQuestData";

    /// <summary>
    /// The prefix Game is needed: in this namespace a bare SaveSystem would mean this class.
    /// </summary>
    public static void SavePinPointDatas(IEnumerable<PinPointConfig> pinPoints) => Game.SaveSystem.Save(
        PinPointKey, pinPoints.Select(pin => new SerializablePinPointData(pin.id, pin.isCompleted, pin.hasNotification)).ToList());

    public static List<SerializablePinPointData> LoadPinPointDatas() => Load<SerializablePinPointData>(PinPointKey);

    /// <summary>
    /// Quest numbers count within a day, so each record carries its day too: quest 2 of day 3 is
    /// saved as (3, 2, …).
    /// </summary>
    public static void SaveQuestDatas(IReadOnlyDictionary<int, DayConfig> days) => Game.SaveSystem.Save(QuestKey, (
        from day in days
        from quest in day.Value.quests
        select new SerializableQuestData(day.Key, quest.questId, quest.isCompleted, quest.hasNotification)).ToList());

    public static List<SerializableQuestData> LoadQuestDatas() => Load<SerializableQuestData>(QuestKey);

    public static void ResetData()
    {
        Game.SaveSystem.Delete(PinPointKey);
        Game.SaveSystem.Delete(QuestKey);
    }

    static List<T> Load<T>(string key) => Game.SaveSystem.LoadList<T>(key);
}

[SavedRecord]
public sealed record SerializablePinPointData(int ID, bool IsCompleted, bool HasNotification);

[SavedRecord("SevenDayQuestData")]
public sealed record SerializableQuestData(int Day, int ID, bool IsCompleted, bool HasNotification);
