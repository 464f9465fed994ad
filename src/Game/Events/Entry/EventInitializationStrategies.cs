namespace Hairpin.Game;

/// <summary>What is prepared for a challenge: new tasks, which count from nothing.</summary>
public sealed class ChallengeEventInitializationStrategy : IEventInitializationStrategy
{
    [Inject] ChallengeEventSO _challengeEventSO = null!;
    [Inject("CurrentEventCarId")] GenericParameter<int> _currentEventCar = null!;

    public void Initialize(ActiveEventInstance run)
    {
        EventDifficultiesData.Begin(run.EventType).Save();
        Restore(run);
    }

    public void Restore(ActiveEventInstance run)
    {
        _currentEventCar.Value = 1;
        EventManager.ResetChallengeEventData?.Invoke();
        _challengeEventSO.GetInitialChallengePool().Save(run);
        QuestEventManager.EventInitialization?.Invoke();
    }

    public bool IsPrepared(ActiveEventInstance run) => ChallengeEventPool.Load(run) is { SelectedRecords.Count: > 0 };
}

/// <summary>What is prepared for a race for metres: nobody has driven any yet.</summary>
public sealed class RaceEventInitializationStrategy : IEventInitializationStrategy
{
    [Inject("RaceEventDistanceTravelled")] GenericParameter<double> _distance = null!;

    public void Initialize(ActiveEventInstance run)
    {
        if (!run.HasCompleted())
        {
            _distance.Value = 0;
            SaveSystem.SaveCommonParameterAssets();
        }
        EventDifficultiesData.Begin(run.EventType).Save();
        SaveSystem.Save(run.UniqueKey, new RaceEventSerializedData());
    }
}

/// <summary>What is prepared for the merchant: for each thing to wear that he offers, which one it is this time.</summary>
public sealed class BlackMarketInitializationStrategy : IEventInitializationStrategy
{
    static readonly ItemType[] Tabs = [ItemType.HatTab, ItemType.OutfitTab, ItemType.ShoesTab, ItemType.GlovesTab];

    [Inject] IEventDataStore _eventDataStore = null!;
    [Inject] MerchantEventSO _merchantEventSO = null!;

    public void Initialize(ActiveEventInstance run)
    {
        EventDifficultiesData.Begin(run.EventType).Save();
        Restore(run);
    }

    public void Restore(ActiveEventInstance run)
    {
        var stock = new BlackMarketSerializableData();
        foreach (var offer in _merchantEventSO.shopEventItems)
        {
            if (GameUtilities.IsDriverItemType(offer.RewardType) && Draw(offer) is { } item) stock.blackMarketDriverItemData.Add(item);
        }
        _eventDataStore.SaveEventData(run, stock);
    }

    public bool IsPrepared(ActiveEventInstance run) => SaveSystem.Load<BlackMarketSerializableData>(run.UniqueKey) is not null;

    static BlackMarketDriverItemData? Draw(ShopEventItems offer)
    {
        var tier = GameUtilities.GetItemTierType(offer.RewardType);
        var chest = Enum.Parse<InventorySystem.ChestType>(tier.ToString());
        if (InventoryEventManager.GetRandomItemByTier?.Invoke(Tabs.GetRandom(), tier, chest) is not { } item) return null;
        var kinds = Enum.GetValues(ItemKinds.On(item.TabType));
        return new(offer.Id, item.TabType, Array.IndexOf(kinds, item.SpecificItemType), [.. item.StaticAttributes]);
    }
}

/// <summary>What is prepared for a weekend: its cars as new, its purse empty, its mountain not yet driven, and who else takes part.</summary>
public sealed class WeekendEventInitializationStrategy : IEventInitializationStrategy
{
    const int BotCount = 15;

    [Inject] JapanEventSO japanEventSO = null!;
    [Inject] GermanEventSO germanEventSO = null!;
    [Inject] DubaiEventSO dubaiEventSO = null!;
    [Inject] AmericanEventSO americanEventSO = null!;
    [Inject("CurrentEventCarId")] GenericParameter<int> _currentEventCar = null!;
    [Inject("ReachedMaxEventLevelID")] GenericParameter<int> _reachedEventCar = null!;
    [Inject("WeekendCurrentDistance")] GenericParameter<float> _currentDistance = null!;
    [Inject("WeekendMaxDistance")] GenericParameter<float> _maxDistance = null!;
    [Inject] ILevelDatabaseProvider _levelDatabaseProvider = null!;
    [Inject] ICarModificationProvider _carModificationProvider = null!;
    [Inject] IEventSettingsProvider _eventSettingsProvider = null!;
    [Inject] LeaderboardManager _leaderboardManager = null!;
    [Inject] IFunnelEconomyContext _funnelEconomyContext = null!;
    [Inject] WeekendChallengeObserver _observer = null!;

    public void Initialize(ActiveEventInstance run)
    {
        var cars = _levelDatabaseProvider.GetLevelDataListByEventType(run.EventType);
        foreach (var car in cars) _carModificationProvider.DeleteWeekendEventLevelDataSave(car);
        _funnelEconomyContext.ResetWeekendSlot();
        Begin("WeekendCurrentDistance", _currentDistance);
        Begin("WeekendMaxDistance", _maxDistance);
        Preferences.SetInt(EventManager.WeekendEventGenerationPrefKey, Preferences.GetInt(EventManager.WeekendEventGenerationPrefKey) + 1);
        EventManager.ResetChallengeEventData?.Invoke();
        ChooseFirstCar(run.EventType, cars);

        DrawChallenges(run, new());
        var difficulties = EventDifficultiesData.Begin(run.EventType);
        difficulties.ResetCompletedDifficulties(run.EventType);
        difficulties.SetCurrentDifficulty(EventDifficulty.Normal);
        difficulties.globalDifficultySystem = _eventSettingsProvider.GetGlobalDifficultySystem();
        difficulties.Save();
        _leaderboardManager.GetOrCreateLeaderboard(run, BotCount);
        QuestEventManager.EventInitialization?.Invoke();
    }

    public bool IsPrepared(ActiveEventInstance run) => WeekendEventSerializedData.Load(run).WeekendEventPool is { SelectedRecords.Count: > 0 };

    /// <summary>The player keeps his cars, his money and his way. What he has done still counts, and nobody knows any more whether it has paid.</summary>
    public void Restore(ActiveEventInstance run)
    {
        DrawChallenges(run, WeekendEventSerializedData.Load(run));
        _observer.CatchUp(run);
        var record = WeekendEventSerializedData.Load(run);
        foreach (var challenge in record.WeekendEventPool!.SelectedRecords.Where(each => each.IsCompleted))
            challenge.FreeRewardClaimed = challenge.PassRewardClaimed = true;
        record.Save(run);
        _leaderboardManager.GetOrCreateLeaderboard(run, BotCount);
    }

    void DrawChallenges(ActiveEventInstance run, WeekendEventSerializedData record)
    {
        var region = Array.Find<RegionalEventSO>([japanEventSO, germanEventSO, dubaiEventSO, americanEventSO], each => each.EventType == run.EventType)!;
        record.WeekendEventPool = region.GetWeekendEventPool();
        record.Save(run);
    }

    void ChooseFirstCar(EventTypes type, IReadOnlyList<LevelData> cars)
    {
        var first = cars.Count > 0 ? cars.Min(car => car.LevelID) : 1;
        if (cars.Count == 0) Log.Error($"[Weekend] No levels found for event type: {type}");
        else Log.Info($"[WeekendEventInitializationStrategy] First-car init applied. EventType: {type}, CurrentEventCarId: {first}");
        _currentEventCar.Value = _reachedEventCar.Value = first;
        SaveSystem.SaveParameterAsset("CurrentEventCarId", _currentEventCar);
        SaveSystem.SaveParameterAsset("ReachedMaxEventLevelID", _reachedEventCar);
    }

    static void Begin(string key, GenericParameter<float> distance)
    {
        distance.Reset();
        SaveSystem.SaveParameterAsset(key, distance);
    }
}
