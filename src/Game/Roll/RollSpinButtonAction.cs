namespace Hairpin.Game;

/// <summary>
/// Leads through a roll: the reel of cars, the car that drives in, the reel of lands, and the land that comes over the road. Nothing of
/// it is saved: the switch that follows is one step, and a game that ends before it comes back to the popup that led here.
/// </summary>
public sealed class RollSpinButtonAction : Component
{
    const float CloseFadeDuration = 0.3f, ResultHoldDuration = 1;

    /// <summary>Of the reel whose turn comes later.</summary>
    const float WaitingAlpha = 0.35f;

    [Inject] IGameSettingsProvider _settings = null!;
    [Inject] RollScreenAb _rollScreen = null!;
    [Inject] RollScreenDataSO _rollScreenData = null!;
    [Inject] ILevelDatabaseProvider _levelDatabase = null!;

    Phase _phase;
    CarType _nextCarType;
    RollScreenEnvironmentType _nextEnvironmentType;

    /// <summary>What comes next. The end of anything else belongs to a roll that is over, and counts for nothing.</summary>
    enum Phase { None, SpinCar, CarSpins, CarDrivesIn, SpinLand, LandSpins, Leaving }

    /// <summary>The housing of the reels, with all that belongs to it.</summary>
    public required CanvasGroup Machine { get; init; }

    public required Text Title { get; init; }
    public required Button SpinButton { get; init; }
    public required Button SkipButton { get; init; }
    public required RollScreenSpinTutorial SpinTutorial { get; init; }
    public required CarSpecCarScreen CarScreen { get; init; }
    public required CarSpecTypeScreen TypeScreen { get; init; }

    /// <summary>Without it the reels run, and no car drives in.</summary>
    public RollScreenCarRevealAction? CarRevealAction { get; init; }

    public void OnRollScreenFocusRequested(CarType car, RollScreenEnvironmentType environment)
    {
        (_nextCarType, _nextEnvironmentType) = (car, environment);
        CarScreen.PopulateFromData(_rollScreenData, car);
        CarScreen.Activate();
        TypeScreen.PopulateFromData(_rollScreenData, environment);
        TypeScreen.Activate(WaitingAlpha);
        Title.Term = "Roll/WhichCar";
        Machine.DOFade(1, CloseFadeDuration);
        _phase = Phase.SpinCar;
        SkipButton.SceneObject.Active = _settings.IsTutorialSkipped();
        if (!SpinTutorial.TriggerNow()) ShowSpinButton();
    }

    public void OnRollScreenFocusReleased()
    {
        _phase = Phase.None;
        HideButtons();
    }

    public void OnSpinButtonClicked()
    {
        if (_phase is not (Phase.SpinCar or Phase.SpinLand)) return;
        SpinButton.SceneObject.Active = false;
        (_phase, var reel) = _phase == Phase.SpinCar ? (Phase.CarSpins, CarScreen) : (Phase.LandSpins, (CarSpecReel)TypeScreen);
        reel.LocateTarget();
    }

    public void OnSkipButtonClicked()
    {
        if (_phase is Phase.None or Phase.Leaving) return;
        CarScreen.Stop();
        TypeScreen.Stop();
        HideButtons();
        CloseReels();
        ApplyNextEnvironment();
        Leave();
    }

    public void OnCarRollComplete()
    {
        if (_phase != Phase.CarSpins) return;
        _phase = Phase.CarDrivesIn;
        SoundManager.PlaySound(SoundType.NewCar);
        if (CarRevealAction is not null) CarRevealAction.Reveal(_nextCarType);
        else OnCarRevealComplete();
    }

    public void OnCarRevealComplete()
    {
        if (_phase == Phase.CarDrivesIn) PrepareEnvironmentRoll();
    }

    public void OnTypeRollComplete()
    {
        if (_phase != Phase.LandSpins) return;
        _phase = Phase.Leaving;
        Title.Term = "Roll/OffWeGo";
        SoundManager.PlaySound(SoundType.Achieved);
        ApplyNextEnvironment();
        new Sequence()
            .AppendInterval(ResultHoldDuration)
            .AppendCallback(CloseReels)
            .AppendInterval(CloseFadeDuration)
            .AppendCallback(Leave)
            .SetUnscaled()
            .SetTarget(this);
    }

    public void ShowSpinButton() => SpinButton.SceneObject.Active = _phase is Phase.SpinCar or Phase.SpinLand;

    protected override void Created() => Machine.Alpha = 0;

    protected override void Listen(Wires wires)
    {
        wires.On(ref EventManager.RollScreenCameraFocusRequested, OnRollScreenFocusRequested);
        wires.On(ref EventManager.RollScreenCameraFocusReleased, OnRollScreenFocusReleased);
        wires.On(ref SpinButton.Clicked, OnSpinButtonClicked);
        wires.On(ref SkipButton.Clicked, OnSkipButtonClicked);
    }

    protected override void Enabled()
    {
        HideButtons();
        SpinTutorial.OnHighlightShown += ShowSpinButton;
        CarScreen.OnRollComplete += OnCarRollComplete;
        TypeScreen.OnRollComplete += OnTypeRollComplete;
        TypeScreen.LandChosen += ChooseTimeOfDay;
        CarRevealAction?.OnRevealComplete += OnCarRevealComplete;
    }

    protected override void Disabled()
    {
        SpinTutorial.OnHighlightShown -= ShowSpinButton;
        CarScreen.OnRollComplete -= OnCarRollComplete;
        TypeScreen.OnRollComplete -= OnTypeRollComplete;
        TypeScreen.LandChosen -= ChooseTimeOfDay;
        CarRevealAction?.OnRevealComplete -= OnCarRevealComplete;
    }

    /// <summary>The car stays on its reel, beside the land that is still to come.</summary>
    void PrepareEnvironmentRoll()
    {
        _phase = Phase.SpinLand;
        Title.Term = "Roll/WhereTo";
        TypeScreen.PopulateFromData(_rollScreenData, _nextEnvironmentType);
        TypeScreen.Activate();
        ShowSpinButton();
    }

    void ApplyNextEnvironment()
    {
        if (!_rollScreen.RollScreenA) return;
        ChooseTimeOfDay();
        var previous = EventManager.SelectedRollScreenEnvironment;
        EventManager.SelectedRollScreenEnvironment = _nextEnvironmentType;
        EventManager.MountainManager?.ReapplyRollScreenTransition(previous);
    }

    /// <summary>Not before the land is chosen: whatever lights the road anew meanwhile would already do it for the next car.</summary>
    void ChooseTimeOfDay()
    {
        if (_rollScreenData.NextLevel is not { } next) return;
        EventManager.IsRollScreenNight = _levelDatabase.GetEffectiveRollScreenIsNight(next);
        EventManager.Lateness = Evening.LatenessOf(next);
    }

    void CloseReels()
    {
        CarScreen.Hide(CloseFadeDuration);
        TypeScreen.Hide(CloseFadeDuration);
        Machine.DOFade(0, CloseFadeDuration);
    }

    void Leave()
    {
        _phase = Phase.Leaving;
        if (CarRevealAction is not null) CarRevealAction.ExitReveal(Release);
        else Release();
    }

    void Release() => EventManager.RollScreenCameraFocusReleased?.Invoke();

    void HideButtons() => SpinButton.SceneObject.Active = SkipButton.SceneObject.Active = false;
}
