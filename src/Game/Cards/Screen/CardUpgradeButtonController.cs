namespace Hairpin.Game;

/// <summary>Bolts for a clip, so many times a day.</summary>
public sealed class DailyBolts
{
    public required string CountKey { get; init; }
    public required string AdName { get; init; }
    public required int Total { get; init; }
    public required double Reward { get; init; }
    public required Button Button { get; init; }
    public required Text AvailabilityText { get; init; }
    public required CurrencyFlyActionHandler Fly { get; init; }

    /// <summary>Today.</summary>
    public int Left
    {
        get => Math.Clamp(Preferences.GetInt(CountKey, Total), 0, Total);
        set => Preferences.SetInt(CountKey, value);
    }
}

/// <summary>
/// The foot of the card screen: how many cards an opening draws, the opening itself, and the clips that give bolts. The very first card
/// is free.
/// </summary>
public sealed class CardUpgradeButtonController : Component, IInitializable
{
    /// <summary>In bolts.</summary>
    public const double UsualCostPerCard = 10;

    const string FirstOpeningKey = "IsFirstCardUpgrade";

    static readonly int[] DefaultMultipliers = [1, 5, 10, 50];

    [Inject] AdManager _ads = null!;
    [Inject("UpgradeCurrency")] GenericParameter<double> _upgradeCurrency = null!;
    [Inject("adName")] GenericParameter<string> _adName = null!;

    int _multiplierIndex;
    DateTime _shownDay;

    public double BaseOpenCostPerCard { get; init; } = UsualCostPerCard;

    /// <summary>The numbers of cards that an opening can draw.</summary>
    public IReadOnlyList<int> OpenCardMultipliers
    {
        get;
        init => field = value.Any(count => count > 0) ? [.. value.Where(count => count > 0)] : DefaultMultipliers;
    } = DefaultMultipliers;

    public required Button CycleMultiplierButton { get; init; }
    public required Text MultiplierButtonLabel { get; init; }
    public required Button OpenCardsButton { get; init; }
    public required Text OpenCardsTitleText { get; init; }
    public required Text OpenCardsCostText { get; init; }

    /// <summary>Points at the free first opening.</summary>
    public required SceneObject FirstUpgradeButtonHighlight { get; init; }

    public required DailyBolts MiniRewarded { get; init; }
    public required DailyBolts MegaRewarded { get; init; }

    /// <summary>The free first card waits, or there are bolts for another.</summary>
    public static bool CanOpenOne => (IsFirstOpening || EventManager.GetUpgradeCurrency() >= UsualCostPerCard) && EventManager.CanOpenCards(1);

    static bool IsFirstOpening => Preferences.GetInt(FirstOpeningKey, 1) == 1;

    int Count => OpenCardMultipliers[_multiplierIndex];

    bool IsFree => IsFirstOpening && Count == 1;

    double Price => IsFree ? 0 : BaseOpenCostPerCard * Count;

    bool CanOpen => _upgradeCurrency.Value >= Price && EventManager.CanOpenCards(Count);

    public void Initialize()
    {
        BeginDay();
        RefreshOpenButtonVisuals();
    }

    protected override void Listen(Wires wires)
    {
        wires.On(ref CycleMultiplierButton.Clicked, CycleMultiplier);
        wires.On(ref OpenCardsButton.Clicked, OpenCards);
        wires.On(ref MiniRewarded.Button.Clicked, WatchForMini);
        wires.On(ref MegaRewarded.Button.Clicked, WatchForMega);
        wires.On(ref EventManager.CardUnlockCompleted, OnCardsClaimed);
        wires.On(ref EventManager.UtcMidnightReached, BeginDay);
        wires.On(ref EventManager.OnUpgradeCurrencyChanged, RefreshOpenButtonVisuals);
    }

    // Midnight may come while the screen is open.
    protected override void Frame()
    {
        if (Quillon.GetTime().Date > _shownDay) BeginDay();
    }

    void OnCardsClaimed(List<CardUpgradeData> cards) => Initialize();

    void BeginDay()
    {
        _shownDay = Quillon.GetTime().Date;
        if (EventManager.IsCardRewardsUpdated())
        {
            MiniRewarded.Left = MiniRewarded.Total;
            MegaRewarded.Left = MegaRewarded.Total;
        }
        RefreshRewardedButtons();
    }

    void RefreshRewardedButtons()
    {
        foreach (var bolts in (ReadOnlySpan<DailyBolts>)[MiniRewarded, MegaRewarded])
        {
            bolts.Button.SceneObject.Active = Bolts.CanSpend();
            bolts.Button.Interactable = bolts.Left > 0;
            bolts.AvailabilityText.SetTerm("BoostStation/Available", bolts.Left, bolts.Total);
        }
    }

    void RefreshOpenButtonVisuals()
    {
        if (IsFirstOpening) _multiplierIndex = 0;
        CycleMultiplierButton.Interactable = !IsFirstOpening;
        MultiplierButtonLabel.Value = $"X{Count}";
        OpenCardsTitleText.SetTerm("BoostStation/Open", Count);
        if (!EventManager.CanOpenCards(1)) OpenCardsCostText.SetTerm("Generic/Max");
        else if (IsFree) OpenCardsCostText.SetTerm("BoostStation/Free");
        else OpenCardsCostText.Value = $"{Price:0}";
        OpenCardsCostText.Icon = OpenCardsCostText.Term is null ? Sprite.Named("bolts") : null;
        OpenCardsButton.Interactable = CanOpen;
        FirstUpgradeButtonHighlight.Active = IsFree && CanOpen;
    }

    void CycleMultiplier()
    {
        if (IsFirstOpening) return;
        _multiplierIndex = (_multiplierIndex + 1) % OpenCardMultipliers.Count;
        RefreshOpenButtonVisuals();
    }

    /// <summary>Cards that can't be drawn, because the collection is complete, cost nothing.</summary>
    void OpenCards()
    {
        if (!CanOpen) return;
        var (count, price, before) = (Count, Price, EventManager.GetTotalUnlockedCardCount());
        Preferences.SetInt(FirstOpeningKey, 0);
        EventManager.UnlockCards?.Invoke(count);
        EventManager.RemoveUpgradeCurrency?.Invoke(price * (EventManager.GetTotalUnlockedCardCount() - before) / count);
        RefreshOpenButtonVisuals();
    }

    void WatchForMini() => Watch(MiniRewarded);

    void WatchForMega() => Watch(MegaRewarded);

    void Watch(DailyBolts bolts)
    {
        MiniRewarded.Button.Interactable = MegaRewarded.Button.Interactable = false;
        _adName.Value = bolts.AdName;
        var day = _shownDay;
        _ads.ShowReward(() =>
        {
            // One that lasts beyond midnight is the old day's.
            if (_shownDay == day) bolts.Left--;
            bolts.Fly.HandleCurrencyFly(bolts.Reward, add: true);
        }, hidden: RefreshRewardedButtons, dismiss: RefreshRewardedButtons, placement: bolts.AdName);
    }
}
