using static Hairpin.Game.Counting;
using static Hairpin.Game.ProgressType;
using static Hairpin.Game.ProgressUseType;

namespace Hairpin.Game;

// What the player does to his car.

/// <summary>Quests count the car's levels; an event counts purchases since it began.</summary>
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
}

public sealed class TuningProgressSystem() : ProgressStrategy<int>(ProgressActionType.Tuning)
{
    [Inject] ILevelDatabaseProvider _levels = null!;
    [Inject] ICarModificationProvider _cars = null!;

    public override void Initialize() => Set(Quest, Tuning, _cars.GetTuningCountsWithLevelID(_levels.GetRealLevelID()).Completed, Level);

    public override void ResetProgress()
    {
        Reset(Tuning, EventKey);
        Reset(CarCompleted, EventKey);
    }

    protected override void Count(int action)
    {
        Initialize();
        Add(Event, Tuning, 1, EventKey);
    }
}

public sealed class CustomizationProgressSystem() : ProgressStrategy<CustomizationProgressPayload>(ProgressActionType.Customization)
{
    protected override void Count(CustomizationProgressPayload action)
    {
        if (action.TierType == CustomizationTierType.Legendary) AddEachDay(LegendaryCarPart, 1);
    }
}

public sealed class RatingProgressSystem() : ProgressStrategy<int>(ProgressActionType.Rating)
{
    [Inject] ILevelSettingsProvider _stats = null!;

    public override void Initialize() => Set(Quest, Rating, _stats.GetCarRating(), Level);

    protected override void Count(int action) => Initialize();
}

/// <summary>The shifts, overtakes and drifts that pay: the level to which each was bought.</summary>
public sealed class GeneratorProgressSystem() : ProgressStrategy<GeneratorProgressPayload>(ProgressActionType.Generator)
{
    [Inject] ICarUpgradeQuestHolderProvider _generators = null!;

    public override void Initialize()
    {
        foreach (var generator in _generators.GetCurrentLevelQuests()) Set(generator);
    }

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

public sealed class UnlockProgressSystem() : ProgressStrategy<UnlockProgressPayload>(ProgressActionType.Unlock)
{
    public override void ResetProgress() => Reset(UnlockCar, EventKey);

    protected override void Count(UnlockProgressPayload action)
    {
        if (action.UnlockType == ProgressUnlockType.Garage) Add(Quest, UnlockGarage, 1);
        if (action.UnlockType != ProgressUnlockType.Car) return;
        Add(Quest, UnlockCar, 1);
        Add(Event, UnlockCar, 1, EventKey);
    }
}
