using static Hairpin.Game.CardUpgradeType;

namespace Hairpin.Game;

/// <summary>
/// Answers the queries of features that aren't built yet as they would be answered for a new player: a missing factor must be 1, or the
/// car has no power. A provider that is added later answers after these, and the last answer counts.
/// </summary>
public static class NeutralAnswers
{
    /// <summary>A chance of 0 would still win a roll of 0.</summary>
    const float NoChance = -1;

    const float OfflineMinutes = 120;

    public static void Install()
    {
        EventManager.GetDriverUpgradeMultiplier += _ => 1;
        EventManager.IsCardUnlocked += _ => false;
        EventManager.GetCardEffectValue += LockedCardEffect;
        EventManager.IsFeatureUnlocked += _ => false;
    }

    /// <summary>The cards' defaults. That of the opening bonus is none: the prices are set for a car that comes without money.</summary>
    static float LockedCardEffect(CardUpgradeType card) => card switch
    {
        DoubleChest or DropCount or GoldOffer or VipRoadsideQuest => NoChance,
        OpeningBonus or OverallIncome or MoreQuestRewards or MilestoneIncome => 0,
        OfflineEarningTime => OfflineMinutes,
        _ => 1,
    };
}
