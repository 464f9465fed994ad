namespace Hairpin.Game;

/// <summary>Leads into the garage once the second car has a part. Whoever has found the way by himself isn't told of it.</summary>
public sealed class GarageOpenTutorial : BaseTutorial
{
    const int Car = 2;

    [Inject] ICarModificationProvider _carModificationProvider = null!;

    protected override void Listen(Wires wires)
    {
        base.Listen(wires);
        wires.On(ref EventManager.OnScreenChanged, OnScreenChanged);
        wires.On(ref EventManager.OnGarageButtonClicked, OnVisited);
    }

    void OnVisited()
    {
        if (!EventManager.IsTutorialRunning && !EventManager.IsTutorialCompleted(TutorialType)) EventManager.CompleteSpesificTutorial?.Invoke(TutorialType);
    }

    void OnScreenChanged(ScreenType screen)
    {
        if (_gameSettingsProvider.IsTutorialSkipped() || screen != ScreenType.Idle || !EventManager.GameStarted || _isTutorialTriggered) return;
        if (_currentLevelID.Value != Car || !_carModificationProvider.IsAnyTuningCompleted()) return;
        _isTutorialTriggered = true;
        TriggerTutorial();
    }
}
