namespace Hairpin.Game;

/// <summary>The card of one <see cref="StatUpgrade"/>: level, value, price, the way to the next milestone, the clip offer.</summary>
public sealed class UpgradeButton : Component
{
    /// <summary>After a purchase the finger is still on the card: the offer must not appear under it.</summary>
    const double OfferDelaySeconds = 1;

    const float FlashSeconds = 0.2f;

    [Inject] UpgradeShop _shop = null!;
    [Inject] ILevelSettingsProvider _stats = null!;
    [Inject] AdManager _ads = null!;
    [Inject(Optional = true)] IRoadQuestTradeoffs? _roadQuests = null;
    [Inject("adName")] GenericParameter<string> _adName = null!;
    [Inject("ParameterAssetsLoaded")] GenericParameter<bool> _loaded = null!;

    Face _shown;
    double _nextPoll;
    double _offerFrom;

    /// <summary>All that the card's texts are made of: they are written anew only when this changes.</summary>
    readonly record struct Face(int Level, double Price, double Value, double Penalty, UpgradeCycle? Cycle, string Language);

    public required CarUpgradeCondition_A Condition { get; init; }
    public required QVButton Card { get; init; }
    public required Button RewardedButton { get; init; }
    public required Text LevelText { get; init; }
    public required Text ValueText { get; init; }
    public required Text PriceText { get; init; }

    /// <summary>Says what a road quest's cargo takes from the value.</summary>
    public required Text PenaltyText { get; init; }

    /// <summary>The way to the next milestone. In key-tuning variant B <see cref="CycleBar"/> stands in its place.</summary>
    public required SceneObject Steps { get; init; }

    /// <summary>Shows so many steps of so many.</summary>
    public required Action<int, int> ShowSteps { get; init; }

    public required KeyMultiplierProgressDisplay CycleBar { get; init; }

    /// <summary>Carries an earned tuning key to its counter.</summary>
    public required CurrencyFlyActionHandler KeyFly { get; init; }

    /// <summary>What waits at the end of the steps.</summary>
    public required Image Goal { get; init; }

    /// <summary>Lights the whole card up at a milestone.</summary>
    public required Graphic Shine { get; init; }

    public StatUpgrade Upgrade => _shop[Condition];

    double Value => Condition switch
    {
        CarUpgradeCondition_A.STAMINA => _stats.GetFinalStamina(),
        CarUpgradeCondition_A.POWER => _stats.GetFinalPower(),
        _ => _stats.GetFinalIncome(),
    };

    /// <summary>Horsepower for power, a share for the other two.</summary>
    double Penalty => _roadQuests?.ActiveTradeoff is { } quest && quest.tradeoffType == Upgrade.Tradeoff ? quest.tradeoffAmount : 0;

    /// <summary>Buys one level, or shows that the price is what is in the way.</summary>
    public void Tap()
    {
        if (Upgrade.TryBuy()) return;
        SoundManager.PlaySound(SoundType.Locked);
        if (!Upgrade.IsMaximized) PriceText.Punch(0.18f);
    }

    protected override void Created() => RewardedButton.Clicked += () => _ads.ShowReward(Upgrade.Grant, placement: Upgrade.AdName);

    protected override void Listen(Wires wires)
    {
        wires.On(ref EventManager.OnSoftCurrencyChanged, Refresh);
        wires.On(ref EventManager.OnUpgraded, Refresh);
        wires.On(ref EventManager.OnTuningApplied, Refresh);
        wires.On(ref EventManager.TotalBoostMultiplierChanged, Refresh);
        wires.On(ref EventManager.IncomeBoostStatusChanged, Refresh);
        wires.On(ref EventManager.RewardedEffectStatusChanged, Refresh);
        wires.On(ref Upgrade.Upgraded, Celebrate);
        wires.On(ref _loaded.OnValueUpdated, Refresh);
        wires.On(ref Localization.LanguageChanged, Refresh);
    }

    protected override void Enabled()
    {
        Refresh();
    }

    // Nobody announces that a clip has loaded, nor all that can change the car's stats.
    protected override void Frame()
    {
        if (Time.Now >= _nextPoll) Refresh();
    }

    void Refresh<T>(T whatChanged) => Refresh();

    void Refresh()
    {
        _nextPoll = Time.Now + 1;
        if (!_loaded.Value) return;

        Card.State = Upgrade switch
        {
            { IsMaximized: true } => ControlState.Claimed,
            { CanBuy: true } => ControlState.Normal,
            _ => ControlState.TooExpensive,
        };
        ShowOffer(Upgrade.IsOfferedForClip && Time.Now >= _offerFrom && VelloranAPI.IsRewardedReady());

        var now = new Face(Upgrade.Level, Upgrade.Price, Value, Penalty, Upgrade.Cycle, Localization.LanguageCode);
        if (now == _shown) return;
        _shown = now;
        ShowNumbers();
        ShowWayToGoal();
    }

    void ShowNumbers()
    {
        LevelText.SetTerm("Kit/Level", _shown.Level);

        // The counter drops the money's fraction, so the price rounds up: a number that the counter has reached can always be paid.
        PriceText.Value = Upgrade.IsMaximized
            ? Localization.ToUpper(Localization.Translate("Generic/Max"))
            : CurrencyFormatter.Format(Math.Ceiling(_shown.Price));
        ValueText.Value = Condition switch
        {
            CarUpgradeCondition_A.STAMINA => $"{_shown.Value:F1} {Localization.Translate("Generic/SecondAbr")}",
            CarUpgradeCondition_A.POWER => $"{_shown.Value:F0} {Localization.Translate("Generic/HorsepowerAbr")}",
            _ => $"$ {CurrencyFormatter.Format(_shown.Value)}",
        };
        PenaltyText.SceneObject.Active = _shown.Penalty > 0;
        PenaltyText.Value = Condition == CarUpgradeCondition_A.POWER
            ? $"-{_shown.Penalty:0} {Localization.Translate("Generic/HorsepowerAbr")}"
            : $"-{_shown.Penalty * 100:0}%";
    }

    void ShowWayToGoal()
    {
        Steps.Active = _shown.Cycle is null;
        CycleBar.SceneObject.Active = !Steps.Active;
        if (_shown.Cycle is { } cycle)
        {
            CycleBar.UpdateVisuals(cycle, _shown.Level);
            Goal.Sprite = Sprite.Named(cycle.IsOverAt(_shown.Level) ? "star" : "boost");
            return;
        }
        var steps = Upgrade.MilestoneStep;
        ShowSteps(Upgrade.HasMilestonesLeft ? _shown.Level % steps : steps, steps);
        Goal.Sprite = Sprite.Named(Upgrade.HasMilestonesLeft ? "keys" : "star");
    }

    void ShowOffer(bool isOffered)
    {
        if (isOffered == RewardedButton.SceneObject.Active) return;
        RewardedButton.SceneObject.Active = isOffered;
        if (!isOffered) return;
        _adName.Value = Upgrade.AdName;
        VelloranAPI.TrackEvent("rwAdShown");
    }

    void Celebrate(UpgradeRewards rewards)
    {
        _offerFrom = Time.Now + OfferDelaySeconds;
        SoundManager.PlaySound(SoundType.Upgrade);
        EventManager.HapticPulse?.Invoke(HapticType.Light);
        ValueText.Punch(0.25f);
        LevelText.Punch(0.15f);
        if (rewards.Milestone) Flash();
        if (rewards.TuningKey) FlyTuningKey();
        if (rewards.DoubledIncome) FlyGain("x2");
        else if (rewards.Milestone && Upgrade.Cycle is null) FlyGain("<icon=keys>");
    }

    void Flash()
    {
        Tween.KillAll(Shine);
        Shine.Alpha = 0;
        Shine.TweenAlpha(0.75f, FlashSeconds).SetLoops(2, yoyo: true);
    }

    void FlyTuningKey()
    {
        KeyFly.SetSource((Upgrade.Cycle is null ? Goal : CycleBar.KeyOf(Upgrade.Level)).RectTransform);
        KeyFly.HandleCurrencyFly(1, add: false);
    }

    void FlyGain(string gain)
    {
        Goal.Punch(0.5f);
        MultiplierGainFlyController.Instance?.Play(Goal.RectTransform, gain);
    }
}
