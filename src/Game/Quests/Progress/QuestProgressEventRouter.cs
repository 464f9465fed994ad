using static Hairpin.Game.ProgressActionType;

namespace Hairpin.Game;

/// <summary>
/// Brings what the player does to the <see cref="IProgressStrategy"/> that knows what it counts for: it lets each hear its signals, and
/// itself measures the way in four-wheel drive and counts the ends of hills.
/// </summary>
[Counts(ProgressType.CarCompleted, "star", Askers.SevenDays | Askers.Weekend)]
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
        foreach (var strategy in QuestKinds.NewStrategies()) _strategies[strategy.ActionType] = Container.Current.Inject(strategy);
        QuestEventManager.FirstInitialization += InitializeQuests;
        QuestEventManager.EventInitialization += InitializeEvent;
    }

    protected override void Listen(Wires wires)
    {
        foreach (var strategy in _strategies.Values) strategy.Listen(wires);
        wires.On(ref EventManager.ResetChallengeEventData, ResetEvent);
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

    void InitializeQuests() => AskAll(ProgressUpdateType.Initialize);

    void InitializeEvent() => AskAll(ProgressUpdateType.EventInitialize);

    void ResetEvent() => AskAll(ProgressUpdateType.EventReset);

    void AskAll(ProgressUpdateType updateType)
    {
        foreach (var actionType in _strategies.Keys) RouteEvent(updateType, actionType, 0);
    }

    void Update(ProgressActionType actionType, object payload) => RouteEvent(ProgressUpdateType.Update, actionType, payload);

    void CompleteHill(int level)
    {
        Counting.Add(ProgressUseType.Event, ProgressType.CarCompleted, 1, Counting.KeyOf(_events, level));
        Counting.AddEachDay(ProgressType.CarCompleted, 1);
    }

    /// <summary>Developer: does what any quest may ask for.</summary>
    void CompleteAll()
    {
        foreach (var currency in (ProgressCurrencyType[])[ProgressCurrencyType.Hard, ProgressCurrencyType.Bolt])
            Update(Currency, new CurrencyProgressPayload(currency, 10000, Remove: false));
        foreach (var type in Enum.GetValues<CarUpgradeCondition_A>())
            Update(Upgrade, new UpgradeProgressPayload(type, 100, OverrideValue: true));
        for (var i = 0; i < 50; i++)
        {
            foreach (var type in (CarUpgradeQuestType[])[CarUpgradeQuestType.Drift, CarUpgradeQuestType.Overtake, CarUpgradeQuestType.Shift])
                Update(Generator, new GeneratorProgressPayload(type, 50));
            Update(Tuning, 1);
            Update(Chest, new ChestProgressPayload(ChestType.COMMON, 1, Exact: false));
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
