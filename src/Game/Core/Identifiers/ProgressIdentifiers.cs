namespace Hairpin.Game;

/// <summary>What tutorials unlock. None counts as always unlocked.</summary>
public enum FeatureType
{
    None, TimeAgainst, RivalRace, Income, Tuning, Events, CardUpgrade, DriverInside, Garage, Shop, HatTab, DriverButton,
    DriverChest, SevenDayChallenge, Dungeon, AccessoriesTab, AutoPilot, EnergySystem,
}

/// <summary>What a point of the progress map unlocks.</summary>
public enum UnlockType { Shop = 1, SevenDays, Driver, BoostStation, DriverSlot, Event }

/// <summary>The lessons of the game.</summary>
public enum TutorialType
{
    FirstTuning, FirstUpgrade, CompleteCar = 5, TabDependentTuning = 9, RaceButton = 23, RaceInsideInfo = 25,
    CompleteCar_B = 34, RivalRaceButton, InventoryButtonForce, InventoryInside, InventoryChestOpenButton, CardUpgradeButton,
    EventsButton, SevenDayChallenge, DungeonButton, DungeonInsideInfo, AutoPilotButton, EnergySystem, EnergySystemActivated,
    HatButtonForce, Reverse = 100, ReverseFinish, AWD, Steer, Welcome, Shop, RaceVariantB, RoadQuest, RollScreenSpin,
}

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
