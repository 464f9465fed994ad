namespace Hairpin.Game;

/// <summary>Everything that can be won or bought. The default value is Gold; an empty slot is None.</summary>
public enum RewardType
{
    Gold, Money, X2Timer, X5Timer, X2AllProfit, ChestCommon, ChestRare, ChestEpic, ChestLegendary, ChestMythic, Wrench,
    UpgradeCurrency, PitStopCurrency, RaceEventCurrency, EventPassJapan, EventPassAmerica, EventPassDubai, EventPassGermany,
    DriverChestCommon, DriverChestRare, DriverChestEpic, DriverChestLegendary, DriverMythicAmerica, DriverMythicDubai,
    DriverMythicTokyo, DriverMythicGerman, CommonItem, RareItem, EpicItem, LegendaryItem, PremiumMembership,
    DriverPremiumChest, ChallengeXp, PremiumPlusMembership, HeadStartPack, Key, TuningKey, None = 99,
}

/// <summary>Groups of <see cref="RewardType"/>.</summary>
public static class RewardTypeExtensions
{
    /// <summary>True for the four ordinary driver chests; the mythic and premium ones are granted another way.</summary>
    public static bool IsDriverChest(this RewardType type) =>
        type is >= RewardType.DriverChestCommon and <= RewardType.DriverChestLegendary;
}
