namespace Hairpin.Game;

/// <summary>Explains the first race when both cars stand on the line. The countdown waits for it.</summary>
public sealed class RaceInsideInfoTutorial : BaseTutorial
{
    const float SecondsOnTheLine = 1.1f;

    [Inject] RacePause _pause = null!;
    [Inject("RaceMode")] GenericParameter<RaceMode> _raceMode = null!;

    /// <summary>The player hasn't been told yet.</summary>
    public bool IsDue =>
        _raceMode.Value != RaceMode.Rivalry
        && !_gameSettingsProvider.IsTutorialSkipped()
        && !_gameSettingsProvider.IsFeatureForceDisabled(TutorialType)
        && !EventManager.IsTutorialCompleted(TutorialType);

    /// <summary>The race screen has come up.</summary>
    public void RaceStarted() => RunTutorial().Forget();

    protected override void Listen(Wires wires)
    {
        base.Listen(wires);
        wires.On(ref EventManager.OnTutorialCompleted, OnTutorialCompleted);
    }

    async Task RunTutorial()
    {
        if (_isTutorialTriggered || !EventManager.GameStarted || !IsDue) return;
        await Wait.Until(() => EventManager.RaceLaunch, Lifetime);
        await Wait.Seconds(SecondsOnTheLine, Lifetime);

        // The popup of a pause would hide the lesson.
        await Wait.Until(() => !_pause.IsPaused, Lifetime);
        if (_isTutorialTriggered) return;
        _isTutorialTriggered = true;
        EventManager.PauseGame?.Invoke();
        HighlightAutoProceed();
        TriggerTutorial();
    }

    void OnTutorialCompleted(TutorialDataSO data)
    {
        if (data.TutorialType != TutorialType.RaceInsideInfo) return;

        // It stays on: it shows the way to the finish.
        HighlightObject = null;
        RemoveHighlight();
        EventManager.ResumeGame?.Invoke();
    }
}
