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
    HatButtonForce, Reverse = 100, ReverseFinish, AWD, Steer, Welcome, Shop, RaceVariantB, RoadQuest, RollScreenSpin, RoadBeginsAnew,
}
