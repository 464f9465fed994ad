namespace Hairpin.Game;

/// <summary>Leads to the tuning panel as soon as the first part can be paid.</summary>
public sealed class FirstTuningTutorial : BaseTutorial
{
    [Inject] ICarModificationProvider _carModificationProvider = null!;

    protected override void Listen(Wires wires)
    {
        base.Listen(wires);
        wires.On(ref EventManager.OnWrenchCountChanged, Check);
        wires.On(ref EventManager.OnSoftCurrencyChanged, Check);
        wires.On(ref EventManager.OnKeyCurrencyChanged, Check);
        wires.On(ref EventManager.StartGame, Check);
    }

    protected override void Started()
    {
        base.Started();
        Check();
    }

    void Check()
    {
        if (!EventManager.GameStarted || _gameSettingsProvider.IsTutorialSkipped()) return;
        if (KeyTuningState.IsActive && (EventManager.IsTutorialCompleted(TutorialType.TabDependentTuning) || EventManager.GetKeyCurrency() >= 1))
            RevealButtonForKeyTuning();

        if (_isTutorialTriggered || EventManager.IsTutorialCompleted(TutorialType) || !_carModificationProvider.IsFirstTuningAvailable()) return;
        _isTutorialTriggered = true;
        TriggerTutorial();
    }

    /// <summary>Whoever owns a key may look what it buys, with or without the lesson.</summary>
    void RevealButtonForKeyTuning()
    {
        if (!HideOnWait) return;
        Show(isInstant: true);
        TargetButton?.Interactable = true;
    }
}
