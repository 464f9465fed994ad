using static Hairpin.Game.ProgressUseType;

namespace Hairpin.Game;

/// <summary>The ways in which progress changes.</summary>
static class Counting
{
    public static void Add(ProgressUseType useType, ProgressType type, double value, int? key = null) =>
        QuestEventManager.UpdateProgress?.Invoke(useType, type, value, false, key);

    public static void Set(ProgressUseType useType, ProgressType type, double value, int? key = null) =>
        QuestEventManager.UpdateProgress?.Invoke(useType, type, value, true, key);

    public static void Reset(ProgressType type, int eventKey) => QuestEventManager.ResetProgress?.Invoke(Event, type, 0, true, eventKey);

    /// <summary>The days of the challenge for which counts what is done now: all that are open.</summary>
    public static int OpenDays() =>
        SevenDayChallenge.EventManager.CanCountProgress?.Invoke() == true ? SevenDayChallenge.EventManager.GetElapsedDays!() : 0;

    public static void AddEachDay(ProgressType type, double value)
    {
        var days = OpenDays();
        for (var day = 1; day <= days; day++) Add(ProgressUseType.SevenDayChallenge, type, value, day);
    }

    public static void SetEachDay(ProgressType type, double value)
    {
        var days = OpenDays();
        for (var day = 1; day <= days; day++) Set(ProgressUseType.SevenDayChallenge, type, value, day);
    }

    public static int KeyOf(ICurrentEventProvider events, int car) =>
        events.GetCurrentEventInstance()?.Category == EventCategory.InWeek ? QuestProgressEventRouter.ChallengeEventProgressLevelId : car;
}
