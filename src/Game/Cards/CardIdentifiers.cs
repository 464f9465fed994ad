using static Hairpin.Game.CardUpgradeType;

namespace Hairpin.Game;

/// <summary>The cards, by what they raise.</summary>
public enum CardUpgradeType
{
    None, BoltBoost, DoubleChest, DropCount, MoneyPile, GoldOffer, OpeningBonus = 8, OfflineEarningMultiplier,
    OfflineEarningTime, OverallIncome = 12, MoreQuestRewards, MilestoneIncome, VipRoadsideQuest,
}

public static class CardSigns
{
    /// <summary>What stands beside the number of the card's effect: a percent, an amount of money, or the "x" of a factor.</summary>
    public static string Sign(this CardUpgradeType card) => card switch
    {
        DoubleChest or DropCount or GoldOffer or OverallIncome or MoreQuestRewards or MilestoneIncome or VipRoadsideQuest => "%",
        OpeningBonus => "$",
        _ => "x",
    };
}

/// <summary>How rare a card is.</summary>
public enum CardTierType { Common, Rare, Epic, Legendary }

/// <summary>What the card screen shows over its list; <see cref="Default"/> is the list alone.</summary>
public enum CardPanelType { Default, Upgrade, Stats, Collection, Opened }

/// <summary>The share of a roll from 0 to 100 that belongs to a tier. One that is never drawn goes from -1 to -1.</summary>
public readonly record struct CardTierDropData(float min, float max)
{
    public float Width => max - min;

    public bool IsInRange(float value) => min <= value && value < max;
}
