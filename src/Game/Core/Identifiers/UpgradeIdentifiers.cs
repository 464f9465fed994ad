namespace Hairpin.Game;

/// <summary>The three stats that money buys.</summary>
public enum CarUpgradeCondition_A { STAMINA, POWER, INCOME }

/// <summary>The driving feats that car-upgrade quests ask for.</summary>
public enum CarUpgradeQuestType { Shift, Overtake, Drift }

/// <summary>The player's own skills.</summary>
public enum PlayerUpgradeType { None, ShiftSpeed, StaminaReload, BrakeDeceleration }

/// <summary>What a driver upgrade raises.</summary>
public enum DriverUpgradeType { None, ShiftSpeed, StaminaReload, BrakeDeceleration, Stamina, Income, TopSpeed, OverallIncome }

/// <summary>The cards, by what they raise.</summary>
public enum CardUpgradeType
{
    None, BoltBoost, DoubleChest, DropCount, MoneyPile, GoldOffer, OpeningBonus = 8, OfflineEarningMultiplier,
    OfflineEarningTime, OverallIncome = 12, MoreQuestRewards, MilestoneIncome, VipRoadsideQuest,
}

/// <summary>How rare a card is.</summary>
public enum CardTierType { Common, Rare, Epic, Legendary }

/// <summary>The perks of the driver's items.</summary>
public enum StaticAttributeType
{
    None, AccelerationBoost, TopSpeedBoost, InstantStamina, FreezeStamina, DriveIncome = 8, BulkGold, InstantGrip = 11,
    StaminaReload, AwdBlockerDecrease, PowerBoost, IncomeInterval = 17, TopSpeedIncrease,
}

/// <summary>The sources of the income multiplier.</summary>
public enum BoostType
{
    None, ProfitX2, ProfitX5, ForeverX2, IncomeBoost, ClubBoost, GeneratorBoost, KeyBoost, TuningMultiplierBoost,
}

/// <summary>What the developer's automatic buyer can buy.</summary>
public enum TestUpgradeTypes { None, Shift, Overtake, Drift, Stamina, Power, Income, Tuning }
