namespace Hairpin.Game;

/// <summary>Holds the first race for a moment after its start, and explains it.</summary>
public sealed class RaceInsideInfoTutorial : BaseTutorial
{
    const float SecondsAfterStart = 1.1f;

    [Inject] RacePause _pause = null!;
    [Inject("RaceMode")] GenericParameter<RaceMode> _raceMode = null!;

    /// <summary>The race screen has come up, and its countdown runs.</summary>
    public void RaceStarted() => RunTutorial().Forget();

    protected override void Listen(Wires wires)
    {
        base.Listen(wires);
        wires.On(ref EventManager.OnTutorialCompleted, OnTutorialCompleted);
    }

    async Task RunTutorial()
    {
        if (_isTutorialTriggered || _gameSettingsProvider.IsTutorialSkipped() || EventManager.IsTutorialCompleted(TutorialType)) return;
        if (!EventManager.GameStarted || _raceMode.Value == RaceMode.Rivalry) return;
        await Wait.Until(() => EventManager.RaceLaunch, Lifetime);
        await Wait.Seconds(SecondsAfterStart, Lifetime);

        // The popup of a pause would hide the lesson, and let the race go on without it.
        await Wait.Until(() => !_pause.IsPaused, Lifetime);
        if (_isTutorialTriggered) return;
        _isTutorialTriggered = true;
        _pause.PauseRace();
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
        _pause.ResumeRace();
        EventManager.ResumeGame?.Invoke();
    }
}
