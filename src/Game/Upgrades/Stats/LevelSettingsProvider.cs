using System.Runtime.CompilerServices;

namespace Hairpin.Game;

/// <inheritdoc cref="ILevelSettingsProvider"/>
public sealed class LevelSettingsProvider : ILevelSettingsProvider
{
    /// <summary>Every so many levels of an upgrade, one counts for more.</summary>
    public const int LevelsPerMilestone = 5;

    /// <summary>The share of a rest that the perk for it saves at 100 %.</summary>
    public const float RestSavedByFullPerk = 0.6f;

    const float RestSeconds = 3;
    const float BrakeSeconds = 2;
    const float BoostedIncome = 1.5f;
    const float InfiniteStamina = 1000;

    [Inject] ILevelDatabaseProvider _levels = null!;
    [Inject] ICarModificationProvider _carModifications = null!;
    [Inject(Optional = true)] F1BoostSettings? _formula = null;
    [Inject(Optional = true)] IPassiveStaticAttributeTotals? _perks = null;
    [Inject(Optional = true)] IRoadQuestTradeoffs? _roadQuests = null;
    [Inject("StaminaUpgradeLevel")] GenericParameter<int> _staminaLevel = null!;
    [Inject("PowerUpgradeLevel")] GenericParameter<int> _powerLevel = null!;
    [Inject("IncomeUpgradeLevel")] GenericParameter<int> _incomeLevel = null!;
    [Inject("RaceActive")] GenericParameter<bool> _raceActive = null!;

    bool _hasLoggedMissingRow;

    /// <summary>A developer's switch: the throttle can be held for a quarter of an hour.</summary>
    [field: ThreadStatic] public static bool InfiniteStaminaToggleOn { get; set; }

    public LevelSettings? LevelSettings { get; set; }

    LevelSettings Row => LevelSettings ?? throw new InvalidOperationException("The car's stats were asked for before a mode was built.");
    float BaseStamina => InfiniteStaminaToggleOn ? InfiniteStamina : Row.StaminaBase;
    F1BoostSettings? Formula => EventManager.FormulaActive && !_raceActive.Value ? _formula : null;
    static float PerformanceBoost => Offer(OfferRewardedType.PerformanceBoost);

    public float GetFinalPower() => PowerWith(PerformanceBoost) - (float)Tradeoff(RoadQuestTradeoffType.Power);

    public float GetPowerInRace() => PowerWith(boost: 1);

    public float GetFirstPower(LevelSettings car) => WithDriver(PowerOf(car, totalLevel: 1, boost: 1));

    public int GetFinalPowerTotalLevel() => TotalLevel(_powerLevel, CarUpgradeCondition_A.POWER);

    public int GetFinalStaminaTotalLevel() => TotalLevel(_staminaLevel, CarUpgradeCondition_A.STAMINA);

    public float GetPowerFromTotalLevel(int totalLevel) => PowerOf(Row, totalLevel, PerformanceBoost);

    public float GetFinalStamina()
    {
        var stamina = BaseStamina + Row.StaminaIncreaseRate * GetFinalStaminaTotalLevel();
        return stamina * Offer(OfferRewardedType.DoubleStamina) * (float)(1 - Tradeoff(RoadQuestTradeoffType.Stamina));
    }

    public double GetFinalIncome()
    {
        if (Formula is { } formula) return formula.formulaAcceleration;

        var income = TotalLevel(_incomeLevel, CarUpgradeCondition_A.INCOME) * (double)Row.IncomeIncreaseRate + Row.IncomeBase;
        return income * BoostManager.TotalMultiplier * (float)(1 - Tradeoff(RoadQuestTradeoffType.Income));
    }

    public float GetStaminaReloadDeceleration()
    {
        var perk = Math.Clamp(Perk(StaticAttributeType.StaminaReload), 0, 100);
        return Driver(DriverUpgradeType.StaminaReload) * RestSeconds * (1 - RestSavedByFullPerk * perk / 100);
    }

    public (double BaseCost, float CostMultiplier) GetCurrencyValues(CarUpgradeCondition_A condition) => condition switch
    {
        CarUpgradeCondition_A.STAMINA => (Row.StaminaBaseCost, Row.StaminaCostMultiplier),
        CarUpgradeCondition_A.POWER => (Row.TopSpeedBaseCost, Row.TopSpeedCostMultiplier),
        CarUpgradeCondition_A.INCOME => (Row.IncomeBaseCost, Row.IncomeCostMultiplier),
        _ => throw new ArgumentOutOfRangeException(nameof(condition), condition, null),
    };

    public float GetStamina() =>
        (BaseStamina + Row.StaminaIncreaseRate * EffectiveLevel(_staminaLevel))
        * (Formula?.f1StaminaMultiplier ?? Offer(OfferRewardedType.DoubleStamina));

    public float GetTopSpeed() =>
        Formula?.formulaTopSpeed ?? PerformanceBoost * (Row.TopSpeedBase + Row.TopSpeedIncreaseRate * EffectiveLevel(_powerLevel));

    public float GetIncome() =>
        Formula?.formulaAcceleration ?? Row.IncomeBase + Row.IncomeIncreaseRate * EffectiveLevel(_incomeLevel) * PerformanceBoost;

    public float GetPowerLevel() => PerformanceBoost * EffectiveLevel(_powerLevel);

    public float GetTopSpeedLimit() => GetTopSpeed() * Driver(DriverUpgradeType.TopSpeed);

    public float GetVelocityAdditionPerSecond() =>
        GetIncome() * Driver(DriverUpgradeType.Income) * (PerformanceBoost > 1.01f ? BoostedIncome : 1);

    /// <summary>Stamina after one more upgrade, as the row alone has it.</summary>
    public float GetNextStamina() => BaseStamina + Row.StaminaIncreaseRate * (_staminaLevel.Value + 1);

    /// <summary>Power after one more upgrade, as the row alone has it.</summary>
    public float GetNextTopSpeed() => Row.TopSpeedBase + Row.TopSpeedIncreaseRate * (_powerLevel.Value + 1);

    /// <summary>Income after one more upgrade, as the row alone has it.</summary>
    public float GetNextIncome() => Row.IncomeBase + Row.IncomeIncreaseRate * (_incomeLevel.Value + 1);

    public float GetBrakeTime() => BrakeSeconds;

    public float GetIdleSpeed() => Row.IdleSpeed;

    public int GetTrafficDensity() => Row.TrafficDensity;

    public int GetCarRating() =>
        (_levels.GetCurrentLevelData()?.BaseCarRating ?? 0) + _staminaLevel.Value + _powerLevel.Value + _incomeLevel.Value;

    public int GetCarKeyCount() => Keys(_staminaLevel) + Keys(_powerLevel) + Keys(_incomeLevel);

    public int GetMultiplierKeyCount() => Math.Max(RowOrComplain()?.MultiplierKeyCount ?? 1, 1);

    public float GetMultiplierKeyRate() => RowOrComplain()?.MultiplierKeyRate ?? 0;

    public float GetMilestoneMultiplier() => RowOrComplain()?.MultiplierOnUpgradeMilestone ?? 0;

    static float PowerOf(LevelSettings car, int totalLevel, float boost) => car.TopSpeedBase + car.TopSpeedIncreaseRate * totalLevel * boost;

    float PowerWith(float boost) => WithDriver(PowerOf(Row, GetFinalPowerTotalLevel(), boost));

    /// <summary>His training and what he wears make more of a car's power.</summary>
    float WithDriver(float power) => power * Driver(DriverUpgradeType.TopSpeed) + Perk(StaticAttributeType.PowerBoost);

    /// <summary>An upgrade goes on beyond its last key.</summary>
    static int Keys(GenericParameter<int> bought) => Math.Min(Milestones(bought), EndRewards.KeysOfACar / 3);

    static int Milestones(GenericParameter<int> bought) => bought.Value / LevelsPerMilestone;
    int EffectiveLevel(GenericParameter<int> bought) => bought.Value + Row.MultiplierOnUpgradeMilestone * Milestones(bought);

    int TotalLevel(GenericParameter<int> bought, CarUpgradeCondition_A stat) =>
        EffectiveLevel(bought) + _carModifications.GetTuningStatUpgradeLevel(stat);

    static float Offer(OfferRewardedType type) => EventManager.GetOfferEffect(type);
    static float Driver(DriverUpgradeType type) => EventManager.GetDriverUpgradeMultiplier(type);
    float Perk(StaticAttributeType type) => _perks?.GetTotalPercent(type) ?? 0;

    double Tradeoff(RoadQuestTradeoffType type) =>
        !_raceActive.Value && _roadQuests?.ActiveTradeoff is { } quest && quest.tradeoffType == type ? quest.tradeoffAmount : 0;

    LevelSettings? RowOrComplain([CallerMemberName] string operation = "")
    {
        if (LevelSettings is null && !_hasLoggedMissingRow)
        {
            _hasLoggedMissingRow = true;
            Log.Error($"[LevelSettingsProvider] LevelSettings is null in {operation}. The scene may have started without the idle build, " +
                "the level-settings lists may be empty, or the weekend list may lack the event's type.");
        }
        return LevelSettings;
    }
}
