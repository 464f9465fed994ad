namespace Hairpin.Game;

/// <summary>The cargo of the main road, and what all modes share: the places beside the road, and what VIP offers draw from.</summary>
public sealed class RoadQuestHelper(
    [Inject("CurrentRoadQuest")] GenericParameter<RoadQuestData> saved,
    [Inject("CurrentMountain")] GenericParameter<int> currentMountain,
    [Inject("RoadQuestCount")] GenericParameter<int> offers,
    AllMountainsSO mountains,
    IFeatureDataProvider features) : RoadQuestState("CurrentRoadQuest", saved)
{
    const string NearTriggerZoneKey = "RoadQuest_NearTriggerZone";
    const string OfferKey = "RoadQuestOffer";

    /// <summary>The reward that a VIP offer replaces.</summary>
    public const int VipSlot = 2;

    const float VipChance = 0.2f;

    RoadQuestOffer? _lastOffer = SaveSystem.Load<RoadQuestOffer>(OfferKey);
    int _objectsNear;
    bool _wasNearAtBoot;

    /// <summary>The player's variant of cargo has changed while the game runs.</summary>
    public Action? OnAbVariantChanged;

    /// <summary>The places of all road pieces that stand.</summary>
    public List<RoadQuestPoint> MountainEventPoints { get; } = [];

    public IReadOnlyList<Reward> VipPoolRewards => mountains.VipPoolRewards;

    /// <summary>
    /// The car is so near a pick-up or a drop that nothing else may open. After a restart that is taken from the saved game, until the road
    /// stands and tells.
    /// </summary>
    public bool IsNearTriggerZone => _objectsNear > 0 || _wasNearAtBoot;

    /// <summary>The furthest point that the car has reached, as the cargoes last saw it.</summary>
    public float CurrentMaxDistance { get; set; }

    /// <summary>The last offer was made on another mountain.</summary>
    public bool IsOnNewMountain => _lastOffer is { } offer && offer.mountain != currentMountain.Value;

    public bool WasLastOfferVip => _lastOffer is { isVip: true };

    /// <summary>Where the last cargo has come to its end on this mountain. It still stands there when the road is laid anew.</summary>
    public RoadQuestPlace? LastPlace => IsOnNewMountain ? null : _lastOffer?.place;

    /// <summary>A reward that waits opens by itself wherever the car stands.</summary>
    public void LoadPersistedProximityOnBoot() =>
        _wasNearAtBoot = Preferences.GetInt(NearTriggerZoneKey) == 1 && !RoadQuestReward.IsPending;

    public void SetObjectNearTriggerZone(bool isNear)
    {
        _objectsNear += isNear ? 1 : -1;
        Preferences.SetInt(NearTriggerZoneKey, isNear ? 1 : 0);
    }

    /// <summary>The road stands: from now on only its own cargoes tell whether the car is near one.</summary>
    public void ForgetProximityOfBoot() => _wasNearAtBoot = false;

    /// <summary>Whether this cargo was offered and the player hasn't answered; null if it is another than the last one offered.</summary>
    public bool? IsOpenOffer(double pickup) =>
        _lastOffer is { } offer && !IsOnNewMountain && offer.IsAt(pickup) ? !offer.isAnswered : null;

    /// <summary>Makes an offer, or repeats the one that a restart has interrupted. The second is a VIP offer, later ones by chance.</summary>
    public void Offer(RoadQuestObject quest)
    {
        if (IsOpenOffer(quest.StartDistance) == true)
        {
            Offer(quest, _lastOffer!.isVip, _lastOffer.rewards);
            return;
        }
        var isVip = offers.Value == 1 || (offers.Value > 1 && Chance.Value < VipChance);
        offers.Value++;
        SaveSystem.SaveParameterAsset("RoadQuestCount", offers);

        var rewards = isVip ? WithVipReward(quest.Rewards) : [.. quest.Rewards];
        Remember(new(currentMountain.Value, quest.StartDistance, isVip, isAnswered: false, rewards));
        Offer(quest, isVip, rewards);
    }

    public void CloseOffer() => Remember(_lastOffer! with { isAnswered = true });

    /// <summary>The last cargo stays there. Nobody knows its mountain if the saved offer was damaged.</summary>
    public void Leave(RoadQuestPlace place)
    {
        if (_lastOffer is not null) Remember(_lastOffer with { place = place });
    }

    /// <summary>The hills have other lengths than when the cargo was taken.</summary>
    public void Move(Func<double, double> move)
    {
        (Saved.startDistance, Saved.endDistance) = (move(Saved.startDistance), move(Saved.endDistance));
        if (_lastOffer is null || IsOnNewMountain) return;
        var place = _lastOffer.place is { } old ? old with { distance = move(old.distance) } : null;
        Remember(_lastOffer with { distance = move(_lastOffer.distance), place = place });
    }

    /// <summary>Whether the player can get this now. No driver chest comes before he knows the driver.</summary>
    public bool IsPayable(Reward reward) =>
        reward is { rewardType: not RewardType.None, rewardAmount: > 0 }
        && RewardFactory.Grants(reward.rewardType)
        && (!reward.rewardType.IsDriverChest() || features.IsFeatureUnlocked(FeatureType.DriverChest));

    void Remember(RoadQuestOffer offer)
    {
        _lastOffer = offer;
        SaveSystem.Save(OfferKey, offer);
    }

    /// <summary>Without an acceptable reward in the pool the cargo keeps its own.</summary>
    List<Reward> WithVipReward(IReadOnlyList<Reward> own)
    {
        var pool = VipPoolRewards.Where(IsPayable).ToList();
        return pool.Count == 0 ? [.. own] : [.. own.Take(VipSlot), pool[Chance.Range(0, pool.Count)]];
    }
}
