namespace Hairpin.Game;

/// <summary>
/// Answers what rules ask before the feature that knows it stands, as a new player would be answered. A provider that is added later
/// answers after these, and the last answer counts.
/// </summary>
public static class NeutralAnswers
{
    public static void Install() => EventManager.IsFeatureUnlocked += _ => false;
}
