namespace Hairpin.Game;

/// <summary>The cards, by what they raise.</summary>
public enum CardUpgradeType
{
    None, BoltBoost, DoubleChest, DropCount, MoneyPile, GoldOffer, OpeningBonus = 8, OfflineEarningMultiplier,
    OfflineEarningTime, OverallIncome = 12, MoreQuestRewards, MilestoneIncome, VipRoadsideQuest,
}

/// <summary>How rare a card is.</summary>
public enum CardTierType { Common, Rare, Epic, Legendary }
