using static Hairpin.Game.ProgressActionType;

namespace Hairpin.Game;

/// <summary>Hears what the player does, and hands it to the <see cref="IProgressStrategy"/> that knows what it counts for.</summary>
public sealed class QuestProgressEventRouter : Component
{
    /// <summary>The key under which an event without cars of its own counts.</summary>
    public const int ChallengeEventProgressLevelId = -1;

    readonly Dictionary<ProgressActionType, IProgressStrategy> _strategies = [];

    [Inject] ICurrentEventProvider _events = null!;
    [Inject] IHillDistanceParameters _hillDistance = null!;
    [Inject("IsAWD")] GenericParameter<bool> _isAwd = null!;

    GenericParameter<float>? _distance;
    float _lastDistance;

    protected override void Created()
    {
        IProgressStrategy[] strategies =
        [
            new AdProgressSystem(), new CurrencyProgressStrategy(), new UnlockProgressSystem(), new PlayerUpgradeProgressSystem(),
            new ChestProgressSystem(), new UpgradeProgressSystem(), new GeneratorProgressSystem(), new TuningProgressSystem(),
            new CustomizationProgressSystem(), new RatingProgressSystem(), new CardUpgradeProgressSystem(), new DriverChestProgressSystem(),
            new DriverProgressSystem(), new OvertakeProgressSystem(), new SpeedProgressSystem(), new HighScoreProgressSystem(),
            new MilestoneProgressSystem(), new RoadsideProgressSystem(), new AwdDriveProgressSystem(),
        ];
        foreach (var strategy in strategies) _strategies[strategy.ActionType] = Container.Current.Inject(strategy);
        QuestEventManager.FirstInitialization += InitializeQuests;
        QuestEventManager.EventInitialization += InitializeEvent;
    }

    protected override void Listen(Wires wires)
    {
        wires.On(ref EventManager.AddHardCurrency, EarnGold);
        wires.On(ref EventManager.AddUpgradeCurrency, EarnBolts);
        wires.On(ref EventManager.RemoveHardCurrency, SpendGold);
        wires.On(ref EventManager.RemoveUpgradeCurrency, SpendBolts);
        wires.On(ref EventManager.PublishUpgradeQuestLevel, RaiseGenerator);
        wires.On(ref EventManager.OnUpgradedWithType, BuyUpgrade);
        wires.On(ref EventManager.OnTuningApplied, FitPart);
        wires.On(ref EventManager.CustomizationAppliedQuest, Customize);
        wires.On(ref EventManager.OnChestOpeningCompleted, OpenChest);
        wires.On(ref EventManager.OnUpgraded, Rate);
        wires.On(ref EventManager.NewCarUnlocked, UnlockCar);
        wires.On(ref EventManager.NewGarageUnlocked, UnlockGarage);
        wires.On(ref EventManager.OnPlayerUpgradedWithType, TrainPlayer);
        wires.On(ref EventManager.RewardedWatched, WatchClip);
        wires.On(ref EventManager.ResetChallengeEventData, ResetEvent);
        wires.On(ref EventManager.TotalUnlockedCardCountChanged, UnlockCard);
        wires.On(ref EventManager.IdleOvertakeOccurred, Overtake);
        wires.On(ref EventManager.LevelUpCardUpgrade, UpgradeCard);
        wires.On(ref InventoryEventManager.OnItemUpgraded, UpgradeItem);
        wires.On(ref EventManager.DailyDriverBagGranted, TakeDailyBag);
        wires.On(ref EventManager.MaxSpeedChanged, ReachSpeed);
        wires.On(ref EventManager.MoneyRaceHighscoreBeaten, BeatHighScore);
        wires.On(ref EventManager.OnMilestoneReached, ReachMilestone);
        wires.On(ref EventManager.OnMountainEventCompleted, DeliverCargo);
        wires.On(ref EventManager.HillCompleted, CompleteHill);
        wires.On(ref QuestEventManager.CompleteQuests, CompleteAll);
    }

    protected override void Enabled()
    {
        BindDistance();
        HillDistanceModeSubscription.AddSlotChangeListener(BindDistance);
    }

    protected override void Disabled()
    {
        HillDistanceModeSubscription.RemoveSlotChangeListener(BindDistance);
        UnbindDistance();
    }

    protected override void Destroyed()
    {
        QuestEventManager.FirstInitialization -= InitializeQuests;
        QuestEventManager.EventInitialization -= InitializeEvent;
        _strategies.Clear();
    }

    public void RouteEvent(ProgressUpdateType updateType, ProgressActionType actionType, object payload)
    {
        if (!_strategies.TryGetValue(actionType, out var strategy)) return;
        switch (updateType)
        {
            case ProgressUpdateType.Initialize: strategy.Initialize(); break;
            case ProgressUpdateType.Update: strategy.UpdateProgress(payload); break;
            case ProgressUpdateType.EventReset: strategy.ResetProgress(); break;
            case ProgressUpdateType.EventInitialize: strategy.EventInitialize(); break;
        }
    }

    void Update(ProgressActionType actionType, object payload) => RouteEvent(ProgressUpdateType.Update, actionType, payload);

    void InitializeQuests()
    {
        ReadOnlySpan<ProgressActionType> known =
            [Upgrade, Generator, Tuning, Customization, Chest, Rating, Race, Unlock, Currency, PlayerUpgrade, CardUpgrade];
        foreach (var type in known) RouteEvent(ProgressUpdateType.Initialize, type, 0);
    }

    void InitializeEvent() => RouteEvent(ProgressUpdateType.EventInitialize, Upgrade, 0);

    void ResetEvent()
    {
        ReadOnlySpan<ProgressActionType> counted = [Tuning, Unlock, Ad, Chest, Race, Upgrade];
        foreach (var type in counted) RouteEvent(ProgressUpdateType.EventReset, type, 0);
    }

    void EarnGold(double amount) => Update(Currency, new CurrencyProgressPayload(ProgressCurrencyType.Hard, amount, Remove: false));
    void EarnBolts(double amount) => Update(Currency, new CurrencyProgressPayload(ProgressCurrencyType.Bolt, amount, Remove: false));
    void SpendGold(double amount) => Update(Currency, new CurrencyProgressPayload(ProgressCurrencyType.Hard, amount, Remove: true));
    void SpendBolts(double amount) => Update(Currency, new CurrencyProgressPayload(ProgressCurrencyType.Bolt, amount, Remove: true));
    void RaiseGenerator(CarUpgradeQuestType type, int level) => Update(Generator, new GeneratorProgressPayload(type, level));
    void BuyUpgrade(CarUpgradeCondition_A type) => Update(Upgrade, new UpgradeProgressPayload(type, -1, OverrideValue: false));
    void FitPart(TuningItem item) => Update(Tuning, 1);
    void Customize(CustomizationItemBase item) => Update(Customization, new CustomizationProgressPayload(item.CustomizationTierType));
    void OpenChest(ChestType type) => Update(Chest, new ChestProgressPayload(type, 1, Exact: false));
    void Rate() => Update(Rating, 0);
    void UnlockCar() => Update(Unlock, new UnlockProgressPayload(ProgressUnlockType.Car));
    void UnlockGarage() => Update(Unlock, new UnlockProgressPayload(ProgressUnlockType.Garage));
    void TrainPlayer(PlayerUpgradeType type) => Update(PlayerUpgrade, new PlayerProgressPayload(type, 1, Unlocked: false));
    void WatchClip() => Update(Ad, 1);
    void UnlockCard() => Update(CardUpgrade, new CardUpgradeProgressPayload(ProgressCardActionType.Unlock));
    void UpgradeCard(CardUpgradeType card) => Update(CardUpgrade, new CardUpgradeProgressPayload(ProgressCardActionType.Upgrade));
    void Overtake() => Update(ProgressActionType.Overtake, new OvertakeProgressPayload(1));
    void TakeDailyBag() => Update(DriverChest, new DriverChestProgressPayload(InventorySystem.ChestType.RARE, 1));
    void ReachSpeed(int day, float speed) => Update(Speed, new SpeedProgressPayload(day, speed));
    void BeatHighScore(float score) => Update(HighScore, new HighScoreProgressPayload(ProgressHighScoreType.MoneyRace, score));
    void ReachMilestone() => Update(ProgressActionType.Milestone, 1);
    void DeliverCargo(bool isDoubled) => Update(Roadside, 1);

    void UpgradeItem(BaseInventoryInstanceItem item, BaseInventoryItem definition) =>
        Update(Driver, new DriverProgressPayload(ProgressDriverItemActionType.Upgrade));

    void CompleteHill(int level)
    {
        Counting.Add(ProgressUseType.Event, ProgressType.CarCompleted, 1, Counting.KeyOf(_events, level));
        Counting.AddEachDay(ProgressType.CarCompleted, 1);
    }

    /// <summary>Developer: does what any quest may ask for.</summary>
    void CompleteAll()
    {
        EarnGold(10000);
        EarnBolts(10000);
        foreach (var type in Enum.GetValues<CarUpgradeCondition_A>())
            Update(Upgrade, new UpgradeProgressPayload(type, 100, OverrideValue: true));
        for (var i = 0; i < 50; i++)
        {
            RaiseGenerator(CarUpgradeQuestType.Drift, 50);
            RaiseGenerator(CarUpgradeQuestType.Overtake, 50);
            RaiseGenerator(CarUpgradeQuestType.Shift, 50);
            Update(Tuning, 1);
            OpenChest(ChestType.COMMON);
        }
    }

    void BindDistance()
    {
        UnbindDistance();
        _distance = _hillDistance.Current;
        _lastDistance = _distance.Value;
        _distance.OnValueChanged += OnDistanceChanged;
    }

    void UnbindDistance()
    {
        _distance?.OnValueChanged -= OnDistanceChanged;
        _distance = null;
    }

    void OnDistanceChanged(float distance)
    {
        var metres = (double)(distance - _lastDistance);
        _lastDistance = distance;
        if (_isAwd.Value && metres > 0) Update(AwdDrive, new AwdDriveProgressPayload(metres));
    }
}
