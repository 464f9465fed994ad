namespace Hairpin.Game;

/// <summary>
/// The place of the tuning tab. While the garage has a new car or a new garage to unlock, the way there takes the tab's place. The first key
/// asks for the lesson on tuning.
/// </summary>
public sealed class TuningButtonArea_B : Component
{
    [Inject] ILevelDatabaseProvider _levels = null!;
    [Inject] GameLoopSettingsSO _gameLoop = null!;

    bool _isOpeningGarage;

    public required QVButton TuningButton { get; init; }

    /// <summary>Opens the garage where the next car waits.</summary>
    public required QVButton UnlockNextCarButton { get; init; }

    /// <summary>Opens the garage's own screen.</summary>
    public required QVButton UnlockNextGarageButton { get; init; }

    protected override void Created()
    {
        UnlockNextCarButton.Clicked += () => OpenGarageForUnlock().Forget();
        UnlockNextGarageButton.Clicked += OpenGarageScreen;
    }

    protected override void Listen(Wires wires)
    {
        wires.On(ref EventManager.OnPanelChanged, OnPanelChanged);
        wires.On(ref EventManager.OnTuningDataLoaded, ShowActiveButton);
        wires.On(ref EventManager.OnKeyCurrencyChanged, TeachTuning);
    }

    protected override void Enabled() => ShowActiveButton();

    /// <summary>The garage can't take the formula car in.</summary>
    static bool IsGarageClosed()
    {
        if (EventManager.FormulaActive) EventManager.ShowLockedButtonInfo?.Invoke("Hud/RaceCarActive");
        return EventManager.FormulaActive;
    }

    static void OpenGarageScreen()
    {
        if (IsGarageClosed()) return;
        EventManager.GarageScreenOpenedForUnlock = false;
        EventManager.PauseGame?.Invoke();
        EventManager.Place.Garage = GarageVisit.Inside;
        EventManager.ChangeSceneAdditive?.Invoke(SceneType.Garage);
    }

    static void TeachTuning()
    {
        const TutorialType lesson = TutorialType.TabDependentTuning;
        var hasKey = KeyTuningState.IsActive && EventManager.GetKeyCurrency() >= 1;
        if (!hasKey || EventManager.TuningTutorialTriggered || EventManager.IsTutorialCompleted(lesson)) return;
        EventManager.TuningTutorialTriggered = true;
        EventManager.TriggerTutorial?.Invoke(lesson);
    }

    void OnPanelChanged(PanelType open) => ShowActiveButton();

    void ShowActiveButton()
    {
        var active = _levels.CanUnlockNextGarage() ? UnlockNextGarageButton
            : _levels.CanUnlockNextLevel() ? UnlockNextCarButton
            : TuningButton;
        foreach (var button in (QVButton[])[TuningButton, UnlockNextCarButton, UnlockNextGarageButton])
            button.SceneObject.Active = button == active;
    }

    /// <summary>The first visit begins behind the closed transition: its scene takes longest to load.</summary>
    async Task OpenGarageForUnlock()
    {
        if (IsGarageClosed() || _isOpeningGarage) return;
        _isOpeningGarage = true;
        try
        {
            if (!_gameLoop.GarageOpenedBefore)
            {
                EventManager.ChangeScreen?.Invoke(ScreenType.Transition);
                _gameLoop.GarageOpenedBefore = true;
                await Wait.Until(() => !EventManager.Transitioning, Lifetime);
            }
            EventManager.PauseGame?.Invoke();
            EventManager.Place.Garage = GarageVisit.Entering;
            EventManager.GarageScreenOpenedForUnlock = true;
            EventManager.ChangeScreen?.Invoke(ScreenType.Transition);
            EventManager.BeforeGarageOpened?.Invoke();
            EventManager.ChangeSceneAdditive?.Invoke(SceneType.Garage);
        }
        finally
        {
            _isOpeningGarage = false;
        }
    }
}
