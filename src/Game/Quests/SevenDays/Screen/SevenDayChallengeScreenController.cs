/*
 * Runs the challenge's screen, its countdown and the button that leads to it. Initialize announces
 * the opening and fills the bar, then shows either the wait note or a day: it sets up the tabs and
 * raises ChangeDayTab, which fills the quest list and stores the choice. It runs again when the
 * challenge is reset or another day has begun. Label and button follow the hub's events and also
 * read the current state when they are enabled.
 */
using Hub = Hairpin.Game.SevenDayChallenge.EventManager;

namespace Hairpin.Game;

/// <summary>The screen of the seven-day challenge. It opens on the day that was chosen last.</summary>
public sealed class SevenDayChallengeScreenController : Component, IInitializable
{
    public const string LastSelectedDayKey = "LastSelectedChallengeDay";

    const int Days = 7;

    /// <summary>
    /// The day count at the last set-up, against which OnTimePassed notices a new day.
    /// </summary>
    int _openDays;

    public required ProgressBarController ProgressBarController { get; init; }
    public required DaysParent DaysParent { get; init; }
    public required SceneObject Quests { get; init; }

    /// <summary>Stands in the quests' place while the first day is still to come.</summary>
    public required SceneObject WaitNote { get; init; }
    public required Button CloseButton { get; init; }

    /// <summary>The day whose quests are shown, from 1.</summary>
    public static int LastSelectedDay
    {
        // Limited on reading, so a stored 0 gives day 1 and a stored 9 gives day 7.
        get => Math.Clamp(Preferences.GetInt(LastSelectedDayKey, 1), 1, Days);
        private set => Preferences.SetInt(LastSelectedDayKey, value);
    }

    public void Initialize()
    {
        Hub.ChallengeScreenOpened?.Invoke();
        _openDays = OpenDays;
        ProgressBarController.Initialize();
        WaitNote.Active = IsWaiting;
        Quests.Active = !IsWaiting;
        if (IsWaiting)
        {
            // Tabs count from 1, so 0 selects none. ChangeDayTab isn't raised here, which leaves
            // the remembered day as it was.
            DaysParent.Initialize(targetDay: 0);
            return;
        }
        var day = LastSelectedDay;
        // The remembered day may be closed, for instance after a reset.
        if (!IsOpen(day)) day = LatestOpenDay();
        DaysParent.Initialize(day);
        Hub.ChangeDayTab?.Invoke(day);
    }

    protected override void Listen(Wires wires)
    {
        wires.On(ref Hub.ChangeDayTab, RememberDay);
        wires.On(ref Hub.ResetChallenge, Initialize);
        wires.On(ref Hub.RemainingTimePublished, OnTimePassed);
        wires.On(ref CloseButton.Clicked, Close);
    }

    static int OpenDays => Hub.GetElapsedDays?.Invoke() ?? 0;

    /// <summary>
    /// Without an answer the comparison with null is false, and the screen doesn't wait.
    /// </summary>
    static bool IsWaiting => Hub.GetTimeUntilDay?.Invoke(1) > TimeSpan.Zero;

    /// <summary>
    /// If nobody answers, only day 1 counts as open.
    /// </summary>
    static bool IsOpen(int day) => day >= 1 && (Hub.IsDayTabOpen?.Invoke(day) ?? day == 1);

    static int LatestOpenDay()
    {
        // Searches downwards: with days 1 to 4 open it passes 7, 6 and 5 and returns 4. It ends at
        // 1 without asking whether that day is open.
        var day = Days;
        while (day > 1 && !IsOpen(day)) day--;
        return day;
    }

    static void Close() => EventManager.ChangeScreen?.Invoke(ScreenType.Idle);

    void RememberDay(int day) => LastSelectedDay = day;

    /// <summary>A day may begin before the player's eyes.</summary>
    void OnTimePassed(TimeSpan left)
    {
        // Only a higher count sets the screen up again, so the ticks within a day leave it alone.
        if (OpenDays > _openDays) Initialize();
    }
}

/// <summary>How long the days still last, or how long they are still to come.</summary>
public sealed class TimeLabel : Component
{
    public required Text TimeText { get; init; }

    public void UpdateRemainingTime(TimeSpan left)
    {
        // Before the first day the time until its start takes the place of the time left.
        if (Hub.GetTimeUntilDay?.Invoke(1) is { } wait && wait > TimeSpan.Zero) left = wait;
        // Two neighbouring units are shown, starting with days, hours or minutes: 1 day, 5 hours
        // and 20 minutes becomes 1 day and 5 hours, and 45 seconds becomes 0 minutes and 45
        // seconds.
        if (left <= TimeSpan.Zero) TimeText.Term = "SevenDay/Finished";
        else if (left.Days >= 1) Show(left.Days, "DayAbr", left.Hours, "HoursAbr");
        else if (left.Hours >= 1) Show(left.Hours, "HoursAbr", left.Minutes, "MinuteAbr");
        else Show(left.Minutes, "MinuteAbr", left.Seconds, "SecondAbr");
    }

    protected override void Listen(Wires wires) => wires.On(ref Hub.RemainingTimePublished, UpdateRemainingTime);

    /// <summary>
    /// Fills the label at once instead of leaving an old text until the next tick.
    /// </summary>
    protected override void Enabled() => UpdateRemainingTime(Hub.GetRemainingTime?.Invoke() ?? TimeSpan.Zero);

    void Show(int whole, string unit, int part, string partUnit) =>
        TimeText.SetTerm("SevenDay/EventEnds", whole, new Localized($"Generic/{unit}"), part, new Localized($"Generic/{partUnit}"));
}

/// <summary>The way to the challenge, which says when something can be claimed there.</summary>
public sealed class SevenDayChallengeButton : Component
{
    public required SceneObject Notification { get; init; }

    protected override void Listen(Wires wires)
    {
        wires.On(ref Hub.NotificationStateChanged, NotificationStateChanged);
        wires.On(ref EventManager.StartGame, NotificationStateChanged);
    }

    protected override void Enabled() => NotificationStateChanged();

    void NotificationStateChanged() => Notification.Active = Hub.HasButtonNotification?.Invoke() == true;
}
