namespace Hairpin.Game;

/// <summary>What an investor brings: money or gold, or for the second kind a boost of all income.</summary>
public sealed record InvestorOffer(InvestorType Type, RewardType Currency, double Amount);

/// <summary>Brings an investor to the road. Every third one boosts the income instead of paying.</summary>
public sealed class InvestorManager : RewardedOfferTimer
{
    const int VisitsToBoost = 3;
    const float BoostSeconds = 45;
    const string IndexKey = "InvestorIndex";

    /// <summary>
    /// The investor who boosts the income stays as a clock until the boost is over. It stands higher, so that the usual place is free for others.
    /// </summary>
    const float BoostHeight = 136;

    [Inject] IGameSettingsProvider _gameSettings = null!;
    [Inject] ILevelMoneySettingsProvider _money = null!;
    [Inject] IFeatureDataProvider _features = null!;
    [Inject] OfferEffects _effects = null!;
    [Inject] AdManager _ads = null!;

    /// <summary>What the investor who waits has brought, or the last one had.</summary>
    public InvestorOffer? Current { get; private set; }

    /// <summary>The income is boosted by an investor, and not just by an offer.</summary>
    public bool IsBoosting { get; private set; }

    public override string Placement => $"rwInvestor{Current!.Type}";

    protected override float PauseSeconds => _gameSettings.GetInvestorOfferTime();
    protected override float WaitSeconds => _gameSettings.GetInvestorOfferScreenTime();
    protected override string SaveKey => "SecondsSinceInvestor";
    protected override bool IsKnown => _features.IsFeatureUnlocked(FeatureType.Shop);

    /// <summary>Such as an icon of gold and a 5.</summary>
    public string WordsOf(InvestorOffer offer) => offer.Type == InvestorType.Boost
        ? $"<icon=income>x{EventManager.GetIncomeBoostMultiplier()}"
        : $"<icon={(offer.Currency == RewardType.Gold ? "gold" : "money")}>{CurrencyFormatter.FormatGain(offer.Amount)}";

    /// <summary>Brings an investor now.</summary>
    public void Show(InvestorType type)
    {
        EventManager.ClearAllOffers?.Invoke();
        if (IsBoosting && type == InvestorType.Boost) StopCounting(isReplaced: true);
        Current = new(type, RewardType.None, 0);
        EventManager.CalcucalteInvestorOffer?.Invoke();
        Arrive();
        EventManager.ShowInvestorOffer?.Invoke(type);
    }

    /// <summary>Plays the clip. Only one that was watched to its end pays; after another he still waits.</summary>
    public void Watch()
    {
        var offer = Current!;
        _ads.ShowReward(() => Accept(offer), placement: Placement);
    }

    protected override void Listen(Wires wires)
    {
        base.Listen(wires);
        wires.On(ref EventManager.InvestorShown, StartWaiting);
        wires.On(ref EventManager.InvestorOfferClicked, Speak);
        wires.On(ref EventManager.InvestorHid, OnHid);
        wires.On(ref EventManager.CalcucalteInvestorOffer, Calculate);
        wires.On(ref EventManager.RewardedCounterTimePublished, OnEffectTimePublished);
        wires.On(ref EventManager.GetInvestorPosY, GetPosY);
        wires.On(ref EventManager.GetIncomeBoostDuration, () => BoostSeconds);
        wires.On(ref EventManager.GetIncomeBoostMultiplier, () => _gameSettings.GetIncomeBoostData().Multiplier);
    }

    protected override void Come()
    {
        EventManager.InvestorIndex = Math.Clamp(Preferences.GetInt(IndexKey), 0, VisitsToBoost - 1) + 1;
        Preferences.SetInt(IndexKey, EventManager.InvestorIndex % VisitsToBoost);
        Show(EventManager.InvestorIndex == VisitsToBoost ? InvestorType.Boost : InvestorType.Cash);
    }

    protected override void Waits()
    {
        KeepUpWithPrices();
        EventManager.InvestorDurationPublished?.Invoke(Current!.Type, TimeLeft);
    }

    protected override void Left(bool isReplaced) => EventManager.HideInvestorOffer?.Invoke(Current!.Type, isReplaced);

    double Cash => _money.GetInvestorMoney() * EventManager.GetCardEffectValue(CardUpgradeType.MoneyPile);

    static float GetPosY(InvestorType type) => type == InvestorType.Boost ? BoostHeight : 0;

    /// <summary>The player may upgrade or change his car while he waits. His words beside the road follow.</summary>
    void KeepUpWithPrices()
    {
        if (Current is { Currency: RewardType.Money } offer && offer.Amount != Cash) Current = offer with { Amount = Cash };
    }

    /// <summary>Once he is leaving he doesn't answer.</summary>
    void Speak(InvestorType type)
    {
        if (!IsWaiting) return;
        KeepUpWithPrices();
        EventManager.ChangeScreen?.Invoke(type == InvestorType.Boost ? ScreenType.InvestorBooster : ScreenType.Investor);
    }

    /// <summary>Once his offer is gone, he is back as a clock.</summary>
    void OnHid()
    {
        if (IsBoosting && Current!.Type == InvestorType.Boost) EventManager.ShowInvestorCounter?.Invoke(InvestorType.Boost);
    }

    void OnEffectTimePublished(OfferRewardedType effect, TimeSpan left)
    {
        if (!IsBoosting || effect != OfferRewardedType.IncomeBoost) return;
        if (left > TimeSpan.Zero) EventManager.InvestorCounterTimePublished?.Invoke(InvestorType.Boost, left);
        else StopCounting(isReplaced: false);
    }

    void StopCounting(bool isReplaced)
    {
        IsBoosting = false;
        EventManager.HideInvestorCounter?.Invoke(InvestorType.Boost, isReplaced);
    }

    void Calculate()
    {
        if (Current is not { Type: InvestorType.Cash }) return;
        Current = CardLuck.Wins(CardUpgradeType.GoldOffer)
            ? Current with { Currency = RewardType.Gold, Amount = _gameSettings.GetInvestorGold() }
            : Current with { Currency = RewardType.Money, Amount = Cash };
    }

    void Accept(InvestorOffer offer)
    {
        SendAway();
        if (offer.Type == InvestorType.Boost)
        {
            IsBoosting = true;
            _effects.Extend(OfferRewardedType.IncomeBoost, BoostSeconds);
        }
        else
        {
            RewardFactory.Grant(offer.Currency, offer.Amount);
            RewardClaimHelper.ShowSingleIdleScreenAnimation(offer.Currency, offer.Amount);
        }
        EventManager.OnInvestorOfferAccepted?.Invoke();
        EventManager.InvestorOfferAccepted?.Invoke(offer.Type);
    }
}
