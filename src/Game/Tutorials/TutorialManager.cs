using static Hairpin.Game.TutorialType;

namespace Hairpin.Game;

/// <summary>A completed lesson in the saved game.</summary>
[SavedRecord]
public sealed record SerializableTutorialData(string TutorialID, bool IsCompleted);

/// <summary>What an analytics event says of a lesson, spelt as it is sent.</summary>
public enum TutorialStatus { triggered, completed }

/// <summary>
/// Remembers which lessons the player has been through and answers the hub about them. Lessons that are triggered wait until their
/// screen is free: then each is announced to the tutorial screen, which plays it and says when it is complete.
/// </summary>
[Order(-500)]
public sealed class TutorialManager : Component
{
    const string ProgressKey = "tutorial_progress";
    const string CounterKey = "tutorialIdCounter";

    /// <summary>A chat that came as the finger lifts would swallow its next tap. It is shorter than the rest after which other things open.</summary>
    const float RestSeconds = 0.8f;

    /// <summary>For whoever never rests so long, any rest will do after this time.</summary>
    const float PatienceSeconds = 15;

    /// <summary>The lessons of the first metres, which a developer's jump along the road leaves behind.</summary>
    static readonly TutorialType[] AutoCompleteOnSetDistance =
        [Welcome, Steer, AWD, Reverse, ReverseFinish, FirstTuning, TabDependentTuning, FirstUpgrade, CompleteCar, CompleteCar_B];

    [Inject] IFeatureDataProvider _features = null!;
    [Inject] IGameSettingsProvider _gameSettings = null!;
    [Inject("ReleaseInputRequest")] GenericParameter<bool> _releaseInputRequest = null!;
    [Inject("CarThrottleInput")] GenericParameter<bool> _throttle = null!;
    [Inject("tutorialId")] GenericParameter<int> _tutorialId = null!;
    [Inject("tutorialName")] GenericParameter<string> _tutorialName = null!;
    [Inject("tutorialStatus")] GenericParameter<string> _tutorialStatus = null!;
    [Inject("ReachedMaxLevelID")] GenericParameter<int> _reachedMaxLevelID = null!;

    readonly HashSet<TutorialType> _completed = [];

    /// <summary>The triggered lessons that haven't begun.</summary>
    readonly List<TutorialDataSO> _queue = [];

    /// <summary>The components that wait for their moment, in the order in which they came.</summary>
    readonly List<BaseTutorial> _availableTutorials = [];

    TutorialDataSO? _playing;
    BaseTutorial? _currentTutorial;

    /// <summary>Since then a lesson has lacked nothing but the finger's rest.</summary>
    double? _dueSince;

    /// <summary>At the end of the last frame.</summary>
    bool _wasRunning;

    public required IReadOnlyList<TutorialDataSO> Tutorials { get; init; }

    protected override void Created() => LoadTutorialProgress();

    protected override void Listen(Wires wires)
    {
        wires.On(ref EventManager.PreStartGame, LoadTutorialProgress);
        wires.On(ref EventManager.TriggerTutorial, OnTutorialTriggered);
        wires.On(ref EventManager.CompleteTutorial, CompleteTutorial);
        wires.On(ref EventManager.IsTutorialCompleted, IsTutorialCompleted);
        wires.On(ref EventManager.SetAvailableTutorials, SetAvailableTutorials);
        wires.On(ref EventManager.GetTutorial, GetTutorial);
        wires.On(ref EventManager.HighlightButton, HighlightButton);
        wires.On(ref EventManager.GetActiveTutorial, GetActiveTutorial);
        wires.On(ref EventManager.CompleteSpesificTutorial, CompleteSpesificTutorial);
        wires.On(ref EventManager.CompleteLeveledPendingTutorials, CompleteLeveledPendingTutorials);
    }

    // A frame lies between two lessons, in which the button that was just taught can open its screen.
    protected override void LateFrame()
    {
        if (!_throttle.Value) _dueSince = _queue.Exists(IsDueOnTheRoad) ? _dueSince ?? Time.Now : null;
        if (_queue.Count > 0 && !EventManager.IsTutorialRunning && !_wasRunning && _queue.Find(HasItsScreen) is { } next) RunTutorial(next);
        _wasRunning = EventManager.IsTutorialRunning;
    }

    /// <summary>On the road that is a matter of all that may occupy the player, his own driving too; elsewhere its screen must be on top.</summary>
    bool HasItsScreen(TutorialDataSO tutorial)
    {
        if (tutorial.IsItsMoment is { } isItsMoment) return isItsMoment() && !EventSystem.IsTouched;
        if (tutorial.Screen == ScreenType.Idle)
        {
            var isCalm = !_throttle.Value && (Pointer.RestSeconds >= RestSeconds || Time.Now - _dueSince >= PatienceSeconds);
            return (tutorial.StopsTheCar || isCalm) && !EventSystem.IsTouched && IsDueOnTheRoad(tutorial);
        }

        var popup = EventManager.RecentPopupScreen;
        var isOnTop = tutorial.Screen == (popup == ScreenType.None ? EventManager.RecentMainScreen : popup);
        return isOnTop && !EventManager.IsAdPlaying && !EventManager.Transitioning;
    }

    /// <summary>Nothing but the player's finger keeps it waiting.</summary>
    static bool IsDueOnTheRoad(TutorialDataSO tutorial) =>
        tutorial is { Screen: ScreenType.Idle, IsItsMoment: null }
        && IdleSessionPopupOrchestrator.IsFree
        && !(tutorial.IsInvitation && IdleSessionPopupOrchestrator.HasJustCome)
        && tutorial.IsOfUse?.Invoke() != false;

    static bool CanAutoCompleteFromDebug(TutorialType type) => type switch
    {
        EventsButton => EventManager.IsFeatureUnlocked(UnlockType.Event),
        TutorialType.SevenDayChallenge => EventManager.IsFeatureUnlocked(UnlockType.SevenDays),
        HatButtonForce => EventManager.IsFeatureUnlocked(UnlockType.DriverSlot),
        _ => AutoCompleteOnSetDistance.Contains(type),
    };

    /// <summary>A lesson whose feature is open counts as completed even if it never played; so do all for a player who skips them.</summary>
    bool IsTutorialCompleted(TutorialType type) =>
        _gameSettings.IsTutorialSkipped() || _completed.Contains(type) || _features.IsFeatureUnlocked(type);

    bool IsOpen(TutorialType type) =>
        !_gameSettings.IsTutorialSkipped() && !_gameSettings.IsFeatureForceDisabled(type) && !_completed.Contains(type);

    TutorialDataSO? Find(TutorialType type) => Tutorials.FirstOrDefault(tutorial => tutorial.TutorialType == type);

    void LoadTutorialProgress()
    {
        var saved = SaveSystem.LoadList<SerializableTutorialData>(ProgressKey);
        _completed.Clear();
        _completed.UnionWith(from tutorial in Tutorials where saved.Contains(new(tutorial.SaveKey, true)) select tutorial.TutorialType);

        // Reversing is taught in two halves: the first plays again until the second is done.
        if (!IsTutorialCompleted(ReverseFinish)) _completed.Remove(Reverse);

        // A feature whose note was lost is still open to whoever has learnt it.
        foreach (var learnt in _completed) _features.FeatureUnlocked(learnt);

        foreach (var tutorial in Tutorials.Where(each => _reachedMaxLevelID.Value >= each.PassedByCar && IsOpen(each.TutorialType)).ToList())
            CompleteSpesificTutorial(tutorial.TutorialType);
    }

    void OnTutorialTriggered(TutorialType type)
    {
        if (!IsOpen(type) || Find(type) is not { } tutorial || tutorial == _playing || _queue.Contains(tutorial)) return;

        TrackTutorialEvent(type, TutorialStatus.triggered);
        _queue.Add(tutorial);
    }

    void RunTutorial(TutorialDataSO tutorial)
    {
        _queue.Remove(tutorial);
        _playing = tutorial;
        EventManager.IsTutorialRunning = true;
        _releaseInputRequest.Value = true;

        // The buttons that lessons point at lie beside the upgrades.
        if (tutorial.Screen == ScreenType.Idle && EventManager.CurrentPanelType != PanelType.Upgrade)
            EventManager.OnPanelChanged?.Invoke(PanelType.Upgrade);
        EventManager.ChangeScreen?.Invoke(ScreenType.TutorialScreen);
        EventManager.OnTutorialTriggered?.Invoke(tutorial);
    }

    void CompleteTutorial(TutorialType type)
    {
        if (_completed.Contains(type) || Find(type) is not { } tutorial) return;

        MarkCompleted(tutorial);
        TrackTutorialEvent(type, TutorialStatus.completed);
        EventManager.OnTutorialCompleted?.Invoke(tutorial);
        _features.FeatureUnlocked(type);
        _releaseInputRequest.Value = false;
    }

    /// <summary>For a lesson that ends without the tutorial screen.</summary>
    void CompleteSpesificTutorial(TutorialType type)
    {
        if (Find(type) is not { } tutorial) return;

        MarkCompleted(tutorial);
        EventManager.OnSpesificTutorialCompleted?.Invoke(type);
        _features.FeatureUnlocked(type);
    }

    void CompleteLeveledPendingTutorials()
    {
        foreach (var type in Tutorials.Select(tutorial => tutorial.TutorialType).Where(IsOpen).Where(CanAutoCompleteFromDebug))
        {
            CompleteSpesificTutorial(type);
            foreach (var left in _availableTutorials.Where(each => each.Lives() && each.TutorialType == type).ToList())
                left.ForceCompleteVisual();
        }
        _queue.Clear();
        StopPlaying();
    }

    /// <summary>
    /// A component that offers itself also serves its message, unless another one does. One that takes itself back takes its lesson with it,
    /// if that hasn't begun.
    /// </summary>
    void SetAvailableTutorials(BaseTutorial component, bool add)
    {
        _availableTutorials.RemoveAll(each => each == component || !each.Lives());
        if (!add)
        {
            _queue.RemoveAll(each => each.TutorialType == component.TutorialType);
            return;
        }

        _availableTutorials.Add(component);
        foreach (var tutorial in Tutorials.Where(tutorial => tutorial.TutorialType == component.TutorialType))
        {
            if (tutorial.ButtonMappings.FirstOrDefault(map => !map.Tutorial.Lives() && map.StepIndex == component.ButtonID) is { } free)
                free.Tutorial = component;
        }
    }

    BaseTutorial? GetTutorial(TutorialType type) => _availableTutorials.Find(each => each.Lives() && each.TutorialType == type);

    BaseTutorial? GetActiveTutorial() => _currentTutorial.OrNull();

    void HighlightButton(TutorialDataSO tutorial, int step)
    {
        _currentTutorial = null;
        var action = tutorial.MessageActions.GetValueOrDefault(step);
        if (action is not (TutorialActionType.HighlightWithGuide or TutorialActionType.Highlight or TutorialActionType.HighlightWithoutForce))
            return;
        var component = tutorial.ButtonMappings.FirstOrDefault(map => map.StepIndex == step)?.Tutorial.OrNull();
        if (component?.HighlightTarget is null) return;

        if (action == TutorialActionType.HighlightWithoutForce) component.HighlightWithoutForce();
        else component.HighlightButton();

        // Nobody can tap a button that its feature has hidden or switched off: the chat goes on without it.
        if (component.TargetButton is { IsUsable: true }) _currentTutorial = component;
    }

    void MarkCompleted(TutorialDataSO tutorial)
    {
        if (_playing == tutorial) StopPlaying();
        _queue.Remove(tutorial);
        _completed.Add(tutorial.TutorialType);
        SaveTutorialProgress();
    }

    void SaveTutorialProgress()
    {
        var records = from each in Tutorials
                      where _completed.Contains(each.TutorialType)
                      select new SerializableTutorialData(each.SaveKey, IsCompleted: true);
        SaveSystem.Save(ProgressKey, records.ToList());
    }

    void StopPlaying()
    {
        _playing = null;
        EventManager.IsTutorialRunning = false;
    }

    /// <summary>Triggers are numbered; a completion carries the number of the latest.</summary>
    void TrackTutorialEvent(TutorialType type, TutorialStatus status)
    {
        if (status == TutorialStatus.triggered) SaveSystem.Save(CounterKey, SaveSystem.Load<int>(CounterKey) + 1);
        _tutorialId.Value = SaveSystem.Load<int>(CounterKey);
        _tutorialName.Value = $"{type}";
        _tutorialStatus.Value = $"{status}";
        VelloranAPI.TrackEvent("tutorialComp");
    }
}
