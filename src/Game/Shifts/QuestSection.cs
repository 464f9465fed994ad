namespace Hairpin.Game;

/// <summary>One income upgrade in the list: what it pays now and next, how far the next doubling is, and the button that buys it.</summary>
public sealed class QuestSection : Component
{
    const float FadeSeconds = 0.3f;
    const float SlideSeconds = 0.5f;

    [Inject] ICarUpgradeQuestHolderProvider _carUpgradeQuestHolderProvider = null!;
    [Inject] IGameSettingsProvider _gameSettingsProvider = null!;
    [Inject] IncomeFactors _factors = null!;

    UpgradeQuest_A? _quest;

    /// <summary>The levels that the bar shows now.</summary>
    float _initialUpgradeProgressValue;

    Tween? _upgradeProgressImageTween;
    bool _isInitialized;

    public required Button Button { get; init; }
    public required Text HeaderText { get; init; }
    public required Text CostText { get; init; }
    public required Text LevelText { get; init; }
    public required Text EarningText { get; init; }
    public required Text ProgressText { get; init; }
    public required Text DescriptionText { get; init; }
    public required Image IconImage { get; init; }
    public required SceneObject ProgressBar { get; init; }
    public required Image UpgradeProgressImage { get; init; }

    /// <summary>Slides over the header when the pay doubles. At rest it lies left of what can be seen.</summary>
    public required Text X2IncomeText { get; init; }

    /// <summary>Shown while a lesson points at the row.</summary>
    public required SceneObject TutorialHighlightObject { get; init; }

    /// <summary>The lesson gives this row away.</summary>
    public bool IsTutorialSection { get; set; }

    public void Initialize(UpgradeQuest_A quest)
    {
        _isInitialized = false;
        _quest = quest;
        Button.SceneObject.Name = $"Buy{quest.QuestType}";
        UpdateVisuals();
    }

    public double Cost() => _quest is null || IsTutorialActive() ? 0 : _quest.IsUnlocked ? _quest.UpgradeCost() : _quest.UnlockCost;

    /// <summary>Only the unlocking is free: a game that ended in the middle of the lesson gives no second present.</summary>
    public bool IsTutorialActive() => IsTutorialSection && _quest is { IsUnlocked: false } && !_gameSettingsProvider.IsTutorialSkipped()
        && !EventManager.IsTutorialCompleted(TutorialType.FirstUpgrade);

    protected override void Listen(Wires wires)
    {
        wires.On(ref Button.Clicked, ButtonClickAction);
        wires.On(ref EventManager.OnSoftCurrencyChanged, UpdateButtonActivity);
        wires.On(ref EventManager.TotalBoostMultiplierChanged, UpdateVisuals);
        wires.On(ref EventManager.RewardedEffectStatusChanged, UpdateVisuals);
        wires.On(ref InventoryEventManager.OnAttributesUpdated, UpdateVisuals);
    }

    protected override void Destroyed()
    {
        Tween.KillAll(HeaderText);
        Tween.KillAll(X2IncomeText.RectTransform);
    }

    void UpdateVisuals<T>(T whatChanged) => UpdateVisuals();

    void UpdateVisuals()
    {
        if (_quest is not { } quest) return;

        HeaderText.SetTerm(quest.Header);
        if (quest.IsUnlocked) LevelText.SetTerm("Kit/Level", quest.Level);
        else LevelText.SetTerm("Shifts/Locked");
        IconImage.Sprite = _carUpgradeQuestHolderProvider.GetQuestIcon(quest.QuestType);
        DescriptionText.SetTerm($"Shifts/Unlock{quest.QuestType}");
        DescriptionText.SceneObject.Active = !quest.IsUnlocked;
        EarningText.SceneObject.Active = ProgressBar.Active = quest.IsUnlocked;
        var pay = CurrencyFormatter.FormatGain(_factors.OfShift(quest.CurrentIncome()));
        var nextPay = CurrencyFormatter.FormatGain(_factors.OfShift(quest.IncomeAt(quest.Level + 1)));
        if (quest.IsMaximized()) EarningText.Value = $"${pay}";
        else EarningText.SetTerm($"Shifts/Pays{quest.QuestType}", pay, nextPay);
        ShowPrice(quest);
        UpdateButtonActivity();
        UpdateUpgradeProgressBar(isInstant: !_isInitialized);
        _isInitialized = true;
    }

    void ShowPrice(UpgradeQuest_A quest)
    {
        if (quest.IsMaximized()) CostText.SetTerm("Generic/Max");
        else if (IsTutorialActive()) CostText.SetTerm("Shifts/Free");
        else CostText.Value = CurrencyFormatter.FormatPrice(Cost());
        CostText.Icon = quest.IsMaximized() || IsTutorialActive() ? null : Sprite.Named("money");
    }

    void UpdateButtonActivity()
    {
        if (_quest is { } quest) Button.Interactable = !quest.IsMaximized() && EventManager.GetSoftCurrency() >= Cost();
    }

    void ButtonClickAction()
    {
        if (_quest is not { } quest || !_carUpgradeQuestHolderProvider.TryBuy(quest, Cost())) return;

        EventManager.HapticPulse?.Invoke(HapticType.Light);
        SoundManager.PlaySound(SoundType.Upgrade);
        IsTutorialSection = false;
        if (quest.Level > 1 && quest.DoubleIncomeInterval > 0 && quest.Level % quest.DoubleIncomeInterval == 0) TriggerMultiplierEffect();
        UpdateVisuals();
    }

    void UpdateUpgradeProgressBar(bool isInstant)
    {
        _upgradeProgressImageTween?.Kill();
        var level = Math.Min(_quest!.Level, _quest.MaxLevel);
        if (isInstant) ShowProgress(level);
        else _upgradeProgressImageTween = Tween.Value(_initialUpgradeProgressValue, level, FadeSeconds, ShowProgress)
            .SetEase(Ease.OutExpo).SetTarget(this);
    }

    /// <summary>The bar fills once for each doubling.</summary>
    void ShowProgress(float level)
    {
        _initialUpgradeProgressValue = level;
        var interval = _quest!.DoubleIncomeInterval;
        var start = interval > 0 ? interval * (int)(level / interval) : 0;
        var end = interval > 0 ? Math.Min(start + interval, _quest.MaxLevel) : 0;
        var isOver = start == end;
        UpgradeProgressImage.FillAmount = isOver ? 1 : GameUtilities.Normalize(level, start, end, 0, 1);
        ProgressText.Value = interval > 0 ? $"{(isOver ? interval : (int)level - start)} / {interval}" : "";
    }

    void TriggerMultiplierEffect()
    {
        SoundManager.PlaySound(SoundType.PowerUp);
        Tween.KillAll(HeaderText);
        Tween.KillAll(X2IncomeText.RectTransform);
        var place = X2IncomeText.RectTransform;
        var width = place.Rect.Size.X;
        X2IncomeText.SceneObject.Active = true;
        X2IncomeText.Alpha = 1;
        place.AnchoredPosition = new(-width, 0);
        _ = HeaderText.TweenAlpha(0, FadeSeconds);
        new Sequence()
            .Append(place.TweenAnchoredPosition(Vector2.Zero, SlideSeconds).SetEase(Ease.OutBack))
            .AppendInterval(SlideSeconds)
            .Append(place.TweenAnchoredPosition(new(width, 0), SlideSeconds))
            .Join(X2IncomeText.TweenAlpha(0, FadeSeconds))
            .SetTarget(place)
            .OnComplete(() => HeaderText.TweenAlpha(1, FadeSeconds));
    }
}
