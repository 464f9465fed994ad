namespace Hairpin.Game;

/// <summary>One car of the progression.</summary>
public sealed class LevelData
{
    /// <summary>Place in its progression, from 1.</summary>
    public int LevelID { get; init; }

    public CarType CarType { get; init; }
    public CarVariantType CarVariantType { get; init; }
    public int BaseCarRating { get; init; }
    public CarTier CarTier { get; init; }

    /// <summary>The weekend event that the car belongs to, None on the main road.</summary>
    public EventTypes EventTypes { get; init; }

    public RollScreenEnvironmentType RollScreenEnvironmentType { get; init; }
    public bool RollScreenIsNight { get; init; }

    /// <summary>By what the rows say: a designer may read the sheets again while the car stands there.</summary>
    public bool IsSameCar(LevelData? other) =>
        other is not null
        && (LevelID, CarType, CarVariantType, EventTypes) == (other.LevelID, other.CarType, other.CarVariantType, other.EventTypes);

    public LevelData Clone() => (LevelData)MemberwiseClone();
}

/// <summary>A car's stats and price curves. The TopSpeed columns are its power.</summary>
public sealed class LevelSettings
{
    public int LevelID { get; init; }
    public EventTypes EventTypes { get; init; }
    public int TrafficDensity { get; init; }

    /// <summary>The same for every car, so no sheet sets it.</summary>
    public float StaminaReloadDeceleration { get; } = 3;

    /// <summary>The car's speed limit in km/h; on the road power raises it.</summary>
    public float IdleSpeed { get; init; }

    public float BrakeTime { get; init; } = 50;
    public double StaminaBaseCost { get; init; }
    public float StaminaCostMultiplier { get; init; }
    public float StaminaBase { get; init; }
    public float StaminaIncreaseRate { get; init; }
    public float TopSpeedBaseCost { get; init; }
    public float TopSpeedCostMultiplier { get; init; }
    public float TopSpeedBase { get; init; }
    public float TopSpeedIncreaseRate { get; init; }

    /// <summary>Horsepower that the road asks the player to add, until the car's last wall.</summary>
    public float PowerToAdd { get; init; }

    public float IncomeBaseCost { get; init; }
    public float IncomeCostMultiplier { get; init; }
    public float IncomeBase { get; init; }
    public float IncomeIncreaseRate { get; init; }

    /// <summary>Extra levels that every fifth bought level counts for.</summary>
    public int MultiplierOnUpgradeMilestone { get; init; }

    /// <summary>Keys that it takes to raise all income by one rate.</summary>
    public int MultiplierKeyCount { get; init; } = 5;

    public float MultiplierKeyRate { get; init; } = 0.2f;
}

/// <summary>How often a car's upgrades earn a wrench, and up to which level.</summary>
public sealed class UpgradeData
{
    public int LevelID { get; init; }
    public int RequiredUpgradeForWrench { get; init; }
    public int MaxUpgradeAmount { get; init; }
}

/// <summary>What a tuning step costs on a level, and the stat levels that it adds.</summary>
public sealed class TuningCostData
{
    public int LevelID { get; init; }
    public int TuningID { get; init; }
    public double Cost { get; init; }
    public CarUpgradeCondition_A StatType { get; init; }
    public int StatAmount { get; init; }
    public double MultiplierAmount { get; init; }
    public EventTypes EventTypes { get; init; }
}
