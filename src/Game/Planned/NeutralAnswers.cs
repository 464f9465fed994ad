namespace Hairpin.Game;

/// <summary>
/// Answers the queries of features that aren't built yet as they would be answered for a new player: a missing factor must be 1, or the
/// car has no power. A provider that is added later answers after these, and the last answer counts.
/// </summary>
public static class NeutralAnswers
{
    public static void Install()
    {
        EventManager.GetDriverUpgradeMultiplier += _ => 1;
        EventManager.IsFeatureUnlocked += _ => false;
    }
}
