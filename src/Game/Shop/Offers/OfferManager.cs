namespace Hairpin.Game;

/// <summary>Brings one of the offers to the road, and gives what it promises once its clip has been watched.</summary>
public sealed class OfferManager : RewardedOfferTimer
{
    [Inject] IRewardedOfferDatabaseProvider _offers = null!;
    [Inject] IRewardedOfferMappingProvider _kinds = null!;
    [Inject] IGameSettingsProvider _gameSettings = null!;
    [Inject] AdManager _ads = null!;
    [Inject("ReachedMaxLevelID")] GenericParameter<int> _reachedMaxLevelID = null!;

    /// <summary>The offer that waits, or the last one that did.</summary>
    public OfferData? Current { get; private set; }

    public override string Placement => $"rwOffer{Current!.OfferType}";

    protected override float PauseSeconds => 300;
    protected override float WaitSeconds => 20;
    protected override string SaveKey => "SecondsSinceOffer";

    protected override bool IsKnown
    {
        get
        {
            // Asked in every frame.
            for (var i = 0; i < _offers.Offers.Count; i++)
            {
                if (IsOpen(_offers.Offers[i])) return true;
            }
            return false;
        }
    }

    protected override bool MayCome => base.MayCome && !EventManager.GetAnyOfferStatus();

    /// <summary>Plays the clip. Only one that was watched to its end pays; after another the offer still waits.</summary>
    public void Watch()
    {
        var offer = Current!;
        _ads.ShowReward(() => Claim(offer), placement: Placement);
    }

    /// <summary>
    /// Draws the next offer by weight. Cash is for those who can't pay for anything, and those with the card for better offers are
    /// sometimes spared it.
    /// </summary>
    public OfferData PickRoadsideOfferCandidate()
    {
        AnyUpgradeAffordable = false;
        EventManager.CheckAnyUpgradeAffordable?.Invoke();
        var wantsBetter = CardLuck.Wins(CardUpgradeType.VipRoadsideQuest);
        var candidates = _offers.Offers.Where(IsOpen).ToDictionary(offer => offer, WeightOf);
        var draw = Chance.Range(0f, candidates.Values.Sum());
        foreach (var (offer, weight) in candidates)
        {
            draw -= weight;
            if (weight > 0 && draw <= 0) return offer;
        }
        return candidates.Last(candidate => candidate.Value > 0).Key;

        float WeightOf(OfferData offer) => offer.OfferType != OfferRewardedType.Cash ? offer.Weight
            : wantsBetter ? 0
            : AnyUpgradeAffordable ? offer.Weight
            : 2 * offer.Weight;
    }

    protected override void Listen(Wires wires)
    {
        base.Listen(wires);
        wires.On(ref EventManager.ShowRewardedOffer, Show);
        wires.On(ref EventManager.RewardedInfoRequested, OpenInfo);
        wires.On(ref EventManager.RewardedInfoDenied, CloseInfo);
        wires.On(ref EventManager.RewardedOfferClaimed, _ => CloseInfo());
        wires.On(ref EventManager.OffersPaused, () => !IdleSessionPopupOrchestrator.IsFree);
        wires.On(ref EventManager.IsOfferActive, type => IsWaiting && Current?.OfferType == type);
        wires.On(ref EventManager.GetRemainingOfferTime, type => EventManager.IsOfferActive(type) ? (int)TimeLeft : 0);
        wires.On(ref EventManager.GetOfferDuration, SecondsOf);
    }

    protected override void Come() => Show(PickRoadsideOfferCandidate().OfferType);

    protected override void Waits() => EventManager.RewardedOfferTimePublished?.Invoke(Current!.OfferType, TimeLeft, WaitSeconds);

    protected override void Left(bool isReplaced) => EventManager.RewardedOfferExpired?.Invoke(Current!.OfferType);

    /// <summary>Whoever is just leaving can't be asked any more.</summary>
    void OpenInfo(OfferRewardedType type)
    {
        if (IsWaiting) EventManager.ChangeScreen?.Invoke(ScreenType.RewardedOffer);
    }

    static void CloseInfo() => EventManager.ChangeScreen?.Invoke(EventManager.RecentMainScreen);

    /// <summary>For how long an offer works; 0 for what is paid at once.</summary>
    int SecondsOf(OfferRewardedType type) =>
        _kinds.KindOf(type) is { } kind ? (int)(kind.Seconds?.Invoke(_gameSettings) ?? _offers.Get(type).Seconds) : 0;

    bool IsOpen(OfferData offer) => _reachedMaxLevelID.Value >= offer.FromCar;

    void Show(OfferRewardedType type)
    {
        if (type == OfferRewardedType.None) return;
        EventManager.ClearAllOffers?.Invoke();
        Current = _offers.Get(type);
        Arrive();
        EventManager.RewardedOfferRequested?.Invoke(Current);
    }

    void Claim(OfferData offer)
    {
        SendAway();
        if (_kinds.KindOf(offer.OfferType)!.Pay is { } pay)
        {
            var amount = pay.Amount();
            RewardFactory.Grant(pay.Type, amount);
            RewardClaimHelper.ShowSingleIdleScreenAnimation(pay.Type, amount);
        }
        else
        {
            EventManager.RewardedCounterRequested?.Invoke(offer);
        }
        EventManager.RewardedOfferClaimed?.Invoke(offer);
    }
}
