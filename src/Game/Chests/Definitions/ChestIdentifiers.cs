namespace Hairpin.Game;

/// <summary>The chests of car parts. Driver chests are <see cref="InventorySystem.ChestType"/>, numbered differently.</summary>
public enum ChestType { COMMON = 1, RARE, EPIC, LEGENDARY, MYTHICAL }

/// <summary>The two families of chest.</summary>
public enum ChestContentType { Customization, Driver }

/// <summary>Where a chest came from.</summary>
public enum ChestDropType
{
    idle, shop, garage, debugger = 4, race, quest, tokyoEvent, dubaiEvent, germanEvent, blackMarketEvent, milestoneEvent,
    challengeEvent, rivRace, timeRace, americanEvent, driverReward, sevenDayChallenge, none = 99,
}

/// <summary>How the waiting chests are opened.</summary>
public enum CustomizationChestOpenType { Default, SingleRewarded, OneByOne, AllAtOnce }

public sealed class CustomizationChestOpenTypeParameter(CustomizationChestOpenType defaultValue = default)
    : EnumParameter<CustomizationChestOpenType>(defaultValue);
