namespace Hairpin.Game;

/// <summary>
/// Answers the queries of features that aren't built yet, so that they change nothing: a missing factor must be 1, or the car has no
/// power. A provider that is added later answers after these, and the last answer counts.
/// </summary>
public static class NeutralAnswers
{
    public static void Install()
    {
        EventManager.GetDriverUpgradeMultiplier += _ => 1;
        EventManager.GetOfferEffect += _ => 1;
        EventManager.GetOfferStatus += _ => false;
        EventManager.IsCardUnlocked += _ => false;
        EventManager.GetCardEffectValue += card => card == CardUpgradeType.OpeningBonus ? 0 : 1;
        EventManager.IsFeatureUnlocked += _ => false;
        EventManager.GetWrenchCount += () => 0;
    }
}
