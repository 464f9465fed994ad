namespace Hairpin.Game;

/// <summary>Shows the way to the seven days, without a word, once the car has passed the point of the road that opens them.</summary>
public sealed class SevenDaysButtonTutorial : DistanceTutorial
{
    static bool IsReached => EventManager.IsFeatureUnlocked?.Invoke(UnlockType.SevenDays) == true;

    protected override void Listen(Wires wires)
    {
        base.Listen(wires);
        wires.On(ref EventManager.OnUpgraded, RevealWhenReached);
    }

    protected override void Enabled()
    {
        base.Enabled();
        CheckVisibility();
    }

    protected override void Started()
    {
        base.Started();
        RevealWhenReached();
    }

    protected override void OnMaxDistanceChanged() => RevealWhenReached();

    void CheckVisibility()
    {
        if (_isTutorialTriggered || _gameSettingsProvider.IsTutorialSkipped()) return;
        if (IsReached) Show(isInstant: true);
        else Hide();
    }

    void RevealWhenReached()
    {
        if (_isTutorialTriggered || _gameSettingsProvider.IsTutorialSkipped() || EventManager.IsTutorialCompleted(TutorialType)) return;
        CheckVisibility();
        if (!EventManager.GameStarted || !IsReached) return;
        _isTutorialTriggered = true;
        ShowButton();
        EventManager.CompleteSpesificTutorial?.Invoke(TutorialType.SevenDayChallenge);
    }
}
