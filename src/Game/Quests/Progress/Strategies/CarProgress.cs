using static Hairpin.Game.Counting;
using static Hairpin.Game.ProgressType;
using static Hairpin.Game.ProgressUseType;

namespace Hairpin.Game;

// What the player does to his car.

/// <summary>Quests count the car's levels; an event counts purchases since it began.</summary>
[Counts(UpgradeStamina, "stamina", Askers.Quests | Askers.Challenge | Askers.Weekend, ForEachCar = true, DoneAt = QuestPlace.Stamina)]
[Counts(UpgradeTopSpeed, "power", Askers.Quests | Askers.Challenge | Askers.Weekend, ForEachCar = true, DoneAt = QuestPlace.Power)]
[Counts(UpgradeAcceleration, "income", Askers.Quests | Askers.Challenge | Askers.Weekend, ForEachCar = true, DoneAt = QuestPlace.Income)]
[Counts(
    UpgradeTotal, "up2", Askers.Quests | Askers.Challenge | Askers.Weekend, ForEachCar = true, AddsUp = true, DoneAt = QuestPlace.Power)]
public sealed class UpgradeProgressSystem() : ProgressStrategy<UpgradeProgressPayload>(ProgressActionType.Upgrade)
{
    [Inject("StaminaUpgradeLevel")] GenericParameter<int> _stamina = null!;
    [Inject("PowerUpgradeLevel")] GenericParameter<int> _power = null!;
    [Inject("IncomeUpgradeLevel")] GenericParameter<int> _income = null!;

    int Total => _stamina.Value + _power.Value + _income.Value;

    public override void Initialize()
    {
        Set(Quest, UpgradeStamina, _stamina.Value, Level);
        Set(Quest, UpgradeTopSpeed, _power.Value, Level);
        Set(Quest, UpgradeAcceleration, _income.Value, Level);
        Set(Quest, UpgradeTotal, Total, Level);
    }

    public override void EventInitialize()
    {
        foreach (var type in (ProgressType[])[UpgradeStamina, UpgradeTopSpeed, UpgradeAcceleration]) Set(Event, type, 0, EventKey);
    }

    public override void ResetProgress()
    {
        foreach (var type in (ProgressType[])[UpgradeStamina, UpgradeTopSpeed, UpgradeAcceleration, UpgradeTotal]) Reset(type, EventKey);
    }

    /// <summary>An older saved game may come with more levels than were counted: see <see cref="SavedPower"/>.</summary>
    public override void Listen(Wires wires)
    {
        wires.On(ref EventManager.OnUpgradedWithType, Buy);
        wires.On(ref EventManager.PreStartGame, Initialize);
    }

    protected override void Count(UpgradeProgressPayload action)
    {
        var (type, level) = action.UpgradeType switch
        {
            CarUpgradeCondition_A.STAMINA => (UpgradeStamina, _stamina.Value),
            CarUpgradeCondition_A.POWER => (UpgradeTopSpeed, _power.Value),
            _ => (UpgradeAcceleration, _income.Value),
        };
        Set(Quest, type, action.OverrideValue ? action.Amount : level, Level);
        Add(Event, type, 1, EventKey);
        Set(Quest, UpgradeTotal, action.OverrideValue ? action.Amount : Total, Level);
        Add(Event, UpgradeTotal, action.OverrideValue ? action.Amount : 1, EventKey);
    }

    void Buy(CarUpgradeCondition_A type) => Count(new(type, -1, OverrideValue: false));
}

[Counts(ProgressType.Tuning, "tuning", Askers.Quests | Askers.Challenge | Askers.Weekend, ForEachCar = true, DoneAt = QuestPlace.Tuning)]
public sealed class TuningProgressSystem() : ProgressStrategy<int>(ProgressActionType.Tuning)
{
    [Inject] ILevelDatabaseProvider _levels = null!;
    [Inject] ICarModificationProvider _cars = null!;

    readonly HashSet<(int Level, TuningItem Step)> _counted = [];

    public override void Initialize() => Set(Quest, Tuning, _cars.GetTuningCountsWithLevelID(_levels.GetRealLevelID()).Completed, Level);

    public override void ResetProgress()
    {
        Reset(Tuning, EventKey);
        Reset(CarCompleted, EventKey);
        _counted.Clear();
    }

    /// <summary>A part counts with its purchase, and not again when the camera has brought it.</summary>
    public override void Listen(Wires wires)
    {
        wires.On(ref EventManager.ApplyTuning, CountOnce);
        wires.On(ref EventManager.OnTuningApplied, CountOnce);
    }

    void CountOnce(TuningItem step)
    {
        if (_counted.Add((Level, step))) Count(1);
    }

    protected override void Count(int action)
    {
        Initialize();
        Add(Event, Tuning, 1, EventKey);
    }
}

[Counts(LegendaryCarPart, "tuning", Askers.SevenDays)]
public sealed class CustomizationProgressSystem() : ProgressStrategy<CustomizationProgressPayload>(ProgressActionType.Customization)
{
    public override void Listen(Wires wires) => wires.On(ref EventManager.CustomizationAppliedQuest, item => Count(new(item.CustomizationTierType)));

    protected override void Count(CustomizationProgressPayload action)
    {
        if (action.TierType == CustomizationTierType.Legendary) AddEachDay(LegendaryCarPart, 1);
    }
}

[Counts(ProgressType.Rating, "star", Askers.Quests, ForEachCar = true, DoneAt = QuestPlace.Power)]
public sealed class RatingProgressSystem() : ProgressStrategy<int>(ProgressActionType.Rating)
{
    [Inject] ILevelSettingsProvider _stats = null!;

    public override void Initialize() => Set(Quest, Rating, _stats.GetCarRating(), Level);

    public override void Listen(Wires wires) => wires.On(ref EventManager.OnUpgraded, Initialize);

    protected override void Count(int action) => Initialize();
}

/// <summary>The shifts, overtakes and drifts that pay: the level to which each was bought.</summary>
[Counts(GeneratorShift, "shift", Askers.Quests, ForEachCar = true, DoneAt = QuestPlace.Shifts)]
[Counts(GeneratorOvertake, "race", ForEachCar = true)]
[Counts(GeneratorDrift, "steering", ForEachCar = true)]
public sealed class GeneratorProgressSystem() : ProgressStrategy<GeneratorProgressPayload>(ProgressActionType.Generator)
{
    [Inject] ICarUpgradeQuestHolderProvider _generators = null!;

    public override void Initialize()
    {
        foreach (var generator in _generators.GetCurrentLevelQuests()) Set(generator);
    }

    public override void Listen(Wires wires) => wires.On(ref EventManager.PublishUpgradeQuestLevel, (type, level) => Count(new(type, level)));

    protected override void Count(GeneratorProgressPayload action)
    {
        foreach (var generator in _generators.GetCurrentLevelQuests())
        {
            if (generator.QuestType == action.UpgradeType) Set(generator);
        }
    }

    void Set(UpgradeQuest_A generator) => Counting.Set(Quest, generator.QuestType switch
    {
        CarUpgradeQuestType.Shift => GeneratorShift,
        CarUpgradeQuestType.Overtake => GeneratorOvertake,
        _ => GeneratorDrift,
    }, generator.IsUnlocked ? generator.Level : 0, Level);
}

[Counts(UnlockCar, "star", Askers.Quests | Askers.Challenge, DoneAt = QuestPlace.Hill)]
[Counts(UnlockGarage, "garage")]
public sealed class UnlockProgressSystem() : ProgressStrategy<UnlockProgressPayload>(ProgressActionType.Unlock)
{
    public override void ResetProgress() => Reset(UnlockCar, EventKey);

    public override void Listen(Wires wires)
    {
        wires.On(ref EventManager.NewCarUnlocked, () => Count(new(ProgressUnlockType.Car)));
        wires.On(ref EventManager.NewGarageUnlocked, () => Count(new(ProgressUnlockType.Garage)));
    }

    protected override void Count(UnlockProgressPayload action)
    {
        if (action.UnlockType == ProgressUnlockType.Garage) Add(Quest, UnlockGarage, 1);
        if (action.UnlockType != ProgressUnlockType.Car) return;
        Add(Quest, UnlockCar, 1);
        Add(Event, UnlockCar, 1, EventKey);
    }
}
