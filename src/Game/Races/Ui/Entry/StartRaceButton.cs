namespace Hairpin.Game;

/// <summary>
/// The way into the next race. It says which one that is and how hard it will be, and asks before a hard one. It is there while the car has
/// a race to run, but the player doesn't see it before the lesson that shows it.
/// </summary>
public sealed class StartRaceButton : Component
{
    const int FramesForLesson = 3;

    [Inject] DueRace _race = null!;
    [Inject] IGameSettingsProvider _gameSettings = null!;
    [Inject("RaceMode")] GenericParameter<RaceMode> _raceMode = null!;

    bool _isClickInProgress;
    bool _isRevealed;
    string? _difficulty;

    /// <summary>Its difficulty has been told anew.</summary>
    public event Action? OnDifficultyChanged;

    public required Button Button { get; init; }
    public required CanvasGroup CanvasGroup { get; init; }
    public required Text RaceText { get; init; }
    public required Text DifficultyLabel { get; init; }

    /// <summary>The power that the race asks for.</summary>
    public required Text NeededPowerText { get; init; }

    public bool IsRaceHard => _difficulty == "hard";

    /// <summary>The power above what the race asks for that makes it easy.</summary>
    public float DifficultyBand { get; init; } = RaceDifficultyClassifier.DefaultBand;

    /// <summary>There is a race to run.</summary>
    public bool IsVisible { get; private set; }

    bool IsLessonDone => _gameSettings.IsTutorialSkipped() || EventManager.IsTutorialCompleted(TutorialType.RaceVariantB);

    public bool IsRaceEasy() => _difficulty == "easy";

    /// <summary>Lets the player see the button: its lesson has begun.</summary>
    public void Reveal()
    {
        _isRevealed = true;
        ApplyState();
    }

    // Also while the screen is hidden: most of it happens behind a transition.
    protected override void Created() => ListenAlways(new(isConnecting: true));

    protected override void Destroyed() => ListenAlways(new(isConnecting: false));

    protected override void Listen(Wires wires) => wires.On(ref Button.Clicked, OnClick);

    protected override void Enabled() => ApplyState();

    void ListenAlways(Wires wires)
    {
        wires.On(ref EventManager.ExitRace, ApplyState);
        wires.On(ref EventManager.MountainSwitchEnded, ApplyState);
        wires.On(ref EventManager.ReplacePlayerCarWithNewCar, ApplyState);
        wires.On(ref EventManager.OnCarSwitchNeeded, ApplyState);
        wires.On(ref EventManager.OnSpesificTutorialCompleted, OnLessonOver);
        wires.On(ref EventManager.OnUpgraded, ApplyLabels);
        wires.On(ref EventManager.OnTuningApplied, OnTuningApplied);
        wires.On(ref EventManager.DriverUpgradeProcessCompleted, OnDriverTrained);
        wires.On(ref InventoryEventManager.OnAttributesUpdated, ApplyLabels);
        wires.On(ref EventManager.RewardedEffectActivated, OnOffer);
        wires.On(ref EventManager.RewardedOfferCounterExpired, OnOffer);
        wires.On(ref Localization.LanguageChanged, ApplyLabels);
    }

    void OnLessonOver(TutorialType lesson) => ApplyState();

    void OnTuningApplied(TuningItem applied) => ApplyLabels();

    void OnDriverTrained(DriverUpgrade level) => ApplyLabels();

    void OnOffer(OfferRewardedType offer)
    {
        if (offer == OfferRewardedType.PerformanceBoost) ApplyLabels();
    }

    void ApplyState()
    {
        IsVisible = _gameSettings.RaceVariantB && _race.IsOpen && !EventManager.WeekendEventLoaded;
        CanvasGroup.SetVisible(IsVisible && (_isRevealed || IsLessonDone));
        ApplyLabels();
    }

    void ApplyLabels()
    {
        _difficulty = IsVisible ? _race.DifficultyWord(DifficultyBand) : null;
        if (_difficulty is null || !IsRunning) return;
        RaceText.Value = $"{Localization.Translate("Generic/Race")} {_race.Id}".ToUpperLocalized();
        DifficultyLabel.Term = $"Generic/{_difficulty.ToUpperInvariant()}";
        NeededPowerText.Value = $"{_race.Difficulty:0}";
        OnDifficultyChanged?.Invoke();
    }

    void OnClick()
    {
        if (!_isClickInProgress && IsVisible) AnswerClick().Forget();
    }

    async Task AnswerClick()
    {
        _isClickInProgress = true;
        try
        {
            // The lesson that points here hears the click first.
            for (var frame = 0; frame < FramesForLesson && !IsLessonDone; frame++) await Wait.Frame(Lifetime);
            if (_difficulty == "hard") EventManager.ChangeScreen?.Invoke(ScreenType.NeedHigherRatingScreen);
            else StartRace();
        }
        finally
        {
            if (!IsLessonDone) EventManager.CompleteTutorial?.Invoke(TutorialType.RaceVariantB);
            _isClickInProgress = false;
        }
    }

    void StartRace()
    {
        _raceMode.Value = RaceMode.TimeAgainst;
        RaceDoors.Enter(nameof(StartRaceButton));
    }
}
