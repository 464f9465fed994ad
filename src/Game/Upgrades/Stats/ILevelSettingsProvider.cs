namespace Hairpin.Game;

/// <summary>
/// The stats of the player's car, computed anew at each question from its row, its upgrades, its tuning and what boosts it.
/// </summary>
public interface ILevelSettingsProvider
{
    /// <summary>
    /// The row of the current level; null until a mode is built. Only the multipliers' values can be asked without it.
    /// </summary>
    LevelSettings? LevelSettings { get; set; }

    /// <summary>Horsepower. What the terrain's difficulty leaves of it is what the car climbs with.</summary>
    float GetFinalPower();

    /// <summary>The same in a race, where neither an offer's help nor a cargo's burden counts.</summary>
    float GetPowerInRace();

    /// <summary>What another car has before anything is bought for it.</summary>
    float GetFirstPower(LevelSettings car);

    /// <summary>Seconds for which the throttle can be held.</summary>
    float GetFinalStamina();

    /// <summary>Money for one tick of held throttle.</summary>
    double GetFinalIncome();

    /// <summary>Seconds from exhausted to rested.</summary>
    float GetStaminaReloadDeceleration();

    /// <summary>Level n + 1 of an upgrade costs BaseCost times CostMultiplier to the power of n - 1.</summary>
    (double BaseCost, float CostMultiplier) GetCurrencyValues(CarUpgradeCondition_A condition);

    /// <summary>Bought power levels, the extra ones of every fifth, and those of tuning.</summary>
    int GetFinalPowerTotalLevel();

    /// <inheritdoc cref="GetFinalPowerTotalLevel"/>
    int GetFinalStaminaTotalLevel();

    float GetPowerFromTotalLevel(int totalLevel);

    /// <summary>Stamina without tuning, for display.</summary>
    float GetStamina();

    /// <summary>Power without tuning, for display. It is no speed: the sheets call power so.</summary>
    float GetTopSpeed();

    /// <summary>Income without tuning and multipliers, for display.</summary>
    float GetIncome();

    /// <summary>Power levels without tuning, raised by a boost.</summary>
    float GetPowerLevel();

    /// <summary><see cref="GetTopSpeed"/> with the driver's help.</summary>
    float GetTopSpeedLimit();

    /// <summary><see cref="GetIncome"/> with the driver's help, and half as much again during a boost.</summary>
    float GetVelocityAdditionPerSecond();

    /// <summary>The speed limit, in km/h, of a car without a purchase, and of both in a race. See <see cref="LevelSpeedLimit"/>.</summary>
    float GetIdleSpeed();

    /// <summary>How many other cars are on this car's road.</summary>
    int GetTrafficDensity();

    int GetCarRating();

    /// <summary>The keys that this car's upgrades have earned: one for every fifth level.</summary>
    int GetCarKeyCount();

    /// <summary>So many keys raise all income by <see cref="GetMultiplierKeyRate"/>.</summary>
    int GetMultiplierKeyCount();

    float GetMultiplierKeyRate();

    /// <summary>The levels that come with every fifth one that is bought.</summary>
    float GetMilestoneMultiplier();
}
