/*
 * Draws the challenge's row of day tabs and lets the player switch between them. A tap raises
 * ChangeDayTab on the hub; each listening tab sets its selected look and answers with
 * DayTabStateReady, and the row arranges its layout once it has counted as many answers as it has
 * tabs. The row's Initialize reaches the same end by calling its tabs directly. Whether a tab is
 * open, completed or has something to claim is asked of the hub, where a missing answer means no.
 */
using Hub = Hairpin.Game.SevenDayChallenge.EventManager;

namespace Hairpin.Game;

/// <summary>The tab of a day. Once in each run its padlock opens before the player's eyes.</summary>
public sealed class DayTab : Component
{
    const float AnimScale = 1.12f;
    const float AnimDuration = 0.44f;
    const float LockFadeSeconds = 0.5f;
    const double WaitSeconds = 0.1;

    CancellationTokenSource _unlock = new();

    public required int DayNumber { get; init; }
    public required QVButton DayButton { get; init; }

    /// <summary>The padlock, and all that makes the tab look closed.</summary>
    public required CanvasGroup LockObject { get; init; }
    public required SceneObject NotifObject { get; init; }
    public required SceneObject CompletedObject { get; init; }

    bool IsOpen => Hub.IsDayTabOpen?.Invoke(DayNumber) == true;

    bool IsAnimPlayed
    {
        get => Preferences.GetInt(UnlockedKey(DayNumber)) == 1;
        set => Preferences.SetInt(UnlockedKey(DayNumber), value ? 1 : 0);
    }

    public static string UnlockedKey(int day) => $"IsDayUnlockAnimPlayed{day}";

    public void Initialize()
    {
        var isOpen = IsOpen;
        CheckNotification();
        // Day 1 skips the animation and goes straight to its final look.
        if (DayNumber > 1 && isOpen && !IsAnimPlayed)
        {
            // Set before the animation starts: Initialize runs again when the fade ends, and must
            // then take the plain path below, which makes the button usable.
            IsAnimPlayed = true;
            LockObject.Alpha = 1;
            DayButton.Interactable = CompletedObject.Active = false;
            // Stops an earlier unlock that is still waiting, so that two don't run side by side.
            _unlock.Cancel();
            _unlock = new();
            Unlock(_unlock.Token).Forget();
            return;
        }
        LockObject.Alpha = isOpen ? 0 : 1;
        DayButton.Interactable = isOpen;
        CompletedObject.Active = isOpen && Hub.IsDayCompleted?.Invoke(DayNumber) == true;
    }

    public void ChangeDayTab(int day)
    {
        DayButton.State = day == DayNumber ? ControlState.Selected : ControlState.Normal;
        Hub.DayTabStateReady?.Invoke();
    }

    protected override void Listen(Wires wires)
    {
        wires.On(ref DayButton.Clicked, Choose);
        wires.On(ref DayButton.Refused, TellWhen);
        wires.On(ref Hub.ChangeDayTab, ChangeDayTab);
        wires.On(ref Hub.QuestCompleted, OnQuestCompleted);
        wires.On(ref Hub.NotificationStateChanged, CheckNotification);
    }

    protected override void Disabled()
    {
        _unlock.Cancel();
        Tween.KillAll(LockObject, complete: true);
        Tween.KillAll(Transform, complete: true);
        // Set by hand too, so that a pop cut short can't leave the tab enlarged.
        Transform.LocalScale = Vector3.One;
    }

    void CheckNotification() => NotifObject.Active = Hub.HasDayNotification?.Invoke(DayNumber) == true;

    void TellWhen()
    {
        // Nothing is said when less than a second is left or the hub gives no answer.
        if (Hub.GetTimeUntilDay?.Invoke(DayNumber) is { TotalSeconds: >= 1 } wait)
            EventManager.ShowLockedButtonInfo?.Invoke(Localization.Format("SevenDay/OpensIn", DayNumber, GameUtilities.FormatTime(wait)));
    }

    void Choose() => Hub.ChangeDayTab?.Invoke(DayNumber);

    void OnQuestCompleted(int day, int questId)
    {
        // The claim may have completed the day, so the whole look is read again.
        if (day == DayNumber) Initialize();
    }

    async Task Unlock(CancellationToken token)
    {
        await Wait.Seconds(WaitSeconds, token);
        _ = UIAnimations.Pop(Transform, AnimScale, AnimDuration, () => LockObject.DOFade(0, LockFadeSeconds).OnComplete(Initialize));
    }
}

/// <summary>The row of days.</summary>
public sealed class DaysParent : Component
{
    /// <summary>
    /// Answers since the last layout. They are only counted, not told apart, so each tab must
    /// answer once per change.
    /// </summary>
    int _completedStateCount;

    public required IReadOnlyList<DayTab> DayTabs { get; init; }

    public void Initialize(int targetDay)
    {
        foreach (var tab in DayTabs)
        {
            tab.Initialize();
            tab.ChangeDayTab(targetDay);
        }
    }

    protected override void Listen(Wires wires) => wires.On(ref Hub.DayTabStateReady, DayTabStateReady);

    /// <summary>
    /// Answers left over from before the row was hidden would make the next layout come too early.
    /// </summary>
    protected override void Enabled() => _completedStateCount = 0;

    void DayTabStateReady()
    {
        if (++_completedStateCount < DayTabs.Count) return;
        _completedStateCount = 0;
        CanvasUtilities.LayoutArranger(SceneObject);
    }
}
