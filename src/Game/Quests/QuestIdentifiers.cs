namespace Hairpin.Game;

/// <summary>What quests and challenges count.</summary>
public enum ProgressType
{
    None, CurrencySoft, SpendGold, SpendBolt, CurrencyKey, CurrencyArcadeKey, UpgradeStamina, UpgradeTopSpeed,
    UpgradeAcceleration, UpgradeTotal, GeneratorDrift, GeneratorOvertake, GeneratorShift, Tuning, Customization, Chest,
    Rating, UnlockCar, UnlockGarage, PlayerUpgradeUnlocked, RaceWin = 22, PlayerUpgradeShiftSpeed = 25,
    PlayerUpgradeStaminaReload, PlayerUpgradeBrakeDeceleration, RivalRaceWin, WatchAd, CardUnlocked = 31, CarCompleted,
    MoneyRaceWin, EarnGold, EarnBolt, ReachSpeed, LegendaryCarPart, OvertakeDTier, OvertakeCTier, OvertakeBTier,
    CardUpgrade, CardLevel, DriverItemUpgrade, DriverItemLevel, LegendaryCarChest, EpicCarChest, MoneyRaceHighScore,
    DailyDriverChest, EarnGoldEvent, RivalBossWin, HighestCardLevel, MilestoneComplete, RoadsideComplete, AwdDrive,
}

/// <summary>For whom progress is counted.</summary>
public enum ProgressUseType { None, Quest, Event, SevenDayChallenge }

/// <summary>The kinds of thing that the player does for a quest.</summary>
public enum ProgressActionType
{
    None, Upgrade, Generator, Tuning, Customization, Chest, Rating, Race, Unlock, Currency, PlayerUpgrade, ChestUpgrade, Ad, CardUpgrade,
    Speed, Overtake, Driver, DriverChest, HighScore, Milestone, Roadside, AwdDrive,
}

/// <summary>What is asked of whoever counts such a kind.</summary>
public enum ProgressUpdateType { None, Initialize, Update, Reset, EventReset, EventInitialize }

public enum ProgressCurrencyType { None, Soft, Hard, Bolt, Key, ArcadeKey }

public enum ProgressUnlockType { None, Car, Garage }

public enum ProgressCardActionType { None, Unlock, Upgrade }

public enum ProgressDriverItemActionType { None, Unlock, Upgrade }

public enum ProgressHighScoreType { None, MoneyRace }

public enum ProgressRaceType { None, Time, Rival, RivalBoss, MoneyRace }

/// <summary>Which group of quests is meant.</summary>
public enum TargetQuestOrder { Previous, Current, Next }

/// <summary>What finishing a group of quests opens.</summary>
public enum QuestGroupRewardType
{
    None, Garage_D, Race, Garage_C, CarSlot, PlayerUpgrade, ChestUpgrade, City, Toolbox, RaceRival, Garage_B, Garage_A,
}
