namespace Hairpin.Game;

// Names, tiers and quantities of what can be won or bought.
public static partial class GameUtilities
{
    public static bool IsDriverItemType(RewardType rewardType) => rewardType is >= RewardType.CommonItem and <= RewardType.LegendaryItem;

    public static bool IsChestProduct(RewardType rewardType) => rewardType
        is (>= RewardType.ChestCommon and <= RewardType.ChestMythic)
        or (>= RewardType.DriverChestCommon and <= RewardType.DriverMythicGerman)
        or RewardType.DriverPremiumChest;

    public static ItemTierType GetItemTierType(RewardType rewardType) =>
        IsDriverItemType(rewardType) ? (ItemTierType)(rewardType - RewardType.CommonItem) : ItemTierType.COMMON;

    public static ItemTierType GetChestTierType(RewardType rewardType) => rewardType switch
    {
        RewardType.ChestRare or RewardType.DriverChestRare => ItemTierType.RARE,
        RewardType.ChestEpic or RewardType.DriverChestEpic => ItemTierType.EPIC,
        RewardType.ChestLegendary or RewardType.DriverChestLegendary or RewardType.DriverPremiumChest => ItemTierType.LEGEND,
        RewardType.ChestMythic or (>= RewardType.DriverMythicAmerica and <= RewardType.DriverMythicGerman) => ItemTierType.MYTHIC,
        _ => ItemTierType.COMMON,
    };

    public static string GetChestName(ChestType chestType, bool firstLetterUpperCase = true)
    {
        var name = Enum.GetName(chestType) ?? "UNKNOWN";
        return firstLetterUpperCase ? name[0] + name[1..].ToLowerInvariant() : name.ToLowerInvariant();
    }

    /// <summary>The term of a chest's kind.</summary>
    public static string GetChestTerm(ChestType chestType) => $"Generic/{GetChestName(chestType)}";

    public static string GetChestNameForOfferPopup(ChestType chestType) => chestType switch
    {
        ChestType.LEGENDARY => "LEGEND",
        ChestType.MYTHICAL => "MYTHIC",
        _ => Enum.GetName(chestType) ?? "Unknown",
    };

    public static string GetRewardTypeName(RewardType rewardType) => rewardType switch
    {
        RewardType.Money => "Cash",
        >= RewardType.ChestCommon and <= RewardType.ChestMythic => $"{rewardType.ToString()["Chest".Length..]} Chest",
        >= RewardType.DriverChestCommon and <= RewardType.DriverMythicGerman => "Driver Chest",
        RewardType.DriverPremiumChest => "Premium Bag",
        _ => rewardType.ToString(),
    };

    /// <summary>The line under a thing in the shop: how much of it, or for a chest, which.</summary>
    public static string GetShopQuantityString(RewardType rewardType, double quantity) => rewardType switch
    {
        RewardType.Money => CurrencyFormatter.FormatGain(quantity),
        RewardType.X2Timer or RewardType.X5Timer => $"{quantity} {Localization.Translate("Generic/MinuteAbr")}",
        RewardType.DriverPremiumChest => Capitals("Generic/Premium"),
        _ when !IsChestProduct(rewardType) => quantity.ToString("F0"),
        _ => GetChestTierType(rewardType) switch
        {
            ItemTierType.COMMON => Capitals("Generic/Common"),
            ItemTierType.RARE => Capitals("Generic/Rare"),
            ItemTierType.EPIC => Capitals("Generic/Epic"),
            ItemTierType.LEGEND => Capitals("Generic/Legendary"),
            _ => quantity is 1 or 10 ? Capitals($"Shop/Open{quantity}") : $"OPEN X{quantity:F0}",
        },
    };

    /// <summary>What statistics call the reward of a group of quests.</summary>
    public static string GetQuestGroupRewardType(QuestGroupRewardType rewardType) => rewardType switch
    {
        QuestGroupRewardType.Race => "timeRace",
        QuestGroupRewardType.RaceRival => "rivalRace",
        _ => Enum.GetName(rewardType) is { } name ? char.ToLowerInvariant(name[0]) + name[1..].Replace("_", "") : "none",
    };

    /// <summary>The place of a weekend event, while one is loaded.</summary>
    public static EnvironmentType GetWeekendEventEnvironmentType(EventTypes eventType) => eventType switch
    {
        _ when !EventManager.WeekendEventLoaded => EnvironmentType.Default,
        EventTypes.TokyoStreets => EnvironmentType.Tokyo,
        EventTypes.GermanAutobahn => EnvironmentType.Germany,
        EventTypes.DubaiDeserts => EnvironmentType.Dubai,
        EventTypes.AmericanCountryside => EnvironmentType.America,
        _ => EnvironmentType.Default,
    };

    static string Capitals(string term) => Localization.Translate(term).ToUpperLocalized();
}
