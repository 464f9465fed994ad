namespace Hairpin.Game;

/// <summary>Shows a new player the button that spins the reels. The roll screen waits with it until the guide points there.</summary>
public sealed class RollScreenSpinTutorial : BaseTutorial
{
    public event Action? OnHighlightShown;

    /// <summary>Whether the lesson comes now; if it doesn't, it never will.</summary>
    public bool TriggerNow()
    {
        if (_isTutorialTriggered || EventManager.IsTutorialCompleted(TutorialType) || _gameSettingsProvider.IsTutorialSkipped()) return false;
        _isTutorialTriggered = true;
        TriggerTutorial();
        return true;
    }

    public override void HighlightButton()
    {
        base.HighlightButton();
        OnHighlightShown?.Invoke();
    }
}
