namespace Hairpin.Game;

/// <summary>A lesson about energy. It lifts its button above the chat before that begins, and puts it back when the chat is over.</summary>
public abstract class EnergyTutorial : BaseTutorial
{
    const double PauseSeconds = 0.5;

    protected override void Listen(Wires wires)
    {
        base.Listen(wires);
        wires.On(ref EventManager.OnTutorialCompleted, OnTutorialCompleted);
    }

    protected override void Enabled()
    {
        base.Enabled();
        CheckTutorial().Forget();
    }

    /// <summary>The car is there with which the lesson comes, or a number of cars after the one with which energy does.</summary>
    protected bool IsDue(int carsLater = 0) =>
        EventManager.GameStarted && !_isTutorialTriggered && !_gameSettingsProvider.IsTutorialSkipped()
        && _currentLevelID.Value >= _tutorialConditionProvider.GetTutorialConditionValue(TutorialType.EnergySystem) + carsLater;

    protected abstract Task CheckTutorial();

    protected async Task WaitForIdleScreen(Func<bool> mayBegin)
    {
        await Wait.Until(
            () => EventManager.RecentMainScreen == ScreenType.Idle && EventManager.RecentPopupScreen == ScreenType.None && mayBegin(), Lifetime);
        await Wait.Seconds(PauseSeconds, Lifetime);
    }

    void OnTutorialCompleted(TutorialDataSO lesson)
    {
        if (lesson.TutorialType != TutorialType) return;

        // What marks the button stays on.
        HighlightObject = null;
        RemoveHighlight();
    }
}

/// <summary>Shows energy before it counts.</summary>
public sealed class EnergySystemTutorial : EnergyTutorial
{
    protected override async Task CheckTutorial()
    {
        if (!IsDue()) return;
        _isTutorialTriggered = true;
        await WaitForIdleScreen(() => EventManager.IsTutorialCompleted(TutorialType.InventoryInside));
        Show(isInstant: false);
        HighlightAutoProceed();
        TriggerTutorial();
    }
}

/// <summary>Lets energy count from the next car on, and says so.</summary>
public sealed class EnergySystemActivatedTutorial : EnergyTutorial
{
    protected override async Task CheckTutorial()
    {
        if (!IsDue(carsLater: 1)) return;
        _isTutorialTriggered = true;
        _featureDataProvider.FeatureUnlocked(FeatureType.EnergySystem);
        await WaitForIdleScreen(() => true);
        HighlightAutoProceed();
        TriggerTutorial();
    }
}
