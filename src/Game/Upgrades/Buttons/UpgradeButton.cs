namespace Hairpin.Game;

/// <summary>The card of one <see cref="StatUpgrade"/>: level, value, price, the way to the next milestone, the clip offer.</summary>
public sealed class UpgradeButton : UpgradeButtonBase
{
    /// <summary>After a purchase the finger is still on the card: the offer must not appear under it.</summary>
    const double OfferDelaySeconds = 1;

    /// <summary>A clip for any level is for those who have come so far.</summary>
    const int ClipsFromLevel = 9;

    const int DeveloperLevels = 39;

    [Inject] UpgradeShop _shop = null!;
    [Inject] ILevelSettingsProvider _stats = null!;
    [Inject] IncomeFactors _factors = null!;
    [Inject] AdManager _ads = null!;
    [Inject(Optional = true)] IRoadQuestTradeoffs? _roadQuests = null;
    [Inject("adName")] GenericParameter<string> _adName = null!;
    [Inject("ParameterAssetsLoaded")] GenericParameter<bool> _loaded = null!;

    RewardAnimationTriggerCondition? _tokens;
    Face _shown;
    bool _isHolding;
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

    public required RewardAnimator RewardAnimator { get; init; }

    /// <summary>What waits at the end of the steps.</summary>
    public required Image Goal { get; init; }

    /// <summary>The token that comes with it while the merchant is there.</summary>
    public required SceneObject BlackMarketIcon { get; init; }

    public StatUpgrade Stat => _shop[Condition];

    double Value => Condition switch
    {
        CarUpgradeCondition_A.STAMINA => _stats.GetFinalStamina(),
        CarUpgradeCondition_A.POWER => _stats.GetFinalPower(),
        _ => _factors.OfTick,
    };

    /// <summary>Horsepower for power, a share for the other two.</summary>
    double Penalty => _roadQuests?.ActiveTradeoff is { } quest && quest.tradeoffType == Stat.Tradeoff ? quest.tradeoffAmount : 0;

    public override void Initialize()
    {
        CycleBar.ResetState();
        _shown = default;
        Refresh();
    }

    /// <summary>A tap that buys nothing shows that the price is what is in the way.</summary>
    public override void Upgrade(bool firstTap, bool free)
    {
        _isHolding = !firstTap;
        if (free) Stat.Grant();
        if (free || Stat.TryBuy() || _isHolding) return;
        SoundManager.PlaySound(SoundType.Locked);
        if (!Stat.IsMaximized) PriceText.Punch(0.18f);
    }

    public override bool IsAffordable() => EventManager.GetSoftCurrency() > Stat.ComputeUpgradeCost();

    public override bool IsClaimableWithRewardedAllTime() => Stat.Level >= ClipsFromLevel && VelloranAPI.IsRewardedReady();

    public override bool IsClaimableWithRewardedEvery5Level() =>
        IsClaimableWithRewardedAllTime() && Stat.IsOfferedForClip && !IsAffordable();

    public override string GetAdName() => Condition switch
    {
        CarUpgradeCondition_A.STAMINA => "rwBtn3Stamina",
        CarUpgradeCondition_A.POWER => "rwBtn3Power",
        _ => "rwBtn3Income",
    };

    /// <summary>Developer: enough levels for all milestones of a new car, for nothing.</summary>
    public void DebugSetAllUpgradeToMax()
    {
        for (var i = 0; i < DeveloperLevels; i++) Upgrade(firstTap: false, free: true);
    }

    protected override void Created() =>
        RewardedButton.Clicked += () => _ads.ShowReward(() => Upgrade(firstTap: true, free: true), placement: GetAdName());

    protected override void Listen(Wires wires)
    {
        wires.On(ref EventManager.OnSoftCurrencyChanged, Refresh);
        wires.On(ref EventManager.OnUpgraded, Refresh);
        wires.On(ref EventManager.OnTuningApplied, Refresh);
        wires.On(ref EventManager.TotalBoostMultiplierChanged, Refresh);
        wires.On(ref EventManager.CheckAnyUpgradeAffordable, CheckIfAffordable);
        wires.On(ref EventManager.IncomeBoostStatusChanged, Refresh);
        wires.On(ref EventManager.RewardedEffectStatusChanged, Refresh);
        wires.On(ref Stat.Upgraded, Celebrate);
        wires.On(ref _loaded.OnValueUpdated, Initialize);
        wires.On(ref Localization.LanguageChanged, Refresh);
        wires.On(ref EventManager.UtcMidnightReached, Refresh);
    }

    protected override void Enabled() => Refresh();

    // Polled, because no signal tells that a clip has loaded, nor of everything that changes the car's stats.
    protected override void Frame()
    {
        if (Time.Now >= _nextPoll) Refresh();
    }

    void Refresh<T>(T whatChanged) => Refresh();

    void CheckIfAffordable() => RewardedOfferTimer.AnyUpgradeAffordable |= IsAffordable() && !Stat.IsMaximized;

    void Refresh()
    {
        _nextPoll = Time.Now + 1;
        if (!_loaded.Value) return;

        Card.State = Stat switch
        {
            { IsMaximized: true } => ControlState.Claimed,
            { CanBuy: true } => ControlState.Normal,
            _ => ControlState.TooExpensive,
        };
        _tokens ??= RewAnimationTriggerFactory.Create(RewardType.PitStopCurrency);
        BlackMarketIcon.Active = Stat.HasMilestonesLeft && _tokens.IsAvailable();
        ShowOffer(Stat.IsOfferedForClip && Time.Now >= _offerFrom && VelloranAPI.IsRewardedReady());

        var now = new Face(Stat.Level, Stat.ComputeUpgradeCost(), Value, Penalty, Stat.Cycle, Localization.LanguageCode);
        if (now == _shown) return;
        _shown = now;
        ShowNumbers();
        ShowWayToGoal();
    }

    void ShowNumbers()
    {
        LevelText.SetTerm("Kit/Level", _shown.Level);

        PriceText.Value = Stat.IsMaximized
            ? Localization.ToUpper(Localization.Translate("Generic/Max"))
            : CurrencyFormatter.FormatPrice(_shown.Price);
        ValueText.Value = Condition switch
        {
            CarUpgradeCondition_A.STAMINA => Units.Seconds(_shown.Value),
            CarUpgradeCondition_A.POWER => Units.Write(_shown.Value, "Generic/HorsepowerAbr"),
            _ => $"$ {CurrencyFormatter.FormatGain(_shown.Value)}",
        };
        PenaltyText.SceneObject.Active = _shown.Penalty > 0;
        PenaltyText.Value = Condition == CarUpgradeCondition_A.POWER
            ? "-" + Units.Write(_shown.Penalty, "Generic/HorsepowerAbr")
            : "-" + Localization.Percent(_shown.Penalty * 100);
    }

    void ShowWayToGoal()
    {
        Steps.Active = _shown.Cycle is null;
        CycleBar.SceneObject.Active = !Steps.Active;
        if (_shown.Cycle is { } cycle)
        {
            CycleBar.UpdateVisuals(cycle, _shown.Level, _isHolding);
            Goal.Sprite = Sprite.Named(cycle.IsOverAt(_shown.Level) ? "star" : "boost");
            return;
        }
        var steps = Stat.MilestoneStep;
        ShowSteps(Stat.HasMilestonesLeft ? _shown.Level % steps : steps, steps);
        Goal.Sprite = Sprite.Named(Stat.HasMilestonesLeft ? "keys" : "star");
    }

    void ShowOffer(bool isOffered)
    {
        if (isOffered == RewardedButton.SceneObject.Active) return;
        RewardedButton.SceneObject.Active = isOffered;
        if (!isOffered) return;
        _adName.Value = GetAdName();
        VelloranAPI.TrackEvent("rwAdShown");
    }

    void Celebrate(UpgradeRewards rewards)
    {
        _offerFrom = Time.Now + OfferDelaySeconds;
        SoundManager.PlaySound(SoundType.Upgrade);
        EventManager.HapticPulse?.Invoke(HapticType.Light);
        ValueText.Punch(0.25f);
        LevelText.Punch(0.15f);
        var isKeyOfCycle = Stat.Cycle is not null && rewards.Paid.Contains(RewardType.TuningKey);
        RewardAnimator.PlayAnimation(rewards, (isKeyOfCycle ? CycleBar.KeyOf(Stat.Level) : Goal).RectTransform);
        if (rewards.DoubledIncome) FlyGain("x2");
        else if (rewards.Milestone && Stat.Cycle is null) FlyGain("<icon=keys>");
    }

    void FlyGain(string gain)
    {
        RewardAnimator.AnimateIcon(Goal.Transform);
        MultiplierGainFlyController.Instance?.Play(Goal.RectTransform, gain);
    }
}
