namespace Hairpin.Game;

/// <summary>Leads on from a car that has all its parts. It looks only when its screen comes up.</summary>
public sealed class CompleteCarTutorial_B : BaseTutorial
{
    [Inject] ICarModificationProvider _carModificationProvider = null!;

    protected override void Enabled()
    {
        base.Enabled();
        CheckForTutorial().Forget();
    }

    async Task CheckForTutorial()
    {
        if (!EventManager.GameStarted || _isTutorialTriggered || EventManager.IsTutorialCompleted(TutorialType.CompleteCar_B)) return;
        if (_carModificationProvider.GetCurrentLevelData() is not { } car || !_carModificationProvider.IsAllTuningCompleted(car)) return;
        _isTutorialTriggered = true;
        await Wait.Until(() => !EventManager.ApplyingTuning && EventManager.CurrentPanelType == PanelType.Upgrade, Lifetime);
        TriggerTutorial();
    }
}
