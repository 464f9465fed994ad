namespace Hairpin.Game;

/// <summary>Introduces the autopilot's button from a certain car on. It looks only when its screen comes up.</summary>
public sealed class AutoPilotButtonTutorial : BaseTutorial
{
    public void CheckTutorial() => CheckForTutorial().Forget();

    protected override void Enabled()
    {
        base.Enabled();
        CheckTutorial();
    }

    async Task CheckForTutorial()
    {
        if (!EventManager.GameStarted || _isTutorialTriggered || EventManager.IsTutorialCompleted(TutorialType)) return;
        if (_currentLevelID.Value < _tutorialConditionProvider.GetTutorialConditionValue(TutorialType.AutoPilotButton)) return;
        await Wait.Until(() => EventManager.RecentPopupScreen == ScreenType.None, Lifetime);
        if (_isTutorialTriggered) return;
        _isTutorialTriggered = true;
        TriggerTutorial();
    }
}
